import type { FastifyRequest } from 'fastify';

/**
 * Browsers and phones send a request again by themselves when its connection breaks. One that bears
 * the key of an earlier one gets that one's answer, and does nothing.
 */
export function createRepeats() {
  const answers = new Map<string, object>();
  return {
    once({ headers, rider }: FastifyRequest, work: () => object): object {
      const key = headers['idempotency-key'];
      if (!key) return work();
      const name = `${rider?.id} ${key}`;
      const answer = answers.get(name) ?? work();
      answers.set(name, answer);
      return answer;
    },
  };
}
