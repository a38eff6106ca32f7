/** Longer than the pause between the two taps of a double tap. */
export const SETTLING_TIME = 500;
