/**
 * The application's state. Each slice adds its own part (see any `store/state.ts`), so that all code can read the whole
 * state without importing the domains.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the slices fill it
export interface RootState {}
