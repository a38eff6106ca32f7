import { StyleSheet } from 'react-native';
import { staticColors } from '@/core/palette';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { GUTTER } from '@/ui/theme/pageStyles';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';

/** Small controls that float over the map. White in every palette, so that they stand out in sunlight. */
export const pillStyles = createStyles((colors) => ({
  pill: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corners.round,
    backgroundColor: staticColors.WHITE,
    ...softShadow,
  },
  ride: { position: 'absolute', bottom: 40, alignSelf: 'center' },
  tailbox: { position: 'absolute', start: GUTTER, paddingHorizontal: 16, gap: 8 },
  // The light main colours of dark palettes could not be read on white.
  text: { color: colors.COLORMODE ? staticColors.BLACK : colors.PRIMARY, fontWeight: '600' },
  time: { alignItems: 'center', justifyContent: 'center', height: 44 },
  timeText: {
    ...textStyles.heading,
    fontWeight: '600',
    // Digits of equal width keep the text still while it counts.
    fontVariant: ['tabular-nums'],
    color: staticColors.BLACK,
  },
  code: { ...textStyles.caption, fontWeight: '700', color: staticColors.BLACK },
  plus: {
    width: 32,
    height: 32,
    marginStart: 6,
    borderRadius: corners.round,
    alignItems: 'center',
    justifyContent: 'center',
  },
  plusTint: {
    ...StyleSheet.absoluteFill,
    borderRadius: corners.round,
    opacity: 0.15,
    backgroundColor: colors.ACTIVE,
  },
  exit: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
}));
