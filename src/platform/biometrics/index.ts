import * as kit from 'expo-local-authentication';
import { Linking, Platform } from 'react-native';
import type { BiometricOutcome, BiometricPrompt, Biometrics } from './types';

function outcomeOf(error: string, warning?: string | null): BiometricOutcome {
  switch (error) {
    case 'user_cancel':
    case 'system_cancel':
    case 'app_cancel':
    case 'user_fallback':
      return { kind: 'cancelled' };
    case 'not_enrolled':
    case 'passcode_not_set':
      return { kind: 'notEnrolled' };
    case 'not_available':
      return { kind: 'notSupported' };
    default:
      return { kind: 'failed', name: error, message: warning ?? undefined };
  }
}

async function ask(prompt: BiometricPrompt): Promise<BiometricOutcome> {
  // Only a phone without any lock can't ask. Without face or fingerprint, the kit asks for the passcode.
  if ((await kit.getEnrolledLevelAsync()) === kit.SecurityLevel.NONE)
    return { kind: (await kit.hasHardwareAsync()) ? 'notEnrolled' : 'notSupported' };
  const result = await kit.authenticateAsync({
    // Android shows this as the title. iOS has a title of its own, and shows this as the reason.
    promptMessage: Platform.OS === 'ios' ? prompt.reason : prompt.title,
    promptSubtitle: prompt.sensorDescription,
    promptDescription: prompt.reason,
    cancelLabel: prompt.cancelText,
    fallbackLabel: prompt.fallback,
    disableDeviceFallback: false,
  });
  return result.success ? { kind: 'passed' } : outcomeOf(result.error, result.warning);
}

export const biometrics: Biometrics = {
  authenticate: (prompt) =>
    ask(prompt).catch(({ name, message }: Error) => ({ kind: 'failed', name, message })),
  async openSettings() {
    if (Platform.OS === 'android') await Linking.sendIntent('android.settings.SETTINGS');
    // iOS opens only the app's own page, where the rider can allow Face ID.
    else await Linking.openSettings();
  },
};
