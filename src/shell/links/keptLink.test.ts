/*
 * Plays a restart by loading the module twice, while the storage stays. The link must come back
 * only if it is recent enough and holds no partner's token.
 */
import { HOUR } from '@/core/utils/time';

/**
 * A fresh copy of the module has forgotten its link, just as after a restart.
 */
const load = () => {
  jest.resetModules();
  return require('./keptLink') as typeof import('./keptLink');
};

test.each([
  ['a voucher', 'velmora://promotions?code=GIFT', 0.9 * HOUR, true],
  ['one that is older than an hour', 'velmora://promotions', 1.1 * HOUR, false],
  ["one with a partner's token", 'velmora://map?vehicleId=7&tavikToken=SECRET', 0, false],
])('a restart keeps %s: %s', async (_, link, later, isFound) => {
  const before = load();
  before.keepLink(link);
  expect(before.keptLink()).toBe(link);
  // Gives the write to the storage a turn before the next copy reads it.
  await Promise.resolve();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + later);
  const { keptLink, loadKeptLink } = load();
  await loadKeptLink();
  expect(keptLink()).toBe(isFound ? link : undefined);
  expect(JSON.stringify(localStorage)).not.toContain('SECRET');
  clock.mockRestore();
});
