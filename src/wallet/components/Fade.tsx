/*
 * Lays a gradient in the background's colour over a list, so that its content seems to vanish
 * towards the edge. Touches pass through to the list below.
 */
import { useId } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { Colors } from '@/core/palette';

/** Each stop is an offset and the background's opacity there. */
const fades = {
  sides: {
    x2: 1,
    y2: 0,
    stops: [
      [0, 1],
      [0.05, 0],
      [0.95, 0],
      [1, 1],
    ],
  },
  bottom: {
    x2: 0,
    y2: 1,
    stops: [
      [0, 0],
      [1, 1],
    ],
  },
} as const;

/**
 * A given `style` replaces the default that fills the parent, so it has to bring its own position
 * and size.
 */
interface FadeProps {
  at: keyof typeof fades;
  style?: StyleProp<ViewStyle>;
}

/** Fades a list out at its edge, to show that it scrolls. */
export function Fade({ at, style = StyleSheet.absoluteFill }: FadeProps) {
  // `useId` can contain colons and other signs that would upset the `url(#…)` reference. The id
  // must differ between fades, because in a browser it is looked up in the whole document.
  const id = `fade${useId().replace(/\W/g, '')}`;
  // The gradient starts at 0, 0, so `x2` of 1 runs it across and `y2` of 1 runs it down. On a list
  // 400 wide, `sides` covers the outer 20 at either end.
  const { x2, y2, stops } = fades[at];
  const ground = Colors.colors.BACKGROUND;
  return (
    <View style={[style, { pointerEvents: 'none' }]}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} x1={0} y1={0} x2={x2} y2={y2}>
            {stops.map(([offset, opacity]) => (
              <Stop key={offset} offset={offset} stopColor={ground} stopOpacity={opacity} />
            ))}
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}
