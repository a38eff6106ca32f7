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
  // Without a sensor, or with none set up, the kit asks for the passcode alone.
  if ((await kit.getEnrolledLevelAsync()) === kit.SecurityLevel.NONE)
    return { kind: (await kit.hasHardwareAsync()) ? 'notEnrolled' : 'notSupported' };
  const result = await kit.authenticateAsync({
    // Android's message is the title, iOS has one of its own and takes the reason.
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
    // iOS opens no page but the app's own, where Face ID is allowed to it.
    else await Linking.openSettings();
  },
};
