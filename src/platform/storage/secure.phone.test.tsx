/*
 * Checks that the phone's secure storage goes on from memory when the kit can't store: a written
 * token is read back, and a removed one is gone.
 */
import * as kit from 'expo-secure-store';
import { secureStorage } from '.';

afterEach(() => jest.restoreAllMocks());

test('if the phone’s store fails, a rider stays signed in until the app is closed', async () => {
  jest.spyOn(kit, 'setItemAsync').mockRejectedValue(new Error('Key blob corrupted'));
  await secureStorage.setItem('TOKEN', 'hers');
  expect(await secureStorage.getItem('TOKEN')).toBe('hers');
  await secureStorage.removeItem('TOKEN');
  expect(await secureStorage.getItem('TOKEN')).toBeNull();
});
