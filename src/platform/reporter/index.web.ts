import type { Reporter } from './types';

export const reporter: Reporter = {
  start: () => {},
  setTag: () => {},
  captureException: () => {},
  captureMessage: (message) => console.info(message),
};
