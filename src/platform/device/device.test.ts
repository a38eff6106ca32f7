import { device } from './index.web';

test('what is no language tag is skipped', () => {
  jest.spyOn(navigator, 'languages', 'get').mockReturnValue(['en-US@posix', 'de']);
  expect(device.locales()).toEqual([{ languageCode: 'de', countryCode: 'DE', languageTag: 'de' }]);
});
