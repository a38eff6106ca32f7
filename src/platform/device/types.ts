export interface DeviceLocale {
  languageCode: string;
  countryCode: string;
  languageTag: string;
}

export interface Device {
  /** The browser counts as Android. */
  os: 'android' | 'ios';
  systemVersion: string;
  /** The app's version name and build number. */
  appVersion: string;
  buildNumber: string;
  /** Logical pixels of the whole screen; in a desktop browser those of the phone frame. */
  screen: { width: number; height: number };
  deviceName(): Promise<string>;
  /** Preferred locales, most preferred first. */
  locales(): DeviceLocale[];
  timeZone(): string;
}
