/*
 * Lets a caller change a running world from outside: its settings, the app version it demands and
 * its tutorials. Each request first finds its world through worldOf, so a change stays within that
 * world.
 */
import type { Control } from '../world.ts';
import { createTutorials, type Tutorial } from './tutorials.ts';

export const tenantsControl: Control = (app, worldOf) => {
  app.get('/settings', async (request) => worldOf(request).settings.entries());
  app.patch<{ Body: Record<string, object> }>('/settings', async (request) => {
    const { settings } = worldOf(request);
    // Sets key by key; the answer then holds just the keys that were sent.
    for (const [key, fields] of Object.entries(request.body)) settings.set(key, fields);
    return settings.entries(Object.keys(request.body));
  });
  app.delete('/settings', async (request) => {
    worldOf(request).settings.reset();
    return {};
  });
  app.post<{ Body: { version: string } }>('/minimum-version', async (request) => {
    worldOf(request).settings.requireVersion(request.body.version);
    return {};
  });
  app.put<{ Body: Tutorial[] }>('/tutorials', async (request) => {
    worldOf(request).use(createTutorials).replace(request.body);
    return request.body;
  });
};
