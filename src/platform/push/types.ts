export interface PushHandlers {
  /** Called when a notice arrives while the app is in front. */
  onForeground(): void;
  /** Called when the rider has opened a notice, just before the app comes to the front. */
  onOpened(launchAddress: string | undefined): void;
  /** Called with this installation's push id: after each start if notices are allowed, and when the id changes. */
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
