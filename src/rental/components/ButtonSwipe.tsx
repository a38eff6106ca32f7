import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Colors } from '@/core/palette';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { inkOn } from '@/ui/theme/ink';
import { leftToRight } from '@/ui/theme/leftToRight';
import { textStyles } from '@/ui/theme/textStyles';

interface ButtonSwipeProps {
  /** When true the knob is at the start of the track. The owner changes it. */
  swipeOn: boolean;
  /** Called after a whole swipe or a tap on the knob. */
  onToggleSwipe: (swipeOn: boolean) => void;
  /** Hides the knob while work is under way. */
  disabled?: boolean;
  swipeOnText: string;
  swipeOffText: string;
  inProgressText: string;
}

const KNOB = { width: 52, height: 46, margin: 5 };
const KNOB_SPACE = KNOB.width + 2 * KNOB.margin;
/** The part of the way that counts as a whole swipe, because a thumb stops before the very end. */
const WHOLE_SWIPE = 0.85;
/** For so many milliseconds after a drag, taps are ignored. */
const AFTER_DRAG = 50;
const ARROW_OPACITIES = [1, 0.8, 0.6, 0.4, 0.2];

/** A switch that a passing touch can't turn. It is never mirrored. */
export function ButtonSwipe(props: ButtonSwipeProps) {
  const { swipeOn, onToggleSwipe, disabled = false } = props;
  const colors = Colors.colors;
  const color = swipeOn ? colors.SUCCESS : colors.DANGER;
  const text = swipeOn ? props.swipeOnText : props.swipeOffText;
  const [way, setWay] = useState(0);
  const [isDragging, setIsDragging] = useState(false);
  // A mouse that releases the knob also clicks it.
  const takesTapsFrom = useRef(0);
  const travelled = useSharedValue(0);
  const direction = swipeOn ? 1 : -1;

  const begin = () => {
    takesTapsFrom.current = Number.POSITIVE_INFINITY;
    setIsDragging(true);
  };
  const release = (isWhole: boolean) => {
    takesTapsFrom.current = Date.now() + AFTER_DRAG;
    setIsDragging(false);
    if (isWhole) onToggleSwipe(!swipeOn);
  };
  const pan = usePanGesture({
    // Begins in any direction, and before the sheet around it does.
    minDistance: 5,
    onActivate: () => {
      'worklet';
      scheduleOnRN(begin);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      travelled.value = Math.min(way, Math.max(0, translationX * direction));
    },
    onDeactivate: ({ canceled }) => {
      'worklet';
      scheduleOnRN(release, !canceled && way > 0 && travelled.value >= way * WHOLE_SWIPE);
      travelled.value = withTiming(0, { duration: 200 });
    },
  });
  const knobStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: travelled.value * direction }],
  }));

  return (
    <View {...leftToRight}>
      <View
        onLayout={({ nativeEvent }) => setWay(nativeEvent.layout.width - KNOB_SPACE)}
        style={[s.track, !swipeOn && s.reversed]}
      >
        <View style={[s.ground, { backgroundColor: color }]} />
        <View style={s.rest} />
        <Text
          numberOfLines={1}
          aria-hidden={!disabled}
          style={[s.text, isDragging && !disabled && s.faint]}
        >
          {disabled ? props.inProgressText : text}
        </Text>
        <View style={s.arrows}>
          {ARROW_OPACITIES.map((opacity) => (
            <Icon
              key={opacity}
              name={swipeOn ? 'right-arrow' : 'left-arrow'}
              size={12}
              color={color}
              style={{ opacity }}
            />
          ))}
        </View>
        {!disabled && (
          <GestureDetector gesture={pan}>
            <Animated.View
              style={[
                s.holder,
                { backgroundColor: color },
                swipeOn ? s.atStart : s.atEnd,
                knobStyle,
              ]}
            >
              <PressArea
                accessibilityLabel={text}
                onPress={() => {
                  if (Date.now() >= takesTapsFrom.current) onToggleSwipe(!swipeOn);
                }}
                style={[s.knob, { backgroundColor: color }]}
              >
                <Icon
                  name={swipeOn ? 'arrows-right-long' : 'arrows-left-long'}
                  size={20}
                  color={inkOn(color)}
                />
              </PressArea>
            </Animated.View>
          </GestureDetector>
        )}
      </View>
    </View>
  );
}

const s = StyleSheet.create({
  track: { height: 55, flexDirection: 'row', alignItems: 'center' },
  reversed: { flexDirection: 'row-reverse' },
  ground: { ...StyleSheet.absoluteFill, borderRadius: corners.control, opacity: 0.1 },
  rest: { width: KNOB_SPACE },
  text: { flex: 1, ...textStyles.body, fontWeight: '600', textAlign: 'center', userSelect: 'none' },
  faint: { opacity: 0.2 },
  arrows: { flexDirection: 'row', paddingHorizontal: 8 },
  // A pressed knob is translucent. This background keeps the text below from showing through.
  holder: { position: 'absolute', top: 4, borderRadius: corners.control },
  atStart: { start: KNOB.margin },
  atEnd: { end: KNOB.margin },
  knob: {
    width: KNOB.width,
    height: KNOB.height,
    borderRadius: corners.control,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
