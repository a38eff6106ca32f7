export interface AlertButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
}

export interface AlertOptions {
  /** A tap outside or the back key closes the alert. Off by default. */
  cancelable?: boolean;
  /** The alert was closed without a button, by the rider or by the system. */
  onDismiss?: () => void;
  /** Asked before the alert is shown: one that is no longer wanted counts as dismissed. */
  isWanted?: () => boolean;
  /** The alert comes without a press. It may come up under a finger, so it takes no answer in its first moment. */
  isUnasked?: boolean;
}

/**
 * Shows a dialog over everything else, after those before it have closed. Without buttons it has a single "OK". It
 * replaces an open or waiting alert with the same words, which then counts as dismissed.
 */
export type ShowAlert = (
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
) => void;

interface AlertChoice<Answer> extends Omit<AlertButton, 'onPress'> {
  answer: Answer;
}

/** Shows an alert and resolves with the `answer` of the pressed button, or undefined after a dismissal. */
export type AskAlert = <const Answer>(
  title: string,
  message: string | undefined,
  choices: AlertChoice<Answer>[],
  options?: Omit<AlertOptions, 'onDismiss'>,
) => Promise<Answer | undefined>;

export interface Alert extends AlertOptions {
  title: string;
  message?: string;
  buttons: AlertButton[];
}

/** Puts one alert on the screen, and tells when it has closed: by the button at that place, or by none. */
export type PresentAlert = (alert: Alert, onClosed: (pressed?: number) => void) => void;
