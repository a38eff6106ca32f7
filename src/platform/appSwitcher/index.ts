import * as kit from 'expo-screen-capture';
import { Platform } from 'react-native';
import type { HideFromAppSwitcher } from './types';

// Android has one switch for that picture and the rider's own screenshots; an iPhone can leave them those.
const [hide, show] =
  Platform.OS === 'ios'
    ? [() => kit.enableAppSwitcherProtectionAsync(1), () => kit.disableAppSwitcherProtectionAsync()]
    : [() => kit.preventScreenCaptureAsync(), () => kit.allowScreenCaptureAsync()];

export const hideFromAppSwitcher: HideFromAppSwitcher = () => {
  hide().catch(() => {});
  return () => {
    show().catch(() => {});
  };
};
