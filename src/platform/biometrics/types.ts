export interface BiometricPrompt {
  title: string;
  /** Why the app asks. */
  reason: string;
  sensorDescription: string;
  cancelText: string;
  /** The text of the button that leads to the device's passcode. */
  fallback: string;
}

export type BiometricOutcome =
  | { kind: 'passed' }
  /** The rider or the system has closed the prompt. */
  | { kind: 'cancelled' }
  /** The device has no lock yet. A passcode would be enough. */
  | { kind: 'notEnrolled' }
  | { kind: 'notSupported' }
  | { kind: 'failed'; name: string; message?: string };

export interface Biometrics {
  /** Asks for the owner's face or finger, with the passcode as a fallback. Never rejects. */
  authenticate(prompt: BiometricPrompt): Promise<BiometricOutcome>;
  /** Opens the settings in which the rider can set up or allow face and fingerprint. */
  openSettings(): Promise<void>;
}
