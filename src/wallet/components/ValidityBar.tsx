import { Colors } from '@/core/palette';
import { ProgressBar } from '@/ui/components/ProgressBar';
import { pageStyles } from '@/ui/theme/pageStyles';

interface ValidityBarProps {
  /** Both are whole numbers of the same unit, because phones give screen readers only whole numbers. */
  left: number;
  length: number;
  /** Time is left, but no rides or credit. */
  isUsedUp?: boolean;
}

/** How much time a voucher has left. The bar turns from green to orange to red. */
export function ValidityBar({ left, length, isUsedUp }: ValidityBarProps) {
  const colors = Colors.colors;
  const { DANGER, ORANGE_100, SUCCESS, GRAY_700 } = colors;
  return (
    <ProgressBar
      state={Math.min(left, length)}
      length={length}
      progressBarColors={isUsedUp ? [GRAY_700] : [DANGER, ORANGE_100, SUCCESS]}
      customProgressBar={pageStyles(colors).bar}
    />
  );
}
