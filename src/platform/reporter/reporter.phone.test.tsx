/*
 * Starts the reporter with a spy on `Sentry.init`, then tries the breadcrumb filter that it
 * passed.
 */
import * as Sentry from '@sentry/react-native';
import { reporter } from '.';

test('reports contain no addresses of requests and nothing from the console', () => {
  const init = jest.spyOn(Sentry, 'init');
  reporter.start({ dsn: 'https://key@reports.example/1', tracesSampleRate: 1 });
  // The default is true, so the test also fails if the option is left out.
  const { beforeBreadcrumb, enableNetworkBreadcrumbs = true } = init.mock.lastCall?.[0] ?? {};
  const kept = ['xhr', 'fetch', 'http', 'console', 'touch'].filter((category) =>
    beforeBreadcrumb?.({ category }),
  );
  expect(kept).toEqual(['touch']);
  expect(enableNetworkBreadcrumbs).toBe(false);
});
