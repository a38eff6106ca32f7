import type { Control, Family } from '../world.ts';

/** As the app's analytics kit sends it; the rider's properties stand in `properties.$set`. */
interface AnalyticsEvent {
  event: string;
  distinct_id: string;
  properties: Record<string, unknown>;
}

const KEPT = 1000;

/** The events received, oldest first. */
export const createAnalytics = (): AnalyticsEvent[] => [];

/** Plays the analytics service. */
export const analytics: Family = (app, world) => {
  const events = world.use(createAnalytics);
  app.get('/array/:key/config', async () => ({ hasFeatureFlags: false }));
  app.post<{ Body?: { batch?: AnalyticsEvent[] } }>('/batch/', async ({ body }) => {
    if (Array.isArray(body?.batch)) events.push(...body.batch);
    events.splice(0, events.length - KEPT);
    return { status: 'Ok' };
  });
};

export const analyticsControl: Control = (app, worldOf) => {
  app.get('/analytics', async (request) => worldOf(request).use(createAnalytics));
};
