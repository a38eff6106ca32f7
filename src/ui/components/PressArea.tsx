import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

export interface PressAreaProps extends Omit<PressableProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** Work is under way: takes no press, but keeps its full colours. */
  busy?: boolean;
}

/**
 * What every control is made of. It answers the finger at once by dimming and sinking a little,
 * and takes no second press while its work is under way.
 */
export function PressArea({
  style,
  busy = false,
  disabled = false,
  accessibilityRole = 'button',
  accessibilityState,
  ...props
}: PressAreaProps) {
  return (
    <Pressable
      {...props}
      disabled={disabled || busy}
      accessibilityRole={accessibilityRole}
      accessibilityState={{ ...accessibilityState, disabled: disabled || busy, busy }}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

const pressedStyle = { opacity: 0.6, transform: [{ scale: 0.98 }] };
