import type { ColorSet } from '@/core/palette';
import { corners } from './corners';

export const sheetCorners = {
  borderTopStartRadius: corners.sheet,
  borderTopEndRadius: corners.sheet,
} as const;

/** The base of every sheet's style. */
export const sheetSurface = (colors: ColorSet) => ({
  ...sheetCorners,
  backgroundColor: colors.BACKGROUND,
  // On a dark ground a shadow shows no edge.
  boxShadow: colors.COLORMODE
    ? `0px -1px 0px ${colors.WHITE}33`
    : '0px -4px 20px rgba(11, 27, 42, 0.12)',
});
