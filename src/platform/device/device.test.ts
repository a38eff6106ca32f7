/*
 * Tests that `locales` drops malformed tags and gives plain "de" its likeliest country.
 */
import { device } from './index.web';

test('languages that are no valid tags are skipped', () => {
  jest.spyOn(navigator, 'languages', 'get').mockReturnValue(['en-US@posix', 'de']);
  expect(device.locales()).toEqual([{ languageCode: 'de', countryCode: 'DE', languageTag: 'de' }]);
});
