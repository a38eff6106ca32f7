/** Corner radii. One that is used in a single place is named after that place. The linter refuses plain numbers. */
export const corners = {
  /** Buttons, fields and labels. */
  control: 8,
  card: 12,
  sheet: 28,
  /** Pills and discs, however high they are. */
  round: 999,

  /** The button "Set Custom Location". */
  ownPin: 16,
  /** The coloured square behind a notice's glyph. */
  sign: 14,
  /** Tiles of a damage report, and notes over a camera's picture. */
  tile: 6,
  /** Tick boxes and flags. */
  tick: 4,
} as const;
