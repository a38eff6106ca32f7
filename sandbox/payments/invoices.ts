import type { Invoice } from '../../src/core/records/payment.ts';
import type { Rider } from '../riders/riders.ts';
import { DAY, iso } from '../server/clock.ts';
import type { World } from '../world.ts';
import { DEBTOR, debtorInvoices } from './samples.ts';
import { isRider, type Payer } from './sources.ts';

export interface HeldInvoice {
  invoiceId: string;
  /** Who rode or booked. */
  rider: Rider;
  /** Who has to pay: the rider, or their business group. */
  payer: Payer;
  title: string;
  amountInCents: number;
  createdAt: number;
  isPaid: boolean;
  /** False: only support can settle it. */
  retryable: boolean;
}

export const describeInvoice = (invoice: HeldInvoice): Invoice => ({
  invoiceId: invoice.invoiceId,
  title: invoice.title,
  createdAt: iso(invoice.createdAt),
  price: { grossPrice: invoice.amountInCents / 100 },
  retryable: invoice.retryable,
});

/** Every invoice of a tenant, paid or not. */
export function createInvoices(world: World) {
  const invoices: HeldInvoice[] = [];

  type Fields = Pick<HeldInvoice, 'rider' | 'title' | 'amountInCents' | 'isPaid'>;
  const issue = (fields: Fields & Partial<Omit<HeldInvoice, 'invoiceId'>>) => {
    const invoice: HeldInvoice = {
      invoiceId: `INV-${70_001 + invoices.length}`,
      payer: fields.rider,
      createdAt: world.clock.now(),
      retryable: true,
      ...fields,
    };
    invoices.push(invoice);
    return invoice;
  };

  const debtor = world.riders.findByEmail(DEBTOR);
  for (const { daysAgo, ...sample } of debtorInvoices) {
    const createdAt = world.clock.now() - daysAgo * DAY;
    if (debtor) issue({ ...sample, rider: debtor, createdAt, isPaid: false });
  }

  return {
    issue,
    find: (invoiceId: string) => invoices.find((invoice) => invoice.invoiceId === invoiceId),
    /** Newest first. */
    of: (rider: Rider) => invoices.filter((invoice) => invoice.rider === rider).reverse(),
    /** What this rider owes, for themselves or for the group that they own; newest first. */
    unpaid: (rider: Rider) =>
      invoices
        .filter(({ isPaid, payer }) => !isPaid && (isRider(payer) ? payer : payer.owner) === rider)
        .reverse(),
  };
}
