export interface ScreenReader {
  /** A screen reader reads the app aloud. */
  isOn(): boolean;
}
