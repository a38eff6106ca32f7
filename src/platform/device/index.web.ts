import Constants from 'expo-constants';
import type { Device, DeviceLocale } from './types';

function describe(tag: string): DeviceLocale {
  const locale = new Intl.Locale(tag);
  return {
    languageCode: locale.language,
    // Phones always report a country. For a browser that is set to plain "de", this is the most likely one.
    countryCode: locale.maximize().region ?? '',
    languageTag: tag,
  };
}

/** Some systems add characters that a language tag can't contain, as in "en-US@posix". */
function isLanguageTag(tag: string) {
  try {
    return Boolean(new Intl.Locale(tag));
  } catch {
    return false;
  }
}

// Read only once, because a browser's engine follows a new time zone by itself, without a restart of the app.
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
