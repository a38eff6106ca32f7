/*
 * Checks the helpers that turn keys, kinds and long texts into something readable, and those that
 * accept or refuse a tenant's colours. The colour cases build a settings document of their own,
 * while the text cases use the app's real texts.
 */
import { staticColors } from '../palette';
import { settingsDefaults } from '../settings/defaults';
import type { SettingsDocument } from '../settings/types';
import { checkIfValueIsHexColor, getColorFromSettings, hexColorToRgbA } from './colours';
import { camelToSnake, checkIsValidDescriptionKey, kindText, limitTextLength } from './text';

// Each match uses up two characters, so neighbouring capitals are split in pairs: in 'ABC' the
// match is AB, and C stays attached.
test.each([
  ['activeButton', 'ACTIVE_BUTTON'],
  ['primary', 'PRIMARY'],
  ['ABC', 'A_BC'],
  ['PRIMARY', 'P_RI_MA_RY'],
])('%s becomes %s', (key, expected) => {
  expect(camelToSnake(key)).toBe(expected);
});

test.each([
  ['Map.Car', 'CAR', 'Car'],
  ['Map.Cargo_trike', 'CARGO_TRIKE', 'Cargo trike'],
  ['RentalPriceSlots.pricingSlotPoints.nightFee', 'nightFee', 'Night fee'],
  ['Map.undefinedShort', undefined, ''],
])('%s of the kind %s reads "%s"', (key, kind, text) => {
  expect(kindText(key, kind)).toBe(text);
});

// With a maximum of 14, eleven characters and three dots remain. A text of exactly 14 is left
// alone.
test('long texts are cut to the maximum, dots included', () => {
  expect(limitTextLength('12345678901234567890', 14)).toBe('12345678901...');
  expect(limitTextLength('12345678901234', 14)).toBe('12345678901234');
  expect(limitTextLength(undefined, 14)).toBeUndefined();
});

test('a key counts only when somebody has a text for it', () => {
  expect(checkIsValidDescriptionKey('PriceCurrencyFormat')).toBe(true);
  expect(checkIsValidDescriptionKey('Nobody.wroteThis')).toBe(false);
  expect(checkIsValidDescriptionKey('')).toBe(false);
});

// Short colours have their digits doubled, so #abc is aa, bb, cc: 170, 187, 204. Forms with four
// or eight digits fail.
test('colours become rgba, anything else fails', () => {
  expect(hexColorToRgbA('#abc')).toBe('rgba(170,187,204,1)');
  expect(hexColorToRgbA('#FFFFFF', 0.1)).toBe('rgba(255,255,255,0.1)');
  for (const wrong of ['abc', '#abcd', '#12345678', '#ggg', 'red']) {
    expect(() => hexColorToRgbA(wrong)).toThrow('Bad Hex');
  }
});

// Blanks inside a colour are dropped, dark mode reads the group ending in `.dark`, and a colour
// name or a group without the key gives the fallback.
test('the tenant’s colour counts if it is a valid one', () => {
  const settings = {
    ...settingsDefaults(),
    'theme.colors.wallet': { icon: '# a b c', badge: 'red' },
    'theme.colors.wallet.dark': { icon: '#000000' },
  } as unknown as SettingsDocument;
  const pick = (key: string, isDark = false, group = 'wallet') =>
    getColorFromSettings(settings, { ...staticColors, COLORMODE: isDark }, group, key, 'fallback');
  expect(pick('icon')).toBe('#abc');
  expect(pick('icon', true)).toBe('#000000');
  expect(pick('badge')).toBe('fallback');
  expect(pick('icon', false, 'sharingModal')).toBe('fallback');
  expect(checkIfValueIsHexColor(5)).toBeUndefined();
});
