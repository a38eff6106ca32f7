import type { Control } from '../world.ts';
import { createSocialAccounts } from './socialAccounts.ts';

export const signInControl: Control = (app, worldOf) => {
  app.delete('/sessions', async (request) => {
    worldOf(request).sessions.revokeAll();
    return {};
  });
  app.post<{ Body: { email: string; type: string } }>('/social-sign-in', async (request) =>
    worldOf(request).use(createSocialAccounts).signIn(request.body.email, request.body.type),
  );
};
