import type { ColorSet } from '@/core/palette';
import { createStyles } from '@/ui/theme/createStyles';
import { sheetShadow, softShadow } from '@/ui/theme/shadows';

export const hairline = (colors: ColorSet) =>
  colors.COLORMODE ? `${colors.WHITE}26` : colors.GRAY_300;

/** The looks that the sheets, cards and screens of this domain share. */
export const stationsStyles = createStyles((colors) => {
  const backgroundColor = colors.COLORMODE ? colors.BACKGROUND : colors.WHITE;
  return {
    sheet: {
      paddingTop: 34,
      borderTopStartRadius: 28,
      borderTopEndRadius: 28,
      backgroundColor,
      ...sheetShadow,
    },
    sheetContent: { paddingHorizontal: 24, paddingBottom: 20 },
    card: {
      borderRadius: 16,
      backgroundColor,
      // A shadow can't be seen on a dark screen.
      ...(colors.COLORMODE ? { borderWidth: 1, borderColor: hairline(colors) } : softShadow),
    },
    line: { height: 1, backgroundColor: hairline(colors) },
    screen: { flex: 1, backgroundColor: colors.BACKGROUND },
    list: { padding: 16, paddingBottom: 40, gap: 16 },
    centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  };
});
