import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { useIsNew } from './useIsNew';

export interface PressAreaProps extends Omit<PressableProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** Work is under way: takes no press, but keeps its full colours. */
  busy?: boolean;
  /**
   * For what spends, starts, ends or deletes: the second tap of a double tap must not hit it. It takes no press for
   * a moment after it has appeared or its `accessibilityLabel` has changed, and looks the same meanwhile.
   */
  guarded?: boolean;
}

/**
 * What every control is made of. It answers the finger at once by dimming and sinking a little,
 * and takes no second press while its work is under way.
 */
export function PressArea({
  style,
  busy = false,
  disabled = false,
  guarded = false,
  accessibilityRole = 'button',
  accessibilityState,
  ...props
}: PressAreaProps) {
  const isNew = useIsNew(guarded ? (props.accessibilityLabel ?? '') : undefined);
  const takesNoPress = disabled || busy || isNew;
  return (
    <Pressable
      {...props}
      disabled={takesNoPress}
      accessibilityRole={accessibilityRole}
      accessibilityState={{ ...accessibilityState, disabled: takesNoPress, busy }}
      // The browser reads these and drops the state above.
      aria-checked={props['aria-checked'] ?? accessibilityState?.checked}
      aria-selected={props['aria-selected'] ?? accessibilityState?.selected}
      aria-expanded={props['aria-expanded'] ?? accessibilityState?.expanded}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

const pressedStyle = { opacity: 0.6, transform: [{ scale: 0.98 }] };
