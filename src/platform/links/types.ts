/**
 * In a browser the page's own address is the link that opened the app; the bare address counts as none.
 * A link reaches an open page as a window event:
 * `window.dispatchEvent(new CustomEvent('app-link', { detail: 'http://localhost:8080/wallet' }))`.
 * As on phones, the app state then turns "active" after the listeners have been called.
 */
export interface Links {
  /** Schemes that open the app, besides its own address. */
  schemes: readonly string[];
  /** The link that opened the app, or null. */
  getInitialLink(): Promise<string | null>;
  /**
   * Only on phones: to be called after the newest link was followed, so that a restart of the app's code doesn't find
   * it again.
   */
  forgetInitialLink?(): void;
  /** Links that arrive while the app runs. */
  subscribe(listener: (url: string) => void): () => void;
  /** Also false if the system doesn't say. */
  canOpen(url: string): Promise<boolean>;
  /**
   * Opens any address that the system knows; the caller decides which ones are safe. Rejects when it was not opened.
   */
  open(url: string): Promise<void>;
  /** The app's own page in the system settings. */
  openSettings(): Promise<void>;
  /**
   * Only in a browser, before the app starts: if the page was opened by a link back from an outside page, passes that
   * link to the app that is already running, in another tab or around this frame. If this resolves with true, no app
   * may start here.
   */
  handOver?(isReturn: (link: string) => boolean): Promise<boolean>;
  /** Only in a browser: the path that the address bar shows on all screens, without the link that opened the app. */
  presentPath?(): string;
}
