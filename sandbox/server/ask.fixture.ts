import type { Sandbox } from '../start.ts';

// biome-ignore lint/suspicious/noExplicitAny: answers are what tests look into
type Answer = { status: number; body: any };

/** Speaks with the core service as one of the sample riders, counted from 0. */
export const askAs =
  (sandboxOf: () => Sandbox, headers: Record<string, string> = {}) =>
  async (rider: number, method: string, path: string, body?: object): Promise<Answer> => {
    const { url, world } = sandboxOf();
    const held = world.riders.find(world.sampleRiders[rider]?.id ?? 0);
    if (!held) throw new Error('No such rider');
    const answer = await fetch(`${url}/core/${world.tenant.slug}/front${path}`, {
      method,
      headers: {
        ...headers,
        authorization: `Bearer ${world.sessions.issue(held).accessToken}`,
        ...(body && { 'content-type': 'application/json' }),
      },
      body: body && JSON.stringify(body),
    });
    return { status: answer.status, body: await answer.json() };
  };
