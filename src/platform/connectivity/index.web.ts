import type { Connectivity, NetInfo } from './types';

/** Only Chromium tells the quality of the connection. */
interface ConnectionQuality extends EventTarget {
  effectiveType?: string;
}

const quality = () => (navigator as { connection?: ConnectionQuality }).connection;

/** Browsers often call a good connection "unknown", which the app takes for none: online counts as wifi. */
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
