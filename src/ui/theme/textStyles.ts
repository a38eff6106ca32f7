/**
 * The sizes of all texts, by their purpose. Weight and colour are set where a text is drawn. The linter refuses other
 * sizes.
 */
export const textStyles = {
  /** Titles of pages and dialogs, and text typed into forms. */
  title: { fontSize: 22, lineHeight: 26 },
  /** Headings of cards and sheets, headers, main buttons. */
  heading: { fontSize: 18, lineHeight: 22 },
  /** Rows, single sentences, names. */
  body: { fontSize: 16, lineHeight: 22 },
  /** Rows within a card. */
  detail: { fontSize: 15, lineHeight: 20 },
  /** Explanations. */
  note: { fontSize: 14, lineHeight: 20 },
  /** Labels over values, badges. */
  caption: { fontSize: 12, lineHeight: 16 },

  /** A screen's single message or figure. */
  hero: { fontSize: 26, lineHeight: 33 },
  /** The wallet's balance. */
  balance: { fontSize: 38, lineHeight: 46 },
  /** The value of an `IconTitle`, and the header over a camera's picture. */
  value: { fontSize: 20, lineHeight: 24 },
  /** Longer texts on form pages. */
  paragraph: { fontSize: 15, lineHeight: 23 },
  /** Prices of two parts, labels over wheels. */
  small: { fontSize: 13, lineHeight: 20 },
  /** Labels on pictures and at a card's edge. */
  tiny: { fontSize: 10, lineHeight: 12 },
} as const;
