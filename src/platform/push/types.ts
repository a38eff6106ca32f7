export interface PushHandlers {
  /** A notice arrived while the app is in front. */
  onForeground(): void;
  /** The rider opened a notice; the app comes to the front right after. */
  onOpened(launchAddress: string | undefined): void;
  /** The push id of this installation: reported after each start while notices are allowed, and after a change. */
  onDeviceId(id: string): void;
}

export interface Push {
  /**
   * Asks the rider for permission where the system wants that (iOS, Android from API level 33) and listens. A second
   * start replaces the handlers and doesn't ask again.
   */
  start(applicationId: string, handlers: PushHandlers): Promise<void>;
  stop(): void;
  hasPermission(): Promise<boolean>;
}
