export interface Appearance {
  /** For the parts that the system draws: the keyboard, alerts, menus and pickers. */
  setDark(isDark: boolean): void;
}
