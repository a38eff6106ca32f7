/**
 * The distance that phones keep between a header's ends and the screen's edge. A header's own margins are that much
 * smaller; a row that looks like a header adds it.
 */
export const HEADER_INSET = 16;
