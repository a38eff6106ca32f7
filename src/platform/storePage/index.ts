/*
 * Builds a store link by the system: an iPhone needs the number passed in, other phones use the
 * installed app's own id.
 */
import { applicationId } from 'expo-application';
import { Platform } from 'react-native';
import type { StorePage } from './types';

export const storePage: StorePage = {
  addressOf: (appStoreId) => {
    if (Platform.OS === 'ios') {
      return appStoreId && `itms-apps://apps.apple.com/app/id${appStoreId}`;
    }
    return applicationId ? `market://details?id=${applicationId}` : undefined;
  },
};
