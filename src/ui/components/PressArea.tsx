import { type ReactNode, use, useState } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { LONG_SETTLING_TIME, SETTLING_TIME } from '@/platform/doubleTap';
import { IsInSight } from './InSight';
import { useIsNew } from './useIsNew';
import { settleWheels } from './wheelItems';

export interface PressAreaProps extends Omit<PressableProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** Work is under way: takes no press, but keeps its full colours. */
  busy?: boolean;
  /** For Back, and for steps that a rider takes one after the other: it takes each press, however soon. */
  quick?: boolean;
}

/**
 * What every control is made of. It answers the finger at once by dimming and sinking a little,
 * and takes no second press while its work is under way.
 *
 * The second tap of a double tap must not hit what has just come up under the finger. So a control takes no press
 * for a moment after it has come within reach, its `accessibilityLabel` has changed or its work has ended, and looks
 * the same meanwhile. What only chooses, like a tick or a tab, waits for its surroundings alone.
 */
export function PressArea({
  style,
  busy = false,
  disabled = false,
  quick = false,
  accessibilityRole = 'button',
  accessibilityState,
  onPressIn,
  ...props
}: PressAreaProps) {
  const acts = !quick && (accessibilityRole === 'button' || accessibilityRole === 'link');
  const [hasWorked, setHasWorked] = useState(busy);
  if (busy && !hasWorked) setHasWorked(true);
  const isNew = useIsNew(
    acts && !busy ? (props.accessibilityLabel ?? '') : undefined,
    hasWorked ? LONG_SETTLING_TIME : SETTLING_TIME,
  );
  const isInSight = quick || use(IsInSight);
  const takesNoPress = disabled || busy || isNew || !isInSight;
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
      // The browser reads these and drops the state above.
      aria-checked={props['aria-checked'] ?? accessibilityState?.checked}
      aria-selected={props['aria-selected'] ?? accessibilityState?.selected}
      aria-expanded={props['aria-expanded'] ?? accessibilityState?.expanded}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

const pressedStyle = { opacity: 0.6, transform: [{ scale: 0.98 }] };
