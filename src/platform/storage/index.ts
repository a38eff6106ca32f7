import AsyncStorage from '@react-native-async-storage/async-storage';
import { Image } from 'expo-image';
import * as SecureStore from 'expo-secure-store';
import type { DeviceStorage } from './types';

const PATIENCE = 10_000;

/**
 * On some phones the storage doesn't answer. The call then fails, for silence is no "nothing stored"; until an answer
 * comes, all further calls fail at once, so that the waiting doesn't add up.
 */
function createPatience() {
  let isSilent = false;
  return <Result>(answer: Promise<Result>) =>
    new Promise<Result>((resolve, reject) => {
      const giveUp = () => {
        isSilent = true;
        reject(new Error('The storage does not answer'));
      };
      const timer = setTimeout(giveUp, isSilent ? 0 : PATIENCE);
      const settle = () => {
        isSilent = false;
        clearTimeout(timer);
      };
      answer.finally(settle).then(resolve, reject);
    });
}

const inTime = createPatience();

export const storage: DeviceStorage = {
  getItem: (key) => inTime(AsyncStorage.getItem(key)),
  setItem: (key, value) => inTime(AsyncStorage.setItem(key, value)),
  removeItem: (key) => inTime(AsyncStorage.removeItem(key)),
  clear: () => inTime(AsyncStorage.clear()),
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

const inSecureTime = createPatience();

/**
 * What was read and written: only this app writes there. It holds while the app runs, even if storing fails: some
 * Android phones lose the key of their store for good, and nobody could sign in any more.
 */
const known = new Map<string, string | null>();

/** An answer that comes too late for this call serves the next one. */
async function learn(key: string) {
  const value = await SecureStore.getItemAsync(key, options);
  if (!known.has(key)) known.set(key, value);
}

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
    if (!known.has(key)) await inSecureTime(learn(key));
    return known.get(key) ?? null;
  },
  async setItem(key, value) {
    known.set(key, value);
    const storing = SecureStore.setItemAsync(key, value, options);
    await inSecureTime(storing.then(() => remove('NOTHING'))).catch(() => {});
  },
  async removeItem(key) {
    known.set(key, null);
    await inSecureTime(remove(key));
  },
  clear: async () => {
    await Promise.all(secureKeys.map(secureStorage.removeItem));
  },
};
