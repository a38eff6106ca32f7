import { getTextAlign, getWritingDirection } from '@/core/utils/direction';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline, surface } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { lightShadow } from '@/ui/theme/shadows';

/** Between the screen's edge and the steps of signing up, whose progress bar is made for it. */
export const STEP_GUTTER = 30;

/** What the payment screens share. */
export const paymentStyles = createStyles((colors) => {
  const writingDirection = getWritingDirection();
  return {
    screen: { flex: 1, backgroundColor: colors.BACKGROUND },
    fill: { flex: 1 },
    rows: { gap: 12, padding: GUTTER },
    stepInset: { paddingHorizontal: STEP_GUTTER },
    panel: { borderRadius: 8, backgroundColor: surface(colors), ...lightShadow },
    row: {
      minHeight: 56,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 14,
      paddingHorizontal: 16,
    },
    rowText: { flex: 1, fontSize: 16, fontWeight: '500', writingDirection },
    headline: { fontSize: 22, lineHeight: 26, fontWeight: '700', textAlign: 'center' },
    description: {
      fontSize: 16,
      lineHeight: 22,
      fontWeight: '500',
      textAlign: 'center',
      color: faintInk(colors),
    },
    note: { fontSize: 15, lineHeight: 20, color: faintInk(colors), writingDirection },
    frame: {
      minHeight: 52,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: colors.COLORMODE ? hairline(colors) : colors.BLACK_500,
      backgroundColor: surface(colors),
    },
    input: {
      flex: 1,
      minWidth: 0,
      height: 50,
      fontSize: 16,
      textAlign: getTextAlign(),
    },
    sheetBody: { paddingTop: 12 },
  };
});
