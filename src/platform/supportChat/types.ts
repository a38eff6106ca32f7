/** No chat service is part of this build: both calls answer false, and the caller shows the other ways to get help. */
export interface SupportChat {
  /** Resolves whether there is a chat. */
  start(key: string, appId?: string): Promise<boolean>;
  /** Answers whether the chat has opened. */
  open(): boolean;
}
