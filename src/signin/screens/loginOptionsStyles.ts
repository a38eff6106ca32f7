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
    // The picture's main colour, until the picture has loaded.
    backgroundColor: staticColors.BLACK_100,
  },
  // On small phones the sky is cut off, so that the texts are on the dark part of the picture.
  picture: { position: 'absolute', bottom: 0, left: 0, width, height: '100%', minHeight: 660 },
  greeting: { flexDirection: 'row', alignItems: 'center', gap: 14, marginTop: width / 32 },
  // Small enough to fit on one line, below the vehicles in the picture.
  welcome: {
    color: colors.WHITE,
    ...(width < 360 ? textStyles.title : textStyles.hero),
  },
  logo: { width: 50, height: 50 },
  hint: { flex: 1, color: colors.WHITE, ...textStyles.body },
  // A card that overlaps the bottom of the picture.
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
