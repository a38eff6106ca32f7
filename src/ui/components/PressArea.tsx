import { createContext, type ReactNode, use } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { useIsNew } from './useIsNew';
import { settleWheels } from './wheelItems';

/** Whether the control's screen is in front. */
export const IsInFront = createContext(true);

export interface PressAreaProps extends Omit<PressableProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** Work is under way: takes no press, but keeps its full colours. */
  busy?: boolean;
  /**
   * For controls that spend money, start, end or delete: the second tap of a double tap must not press them. They take
   * no press in their first moment, nor right after their words have changed, their work has ended or their screen has
   * come back.
   */
  guarded?: boolean;
}

/**
 * The base of every control. It answers the finger at once by dimming and sinking a little, and takes no second press
 * while its work is under way.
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
