import type { Browser, Page } from '@playwright/test';

/** Of the page's thread, in milliseconds in which it really worked, however busy the machine is. */
export interface Effort {
  work: number;
  longestTask: number;
}

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  /** Microseconds of the thread's own time. */
  tdur?: number;
}

const START = 'bench start';
/** A page that marks it itself ends the measure there, and not when this program hears of it. */
export const END = 'bench end';
const TASK = 'ThreadControllerImpl::RunTask';

/** Chromium's own figures for the tasks of a page's thread while `work` lasts. */
export async function measureEffort<Result>(
  browser: Browser,
  page: Page,
  work: () => Promise<Result>,
): Promise<{ result: Result } & Effort> {
  await browser.startTracing(page, { categories: ['toplevel', 'blink.user_timing'] });
  await page.evaluate((name) => void performance.mark(name), START);
  const result = await work();
  await page.evaluate((name) => void performance.mark(name), END);
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as {
    traceEvents: TraceEvent[];
  };
  const start = traceEvents.find(({ name }) => name === START);
  const end = traceEvents.find(({ name }) => name === END);
  const times = traceEvents
    .filter(({ name, pid, tid, ts }) => {
      const isOwn = pid === end?.pid && tid === end.tid;
      return name === TASK && isOwn && ts >= (start?.ts ?? 0) && ts < end.ts;
    })
    .map(({ tdur = 0 }) => tdur / 1000);
  return {
    result,
    work: times.reduce((sum, time) => sum + time, 0),
    longestTask: Math.max(...times),
  };
}
