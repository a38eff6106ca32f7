import Constants from 'expo-constants';
import type { Device, DeviceLocale } from './types';

function describe(tag: string): DeviceLocale {
  const locale = new Intl.Locale(tag);
  return {
    languageCode: locale.language,
    // Phones always name a country; a browser set to plain "de" gets the likeliest one.
    countryCode: locale.maximize().region ?? '',
    languageTag: tag,
  };
}

/** Some systems add characters that no language tag may hold, as in "en-US@posix". */
function isLanguageTag(tag: string) {
  try {
    return Boolean(new Intl.Locale(tag));
  } catch {
    return false;
  }
}

// A browser's engine follows the device by itself.
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

export const device: Device = {
  os: 'android',
  systemVersion: '15',
  appVersion: Constants.expoConfig?.version ?? '',
  buildNumber: '1',
  get screen() {
    const frame = document.getElementById('root');
    return {
      width: frame?.clientWidth || window.innerWidth,
      height: frame?.clientHeight || window.innerHeight,
    };
  },
  deviceName: async () => 'Browser',
  locales: () => navigator.languages.filter(isLanguageTag).map(describe),
  timeZone: () => timeZone,
};
