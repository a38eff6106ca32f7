/*
 * Draws an outlined square button that hands its position to `getMapDirections`. The missing
 * position alone decides the inactive state: it blocks the press, greys the border and the glyph,
 * and fades the whole.
 */
import { Colors } from '@/core/palette';
import type { Point } from '@/core/records/geometry';
import { strings } from '@/core/texts/strings';
import { getMapDirections } from '@/core/utils/position';
import { PressArea } from '../components/PressArea';
import { Icon } from '../icons/Icon';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { ink } from '../theme/ink';

/** Opens the phone's navigation app; grey without a place. */
export function DirectionsButton({ position }: { position?: Point }) {
  // Read at each render, not once at import, so the button takes the palette that is set at that
  // moment.
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <PressArea
      accessibilityLabel={strings('Stations.directions')}
      disabled={!position}
      hitSlop={4}
      onPress={() => getMapDirections(position)}
      style={[s.button, !position && s.inactive]}
    >
      <Icon name="direction" size={20} color={position ? ink(colors) : colors.GRAY_700} />
    </PressArea>
  );
}

/**
 * With the `hitSlop` of 4 on each side, the square of 40 takes touches over 48 by 48.
 */
const styles = createStyles((colors) => ({
  button: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.control,
    borderWidth: 1,
    borderColor: colors.BLACK_500,
  },
  inactive: { borderColor: colors.GRAY_700, opacity: 0.6 },
}));
