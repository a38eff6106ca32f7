import { escapeHtml, sendPage } from '../server/page.ts';
import type { Family } from '../world.ts';

/** The public maps service, to which a rider is sent for directions. */
export const directions: Family = (app) => {
  app.get<{ Querystring: { daddr?: string } }>('/maps', async (request, reply) =>
    sendPage(
      reply,
      'Maps',
      'Directions',
      `<p>To ${escapeHtml(String(request.query.daddr ?? 'nowhere'))}</p>
<p>On a phone, its navigation app leads the rider there. Close this tab to go back.</p>`,
    ),
  );
};
