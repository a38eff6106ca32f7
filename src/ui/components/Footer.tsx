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

/** Keeps a screen's main button at the bottom, above the system's bar and the keyboard. */
export function Footer({ children, gutter = GUTTER, keyboard = 0 }: FooterProps) {
  const bottom = Math.max(useBottomInset(), keyboard);
  return (
    <View style={{ paddingHorizontal: gutter, paddingTop: 6, paddingBottom: bottom + 5 }}>
      {children}
    </View>
  );
}

/** The space after the last entry of a list that reaches down to the screen's edge. */
export const useListEnd = (room = GUTTER) => ({ paddingBottom: useBottomInset() + room });
