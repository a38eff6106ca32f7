/*
 * Draws a thin bar from two flex boxes, whose widths stand in the ratio of what is reached to what
 * remains, with an optional title and count above. The fill colour comes from the caller's list,
 * by the fraction reached. State holds only the last colour found, for renders in which the list
 * gives none.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { checkIfValueIsHexColor } from '@/core/utils/colours';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { FORM_GUTTER } from '../theme/pageStyles';
import { textStyles } from '../theme/textStyles';
import { Text } from './Text';

interface ProgressBarProps {
  /** How much has been reached. */
  state?: number;
  /** The total. */
  length?: number;
  title?: string;
  showProgress?: boolean;
  /** Colours by the fraction reached, the lowest fraction first. */
  progressBarColors?: readonly string[];
  customProgressBar?: StyleProp<ViewStyle>;
}

/**
 * Both sides of the comparison in `colorOf` are rounded, so tiny differences don't skip a step:
 * with three colours, 33.4 of 100 becomes 0.33 and still matches the first step, a third.
 */
const twoDecimals = (value: number) => Math.round(value * 100) / 100;

/** The first colour whose step reaches up to the fraction. */
function colorOf(state: number, length: number, colors: readonly string[]) {
  // A total of 0 counts as nothing reached, which avoids dividing by zero.
  const fraction = twoDecimals(length > 0 ? state / length : 0);
  // Three colours give the steps 0.33, 0.67 and 1, so 5 of 10 picks the second. Above 1, or with
  // an empty list, the index is -1 and the colour looked up is undefined.
  const step = colors.findIndex((_, i) => twoDecimals((i + 1) / colors.length) >= fraction);
  return checkIfValueIsHexColor(colors[step]);
}

/** A thin bar with a title above it. */
export function ProgressBar({
  state = 0,
  length = 0,
  title,
  showProgress = true,
  progressBarColors = [],
  customProgressBar,
}: ProgressBarProps) {
  const colors = Colors.colors;
  const s = styles(colors);

  // Without a colour for the new fraction, the bar keeps the one it had.
  const color = colorOf(state, length, progressBarColors);
  const [lastColor, setLastColor] = useState(color);
  // Setting state while rendering makes React render again at once. The comparison ends this,
  // because both colours are equal the next time.
  if (color !== undefined && color !== lastColor) setLastColor(color);

  // At zero a sliver still shows: with a total of 50 it gets 1 part beside 50 remaining.
  const reached = state > 0 ? state : 0.02 * (length > 0 ? length : 1);
  // Never negative: 12 of 10 leaves 0, and the bar is full.
  const remaining = length > 0 ? Math.max(0, length - state) : 1;
  return (
    <View style={[s.container, customProgressBar]}>
      {showProgress && (
        <>
          {title ? (
            <View style={s.titleRow}>
              <Text style={s.title}>{title}</Text>
              <Text style={s.count}>{`${state}/${length}`}</Text>
            </View>
          ) : null}
          <View
            accessible
            accessibilityRole="progressbar"
            accessibilityValue={{ min: 0, max: length, now: state }}
            style={s.bar}
          >
            <View
              style={[
                s.reached,
                { flex: reached, backgroundColor: color ?? lastColor ?? colors.ACTIVE },
              ]}
            />
            <View style={[s.remaining, { flex: remaining }]} />
          </View>
        </>
      )}
    </View>
  );
}

/**
 * The remaining part is rounded only at its end, since its start meets the reached part.
 */
const styles = createStyles((colors) => ({
  container: { width: width - 2 * FORM_GUTTER, paddingBottom: 45 },
  titleRow: { flexDirection: 'row', justifyContent: 'space-between', paddingBottom: 5 },
  title: {
    ...textStyles.detail,
    fontWeight: '500',
    color: colors.COLORMODE ? colors.WHITE : colors.BLACK_200,
  },
  count: {
    ...textStyles.detail,
    fontWeight: '500',
    color: colors.COLORMODE ? colors.WHITE : '#5E7284',
  },
  bar: { flexDirection: 'row' },
  reached: { height: 4, borderRadius: corners.round },
  remaining: {
    height: 4,
    borderTopEndRadius: corners.round,
    borderBottomEndRadius: corners.round,
    backgroundColor: colors.COLORMODE ? `${colors.WHITE}33` : colors.BLACK_500,
  },
}));
