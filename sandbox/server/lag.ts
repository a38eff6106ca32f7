import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Answers } from './answers.ts';

/** Marks the sandbox's own look at a list, which nobody records. */
const LOOK = 'x-sandbox-look';

export const isOwnLook = ({ headers }: FastifyRequest) => headers[LOOK] !== undefined;

/** Not a single record, nor the rider's own, nor what is there at a place or time, except for vehicles. */
const isList = ({ method, url }: FastifyRequest) =>
  method === 'GET' && !/\/(\d+|customers)\/?(\?|$)|(?<!\/vehicles\?)lat=|Time=|Date=/.test(url);

/**
 * A backend's lists may lag behind a write: before each write of a rider their lists are kept as they are, and told so
 * for as long as `answers.lag` says.
 */
export function lagBehind(app: FastifyInstance, answers: Answers) {
  const asked = new Map<string, FastifyRequest['headers']>();

  app.addHook('preHandler', async (request, reply) => {
    const { headers, method, rider, url } = request;
    if (!rider || isOwnLook(request)) return;
    const prefix = `${rider.id} `;
    if (isList(request)) asked.set(prefix + url, headers);
    const { lagging } = answers;
    if (!lagging) return;
    const [oldest] = lagging.lists.get(prefix + url) ?? [];
    if (method === 'GET') return oldest && reply.type('application/json').send(oldest);

    const look = async (name: string, each: FastifyRequest['headers']) => {
      const own = { ...each, authorization: headers.authorization, [LOOK]: 'yes' };
      const answer = await app.inject({ url: name.slice(prefix.length), headers: own });
      if (answer.statusCode !== 200) return;
      const kept = lagging.lists.get(name) ?? [];
      lagging.lists.set(name, kept);
      kept.push(answer.payload);
      setTimeout(() => kept.shift(), lagging.milliseconds).unref?.();
    };
    const own = [...asked].filter(([name]) => name.startsWith(prefix));
    await Promise.all(own.map(([name, each]) => look(name, each)));
  });
}
