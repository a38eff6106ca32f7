export interface ScreenReader {
  /** The rider hears the app. */
  isOn(): boolean;
}
