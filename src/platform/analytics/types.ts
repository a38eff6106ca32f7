/**
 * No analytics service is attached, so nothing leaves the device. What the app has to tell stands in the record, which
 * is also a global of that name: tests and developers read it there.
 */
export interface Analytics {
  logEvent(name: string, parameters?: Record<string, unknown>): Promise<void>;
  /** An undefined value removes the property; properties not named stay. */
  setUserProperties(properties: Record<string, string | undefined>): Promise<void>;
}

export interface AnalyticsRecord {
  /** The last hundred, oldest first. */
  events: Array<{ name: string; parameters?: Record<string, unknown> }>;
  userProperties: Record<string, string>;
}
