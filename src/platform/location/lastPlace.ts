import type { Fix } from './types';

/** An older fix says little: the app may have lain in a pocket for hours. */
const LASTING = 60_000;

let last: { fix: Fix; time: number } | undefined;

/** Stores every fix, for `latest`. */
export function noted(fix: Fix): Fix {
  last = { fix, time: Date.now() };
  return fix;
}

export const lastPlace = () => (last && Date.now() - last.time < LASTING ? last.fix : undefined);
