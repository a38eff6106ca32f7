export interface AlertButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
}

export interface AlertOptions {
  /** A tap outside or the back key closes the alert. Off unless asked for. */
  cancelable?: boolean;
  /** The alert has gone and none of its buttons was called: the rider or the system closed it. */
  onDismiss?: () => void;
  /** Asked when its turn has come: one that is no longer wanted counts as dismissed without showing. */
  isWanted?: () => boolean;
  /** Nobody has pressed for it: it may come up under a finger, and takes no answer in its first moment. */
  isUnasked?: boolean;
}

/**
 * Shows a dialog over everything else, once those before it have closed. Without buttons it gets a single "OK".
 * One that reads like another still open or waiting takes that one's place, which then counts as dismissed.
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

/** An alert to wait for. Resolves with the `answer` of the pressed button, or undefined after a dismissal. */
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
