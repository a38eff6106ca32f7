export interface ScreenReader {
  /** Whether a screen reader is on. */
  isOn(): boolean;
}
