import { reloadAppAsync } from 'expo';
import * as SplashScreen from 'expo-splash-screen';
import { BackHandler } from 'react-native';
import type { Launch } from './types';

// Otherwise the system hides its splash screen as soon as the app draws, when the app's screen is still empty.
SplashScreen.preventAutoHideAsync().catch(() => {});

export const launch: Launch = {
  hideNativeSplash: () => SplashScreen.hide(),
  restart: () => {
    void reloadAppAsync();
  },
  exit: () => BackHandler.exitApp(),
  onBack: (listener) => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
};
