/**
 * The application's state. Each slice adds itself beside its own type (see any `store/state.ts`), so that everybody can
 * read all of it without importing from above.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the slices fill it
export interface RootState {}
