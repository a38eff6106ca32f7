/*
 * Plays the identity check for riders: the app begins one and gets a token or the address of a
 * page, where a button chooses how the check ends. The choice goes to `finish`, which puts the
 * rider into processing, and the decision is applied when it is due and `advance` runs. The
 * control routes work on the same state of a tenant's world, to switch the kind of check, preset a
 * decision or finish a check by its token.
 */
import type { VerificationInitResponse } from '../../src/core/records/customer.ts';
import { sendPage } from '../server/page.ts';
import { refuse } from '../server/refusal.ts';
import { originOf, riderOf } from '../server/server.ts';
import { coreBase } from '../tenants/tenant.ts';
import type { Control, Family } from '../world.ts';
import { createVerification, DECISIONS } from './verification.ts';

type Body = { Body?: Record<string, unknown> };
type OfCheck = Body & { Params: { token: string } };

/**
 * The redirect after a choice and the route that serves the page must agree on this path.
 */
const FINISH_PAGE = '/onfido-finished.html';

/**
 * Anything but a known decision, such as "none" or a missing field, becomes undefined.
 */
const decisionOf = (value: unknown) => DECISIONS.find((decision) => decision === value);

/**
 * The two buttons with "none" lead to no decision, so the check stays open and the rider's state
 * unchanged.
 */
const choices = Object.entries({
  Pass: 'VERIFIED',
  Retry: 'RETRY',
  Reject: 'REJECTED',
  Fail: 'none',
  Cancel: 'none',
})
  .map(([text, value]) => `<button name="decision" value="${value}">${text}</button>`)
  .join('\n');

export const verification: Family = (app, world) => {
  const held = world.use(createVerification);
  const { name } = world.tenant;

  // Before each request, apply the decisions that are due.
  app.addHook('onRequest', async () => held.advance());

  app.post<Body>('/verification/init', async (request): Promise<VerificationInitResponse> => {
    const rider = riderOf(request);
    const supported = request.body?.supportedTypes;
    // The app must list the kind of check that is set at this moment; a missing list is refused as
    // well.
    if (!Array.isArray(supported) || !supported.includes(held.way)) {
      refuse(400, 'U151', '', `This tenant checks by ${held.way}`);
    }
    const token = held.begin(rider);
    const url = `{origin}${coreBase(world.tenant)}/front/verification/flow/${token}`;
    return { type: held.way, data: held.way === 'ONFIDO_WEB' ? { url } : { token } };
  });

  app.get<OfCheck>('/verification/flow/:token', async ({ params }, reply) =>
    held.isOpen(params.token)
      ? sendPage(
          reply,
          name,
          'Identity check',
          `<p>The real one takes pictures of your license and of you. How shall it end? The decision follows 30 seconds later.</p>
<form method="post" style="display: grid">${choices}</form>`,
        )
      : sendPage(reply.code(404), name, 'Identity check', '<p>This check is over.</p>'),
  );

  app.post<OfCheck>('/verification/flow/:token', async (request, reply) => {
    const { token } = request.params;
    const decision = decisionOf(request.body?.decision);
    // `finish` refuses a token that isn't open, so a form sent twice skips it and still reaches
    // the closing page.
    if (decision && held.isOpen(token)) held.finish(token, decision);
    // Status 303 makes the browser fetch the next page with GET, the only method that this path
    // has here.
    return reply.redirect(originOf(request) + FINISH_PAGE, 303);
  });
};

/** At the app's own address: in a browser, its web view can't see pages of another. */
export const verificationFinish: Family = (app, { tenant }) => {
  app.get(FINISH_PAGE, async (_, reply) =>
    sendPage(reply, tenant.name, 'That is all', '<p>You can go back to the app now.</p>'),
  );
};

export const verificationControl: Control = (app, worldOf) => {
  app.patch<Body>('/verification', async (request) => {
    const held = worldOf(request).use(createVerification);
    const { type, nextDecision } = request.body ?? {};
    if (type === 'VERIFF_SDK' || type === 'ONFIDO_WEB') held.way = type;
    // An unknown value or null clears the preset, while leaving the field out keeps it.
    if (nextDecision !== undefined) held.nextDecision = decisionOf(nextDecision);
    return { type: held.way, nextDecision: held.nextDecision };
  });

  app.post<Body>('/verification/finish', async (request) => {
    const { token, decision } = request.body ?? {};
    // A missing token becomes the text "undefined", which no open check has. A missing decision
    // lets `finish` use the preset, or else VERIFIED.
    worldOf(request).use(createVerification).finish(String(token), decisionOf(decision));
    return {};
  });
};
