import type { ColorSet } from '@/core/palette';

/** Texts, glyphs and spinners that stand on the screen's own ground. */
export const ink = (colors: ColorSet) => (colors.COLORMODE ? colors.WHITE : colors.BLACK);

/** Labels that stand back. */
export const faintInk = (colors: ColorSet) => (colors.COLORMODE ? colors.GRAY : colors.GRAY_1000);

/** Cards are white; in dark mode, where texts are, they are a little lighter than the ground. */
export const surface = (colors: ColorSet) =>
  colors.COLORMODE ? `${colors.WHITE}14` : colors.WHITE;

export const hairline = (colors: ColorSet) =>
  colors.COLORMODE ? `${colors.WHITE}26` : colors.GRAY_300;
