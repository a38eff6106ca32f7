import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { World } from '../world.ts';

const DAY = 24 * 3600_000;

interface Answer {
  status: number;
  type: unknown;
  payload: unknown;
}

/**
 * Browsers and phones repeat a request by themselves when its connection breaks. With the same
 * `Idempotency-Key` it does nothing and gets the first answer again, also a refusal. A key is good
 * for a day, and only for the same rider, or before a sign-in for the same body.
 */
export function answerRepeats(app: FastifyInstance, world: World) {
  const answers = new Map<string, { at: number; answer: Promise<Answer> }>();
  const firsts = new WeakMap<FastifyRequest, (answer: Answer) => void>();

  app.addHook('preHandler', async (request, reply) => {
    const { headers, rider, method, url } = request;
    const key = headers['idempotency-key'];
    const isHeldBack = request.arranged && !request.arranged.afterEffect;
    if (!key || isHeldBack || world.answers.ignoresKeys) return;
    const owner = rider ? rider.id : JSON.stringify(request.body);
    // Without the query: each try of a signed request has a new signature.
    const name = [owner, method, url.split('?')[0], key].join(' ');
    const first = answers.get(name);
    if (!first || world.clock.now() - first.at > DAY) {
      const answer = new Promise<Answer>((resolve) => firsts.set(request, resolve));
      answers.set(name, { at: world.clock.now(), answer });
      return;
    }
    const { status, type, payload } = await first.answer;
    if (type) reply.header('content-type', type);
    return reply.code(status).send(payload);
  });

  app.addHook('onSend', async (request, reply, payload) => {
    const type = reply.getHeader('content-type');
    firsts.get(request)?.({ status: reply.statusCode, type, payload });
    return payload;
  });
}
