export interface SupportChat {
  start(key: string, appId?: string): Promise<void>;
  open(): void;
}
