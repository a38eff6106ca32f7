import type { ColorSet } from '@/core/palette';

/** Glyphs and spinners that stand on the screen's own ground. */
export const ink = (colors: ColorSet) => (colors.COLORMODE ? colors.WHITE : colors.BLACK);

/** Labels that stand back. */
export const faintInk = (colors: ColorSet) => (colors.COLORMODE ? colors.GRAY : colors.GRAY_1000);
