import type { BrowserContext } from '@playwright/test';

/** In the pages opened from now on, the polls with these pauses follow one another after `to`. */
export const hurryPolls = (context: BrowserContext, pauses: number[], to: number) =>
  context.addInitScript(
    (hurry) => {
      const { setTimeout } = window;
      window.setTimeout = ((work: TimerHandler, delay = 0, ...rest: unknown[]) =>
        setTimeout(
          work,
          hurry.pauses.includes(delay) ? hurry.to : delay,
          ...rest,
        )) as typeof window.setTimeout;
    },
    { pauses, to },
  );
