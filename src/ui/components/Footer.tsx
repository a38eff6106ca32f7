import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GUTTER } from '../theme/pageStyles';
import { useBottomInset } from './useBottomInset';

/** Holds a screen's main button under the thumb, clear of the system's own bar. */
export function Footer({ children, gutter = GUTTER }: { children: ReactNode; gutter?: number }) {
  const bottom = useBottomInset();
  return (
    <View style={{ paddingHorizontal: gutter, paddingTop: 6, paddingBottom: bottom + 5 }}>
      {children}
    </View>
  );
}

/** The room after the last entry of a list that reaches down to the screen's edge. */
export const useListEnd = (room = GUTTER) => ({ paddingBottom: useBottomInset() + room });
