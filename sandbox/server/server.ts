import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Rider } from '../riders/riders.ts';
import { answerPlainly } from '../tenants/plainAnswers.ts';
import { answerInGerman } from '../texts/answers/index.ts';
import type { Family, World } from '../world.ts';
import type { ArrangedAnswer } from './answers.ts';
import type { Clock } from './clock.ts';
import { type RecordedRequest, type Service, withoutSecrets } from './record.ts';
import { Refusal, refuse } from './refusal.ts';
import { answerRepeats } from './repeats.ts';

declare module 'fastify' {
  interface FastifyRequest {
    rider?: Rider;
    recorded?: RecordedRequest;
    arranged?: ArrangedAnswer;
  }
}

/** The signed-in rider; without one the request is refused. */
export function riderOf(request: FastifyRequest): Rider {
  if (request.rider) return request.rider;
  if (!request.headers.authorization) {
    return refuse(401, 'JWT006', '', 'This needs a sign-in');
  }
  // The token has expired, or comes from an earlier sandbox. On this code the app renews it or
  // signs out.
  return refuse(401, 'U106.1');
}

/** Where the client reached this server: "localhost", an address in the network, a proxy. */
export function originOf(request: FastifyRequest): string {
  const host = /^[\w.:[\]-]+$/.test(request.host) ? request.host : 'localhost';
  return `${request.protocol}://${host}`;
}

/** Browser pages of other addresses (the development server) may call every path. */
export function allowOtherOrigins(app: FastifyInstance) {
  app.addHook('onRequest', async (request, reply) => {
    reply.headers({
      'access-control-allow-origin': '*',
      'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE, OPTIONS',
      'access-control-allow-headers':
        'OS, App-Version, Device-Position, Authorization, Accept-Language, Content-Type, Idempotency-Key',
      'access-control-expose-headers': 'Date',
      'access-control-max-age': '600',
    });
    if (request.method === 'OPTIONS') return reply.code(204).send();
  });
}

/** The app takes the time from this header, so a test that moves the clock moves the app's, too. */
export function dateAnswers(app: FastifyInstance, clock: Clock) {
  app.addHook('onSend', async (_, reply) => {
    reply.header('date', new Date(clock.now()).toUTCString());
  });
}

/** Every refusal and every fault has the form that the app reads. */
export function answerErrors(app: FastifyInstance) {
  app.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    if (error instanceof Refusal) return reply.code(error.status).send(error.toJSON());
    const status = error.statusCode ?? 500;
    // A client that went away in the middle is no fault of this server.
    const isGone = request.raw.destroyed && !request.raw.complete;
    if (status >= 500 && !isGone)
      console.error(`${request.method} ${request.url.split('?')[0]}`, error);
    const refusal = new Refusal(status, `X${status}`, error.message);
    return reply.code(status).send(refusal.toJSON());
  });
}

/** The app sends some requests with a JSON header and nothing behind it. */
export function acceptEmptyBodies(app: FastifyInstance) {
  const parse = app.getDefaultJsonParser('remove', 'remove');
  app.removeContentTypeParser('application/json');
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) =>
    body === '' ? done(null, undefined) : parse(request, body as string, done),
  );
}

const queryOf = ({ query }: FastifyRequest) => {
  const values = { ...(query as RecordedRequest['query']) };
  if (values.token) values.token = '(hidden)';
  return values;
};

export const answerNothingHere = (request: FastifyRequest) =>
  refuse(404, 'X404', '', `Nothing answers ${request.method} here`);

const recordedHeaders = [
  'user-agent',
  'os',
  'app-version',
  'device-position',
  'accept-language',
  'content-type',
];

/** Serves families below one address: recognises riders, records, gives arranged answers. */
export function serve(
  app: FastifyInstance,
  world: World,
  service: Service,
  base: string,
  families: readonly Family[],
) {
  app.register(
    async (scope) => {
      scope.addHook('preHandler', async (request, reply) => {
        request.rider = world.sessions.riderOf(request.headers.authorization);
        const path = request.url.split('?')[0]?.slice(base.length) || '/';
        request.recorded = world.record.add({
          method: request.method,
          tenant: world.tenant.slug,
          service,
          path,
          query: queryOf(request),
          body: request.isMultipart() ? '(file)' : (withoutSecrets(request.body) ?? null),
          headers: Object.fromEntries(
            recordedHeaders.flatMap((name) =>
              request.headers[name] === undefined ? [] : [[name, String(request.headers[name])]],
            ),
          ),
          rider: request.rider?.id ?? null,
        });

        const arranged = world.answers.take(request.recorded);
        if (!arranged) return;
        request.arranged = arranged;
        if (arranged.afterEffect) return;
        const onlyLate = arranged.delay !== undefined && Object.keys(arranged).every(isNoAnswer);
        if (onlyLate) {
          await pause(arranged.delay);
          request.arranged = undefined;
          return;
        }
        return reply.send('');
      });

      answerInGerman(scope);
      if (world.tenant.isPlain) answerPlainly(scope);

      // Before the hook below, so that it keeps the true answer and not an arranged one.
      answerRepeats(scope, world);

      scope.addHook('onSend', async (request, reply, payload) => {
        const { arranged } = request;
        if (arranged) {
          await pause(arranged.delay);
          if (arranged.drop) request.raw.socket.destroy();
          if (arranged.drop || arranged.hang) return new Promise<never>(() => {});
          if (arranged.status) reply.code(arranged.status);
          if (arranged.garbled) {
            reply.header('content-type', 'application/json');
            return '{"value": [{"key": "br';
          }
          if (arranged.body !== undefined) {
            reply.header('content-type', 'application/json');
            return typeof arranged.body === 'string'
              ? arranged.body
              : JSON.stringify(arranged.body);
          }
        }
        return typeof payload === 'string'
          ? payload.replaceAll('{origin}', originOf(request))
          : payload;
      });

      scope.addHook('onResponse', async (request, reply) => {
        if (request.recorded) request.recorded.status = reply.statusCode;
      });

      if (base) scope.setNotFoundHandler(answerNothingHere);
      for (const family of families) family(scope, world);
    },
    { prefix: base },
  );
}

const isNoAnswer = (field: string) =>
  ['path', 'method', 'service', 'times', 'delay'].includes(field);

const pause = (delay: ArrangedAnswer['delay']) =>
  typeof delay === 'number' ? new Promise((resolve) => setTimeout(resolve, delay)) : delay;
