/*
 * Adds the routes under `/sandbox` with which people and browser tests look into the worlds and
 * steer them. `worldOf` picks a world by the `tenant` query field for the start page, messages,
 * push notices and the families' controls. The request record, arranged answers, repeated keys and
 * the clock are reached through the first world, whatever tenant is named.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { controls, pageSections } from '../families.ts';
import type { World } from '../world.ts';
import type { ArrangedAnswer } from './answers.ts';
import { iso } from './clock.ts';
import { escapeHtml, sendPage } from './page.ts';
import type { PushNotice } from './push.ts';
import type { RequestFilter } from './record.ts';
import { notFound, refuse } from './refusal.ts';
import { answerNothingHere, originOf } from './server.ts';

/** What people and browser tests ask of the sandbox itself; see README.md. */
export function addControl(app: FastifyInstance, worlds: Record<string, World>, first: World) {
  const byUuid = (uuid: string) => Object.values(worlds).find(({ tenant }) => tenant.uuid === uuid);
  const worldOf = (request: FastifyRequest): World => {
    const { tenant } = request.query as { tenant?: string };
    // Tries the name as a key of `worlds` first and as a uuid second.
    return tenant === undefined ? first : (worlds[tenant] ?? byUuid(tenant) ?? notFound('tenant'));
  };

  app.register(
    async (scope) => {
      // Holds for this scope only, so paths outside the prefix keep their own handling.
      scope.setNotFoundHandler(answerNothingHere);
      for (const control of controls) control(scope, worldOf);

      scope.get('/', async (request, reply) => {
        const world = worldOf(request);
        const { sampleRiders, outbox, tenant } = world;
        const riders = sampleRiders.map(
          ({ email, password, about }) =>
            `<p><b>${escapeHtml(email)}</b> ${escapeHtml(password)}<br>${escapeHtml(about)}</p>`,
        );
        const messages = outbox
          .messages()
          .reverse()
          .map(({ to, subject, text }) => {
            // Escaping comes first, since it would otherwise destroy the link tags added here.
            // `$&` puts the address in twice, as target and as text.
            const withLinks = escapeHtml(text).replace(/https?:\/\/\S+/g, '<a href="$&">$&</a>');
            return `<p><b>${escapeHtml(to)}</b> ${escapeHtml(subject)}<br>${withLinks}</p>`;
          });
        return sendPage(
          reply,
          tenant.name,
          'Sandbox',
          `<h2>Sample riders</h2>\n${riders.join('\n')}
${pageSections.map((section) => section(world)).join('\n')}
<h2>Mails and text messages</h2>\n${messages.join('\n') || '<p>None yet.</p>'}`,
        );
      });

      scope.get<{ Querystring: Record<string, string> }>('/requests', async ({ query }) => {
        // Query values are texts, so `after` is turned into a number; left out or empty, it isn't
        // passed on at all.
        const { after, ...filter } = query;
        return first.record.list({
          ...(filter as RequestFilter),
          ...(after && { after: Number(after) }),
        });
      });
      scope.delete('/requests', async () => {
        first.record.clear();
        return {};
      });

      scope.post<{ Body: ArrangedAnswer }>('/answers', async ({ body }) => {
        if (typeof body?.path !== 'string') refuse(400, 'S001', '', 'A path is needed');
        first.answers.arrange(body);
        return body;
      });
      scope.post<{ Body: { ignored: boolean } }>('/keys', async ({ body }) => {
        first.answers.ignoresKeys = body.ignored;
        return body;
      });
      scope.delete('/answers', async () => {
        first.answers.clear();
        return {};
      });

      const time = () => ({ now: iso(first.clock.now()) });
      scope.get('/clock', async () => time());
      scope.post<{ Body: { advance?: number; stopped?: boolean } }>('/clock', async ({ body }) => {
        // Moving comes before stopping, so a body with both stops the clock at the later time.
        if (body.advance !== undefined) first.clock.advance(body.advance);
        if (body.stopped !== undefined) first.clock[body.stopped ? 'stop' : 'resume']();
        return time();
      });

      scope.get<{ Querystring: { to?: string } }>('/outbox', async (request) =>
        worldOf(request).outbox.messages(request.query.to),
      );

      // With a device, the stream of notices that the app's browser form shows.
      scope.get<{ Querystring: { deviceId?: string } }>('/push', async (request, reply) => {
        const { push } = worldOf(request);
        const { deviceId } = request.query;
        if (deviceId === undefined) return { devices: push.devices(), notices: push.notices() };
        // Tells Fastify not to answer by itself when the handler returns. The response is written
        // by hand from here on, including the header that lets pages of other addresses read it.
        reply.hijack();
        reply.raw.writeHead(200, {
          'access-control-allow-origin': '*',
          'cache-control': 'no-cache',
          'content-type': 'text/event-stream',
        });
        // A line that begins with a colon is a comment in an event stream. Writing it sends the
        // headers at once, so the client knows that the stream is open before there is a notice.
        reply.raw.write(': open\n\n');
        const stop = push.listen(deviceId, (notice) => {
          // Filled in for each stream, so links in a notice lead to the address that this device
          // called.
          const text = JSON.stringify(notice).replaceAll('{origin}', originOf(request));
          reply.raw.write(`data: ${text}\n\n`);
        });
        // Ends the listening with the connection, or later notices would still be written to a
        // closed response.
        reply.raw.on('close', stop);
      });
      scope.post<{ Body: Omit<PushNotice, 'id' | 'time'> }>('/push', async (request) =>
        worldOf(request).push.send(request.body),
      );
    },
    { prefix: '/sandbox' },
  );
}
