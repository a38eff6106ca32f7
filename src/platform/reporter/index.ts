import * as Sentry from '@sentry/react-native';
import type { Reporter, ReporterOptions } from './types';

const levels = ['fatal', 'error', 'warning', 'log', 'info', 'debug'] as const;

let present: ReporterOptions | undefined;

export const reporter: Reporter = {
  start: (options) => {
    const { dsn, tracesSampleRate } = options;
    const isRunning = present?.dsn === dsn && present.tracesSampleRate === tracesSampleRate;
    present = options;
    // The app starts it at every return to the front; each real start would wrap the global handlers again.
    if (isRunning) return;
    Sentry.init({
      dsn,
      tracesSampleRate,
      enableAutoSessionTracking: true,
      sessionTrackingIntervalMillis: 10000,
      // Addresses of requests hold e-mail addresses and codes: they stay out of traces and trails, and no trace
      // headers join the requests.
      integrations: [Sentry.reactNativeTracingIntegration({ traceFetch: false, traceXHR: false })],
      tracePropagationTargets: [],
      // iOS keeps a trail of its own, which joins each report without passing the filter below.
      enableNetworkBreadcrumbs: false,
      beforeBreadcrumb: (crumb) =>
        ['http', 'xhr', 'fetch', 'console'].includes(crumb.category ?? '') ? null : crumb,
      beforeSend: (event, hint) => {
        const message = event.message ?? event.exception?.values?.[0]?.value;
        return present?.beforeSend?.(message, hint.originalException) === false ? null : event;
      },
    });
  },
  setTag: (name, value) => Sentry.setTag(name, value),
  captureException: (error, extra) => {
    Sentry.captureException(error, extra && { extra });
  },
  captureMessage: (message, level) => {
    Sentry.captureMessage(message, levels[level] ?? 'error');
  },
};
