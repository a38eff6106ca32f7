import type { HideFromAppSwitcher } from './types';

/** Does nothing, because web pages can't hide themselves. */
export const hideFromAppSwitcher: HideFromAppSwitcher = () => () => {};
