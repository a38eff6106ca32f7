import type { ScreenReader } from './types';

/** Web pages can't find out. */
export const screenReader: ScreenReader = { isOn: () => false };
