export interface AlertButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
}

export interface AlertOptions {
  /** A tap outside or the back key closes the alert. Off by default. */
  cancelable?: boolean;
  /** Called when the rider or the system has closed the alert without a button. */
  onDismiss?: () => void;
  /** Called just before the alert is shown. If it returns false, the alert counts as dismissed. */
  isWanted?: () => boolean;
  /**
   * The alert doesn't follow a press of the rider. It may appear under their finger, so it ignores taps in its first
   * moment.
   */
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

/** Shows one alert. Once it has closed, calls `onClosed` with the index of the pressed button, if there was one. */
export type PresentAlert = (alert: Alert, onClosed: (pressed?: number) => void) => void;
