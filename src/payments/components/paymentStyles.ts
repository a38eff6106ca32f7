/*
 * Builds the styles that the payment screens and forms have in common from the current colour set.
 * Callers pass `Colors.colors` while rendering and pick entries by name, often combining two, such
 * as `panel` with `row`. Shared text styles are spread in first and then adjusted.
 */
import { getTextAlign } from '@/core/utils/direction';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline, surface } from '@/ui/theme/ink';
import { FORM_GUTTER, GUTTER } from '@/ui/theme/pageStyles';
import { lightShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';

/** What the payment screens share. */
export const paymentStyles = createStyles((colors) => {
  // What follows a spread wins, so `rowText` keeps the body text but sets its own weight. `frame`
  // is at least 52 high and its border takes 1 above and 1 below, which leaves exactly the 50 of
  // `input`.
  return {
    screen: { flex: 1, backgroundColor: colors.BACKGROUND },
    fill: { flex: 1 },
    rows: { gap: 12, padding: GUTTER },
    stepInset: { paddingHorizontal: FORM_GUTTER },
    panel: { borderRadius: corners.control, backgroundColor: surface(colors), ...lightShadow },
    row: {
      minHeight: 56,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 14,
      paddingHorizontal: 16,
    },
    rowText: { flex: 1, ...textStyles.body, fontWeight: '500' },
    headline: { ...textStyles.title, fontWeight: '700', textAlign: 'center' },
    description: {
      ...textStyles.body,
      fontWeight: '500',
      textAlign: 'center',
      color: faintInk(colors),
    },
    note: { ...textStyles.detail, color: faintInk(colors) },
    frame: {
      minHeight: 52,
      borderWidth: 1,
      borderRadius: corners.control,
      borderColor: colors.COLORMODE ? hairline(colors) : colors.BLACK_500,
      backgroundColor: surface(colors),
    },
    input: {
      flex: 1,
      minWidth: 0,
      height: 50,
      ...textStyles.body,
      textAlign: getTextAlign(),
    },
    sheetBody: { paddingTop: 12 },
  };
});
