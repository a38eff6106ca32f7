export interface PushHandlers {
  onForeground(): void;
  onOpened(launchAddress: string | undefined): void;
  /** The push id of this installation, now or after a change of the subscription. */
  onDeviceId(id: string): void;
}

export interface Push {
  /** Repeatable: a second start replaces the handlers. */
  start(applicationId: string, handlers: PushHandlers): Promise<void>;
  stop(): void;
  hasPermission(): Promise<boolean>;
}
