/*
 * Keeps the ordered list of payment sources that a rider or a group has. Adding, choosing a
 * default and removing each build a new list and hand it to one function, which also brings a
 * rider's customer flags in line with it. Listing for the app leaves out sources whose time hasn't
 * come.
 */
import type { PaymentSource } from '../../src/core/records/payment.ts';
import { createGroups, type Group } from '../business/groups.ts';
import type { Rider } from '../riders/riders.ts';
import { notFound } from '../server/refusal.ts';
import { createPackages } from '../wallet/packages.ts';
import type { World } from '../world.ts';
import type { NewSource, Source } from './cards.ts';

export type Payer = Rider | Group;

/**
 * A rider is told from a group by `customer` alone, so a group must not gain such a field.
 */
export const isRider = (payer: Payer): payer is Rider => 'customer' in payer;

export const providerOf = (world: World) =>
  String(world.settings.get('payment.methods').provider ?? 'STRIPE');

/**
 * With these providers a new card pushes out the payer's older cards, while other kinds of source
 * stay.
 */
const KEEP_ONE_CARD = ['CHECKOUT', 'APCOPAY'];

/** The payment sources of riders and business groups; the first of a payer's is the default. */
export function createSources(world: World) {
  let lastId = 0;

  // Set sources through here, or `paymentSourceIsAvailable` and `paymentState` drift from the
  // list.
  const replace = (payer: Payer, sources: Source[]) => {
    payer.paymentSources = sources;
    if (!isRider(payer)) return;
    payer.customer.paymentSourceIsAvailable = sources.length > 0;
    payer.customer.paymentState = sources.length > 0 ? 'SOURCE_ADDED' : 'NONE';
  };

  const own = (payer: Payer, sourceId: unknown) =>
    payer.paymentSources.find(({ id }) => id === sourceId) ?? notFound('payment source');

  return {
    /** The rider, or a group that the rider owns. */
    payerOf(rider: Rider, userGroupId?: unknown): Payer {
      if (userGroupId === undefined) return rider;
      const group = world.use(createGroups).find(Number(userGroupId));
      // A group of another rider is answered just like a missing one.
      return group?.owner === rider ? group : notFound('group');
    },

    /** As the app gets them. */
    of: (payer: Payer): PaymentSource[] =>
      payer.paymentSources
        .filter(({ listedFrom = 0 }) => listedFrom <= world.clock.now())
        .map(({ behaviour, listedFrom, ...shown }) => shown),

    add(payer: Payer, fields: NewSource): Source {
      lastId += 1;
      const source = { ...fields, id: `source-${lastId}` };
      const replacesCards = source.type === 'CARD' && KEEP_ONE_CARD.includes(providerOf(world));
      // A rider with card A and PayPal P who adds card B ends with [B, P] if cards are replaced,
      // otherwise with [B, A, P].
      const kept = payer.paymentSources.filter(({ type }) => !replacesCards || type !== 'CARD');
      replace(payer, [source, ...kept]);
      if (isRider(payer) && !world.use(createPackages).hasSignUpFee()) {
        payer.customer.signupFeeSettled = true;
      }
      return source;
    },

    makeDefault(payer: Payer, sourceId: unknown) {
      const source = own(payer, sourceId);
      replace(payer, [source, ...payer.paymentSources.filter((other) => other !== source)]);
    },

    remove(payer: Payer, sourceId: unknown) {
      const source = own(payer, sourceId);
      replace(
        payer,
        payer.paymentSources.filter((other) => other !== source),
      );
    },
  };
}
