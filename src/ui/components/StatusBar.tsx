import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { NextArrow } from './NextArrow';
import { useBottomInset } from './useBottomInset';
import { useKeyboardOverlap } from './useKeyboardOverlap';

interface StatusBarProps {
  /** The number of steps. */
  lengthDots?: number;
  /** The current one, counted from 1. */
  active?: number;
  press?: () => void;
  disabled?: boolean;
  inProgress?: boolean;
  /** Despite its name: true shows the next button, false only the dots. */
  notVisible?: boolean;
}

/** The foot of a form in steps: a dot for each step, and the round button to the next one. */
export function StatusBar({
  lengthDots = 0,
  active,
  press,
  disabled = true,
  inProgress = false,
  notVisible = true,
}: StatusBarProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const { ref, overlap } = useKeyboardOverlap();
  const marginBottom = useBottomInset();
  return (
    <View ref={ref} style={[s.place, { marginBottom }]}>
      <View style={[s.row, { bottom: overlap }]}>
        <View style={s.dots}>
          {Array.from({ length: lengthDots }, (_, i) => i + 1).map((step) => (
            <View key={step} style={[s.dot, step === active && s.current]} />
          ))}
        </View>
        {notVisible && <NextArrow onPress={press} disabled={disabled} inProgress={inProgress} />}
      </View>
    </View>
  );
}

const styles = createStyles((colors) => ({
  place: { height: 80, pointerEvents: 'box-none' },
  row: { height: 80, justifyContent: 'center' },
  dots: { position: 'absolute', top: 21, alignSelf: 'center', flexDirection: 'row' },
  dot: {
    width: 10,
    height: 10,
    marginHorizontal: 6,
    borderRadius: corners.round,
    backgroundColor: colors.GRAY,
  },
  current: { backgroundColor: colors.ACTIVE, boxShadow: `0px 3px 7px ${colors.ACTIVE}24` },
}));
