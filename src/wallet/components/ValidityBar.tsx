import { Colors } from '@/core/palette';
import { ProgressBar } from '@/ui/components/ProgressBar';
import { pageStyles } from '@/ui/theme/pageStyles';

interface ValidityBarProps {
  /** Whole numbers of one unit: phones take no others for their screen readers. */
  left: number;
  length: number;
  /** Time is left, but nothing to spend it on. */
  isUsedUp?: boolean;
}

/** How much of a voucher's time is left: from green over orange to red. */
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
