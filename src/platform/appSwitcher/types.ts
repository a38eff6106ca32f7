/** Hides the app's content in the system's app switcher, until the returned function is called. */
export type HideFromAppSwitcher = () => () => void;
