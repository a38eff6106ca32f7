/*
 * Floats a pill near the bottom of the screen, with the caller's content and an upward arrow in
 * it. A press anywhere on the pill runs `onPress`.
 */
import type { ReactNode } from 'react';
import Animated, { FadeIn } from 'react-native-reanimated';
import { Colors } from '@/core/palette';
import { PressArea } from '@/ui/components/PressArea';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { Icon } from '@/ui/icons/Icon';
import { pillStyles } from './pillStyles';

/** Opens a sheet again that the rider has closed. */
export function ButtonSheet({ children, onPress }: { children: ReactNode; onPress(): void }) {
  const s = pillStyles(Colors.colors);
  // This margin adds to the `bottom: 40` of `s.ride`, so the pill rises by the inset.
  const marginBottom = useBottomInset();
  return (
    <Animated.View entering={FadeIn} style={[s.ride, { marginBottom }]}>
      <PressArea onPress={onPress} style={[s.pill, { paddingHorizontal: 16, gap: 12 }]}>
        {children}
        <Icon name="up-arrow" size={18} color={s.text.color} />
      </PressArea>
    </Animated.View>
  );
}
