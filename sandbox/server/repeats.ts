import type { FastifyInstance, FastifyRequest } from 'fastify';

interface Answer {
  status: number;
  type: unknown;
  payload: unknown;
}

/**
 * Browsers and phones send a request again by themselves when its connection breaks. One that bears
 * the `Idempotency-Key` of an earlier one does nothing and gets that one's answer, also a refusal.
 */
export function answerRepeats(app: FastifyInstance) {
  const answers = new Map<string, Promise<Answer>>();
  const firsts = new WeakMap<FastifyRequest, (answer: Answer) => void>();

  app.addHook('preHandler', async (request, reply) => {
    const { headers, rider, method, url, arranged } = request;
    const key = headers['idempotency-key'];
    const isHeldBack = arranged && !arranged.afterEffect;
    if (!key || isHeldBack) return;
    const name = [rider?.id, method, url, key].join(' ');
    const first = answers.get(name);
    if (!first) {
      answers.set(name, new Promise((resolve) => firsts.set(request, resolve)));
      return;
    }
    const { status, type, payload } = await first;
    if (type) reply.header('content-type', type);
    return reply.code(status).send(payload);
  });

  app.addHook('onSend', async (request, reply, payload) => {
    const type = reply.getHeader('content-type');
    firsts.get(request)?.({ status: reply.statusCode, type, payload });
    return payload;
  });
}
