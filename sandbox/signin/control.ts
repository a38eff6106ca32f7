/*
 * Lets a caller steer the sign-in state of a running world: end sessions, spend access tokens, and
 * list or use social accounts. Each handler looks up its world per request, so nothing is held
 * between calls.
 */
import { refuse } from '../server/refusal.ts';
import type { Control } from '../world.ts';
import { type AccountChoice, createSocialAccounts } from './socialAccounts.ts';
import { zelControl } from './zel.ts';

export const signInControl: Control = (app, worldOf) => {
  app.delete('/sessions', async (request) => {
    worldOf(request).sessions.revokeAll();
    return {};
  });
  app.delete('/access-tokens', async (request) => {
    worldOf(request).sessions.spendAccessTokens();
    return {};
  });
  app.get<{ Params: { type: string } }>('/social-accounts/:type', async (request) =>
    worldOf(request).use(createSocialAccounts).list(request.params.type),
  );
  app.post<{ Body: AccountChoice }>('/social-sign-in', async (request) => {
    const { id, email } = request.body;
    // An id is enough by itself. `refuse` throws, so `signIn` is not reached without either.
    if (!id && !email?.includes('@')) refuse(400, 'S001', 'Please enter an e-mail address.');
    return worldOf(request).use(createSocialAccounts).signIn(request.body);
  });
  zelControl(app, worldOf);
};
