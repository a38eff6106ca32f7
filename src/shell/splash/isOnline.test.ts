/*
 * Pins down which pairs of type and quality count as online, above all where one is unknown.
 */
import { isOnline } from './isOnline';

test.each([
  ['none', '4g', false],
  ['unknown', 'unknown', false],
  ['unknown', '3g', true],
  ['wifi', 'unknown', true],
  ['other', 'unknown', true],
])('a connection of type %s and quality %s: online %s', (type, effectiveType, online) => {
  expect(isOnline({ type, effectiveType })).toBe(online);
});
