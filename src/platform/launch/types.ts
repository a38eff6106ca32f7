export interface Launch {
  /** Hides the picture that the system shows until the app draws. */
  hideNativeSplash(): void;
  restart(): void;
  /** Ends the app where the system lets it. */
  exit(): void;
  /** The hardware back key; the listener answers true when it has handled the press. Returns the way to stop. */
  onBack(listener: () => boolean): () => void;
}
