import { Image } from 'expo-image';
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

test('on a full Android phone, entries are still stored and removed, because cached pictures make room', async () => {
  const disk = { isFull: true, entries: {} };
  const entries: Record<string, string> = {};
  // The kit accepts every change in memory, and only a removal reports that the disk is full.
  const write = () => {
    if (!disk.isFull) disk.entries = { ...entries };
    return !disk.isFull;
  };
  jest.spyOn(kit, 'setItemAsync').mockImplementation(async (key, value) => {
    entries[key] = value;
    write();
  });
  jest.spyOn(kit, 'deleteItemAsync').mockImplementation(async (key) => {
    delete entries[key];
    if (!write()) throw new Error('Could not delete the item from SecureStore');
  });
  jest.spyOn(Image, 'clearDiskCache').mockImplementation(async () => {
    disk.isFull = false;
    return true;
  });
  await secureStorage.setItem('TOKEN', 'hers');
  expect(disk.entries).toEqual({ TOKEN: 'hers' });
  disk.isFull = true;
  await secureStorage.removeItem('TOKEN');
  expect(disk.entries).toEqual({});
});
