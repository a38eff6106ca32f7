import AsyncStorage from '@react-native-async-storage/async-storage';
import { Image } from 'expo-image';
import * as kit from 'expo-secure-store';
import { secureStorage, storage } from '.';

const silence = () => new Promise<never>(() => {});

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test.each([
  ['refuses', () => Promise.reject(new Error('Key blob corrupted'))],
  ['never answers', silence],
])(
  'where the phone’s store %s, a rider stays signed in until the app is closed',
  async (_, fault) => {
    jest.spyOn(kit, 'setItemAsync').mockImplementation(fault);
    const storing = secureStorage.setItem('TOKEN', 'hers');
    await jest.advanceTimersByTimeAsync(10_000);
    await storing;
    expect(await secureStorage.getItem('TOKEN')).toBe('hers');
    await secureStorage.removeItem('TOKEN');
    expect(await secureStorage.getItem('TOKEN')).toBeNull();
  },
);

test('a store that is silent is not empty: whoever asks hears so, the others at once, and it counts when it answers', async () => {
  let answer = (_value: string) => {};
  const ask = jest.spyOn(kit, 'getItemAsync').mockImplementation(
    () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  );
  const first = expect(secureStorage.getItem('REFRESHTOKEN')).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(10_000);
  await first;
  const second = expect(secureStorage.getItem('REFRESHTOKEN')).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(0);
  await second;
  answer('hers');
  await jest.advanceTimersByTimeAsync(0);
  ask.mockImplementation(silence);
  expect(await secureStorage.getItem('REFRESHTOKEN')).toBe('hers');
});

test('no call to a silent storage lasts for ever', async () => {
  jest.spyOn(AsyncStorage, 'getItem').mockImplementation(silence);
  const read = expect(storage.getItem('activeTenant')).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(10_000);
  await read;
});

test('what a full Android has to store or forget reaches its disk: the pictures make room', async () => {
  const disk = { isFull: true, entries: {} };
  const entries: Record<string, string> = {};
  // It takes everything in memory, and complains only about a removal.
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
