import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GUTTER } from '../theme/pageStyles';
import { useBottomInset } from './useBottomInset';

interface FooterProps {
  children: ReactNode;
  gutter?: number;
  /** Points of the screen that the keyboard covers. */
  keyboard?: number;
}

/** Holds a screen's main button under the thumb, clear of the system's own bar and of the keyboard. */
export function Footer({ children, gutter = GUTTER, keyboard = 0 }: FooterProps) {
  const bottom = Math.max(useBottomInset(), keyboard);
  return (
    <View style={{ paddingHorizontal: gutter, paddingTop: 6, paddingBottom: bottom + 5 }}>
      {children}
    </View>
  );
}

/** The room after the last entry of a list that reaches down to the screen's edge. */
export const useListEnd = (room = GUTTER) => ({ paddingBottom: useBottomInset() + room });
