import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import type { DeviceStorage } from './types';

export const storage: DeviceStorage = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
  clear: () => AsyncStorage.clear(),
};

/** All secure entries, for `clear`, because the device can't list them. A new entry has to be added here. */
const secureKeys = [
  'TOKEN',
  'REFRESHTOKEN',
  'EXPIRES',
  'EXPIRESREFRESH',
  'UNANSWERED',
  'ZEL_STATE',
];

// Readable while the phone is locked, because requests also run then, for example during a ride. Never copied to
// another phone.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/**
 * Everything that was read or written since the app started. It counts even if storing fails: some Android phones lose
 * their store's key for good, and nobody could sign in there any more.
 */
const known = new Map<string, string | null>();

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
    await SecureStore.setItemAsync(key, value, options).catch(() => {});
  },
  async removeItem(key) {
    known.set(key, null);
    await SecureStore.deleteItemAsync(key, options);
  },
  clear: async () => {
    await Promise.all(secureKeys.map(secureStorage.removeItem));
  },
};
