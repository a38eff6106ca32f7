/**
 * The sizes of all texts; a text takes the one that says what it is, and its weight and colour beside it. The linter
 * refuses any other.
 */
export const textStyles = {
  /** What a page or a dialog says first, and what is typed into a form. */
  title: { fontSize: 22, lineHeight: 26 },
  /** Over a card or a sheet, in headers, on main buttons. */
  heading: { fontSize: 18, lineHeight: 22 },
  /** Rows, sentences that stand alone, names. */
  body: { fontSize: 16, lineHeight: 22 },
  /** Rows within a card. */
  detail: { fontSize: 15, lineHeight: 20 },
  /** What explains something else. */
  note: { fontSize: 14, lineHeight: 20 },
  /** Over a value, on a badge. */
  caption: { fontSize: 12, lineHeight: 16 },

  /** A whole screen's single message, and figures that are all it shows. */
  hero: { fontSize: 26, lineHeight: 33 },
  /** The wallet's balance. */
  balance: { fontSize: 38, lineHeight: 46 },
  /** The value of an `IconTitle`, and the header over a camera's picture. */
  value: { fontSize: 20, lineHeight: 24 },
  /** Several sentences on the pages of forms. */
  paragraph: { fontSize: 15, lineHeight: 23 },
  /** A price of two parts on one line, and what stands over a wheel. */
  small: { fontSize: 13, lineHeight: 20 },
  /** On pictures, and on labels at a card's edge. */
  tiny: { fontSize: 10, lineHeight: 12 },
} as const;
