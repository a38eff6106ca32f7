/**
 * Phones keep what stands at the ends of a stack's header this far from the screen's edge. Its own margins are that much
 * smaller, and a row that looks like such a header adds it.
 */
export const HEADER_INSET = 16;
