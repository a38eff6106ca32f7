/** Without a key in the build, nothing is loaded and nothing leaves the device. */
export interface Analytics {
  /** The first one loads the service's kit; rejects when that fails. */
  logEvent(name: string, parameters?: Record<string, unknown>): Promise<void>;
  /** They leave with the next event. An undefined value removes the property; properties not named stay. */
  setUserProperties(properties: Record<string, string | undefined>): Promise<void>;
  /** Later events carry neither the old properties nor the device's old id. */
  reset(): Promise<void>;
}
