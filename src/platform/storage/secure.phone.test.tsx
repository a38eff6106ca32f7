import * as kit from 'expo-secure-store';
import { secureStorage } from '.';

test('a rider stays signed in until the app is closed where the phone has lost the key of its store', async () => {
  const broken = jest.spyOn(kit, 'setItemAsync').mockRejectedValue(new Error('Key blob corrupted'));
  await secureStorage.setItem('TOKEN', 'hers');
  expect(await secureStorage.getItem('TOKEN')).toBe('hers');
  broken.mockRestore();
  await secureStorage.removeItem('TOKEN');
  expect(await secureStorage.getItem('TOKEN')).toBeNull();
});
