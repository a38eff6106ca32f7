/*
 * Turns key presses on the focused slider into new values for its owner, and tells assistive
 * technology the range.
 */
import type { ViewProps } from 'react-native';

type KeyPress = Parameters<NonNullable<ViewProps['onKeyDown']>>[0];

const STEPS: Record<string, number> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  PageDown: -50,
  PageUp: 50,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

/** Lets the keys move the slider in a browser, from 1 to `most`. */
export function useSliderValue(value: number, most: number, onChange: (value: number) => void) {
  return {
    value,
    tabIndex: 0 as const,
    'aria-valuemin': 1,
    'aria-valuemax': most,
    onKeyDown(event: KeyPress) {
      const step = STEPS[event.nativeEvent.key];
      if (step === undefined) return;
      event.preventDefault();
      // Home and End step by infinity, so the clamp turns them into 1 and `most`. With `most` at
      // 60, PageUp from 30 gives 60.
      onChange(Math.min(most, Math.max(1, value + step)));
    },
  };
}
