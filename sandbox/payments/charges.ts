import type { Group } from '../business/groups.ts';
import type { Rider } from '../riders/riders.ts';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { refuseDeclined, type Source } from './cards.ts';
import { createInvoices, type HeldInvoice } from './invoices.ts';
import { isRider, type Payer } from './sources.ts';

export interface Due {
  amountInCents: number;
  purpose: 'RIDE' | 'RESERVATION' | 'BOOKING' | 'PACKAGE' | 'MEMBERSHIP' | 'INVOICE';
  /** As it stands on an invoice. */
  title: string;
}

/** Money that was really taken. */
interface Charge extends Due {
  riderId: number;
  userGroupId?: number;
  /** The id of a stored source, "APPLEPAY" or a push method. */
  paidBy: string;
  time: number;
}

export const defaultSourceOf = ({ paymentSources }: Payer): Source =>
  paymentSources[0] ?? refuse(403, 'U143', 'Please add a way to pay.');

const pays = (source?: Source): source is Source =>
  source !== undefined && source.behaviour !== 'CHARGES_FAIL';

/**
 * All money is taken here. Asking for 3-D Secure and using the balance first is up to the callers.
 * Nothing is charged for 0.
 */
export function createCharges(world: World) {
  const charges: Charge[] = [];

  const take = (rider: Rider, due: Due, paidBy: string, payer: Payer = rider) => {
    if (due.amountInCents <= 0) return;
    const { amountInCents, purpose, title } = due;
    charges.push({
      amountInCents,
      purpose,
      title,
      riderId: rider.id,
      ...(!isRider(payer) && { userGroupId: payer.id }),
      paidBy,
      time: world.clock.now(),
    });
  };

  return {
    /** For what has been used. Never refuses: if the charge fails, the invoice stays unpaid. */
    bill(rider: Rider, due: Due, group?: Group): HeldInvoice {
      const payer = group ?? rider;
      const [source] = payer.paymentSources;
      if (pays(source)) take(rider, due, source.id, payer);
      const { title, amountInCents } = due;
      const isPaid = amountInCents <= 0 || pays(source);
      if (group) {
        const text = `${rider.customer.email}: ${title}, €${(amountInCents / 100).toFixed(2)}`;
        world.outbox.send({ kind: 'mail', to: group.email, subject: 'Your receipt', text });
      }
      return world.use(createInvoices).issue({ rider, payer, title, amountInCents, isPaid });
    },

    /** For what is handed out only once it is paid. Refuses if the charge fails. */
    pay(rider: Rider, due: Due, chosen?: Source) {
      if (due.amountInCents <= 0) return;
      const source = chosen ?? defaultSourceOf(rider);
      if (!pays(source)) refuseDeclined();
      take(rider, due, source.id);
    },

    /** Money that came by Apple Pay or from the rider's bank, without a stored source. */
    receive: (rider: Rider, due: Due, method: string) => take(rider, due, method),

    /** Pays all retryable invoices of the rider, or none. */
    payInvoices(rider: Rider) {
      const unpaid = world.use(createInvoices).unpaid(rider);
      const retryable = unpaid.filter((invoice) => invoice.retryable);
      if (!retryable.length) refuse(409, 'P107', 'There is no invoice to pay in the app.');
      if (!retryable.every(({ payer }) => pays(defaultSourceOf(payer)))) refuseDeclined();
      for (const invoice of retryable) {
        const { payer } = invoice;
        take(rider, { ...invoice, purpose: 'INVOICE' }, defaultSourceOf(payer).id, payer);
        invoice.isPaid = true;
      }
    },

    /** Oldest first; with an id only that rider's. */
    list: (riderId?: number) =>
      charges.filter((charge) => riderId === undefined || charge.riderId === riderId),
  };
}
