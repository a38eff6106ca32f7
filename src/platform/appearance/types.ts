export interface Appearance {
  /** For what the system draws inside the app: the keyboard, alerts, menus and pickers. */
  setDark(isDark: boolean): void;
}
