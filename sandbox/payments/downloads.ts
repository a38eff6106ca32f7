/*
 * Hands out invoices as PDF in two steps. A signed-in rider first asks for a download and gets an
 * address with a random name; that address then works without a token until its time is up. The
 * map of offers links the two steps and lives in memory.
 */
import { randomBytes } from 'node:crypto';
import { createRentals } from '../rentals/rentals.ts';
import { notFound } from '../server/refusal.ts';
import { riderOf } from '../server/server.ts';
import { coreBase } from '../tenants/tenant.ts';
import type { Family, World } from '../world.ts';
import { createInvoices, type HeldInvoice } from './invoices.ts';
import { tablePdf } from './pdf.ts';
import { isRider } from './sources.ts';

/**
 * Five minutes, in milliseconds.
 */
const LIFETIME = 5 * 60_000;

const euros = (amount = 0) => `€${amount.toFixed(2)}`;
/**
 * The fixed time zone keeps the printed times independent of the machine's own.
 */
const timeOf = (time: string | number = 0) =>
  new Date(time).toLocaleString('en-GB', {
    timeZone: 'Europe/Vienna',
    dateStyle: 'medium',
    timeStyle: 'short',
  });

function documentOf(world: World, invoice: HeldInvoice) {
  const { invoiceId, rider, title, amountInCents, createdAt, isPaid } = invoice;
  // Only an ended rental that carries this invoice's id adds the ride's rows. Other invoices, such
  // as one for a package, go without them.
  const ride = world
    .use(createRentals)
    .of(rider, ['ENDED'])
    .find((rental) => rental.invoiceId === invoiceId);
  const rows: [string, string][] = [
    ['Date', timeOf(createdAt)],
    ['Customer', [rider.customer.firstName, rider.customer.lastName].filter(Boolean).join(' ')],
    ['For', title],
  ];
  if (ride) {
    rows.push(
      ['Ride', `${ride.id}, ${ride.vehicle.licensePlate}`],
      ['Start', `${timeOf(ride.driveStartTime)}, ${ride.startAddress}`],
      ['End', `${timeOf(ride.endTime)}, ${ride.endAddress}`],
      ['Distance', `${ride.distance} km`],
      ['Price', euros(ride.price?.priceGross)],
    );
  }
  // The amount is held in cents: 1250 is printed as €12.50.
  rows.push([isPaid ? 'Charged' : 'Still to pay', euros(amountInCents / 100)]);
  return tablePdf(`${world.tenant.name}: invoice ${invoiceId}`, rows);
}

/** The phone opens an invoice without the rider's token, so its address is secret and expires. */
export const invoiceDownloads: Family = (app, world) => {
  const offered = new Map<string, { invoice: HeldInvoice; until: number }>();

  app.get<{ Params: { id: string } }>('/invoices/:id/download', async (request) => {
    const rider = riderOf(request);
    const invoice = world.use(createInvoices).find(request.params.id) ?? notFound('invoice');
    // For a business invoice the group's owner may open it too, besides the rider who caused it.
    const payer = isRider(invoice.payer) ? invoice.payer : invoice.payer.owner;
    // The same answer as for an unknown id, so it doesn't reveal that the invoice exists.
    if (invoice.rider !== rider && payer !== rider) notFound('invoice');
    const name = `${randomBytes(16).toString('hex')}.pdf`;
    // Keeps the invoice itself, not a finished PDF, so the document shows whether it is paid at
    // the time of the download.
    offered.set(name, { invoice, until: world.clock.now() + LIFETIME });
    return `{origin}${coreBase(world.tenant)}/front/invoice-documents/${name}`;
  });

  app.get<{ Params: { name: string } }>('/invoice-documents/:name', async ({ params }, reply) => {
    // The name isn't used up by a download and works again until its time has passed.
    const offer = offered.get(params.name);
    if (!offer || offer.until < world.clock.now()) return notFound('document');
    return reply.type('application/pdf').send(documentOf(world, offer.invoice));
  });
};
