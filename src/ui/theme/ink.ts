import { type ColorSet, staticColors } from '@/core/palette';
import { isLightColor } from '@/core/utils/colours';

/** Texts, glyphs and spinners on the screen's ground. */
export const ink = (colors: ColorSet) => (colors.COLORMODE ? colors.WHITE : colors.BLACK);

/** Text on one of the tenant's colours: those of dark palettes are too light for white. */
export const inkOn = (ground: string) =>
  isLightColor(ground) ? staticColors.BLACK_100 : staticColors.WHITE;

/** Glyphs and spinners on the primary colour, which is often light in dark mode. */
export const inkOnPrimary = (colors: ColorSet) =>
  colors.COLORMODE ? inkOn(colors.PRIMARY) : colors.WHITE;

/** Secondary labels. */
export const faintInk = (colors: ColorSet) => (colors.COLORMODE ? colors.GRAY : colors.GRAY_1000);

/** Paragraphs and figures: grey on a light ground, but white on a dark one. */
export const softInk = (colors: ColorSet) => (colors.COLORMODE ? colors.WHITE : colors.GRAY_1000);

/** Like `surface`, but opaque, for layers over the map. */
export const plainGround = (colors: ColorSet) =>
  colors.COLORMODE ? colors.BACKGROUND : colors.WHITE;

/** Cards are white. In dark mode, where texts are white, they are a little lighter than the background. */
export const surface = (colors: ColorSet) =>
  colors.COLORMODE ? `${colors.WHITE}14` : colors.WHITE;

/** A tinted patch on a page or card: behind a glyph, or a row that leads on. */
export const patchGround = (colors: ColorSet) =>
  colors.COLORMODE ? `${colors.WHITE}14` : colors.GRAY_20;

export const hairline = (colors: ColorSet) =>
  colors.COLORMODE ? `${colors.WHITE}26` : colors.GRAY_300;

/** One of several options. The chosen one is filled with the colour that texts have. */
export const optionLook = (colors: ColorSet, isChosen: boolean) =>
  isChosen
    ? { ground: ink(colors), ink: colors.COLORMODE ? colors.BLACK : colors.WHITE }
    : { ground: plainGround(colors), ink: ink(colors) };

/** A disabled button. On a dark ground plain grey would outshine the others. */
export const disabledLook = (colors: ColorSet) =>
  colors.COLORMODE
    ? { ground: `${colors.WHITE}1F`, ink: `${colors.WHITE}73` }
    : { ground: colors.GRAY, ink: colors.WHITE };
