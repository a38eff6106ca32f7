import type { Fix } from './types';

/** Milliseconds. An older fix is of little use, because the app may have been in the background for hours. */
const LASTING = 60_000;

let last: { fix: Fix; time: number } | undefined;

/** Remembers a fix for `latest`, and returns it. */
export function noted(fix: Fix): Fix {
  last = { fix, time: Date.now() };
  return fix;
}

export const lastPlace = () => (last && Date.now() - last.time < LASTING ? last.fix : undefined);
