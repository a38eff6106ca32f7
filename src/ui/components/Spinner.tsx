/*
 * Lays a short arc over a faint full ring of the same geometry and turns both without end through
 * a declarative animation, so no state or effect is involved.
 */
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';

/** A spinner that looks the same on all platforms, in any size and colour. */
export function Spinner({ size, color }: { size: number; color: string }) {
  const stroke = Math.max(2, size / 10);
  // A stroke straddles its circle's line: size 40 gives stroke 4 and radius 18, whose outer edge
  // ends exactly at 20.
  const radius = (size - stroke) / 2;
  const circle = {
    cx: size / 2,
    cy: size / 2,
    r: radius,
    stroke: color,
    strokeWidth: stroke,
    fill: 'none',
  };
  // The dash covers 1.6 of about 6.28 radii, roughly a quarter turn; the full-length gap prevents
  // a second dash.
  return (
    <View accessibilityRole="progressbar" style={{ width: size, height: size }}>
      <Animated.View style={[{ width: size, height: size }, turning]}>
        <Svg width={size} height={size}>
          <Circle {...circle} strokeOpacity={0.25} />
          <Circle
            {...circle}
            strokeLinecap="round"
            strokeDasharray={[radius * 1.6, radius * 2 * Math.PI]}
          />
        </Svg>
      </Animated.View>
    </View>
  );
}

const turning = {
  animationName: {
    from: { transform: [{ rotate: '0deg' }] },
    to: { transform: [{ rotate: '360deg' }] },
  },
  animationDuration: '800ms',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const;
