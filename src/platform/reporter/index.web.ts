import type { Reporter } from './types';

/** Sends nothing. From the event, journeys learn what a phone would report. */
const report = (...detail: unknown[]) =>
  void window.dispatchEvent(new CustomEvent('app-report', { detail }));

export const reporter: Reporter = {
  start: () => {},
  setTag: report,
  captureException: report,
  captureMessage(message) {
    console.info(message);
    report(message);
  },
};
