export interface Launch {
  /** Hides the picture that the system shows until the app draws. */
  hideNativeSplash(): void;
  /** Only in a browser: the element that the app is drawn in. */
  pageRoot?(): unknown;
  restart(): void;
  /** Ends the app, where the system allows it (Android). */
  exit(): void;
  /**
   * The hardware back key, played by Escape in a browser. The newest listener is asked first; one that answers true
   * has handled the press. Returns the way to stop.
   */
  onBack(listener: () => boolean): () => void;
}
