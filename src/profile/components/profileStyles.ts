import { getWritingDirection } from '@/core/utils/direction';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline, surface } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { lightShadow } from '@/ui/theme/shadows';

/** What the screens of the account, of verification and of business share. */
export const profileStyles = createStyles((colors) => {
  const writingDirection = getWritingDirection();
  return {
    screen: { flex: 1, backgroundColor: colors.BACKGROUND },
    fill: { flex: 1 },
    page: { flexGrow: 1, padding: GUTTER },
    stack: { gap: 8 },
    form: { gap: 12, paddingTop: 24, paddingBottom: 24 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    pair: { flexDirection: 'row', gap: 12 },
    card: {
      paddingHorizontal: 16,
      borderRadius: 12,
      backgroundColor: surface(colors),
      ...lightShadow,
    },
    line: { height: 1, backgroundColor: hairline(colors) },
    headline: { fontSize: 20, lineHeight: 26 },
    question: { fontSize: 22, lineHeight: 28, textAlign: 'center' },
    paragraph: { fontSize: 15, lineHeight: 22, color: faintInk(colors), writingDirection },
    caption: { fontSize: 13, lineHeight: 18, color: faintInk(colors), writingDirection },
    value: { fontSize: 17, lineHeight: 22, writingDirection },
    centred: { textAlign: 'center' },
    message: { alignItems: 'center', gap: 12, paddingTop: 12, paddingBottom: 24 },
    inset: { paddingHorizontal: GUTTER },
    sheetBody: { paddingTop: 8 },
    divider: { marginVertical: 12 },
    wheel: { paddingBottom: 16 },
  };
});
