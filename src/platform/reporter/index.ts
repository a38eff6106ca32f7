import * as Sentry from '@sentry/react-native';
import type { Reporter, ReporterOptions } from './types';

const levels = ['fatal', 'error', 'warning', 'log', 'info', 'debug'] as const;

let present: ReporterOptions | undefined;

export const reporter: Reporter = {
  start: (options) => {
    const { dsn, tracesSampleRate } = options;
    const isRunning = present?.dsn === dsn && present.tracesSampleRate === tracesSampleRate;
    present = options;
    // The app calls this at every return to the front, and each `Sentry.init` would wrap the global handlers again.
    if (isRunning) return;
    Sentry.init({
      dsn,
      tracesSampleRate,
      enableAutoSessionTracking: true,
      sessionTrackingIntervalMillis: 10000,
      // The addresses of requests contain e-mail addresses and codes, so requests are left out of traces and
      // breadcrumbs, and get no trace headers.
      integrations: [Sentry.reactNativeTracingIntegration({ traceFetch: false, traceXHR: false })],
      tracePropagationTargets: [],
      // iOS collects breadcrumbs of its own, and adds them to reports without the filter below.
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
