/*
 * Lets the control side of the sandbox act as the card provider's sheet and look at the charges
 * taken, and lists the test cards for its page. The world is looked up from each request, so both
 * routes work on the tenant that the request belongs to.
 */
import { escapeHtml } from '../server/page.ts';
import type { Control, PageSection } from '../world.ts';
import { testCards } from './cards.ts';
import { createCharges } from './charges.ts';
import { createProviders } from './providers.ts';

export const paymentsControl: Control = (app, worldOf) => {
  // What the card provider's own sheet sends on a phone.
  app.post<{ Body?: Record<string, unknown> }>('/card-sheet', async (request) => {
    worldOf(request)
      .use(createProviders)
      .completeSheet(request.body ?? {});
    return {};
  });

  app.get<{ Querystring: { riderId?: string } }>('/charges', async (request) => {
    const { riderId } = request.query;
    // A missing or empty riderId lists the charges of all riders.
    return worldOf(request)
      .use(createCharges)
      .list(riderId ? Number(riderId) : undefined);
  });
};

export const testCardsSection: PageSection = () => {
  const rows = testCards.map(({ number, about }) => `<p><b>${number}</b> ${escapeHtml(about)}</p>`);
  return `<h2>Test cards</h2>\n<p>With any name, security code and future date.</p>\n${rows.join('\n')}`;
};
