/*
 * Draws the QR code of a single vehicle as a PNG and builds a page section that links to such
 * pictures. Both take their vehicles from the city of the world at hand. The section's links carry
 * the tenant's slug and lead to the picture route, where the code is looked up again.
 */
import QRCode from 'qrcode';
import { categories } from '../city/catalogue.ts';
import { createCity } from '../city/city.ts';
import { CENTRE } from '../city/geometry.ts';
import { escapeHtml } from '../server/page.ts';
import { notFound } from '../server/refusal.ts';
import { originOf } from '../server/server.ts';
import type { Control, PageSection } from '../world.ts';

/** The QR code on a vehicle, to hold before a camera. */
export const stickersControl: Control = (app, worldOf) => {
  app.get<{ Params: { code: string } }>('/vehicles/:code/code.png', async (request, reply) => {
    const { vehicles } = worldOf(request).use(createCity);
    const { code } = vehicles.findByCode(request.params.code) ?? notFound('vehicle');
    const picture = await QRCode.toBuffer(`${originOf(request)}/vehicle/${code}`, { width: 480 });
    return reply.type('image/png').send(picture);
  });
};

export const stickersSection: PageSection = (world) => {
  const free = world.use(createCity).vehicles.near(CENTRE.latitude, CENTRE.longitude, 1);
  // At most four vehicles per category: six free ones give four links, and none gives an empty
  // array, so flatMap drops the row.
  const rows = categories.flatMap(({ id, name }) => {
    const links = free
      .filter(({ categoryId }) => categoryId === id)
      .slice(0, 4)
      .map(
        ({ code }) =>
          `<a href="/sandbox/vehicles/${code}/code.png?tenant=${world.tenant.slug}">${code}</a>`,
      );
    return links.length ? [`<p><b>${escapeHtml(name)}</b> ${links.join(' ')}</p>`] : [];
  });
  return `<h2>Codes to scan or type</h2>\n${rows.join('\n')}`;
};
