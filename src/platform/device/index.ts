/*
 * Describes the phone with Expo's modules and React Native. What stays the same while the app runs
 * is read once on loading; screen, locales and time zone are read at each access.
 */
import * as Application from 'expo-application';
import * as ExpoDevice from 'expo-device';
import { getCalendars, getLocales } from 'expo-localization';
import { Dimensions, Platform } from 'react-native';
import type { Device } from './types';

export const device: Device = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  systemVersion: ExpoDevice.osVersion ?? String(Platform.Version),
  appVersion: Application.nativeApplicationVersion ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
  // A getter, so that the size follows a rotation or a fold.
  get screen() {
    const { width, height } = Dimensions.get('screen');
    return { width, height };
  },
  deviceName: async () => ExpoDevice.deviceName ?? ExpoDevice.modelName ?? 'unknown',
  // A locale without a language or region gets an empty string there.
  locales: () =>
    getLocales().map((locale) => ({
      languageCode: locale.languageCode ?? '',
      countryCode: locale.regionCode ?? '',
      languageTag: locale.languageTag,
    })),
  // Not from `Intl`, because the JavaScript engine keeps the time zone in which it started.
  timeZone: () => getCalendars()[0]?.timeZone ?? '',
};
