/*
 * Lays its children side by side in one row and moves the row so that page `index` fills the
 * window. The parent owns the index: a drag shifts the row under the finger, and its release only
 * proposes a new index through `onChange`. The index then comes back as a prop, and the effect
 * slides the row to its new rest.
 */
import { Children, type PropsWithChildren, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { width } from '@/core/config';
import { isRtlSet } from '@/core/utils/direction';

interface PagerProps extends PropsWithChildren {
  index: number;
  onChange: (index: number) => void;
}

const turning = { duration: 320, easing: Easing.out(Easing.cubic) };

/**
 * Pages as wide as the screen, in reading direction. The platforms' scroll views disagree on where a row from the right
 * begins.
 */
export function Pager({ index, onChange, children }: PagerProps) {
  const pages = Children.toArray(children);
  const direction = isRtlSet() ? -1 : 1;
  // Cancels the page's own shift: with a width of 400, page 2 lies at 800 and the row rests at
  // -800, or at -800 and 800 from right to left.
  const rest = -index * width * direction;
  const offset = useSharedValue(rest);

  useEffect(() => {
    offset.value = withTiming(rest, turning);
  }, [offset, rest]);

  const last = pages.length - 1;
  // Sideways movement of 10 starts the pan, while as much up or down first makes it fail and
  // leaves the touch to a page's own scrolling.
  const pan = usePanGesture({
    activeOffsetX: [-10, 10],
    failOffsetY: [-10, 10],
    onUpdate: (event) => {
      'worklet';
      // Past either end the row follows at a quarter of the finger's way: 100 to the right on the
      // first page moves it by 25, reading left to right.
      const isBeyond =
        (index === 0 && event.translationX * direction > 0) ||
        (index === last && event.translationX * direction < 0);
      offset.value = rest + event.translationX * (isBeyond ? 0.25 : 1);
    },
    onDeactivate: (event) => {
      'worklet';
      // Adds some of the speed, so a short flick turns too. With a width of 390, a drag of -80 at
      // -400 gives -140, beyond the third of -130, so the next page comes.
      const way = (event.translationX + event.velocityX * 0.15) * direction;
      const turn = way < -width / 3 ? 1 : way > width / 3 ? -1 : 0;
      const next = Math.min(last, Math.max(0, index + turn));
      // With an unchanged index the effect would not run, so the row is sent back here. Otherwise
      // `onChange` has to be called on the React Native thread, since this worklet runs on the UI
      // thread.
      if (next === index) offset.value = withTiming(rest, turning);
      else scheduleOnRN(onChange, next);
    },
  });

  const rowStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));
  return (
    <GestureDetector gesture={pan}>
      <View style={styles.window}>
        <Animated.View style={[styles.fill, rowStyle]}>
          {pages.map((page, place) => (
            <View
              // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
              key={place}
              aria-hidden={place !== index}
              style={[styles.fill, { transform: [{ translateX: place * width * direction }] }]}
            >
              {page}
            </View>
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  fill: StyleSheet.absoluteFill,
});
