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
const secureKeys = ['TOKEN', 'REFRESHTOKEN', 'EXPIRES', 'EXPIRESREFRESH', 'UNANSWERED'];

// Requests also run while the phone is locked (a ride goes on in the pocket); the tokens stay on this phone.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const secureStorage: DeviceStorage = {
  getItem: (key) => SecureStore.getItemAsync(key, options),
  setItem: (key, value) => SecureStore.setItemAsync(key, value, options),
  removeItem: (key) => SecureStore.deleteItemAsync(key, options),
  clear: async () => {
    await Promise.all(secureKeys.map((key) => SecureStore.deleteItemAsync(key, options)));
  },
};
