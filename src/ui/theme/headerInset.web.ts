/**
 * Browsers add nothing at a header's ends, so `Theme` keeps the whole `GUTTER` there as the margin
 * of its back button.
 */
export const HEADER_INSET = 0;
