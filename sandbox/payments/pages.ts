import type { FastifyReply, FastifyRequest } from 'fastify';
import { escapeHtml, sendPage } from '../server/page.ts';
import { Refusal } from '../server/refusal.ts';
import { originOf } from '../server/server.ts';
import { coreBase } from '../tenants/tenant.ts';
import type { Family, World } from '../world.ts';
import { secretName } from './tokens.ts';

type Fields = Record<string, unknown>;

/** A page of a bank or a payment provider, which the rider confirms or declines. */
export interface OutsidePage {
  title: string;
  text: string;
  asksForCard?: boolean;
  /** Does what the rider agreed to, or refuses. May return the address of a further page. */
  confirm(fields: Fields): string | undefined;
  /** Where the rider is sent when it is over. */
  leaveTo(success: boolean): string;
}

interface OpenPage extends OutsidePage {
  /** Where it sent the rider. Opened again, it only goes there. */
  outcome?: string;
}

/** The way back into the app. */
export const returnLink = (path: string) => (success: boolean) =>
  `{origin}/${path}?success=${success}`;

export function createOutsidePages(world: World) {
  const pages = new Map<string, OpenPage>();
  return {
    open(page: OutsidePage) {
      const id = secretName('page');
      const opened: OpenPage = { ...page };
      pages.set(id, opened);
      return {
        id,
        url: `{origin}${coreBase(world.tenant)}/front/pay/${id}`,
        /** Ends it as if declined, unless it is over. */
        cancel() {
          opened.outcome ??= opened.leaveTo(false);
        },
      };
    },
    find: (id: string) => pages.get(id),
  };
}

const field = (name: string, label: string, more: string) =>
  `<p><label for="${name}">${label}</label><input id="${name}" name="${name}" required ${more}></p>`;

const cardFields = [
  field('number', 'Card number', 'inputmode="numeric" autocomplete="off"'),
  field('owner', 'Card holder', 'autocomplete="off"'),
  field('expiry', 'Expiry', 'placeholder="MM/YY" autocomplete="off"'),
  field('cvc', 'CVC', 'inputmode="numeric" autocomplete="off"'),
].join('\n');

const problem = (text: string) =>
  `<p role="alert" style="color: #b3261e; font-weight: 600">${escapeHtml(text)}</p>`;

/** Only posting a page changes sources and money, and only once. Links change nothing. */
export const outsidePages: Family = (app, world) => {
  const pages = world.use(createOutsidePages);
  const { name } = world.tenant;

  const showForm = (reply: FastifyReply, { title, text, asksForCard }: OpenPage, fault = '') =>
    sendPage(
      reply,
      name,
      title,
      `<p>${escapeHtml(text)}</p>${fault && problem(fault)}
<form method="post" style="margin-top: 1rem">
${asksForCard ? cardFields : ''}
<button name="decision" value="confirm">Confirm</button>
<button name="decision" value="decline" formnovalidate style="background: #e6e3dc; color: inherit">Decline</button>
</form>`,
    );

  const showEnd = (reply: FastifyReply, message: string, back?: string) =>
    sendPage(
      reply,
      name,
      'Nothing was charged',
      problem(message) + (back ? `<p><a href="${escapeHtml(back)}">Back to the app</a></p>` : ''),
    );
  const showUnknown = (reply: FastifyReply) =>
    showEnd(reply.code(404), 'This page is no longer valid.');

  const lead = (request: FastifyRequest, reply: FastifyReply, address: string) =>
    reply.redirect(address.replace('{origin}', originOf(request)), 303);

  // The tenant's website. A hosted card form ends there, whether it stored a card or not.
  app.get('/pay/done', async (_, reply) =>
    sendPage(reply, name, 'That is all', '<p>You can close this page now.</p>'),
  );

  app.get<{ Params: { id: string } }>('/pay/:id', async (request, reply) => {
    const page = pages.find(request.params.id);
    if (!page) return showUnknown(reply);
    return page.outcome ? lead(request, reply, page.outcome) : showForm(reply, page);
  });

  app.post<{ Params: { id: string }; Body?: Fields }>('/pay/:id', async (request, reply) => {
    const page = pages.find(request.params.id);
    if (!page) return showUnknown(reply);
    const fields = request.body ?? {};
    try {
      page.outcome ??=
        fields.decision === 'confirm'
          ? (page.confirm(fields) ?? page.leaveTo(true))
          : page.leaveTo(false);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      reply.code(error.status);
      if (page.asksForCard) return showForm(reply, page, error.userMessage);
      page.outcome = page.leaveTo(false);
      return showEnd(reply, `${error.userMessage} (${error.errorCode})`, page.outcome);
    }
    return lead(request, reply, page.outcome);
  });
};
