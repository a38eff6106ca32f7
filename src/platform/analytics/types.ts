export interface Analytics {
  logEvent(name: string, parameters?: Record<string, unknown>): Promise<void>;
  setUserProperties(properties: Record<string, string | undefined>): Promise<void>;
}
