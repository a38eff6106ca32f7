export interface Launch {
  /** Hides the splash screen that the system shows until the app draws. */
  hideNativeSplash(): void;
  /** Only in a browser: the element that the app is drawn in. */
  pageRoot?(): unknown;
  restart(): void;
  /** Ends the app, where the system allows it (Android). */
  exit(): void;
  /**
   * Listens for the hardware back key, or for Escape in a browser. The newest listener is called first. If it returns
   * true, the others aren't called. Returns the function that removes the listener.
   */
  onBack(listener: () => boolean): () => void;
}
