import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import type { DeviceStorage } from './types';

export const storage: DeviceStorage = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
  clear: () => AsyncStorage.clear(),
};

/** The device can't list its secure entries, so clearing goes by name: whoever adds an entry adds it here. */
const secureKeys = [
  'TOKEN',
  'REFRESHTOKEN',
  'EXPIRES',
  'EXPIRESREFRESH',
  'UNANSWERED',
  'ZEL_STATE',
];

// Requests also run while the phone is locked (a ride goes on in the pocket); the tokens stay on this phone.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/**
 * What the phone would not store, for as long as the app runs. Some Androids lose the key of their store for good,
 * and nobody could sign in there any more.
 */
const unstored = new Map<string, string>();

export const secureStorage: DeviceStorage = {
  getItem: async (key) => unstored.get(key) ?? SecureStore.getItemAsync(key, options),
  async setItem(key, value) {
    unstored.set(key, value);
    await SecureStore.setItemAsync(key, value, options).then(
      () => unstored.delete(key),
      () => {},
    );
  },
  async removeItem(key) {
    unstored.delete(key);
    await SecureStore.deleteItemAsync(key, options);
  },
  clear: async () => {
    await Promise.all(secureKeys.map(secureStorage.removeItem));
  },
};
