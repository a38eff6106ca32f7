export interface BiometricPrompt {
  title: string;
  /** Why the app asks. */
  reason: string;
  sensorDescription: string;
  cancelText: string;
  /** Leads to the device's passcode. */
  fallback: string;
}

export type BiometricOutcome =
  | { kind: 'passed' }
  /** The prompt was put away, by the rider or by the system. */
  | { kind: 'cancelled' }
  /** The device has no lock yet: a passcode is enough. */
  | { kind: 'notEnrolled' }
  | { kind: 'notSupported' }
  | { kind: 'failed'; name: string; message?: string };

export interface Biometrics {
  /** Asks for the owner's face or finger, with the passcode as a fallback. Never rejects. */
  authenticate(prompt: BiometricPrompt): Promise<BiometricOutcome>;
  /** Where face and finger are set up. */
  openSettings(): Promise<void>;
}
