import type { BrowserContext } from '@playwright/test';

/** Speeds up polls in pages opened from now on: timers of these `pauses` run after `to` milliseconds instead. */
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
