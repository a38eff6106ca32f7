/*
 * Derives surfaces, dividers and spacing from the palette, for components to put into their own
 * style arrays. A card is set off from its ground in one of two ways: with COLORMODE set it gets a
 * hairline border, otherwise the soft shadow is spread into it.
 */
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { hairline, plainGround } from '@/ui/theme/ink';
import { CARD_GUTTER, GUTTER } from '@/ui/theme/pageStyles';
import { softShadow } from '@/ui/theme/shadows';
import { sheetSurface } from '@/ui/theme/sheets';

/** Shared by this domain's sheets, cards and lists. */
export const stationsStyles = createStyles((colors) => {
  const backgroundColor = plainGround(colors);
  return {
    sheet: {
      paddingTop: 34,
      ...sheetSurface(colors),
    },
    sheetContent: { paddingHorizontal: CARD_GUTTER, paddingBottom: 20 },
    card: {
      borderRadius: corners.card,
      backgroundColor,
      // A shadow can't be seen on a dark ground.
      ...(colors.COLORMODE ? { borderWidth: 1, borderColor: hairline(colors) } : softShadow),
    },
    line: { height: 1, backgroundColor: hairline(colors) },
    list: { padding: GUTTER, gap: 16 },
  };
});
