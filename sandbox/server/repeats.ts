import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { World } from '../world.ts';

const DAY = 24 * 3600_000;

interface Answer {
  status: number;
  type: unknown;
  payload: unknown;
}

/**
 * Browsers and phones send a request again by themselves when its connection breaks. One that bears
 * the `Idempotency-Key` of an earlier one does nothing and gets that one's answer, also a refusal. A key is good for
 * its rider alone, or for what was sent before a sign-in, and for a day.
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
    // Each try of a signed request has a signature of its own.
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
