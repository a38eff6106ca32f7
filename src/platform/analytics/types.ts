/** Without a key in the build, nothing is loaded and nothing leaves the device. */
export interface Analytics {
  /** The first call loads the service's kit, and rejects if that fails. */
  logEvent(name: string, parameters?: Record<string, unknown>): Promise<void>;
  /** Sent with the next event. An undefined value removes the property; properties that aren't named stay. */
  setUserProperties(properties: Record<string, string | undefined>): Promise<void>;
  /** Later events carry neither the old properties nor the device's old id. */
  reset(): Promise<void>;
}
