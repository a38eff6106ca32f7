import { createContext, type ReactNode, use } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { useIsNew } from './useIsNew';
import { settleWheels } from './wheelItems';

/** Whether the control's screen is in front, and nothing modal over it. */
export const IsInFront = createContext(true);

export interface PressAreaProps extends Omit<PressableProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** Set while the control's work runs. It then ignores presses, but keeps its full colours. */
  busy?: boolean;
  /**
   * For controls that spend money, or that start, end or delete something. The second tap of a double tap must not
   * press them. So they ignore presses for a moment after they have appeared, their text has changed, their work has
   * ended, or their screen has come back or what covered it has gone.
   */
  guarded?: boolean;
}

/**
 * The base of every control. While a finger is on it, it is a little paler and smaller. It ignores presses while its
 * work runs.
 */
export function PressArea({
  style,
  busy = false,
  disabled = false,
  guarded = false,
  accessibilityRole = 'button',
  accessibilityState,
  onPressIn,
  ...props
}: PressAreaProps) {
  const counts = guarded && !busy && use(IsInFront);
  const isNew = useIsNew(counts ? (props.accessibilityLabel ?? '') : undefined);
  const takesNoPress = disabled || busy || isNew;
  return (
    <Pressable
      {...props}
      disabled={takesNoPress}
      onPressIn={(event) => {
        settleWheels();
        onPressIn?.(event);
      }}
      accessibilityRole={accessibilityRole}
      accessibilityState={{ ...accessibilityState, disabled: takesNoPress, busy }}
      // Browsers read these and ignore the state above.
      aria-checked={props['aria-checked'] ?? accessibilityState?.checked}
      aria-selected={props['aria-selected'] ?? accessibilityState?.selected}
      aria-expanded={props['aria-expanded'] ?? accessibilityState?.expanded}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

const pressedStyle = { opacity: 0.6, transform: [{ scale: 0.98 }] };
