/** From now on the picture that the system keeps of the app shows nothing, until the answer is called. */
export type HideFromAppSwitcher = () => () => void;
