import { sandboxValues } from './sandboxValues';
import type { BuildValues } from './types';

/** The backend is the server that the page comes from, so one build works at every address. */
export const buildValues: BuildValues = sandboxValues(
  location.origin,
  process.env.EXPO_PUBLIC_REQUEST_SIGNING_KEY ?? '',
);
