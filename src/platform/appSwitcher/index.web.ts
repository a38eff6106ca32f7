import type { HideFromAppSwitcher } from './types';

/** A browser lets no page do it. */
export const hideFromAppSwitcher: HideFromAppSwitcher = () => () => {};
