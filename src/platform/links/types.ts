/**
 * In a browser the page's own address is the link that opened the app; the bare address counts as none.
 * A link reaches an open page as a window event:
 * `window.dispatchEvent(new CustomEvent('app-link', { detail: 'http://localhost:8080/wallet' }))`.
 * As on phones, the app state then turns "active" once the listeners have heard of it.
 */
export interface Links {
  /** Schemes that open the app, besides its own address. */
  schemes: readonly string[];
  /** The link that opened the app, or null. */
  getInitialLink(): Promise<string | null>;
  /** Only on phones: after the newest link was followed, no restart of this process finds it again. */
  forgetInitialLink?(): void;
  /** Links that arrive while the app runs. */
  subscribe(listener: (url: string) => void): () => void;
  /** False also where the system won't tell. */
  canOpen(url: string): Promise<boolean>;
  /**
   * Opens any address that the system knows; the caller decides which ones are safe. Rejects when it was not opened.
   */
  open(url: string): Promise<void>;
  /** The app's own page in the system settings. */
  openSettings(): Promise<void>;
  /**
   * Only in a browser, before the app starts: hands a return link to the app that already runs, in another tab or
   * around this frame. Resolves true when it has: then no app may start here.
   */
  handOver?(isReturn: (link: string) => boolean): Promise<boolean>;
  /** Only in a browser: the path that the address bar shows on all screens. The link that opened the app is gone from it. */
  presentPath?(): string;
}
