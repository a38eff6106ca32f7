/*
 * Hands the app its tenant's settings, texts and tutorials, and takes in user events and the ids
 * of devices for push messages. Both kinds of report are checked first, and a bad value is refused
 * with 400 before anything is registered.
 */
import { refuse } from '../server/refusal.ts';
import { textsFor } from '../texts/texts.ts';
import type { Family } from '../world.ts';
import { createTutorials } from './tutorials.ts';

const userEvents = new Set([
  'APP_START',
  'APP_LOGIN',
  'APP_SIGNUP',
  'APP_ACTIVATE',
  'APP_INACTIVATE',
  'APP_LOGOUT',
]);

export const configuration: Family = (app, world) => {
  // `keys=rental,theme` asks for two entries; without `keys` the list is undefined.
  app.get<{ Querystring: { keys?: string } }>('/settings', async ({ query }) =>
    world.settings.entries(query.keys?.split(',')),
  );

  app.get<{ Querystring: { locale?: string } }>('/resources/messages', async ({ query }) =>
    textsFor(world.tenant, query.locale ?? ''),
  );

  app.get('/tutorials', async () => world.use(createTutorials).list());

  // Also without a sign-in: the app reports a logout when its tokens are already gone.
  app.post<{ Querystring: { type?: string } }>('/userevents', async ({ query }) => {
    // A missing type is refused just like an unknown one.
    if (!userEvents.has(query.type ?? '')) refuse(400, 'E001', '', 'Unknown event');
    return { type: query.type };
  });

  app.post<{ Body: { deviceId?: unknown } | undefined }>('/onesignal/session', async (request) => {
    const deviceId = request.body?.deviceId;
    if (typeof deviceId !== 'string' || !deviceId) {
      return refuse(400, 'E002', '', 'A device id is expected');
    }
    // The rider's id is undefined when nobody is signed in.
    world.push.register(deviceId, request.rider?.id);
    return { deviceId };
  });
};
