import type { ColorSet } from '../palette';
import type { SettingsDocument } from '../settings/types';

const HEX_COLOUR = /^#(?:[\da-f]{3}|[\da-f]{6})$/i;

/** "#abc" as "#aabbcc", the only form that some libraries read. */
export const toSixHexDigits = (colour: string) =>
  colour.length === 4 ? colour.replace(/\w/g, '$&$&') : colour.slice(0, 7);

/** "#abc" or "#aabbcc" as "rgba(…)"; anything else fails. */
export function hexColorToRgbA(colour: string, opacity = 1): string {
  if (!HEX_COLOUR.test(colour)) throw new Error('Bad Hex');
  const full = toSixHexDigits(colour).slice(1);
  const [red, green, blue] = [0, 2, 4].map((at) => Number.parseInt(full.slice(at, at + 2), 16));
  return `rgba(${red},${green},${blue},${opacity})`;
}

/** Whether the colour is too light for white text on it. */
export function isLightColor(colour: string): boolean {
  if (!HEX_COLOUR.test(colour)) return false;
  const [red = 0, green = 0, blue = 0] = hexColorToRgbA(colour).match(/\d+/g)?.map(Number) ?? [];
  return 0.299 * red + 0.587 * green + 0.114 * blue > 145;
}

/** The colour without white space, or undefined if it isn't one. */
export function checkIfValueIsHexColor(value: unknown): string | undefined {
  if (typeof value !== 'string') return undefined;
  const colour = value.replace(/\s/g, '');
  return HEX_COLOUR.test(colour) ? colour : undefined;
}

/** A colour that the tenant may set for one part of the app, e.g. `badge` of the "wallet" group. */
export function getColorFromSettings(
  settings: SettingsDocument,
  colors: ColorSet,
  group: string,
  key: string,
  fallback: string,
): string {
  const name = `theme.colors.${group}${colors.COLORMODE ? '.dark' : ''}`;
  const entry = settings[name as keyof SettingsDocument] as Record<string, unknown> | undefined;
  return checkIfValueIsHexColor(entry?.[key]) ?? fallback;
}
