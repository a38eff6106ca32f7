import * as kit from 'expo-screen-capture';
import { Platform } from 'react-native';
import type { HideFromAppSwitcher } from './types';

// On Android the same switch also forbids screenshots. On an iPhone the rider can still take them.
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
