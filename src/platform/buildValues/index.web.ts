import { sandboxValues } from './sandboxValues';
import type { BuildValues } from './types';

/** The page's own server is the backend: one build works at every address. */
export const buildValues: BuildValues = sandboxValues(
  location.origin,
  process.env.EXPO_PUBLIC_REQUEST_SIGNING_KEY ?? '',
);
