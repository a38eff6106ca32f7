import { watchHeadingAsync } from 'expo-location';
import { location } from '.';

jest.mock('expo-location', () => ({
  Accuracy: {},
  watchPositionAsync: async () => ({ remove() {} }),
  watchHeadingAsync: jest.fn(async () => ({ remove() {} })),
}));

test('the compass runs only for somebody who wants the heading', () => {
  location.watch(() => {}, { withCompass: false })();
  expect(watchHeadingAsync).not.toHaveBeenCalled();
  location.watch(() => {})();
  expect(watchHeadingAsync).toHaveBeenCalledTimes(1);
});
