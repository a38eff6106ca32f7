/*
 * Computes the contrast between text colours and the surfaces behind them, and fails with the
 * names and ratios of the pairs that fall short. The palettes are the light and dark ones of the
 * sandbox tenants that aren't plain, plus the app's built-in dark colours, which are held to the
 * lower limit. Each colour goes from hex text to channels between 0 and 1, then to a luminance,
 * and two luminances give a ratio.
 */
import { createSettings } from '../../../sandbox/tenants/settings.ts';
import { tenants } from '../../../sandbox/tenants/tenants.ts';
import { staticColors } from '../palette';
import { settingsDefaults } from './defaults';

const WHITE = '#FFFFFF';
/** The least contrast that accessibility guidelines demand for body text, and for large text and symbols. */
const READABLE = 4.5;
const VISIBLE = 3;

/**
 * Skips the "#" and reads three pairs of hex digits: "#FF0000" gives [1, 0, 0]. A missing colour
 * arrives as the text "undefined" and gives NaN.
 */
const channels = (colour: string) =>
  [1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16) / 255);

function luminance(colour: number[]) {
  const [red = 0, green = 0, blue = 0] = colour.map((value) =>
    value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/**
 * Ranges from 1 for equal colours to 21 for black and white, (1 + 0.05) / (0 + 0.05), whichever
 * comes first.
 */
function contrast(one: number[], other: number[]) {
  const both = [one, other].map((colour) => luminance(colour) + 0.05);
  return Math.max(...both) / Math.min(...both);
}

/** The app's own colours, for an operator who only switches on dark mode. */
const builtIn = {
  ...Object.fromEntries(
    Object.entries(staticColors).map(([name, colour]) => [name.toLowerCase(), colour]),
  ),
  ...settingsDefaults()['theme.colors.main.dark'],
};
const palettes = tenants
  .filter(({ isPlain }) => !isPlain)
  .flatMap((tenant) =>
    ['theme.colors.main', 'theme.colors.main.dark'].map(
      (key) => [tenant.slug, key, createSettings(tenant).get(key)] as const,
    ),
  );

test.each([
  ...palettes.map((palette) => [...palette, READABLE] as const),
  ['the app', 'theme.colors.main.dark', builtIn, VISIBLE] as const,
])('the colours of %s in %s can be read', (_, key, palette, least) => {
  const colours: Record<string, unknown> = { ...palette, white: WHITE };
  const of = (name: string) => channels(String(colours[name]));
  // Cards are white; in dark mode they are the background under a thin white veil.
  const card = key.endsWith('.dark')
    ? of('background').map((value) => value + (1 - value) * 0.08)
    : of('white');

  const ratios = Object.entries({
    ...Object.fromEntries(
      ['primary', 'active', 'success', 'danger', 'gray_700', 'blue', 'blue_200'].flatMap((text) => [
        [`${text} on the ground`, contrast(of(text), of('background'))],
        [`${text} on a card`, contrast(of(text), card)],
      ]),
    ),
    'the label of the main button': contrast(of('white'), of('activeButton')),
  });
  // The negated comparison also catches NaN from a missing colour, which `ratio < least` would let
  // through.
  expect(ratios.filter(([, ratio]) => !(ratio >= least))).toEqual([]);
});
