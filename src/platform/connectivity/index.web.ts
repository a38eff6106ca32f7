import type { Connectivity, NetInfo } from './types';

/** Only Chromium reports the quality of the connection. */
interface ConnectionQuality extends EventTarget {
  effectiveType?: string;
}

const quality = () => (navigator as { connection?: ConnectionQuality }).connection;

/**
 * Browsers often report a good connection as "unknown", which the app treats as none. So every connection counts as
 * Wi-Fi.
 */
function present(): NetInfo {
  if (!navigator.onLine) return { type: 'none', effectiveType: 'unknown' };
  const slow = quality()?.effectiveType?.endsWith('2g');
  return { type: 'wifi', effectiveType: slow ? '2g' : '4g' };
}

export const connectivity: Connectivity = {
  fetch: async () => present(),
  subscribe: (listener) => {
    const report = () => listener(present());
    const connection = quality();
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    connection?.addEventListener('change', report);
    report();
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
      connection?.removeEventListener('change', report);
    };
  },
};
