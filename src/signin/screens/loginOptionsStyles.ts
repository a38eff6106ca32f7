import { width } from '@/core/config';
import { staticColors } from '@/core/palette';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { customLoginOptionsComponentStyle } from '@/ui/theme/theme';

/** Shared by the first screens of signing in. */
export const styles = createStyles((colors) => ({
  container: { flex: 1, backgroundColor: colors.BACKGROUND },
  scene: {
    flex: 1,
    overflow: 'hidden',
    justifyContent: 'flex-end',
    padding: GUTTER,
    paddingBottom: 52,
    // The picture's own colour, until the picture is drawn.
    backgroundColor: staticColors.BLACK_100,
  },
  // Small phones crop the sky, so that the words stand on the dark part.
  picture: { position: 'absolute', bottom: 0, left: 0, width, height: '100%', minHeight: 660 },
  greeting: { flexDirection: 'row', alignItems: 'center', gap: 14, marginTop: width / 32 },
  // One line on small phones too, below the vehicles.
  welcome: {
    color: colors.WHITE,
    ...(width < 360 ? textStyles.title : textStyles.hero),
  },
  logo: { width: 50, height: 50 },
  hint: { flex: 1, color: colors.WHITE, ...textStyles.body },
  // A card over the foot of the picture.
  form: {
    minHeight: 140,
    marginTop: -28,
    padding: GUTTER,
    gap: 16,
    justifyContent: 'center',
    alignItems: 'stretch',
    borderTopLeftRadius: corners.sheet,
    borderTopRightRadius: corners.sheet,
    backgroundColor: colors.BACKGROUND,
  },
  label: { ...textStyles.body, fontWeight: '600' },
  busy: { alignItems: 'center' },
  row: { flexDirection: 'row', gap: 16 },
  ...customLoginOptionsComponentStyle(colors),
}));
