import type { FastifyRequest } from 'fastify';
import { escapeHtml, sendPage } from '../server/page.ts';
import { originOf } from '../server/server.ts';
import type { Control } from '../world.ts';
import { createSocialAccounts } from './socialAccounts.ts';

type Texts = Record<string, string | undefined>;

interface Visit {
  Params: { tenant: string };
  Querystring: Texts;
  Body: Texts | undefined;
}

/** Zel's own sign-in page. It isn't part of a tenant's backend, so its visits aren't recorded. */
export const zelControl: Control = (app, worldOf) => {
  app.route<Visit>({
    method: ['GET', 'POST'],
    url: '/zel/:tenant',
    async handler(request, reply) {
      const { query, body } = request;
      const world = worldOfVisit(request);
      const accounts = world.use(createSocialAccounts);

      const { clientId, redirectUri } = world.settings.get('zel.login');
      const home = String(redirectUri).replace('{origin}', originOf(request));
      // Nobody is sent to an address that the tenant has not agreed on.
      if (!clientId || query.client_id !== clientId || query.redirect_uri !== home) {
        const problem = '<p>Zel does not know this app, or not this address to return to.</p>';
        return sendPage(reply.code(400), 'Zel', 'No sign-in from here', problem);
      }

      if (request.method === 'POST') {
        const { id, email, cancel } = body ?? {};
        const outcome: Record<string, string> =
          cancel || !(id || email)
            ? { error: 'access_denied' }
            : { code: accounts.authorize({ id, email }) };
        if (query.state) outcome.state = query.state;
        return reply.redirect(`${home}?${new URLSearchParams(outcome)}`, 303);
      }

      const known = accounts
        .list('ZEL_OPENID')
        .map(({ id, email }) => `<button name="id" value="${id}">${escapeHtml(email)}</button>`);
      return sendPage(
        reply,
        'Zel',
        'Sign in with Zel',
        `<p>Played by the sandbox. ${escapeHtml(world.tenant.name)} will get your e-mail address.</p>
<form method="post">${known.join('<br>')}</form>
<h2><label for="email">Another e-mail address</label></h2>
<form method="post">
<input id="email" name="email" type="email" required>
<button>Continue</button>
<button name="cancel" value="true" formnovalidate>Cancel</button>
</form>`,
      );
    },
  });

  /** The app appends a query of its own to the page's address, so the tenant stands in the path. */
  function worldOfVisit(request: FastifyRequest<Visit>) {
    request.query.tenant = request.params.tenant;
    return worldOf(request);
  }
};
