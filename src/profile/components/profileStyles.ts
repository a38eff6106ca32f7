/*
 * Builds one set of styles from a colour set, so that a component needs a single call for both the
 * page layout and the look of cards, texts and forms. The layout part comes from pageStyles, and
 * the rest is put together here from the theme's corners, inks, shadow and text styles.
 */
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline, surface } from '@/ui/theme/ink';
import { GUTTER, pageStyles } from '@/ui/theme/pageStyles';
import { lightShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';

/** Shared by the screens of the account, of verification and of business. */
export const profileStyles = createStyles((colors) => {
  // Only the styles named here are passed on; another one from pageStyles must also be added to
  // the returned object.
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
      borderRadius: corners.card,
      backgroundColor: surface(colors),
      ...lightShadow,
    },
    line: { height: 1, backgroundColor: hairline(colors) },
    headline: textStyles.heading,
    question: { ...textStyles.title, textAlign: 'center' },
    paragraph: { ...textStyles.detail, color: faintInk(colors) },
    caption: { ...textStyles.note, color: faintInk(colors) },
    value: textStyles.body,
    centred: { textAlign: 'center' },
    divider: { marginVertical: 12 },
    wheel: { paddingBottom: 16 },
  };
});
