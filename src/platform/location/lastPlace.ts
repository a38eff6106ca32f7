import type { Fix } from './types';

/** Longer ago the rider may have been elsewhere: the app may have lain in a pocket for hours. */
const LASTING = 60_000;

let last: { fix: Fix; time: number } | undefined;

/** Notes every fix, whoever has asked for it. */
export function noted(fix: Fix): Fix {
  last = { fix, time: Date.now() };
  return fix;
}

export const lastPlace = () => (last && Date.now() - last.time < LASTING ? last.fix : undefined);
