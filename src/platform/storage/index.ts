import AsyncStorage from '@react-native-async-storage/async-storage';
import { Image } from 'expo-image';
import * as SecureStore from 'expo-secure-store';
import type { DeviceStorage } from './types';

const PATIENCE = 10_000;

/**
 * Some phones leave their storage without an answer. Whoever has asked then gets an error, for that is no "nothing
 * stored", and so does everybody after them, at once: until an answer comes, the waiting must not add up.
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

const inSecureTime = createPatience();

/**
 * What the phone has told and been told, for nobody else writes there. It holds for as long as the app runs, whatever
 * comes of the storing: some Androids lose the key of their store for good, and nobody could sign in there any more.
 */
const known = new Map<string, string | null>();

/** An answer that comes too late for whoever has asked is there for the next. */
async function learn(key: string) {
  const value = await SecureStore.getItemAsync(key, options);
  if (!known.has(key)) known.set(key, value);
}

/**
 * Android writes all entries anew each time, and only at a removal, of whatever name, does the kit say whether they have
 * reached the disk. A full one has no room for them: then the pictures go.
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
