export interface AlertButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
}

export interface AlertOptions {
  /** A tap outside or the back key closes the alert. Off unless asked for: a caller that waits for a button would wait for ever. */
  cancelable?: boolean;
}

/** Shows a dialog over everything else. Without buttons it gets a single "OK". */
export type ShowAlert = (
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
) => void;
