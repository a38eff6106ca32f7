/** How round things are; a figure that only one place has is named there. The linter refuses plain ones. */
export const corners = {
  /** What is pressed or typed into, and labels. */
  control: 8,
  card: 12,
  sheet: 28,
  /** Pills and discs, however high they are. */
  round: 999,

  /** The button that sets the rider's own pin. */
  ownPin: 16,
  /** The coloured square behind the sign of a notice. */
  sign: 14,
  /** The tiles of a damage report, and what stands over a camera's picture. */
  tile: 6,
  /** The box of a tick, and flags. */
  tick: 4,
} as const;
