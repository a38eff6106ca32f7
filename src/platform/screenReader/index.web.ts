import type { ScreenReader } from './types';

/** No page can tell. */
export const screenReader: ScreenReader = { isOn: () => false };
