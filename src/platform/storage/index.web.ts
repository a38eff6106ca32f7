import type { DeviceStorage } from './types';

// Local storage is no safe place for tokens, so this file is only for the sandbox.
const securePrefix = 'secure:';
/** For entries that belong to the device itself (its push id, its writing direction). They are never cleared. */
export const devicePrefix = 'device:';

function entries(prefix: string, owns: (name: string) => boolean): DeviceStorage {
  return {
    getItem: async (key) => localStorage.getItem(prefix + key),
    setItem: async (key, value) => localStorage.setItem(prefix + key, value),
    removeItem: async (key) => localStorage.removeItem(prefix + key),
    clear: async () => {
      for (const name of Object.keys(localStorage)) if (owns(name)) localStorage.removeItem(name);
    },
  };
}

export const storage = entries(
  '',
  (name) => !name.startsWith(securePrefix) && !name.startsWith(devicePrefix),
);
export const secureStorage = entries(securePrefix, (name) => name.startsWith(securePrefix));

// After a sign-out in another tab, this one would go on with the rider's data, and with the next rider's tokens.
window.addEventListener('storage', ({ key, newValue }) => {
  if (key === `${securePrefix}TOKEN` && newValue === null) window.location.reload();
});
