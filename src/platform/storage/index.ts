import AsyncStorage from '@react-native-async-storage/async-storage';
import { Image } from 'expo-image';
import * as SecureStore from 'expo-secure-store';
import type { DeviceStorage } from './types';

export const storage: DeviceStorage = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
  clear: () => AsyncStorage.clear(),
};

/** The device can't list its secure entries, so clearing goes by name: a new entry has to be added here. */
const secureKeys = [
  'TOKEN',
  'REFRESHTOKEN',
  'EXPIRES',
  'EXPIRESREFRESH',
  'UNANSWERED',
  'ZEL_STATE',
];

// Requests also run while the phone is locked, during a ride for example; the tokens stay on this phone.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/**
 * What was read and written: only this app writes there. It holds while the app runs, even if storing fails: some
 * Android phones lose the key of their store for good, and nobody could sign in any more.
 */
const known = new Map<string, string | null>();

/**
 * Android writes all entries anew each time, and only a removal, of whatever name, reports whether they have reached
 * the disk. A full disk has no room for them: then the stored pictures are deleted.
 */
async function remove(key: string) {
  const tryIt = () => SecureStore.deleteItemAsync(key, options);
  await tryIt().catch(() => Image.clearDiskCache().then(tryIt));
}

export const secureStorage: DeviceStorage = {
  async getItem(key) {
    if (!known.has(key)) {
      const stored = await SecureStore.getItemAsync(key, options);
      // The entry may have been written meanwhile.
      if (!known.has(key)) known.set(key, stored);
    }
    return known.get(key) ?? null;
  },
  async setItem(key, value) {
    known.set(key, value);
    const storing = SecureStore.setItemAsync(key, value, options);
    await storing.then(() => remove('NOTHING')).catch(() => {});
  },
  async removeItem(key) {
    known.set(key, null);
    await remove(key);
  },
  clear: async () => {
    await Promise.all(secureKeys.map(secureStorage.removeItem));
  },
};
