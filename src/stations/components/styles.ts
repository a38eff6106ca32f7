import { createStyles } from '@/ui/theme/createStyles';
import { hairline } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { sheetShadow, softShadow } from '@/ui/theme/shadows';

/** The looks that the sheets, cards and lists of this domain share. */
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
    sheetContent: { paddingHorizontal: GUTTER, paddingBottom: 20 },
    card: {
      borderRadius: 16,
      backgroundColor,
      // A shadow can't be seen on a dark screen.
      ...(colors.COLORMODE ? { borderWidth: 1, borderColor: hairline(colors) } : softShadow),
    },
    line: { height: 1, backgroundColor: hairline(colors) },
    list: { padding: 16, gap: 16 },
  };
});
