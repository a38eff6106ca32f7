/*
 * Checks that the two browser stores, which share one local storage and tell their entries apart
 * by prefix, each clear just their own.
 */
import { devicePrefix, secureStorage, storage } from './index.web';

test('clearing one store leaves the other and what belongs to the device', async () => {
  const fill = async () => {
    await storage.setItem('activeTenant', 'a');
    await secureStorage.setItem('TOKEN', 't');
    localStorage.setItem(`${devicePrefix}pushId`, 'p');
  };
  await fill();
  await storage.clear();
  expect(await storage.getItem('activeTenant')).toBeNull();
  expect(await secureStorage.getItem('TOKEN')).toBe('t');

  // Needed again, because the first half has removed `activeTenant`.
  await fill();
  await secureStorage.clear();
  expect(await storage.getItem('activeTenant')).toBe('a');
  expect(await secureStorage.getItem('TOKEN')).toBeNull();
  expect(localStorage.getItem(`${devicePrefix}pushId`)).toBe('p');
});
