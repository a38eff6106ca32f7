import { getWritingDirection } from '@/core/utils/direction';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline, surface } from '@/ui/theme/ink';
import { GUTTER, pageStyles } from '@/ui/theme/pageStyles';
import { lightShadow } from '@/ui/theme/shadows';

/** What the screens of the account, of verification and of business share. */
export const profileStyles = createStyles((colors) => {
  const writingDirection = getWritingDirection();
  const { screen, fill, row, inset, sheetBody } = pageStyles(colors);
  return {
    screen,
    fill,
    row,
    inset,
    sheetBody,
    page: { flexGrow: 1, padding: GUTTER },
    stack: { gap: 8 },
    form: { gap: 12, paddingTop: 24, paddingBottom: 24 },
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
    divider: { marginVertical: 12 },
    wheel: { paddingBottom: 16 },
  };
});
