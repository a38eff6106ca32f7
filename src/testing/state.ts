import type { RootState } from '@/core/store/state';
import { rootReducer } from '@/shell/rootReducer';

/** The state of an app that has just started, the test's own to change. */
export const freshState = (): RootState =>
  structuredClone(rootReducer(undefined, { type: 'start' }));
