import type { Rider } from '../riders/riders.ts';
import { DAY, HOUR } from '../server/clock.ts';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { createAccounts } from './accounts.ts';
import { creditPackages, type Offer, ridePasses, signUpPackages } from './catalogue.ts';
import { toCents, unused } from './vouchers.ts';

/** An offer that the rider may buy. The price is the sandbox's own, never the app's. */
interface Sale {
  rider: Rider;
  offer: Offer;
  priceInCents: number;
  isPass: boolean;
}

const units: Record<string, number> = { HOURS: HOUR, DAYS: DAY, WEEKS: 7 * DAY, MONTHS: 30 * DAY };

/** Sells credit packages, sign-up packages and ride passes. */
export function createPackages(world: World) {
  const { clock, settings, tenant } = world;
  const accounts = world.use(createAccounts);
  const granted = new WeakSet<Sale>();
  const forSignUp = signUpPackages[tenant.slug] ?? [];

  const at = (branchId: number, offers: Offer[] = []) =>
    offers.map((offer) => ({ ...offer, branchId }));
  const credit = (branchId: number) =>
    at(branchId, [...(creditPackages[branchId] ?? []), ...forSignUp]);
  const passes = (branchId: number) =>
    settings.get('navigation').ridePasses ? at(branchId, ridePasses[branchId]) : [];

  return {
    credit,
    passes,
    hasSignUpFee: () => forSignUp.length > 0,

    /** Call it right before each charge: a bank's page may have been open for long. */
    demandSale(rider: Rider, branchId: unknown, code: unknown): Sale {
      const offer =
        [...credit(Number(branchId)), ...passes(Number(branchId))].find(
          (offer) => offer.code === code,
        ) ?? refuse(404, 'W101', 'This offer is not sold here.');
      const isOwn = (held: { kind: string; code: string }) =>
        held.kind !== 'CODE' && held.code === offer.code;
      const limit = offer.redeemLimitByUser;
      if (limit && accounts.of(rider).vouchers.filter(isOwn).length >= limit) {
        refuse(409, 'W102', 'You have bought this package as often as it can be bought.');
      }
      const isPass = !offer.value;
      if (isPass && accounts.usable(rider).some(isOwn)) {
        refuse(409, 'W103', 'You already have this pass. You can buy it again when it is over.');
      }
      const price = offer.discounted ? (offer.discountedPrice ?? offer.price) : offer.price;
      return { rider, offer, priceInCents: toCents(price), isPass };
    },

    /** Hands over what has been paid for, once for each sale. */
    grant(sale: Sale) {
      if (granted.has(sale)) return;
      granted.add(sale);
      const { rider, offer, isPass } = sale;
      const { code, name, value, rentalRebate, numberOfRentals } = offer;
      const from = clock.now();
      const length = (offer.validityPeriod ?? 0) * (units[offer.validityTimeUnit ?? ''] ?? 0);
      accounts.give(
        rider,
        {
          kind: isPass ? 'PASS' : 'CREDIT',
          code,
          name,
          from,
          until: length ? from + length : undefined,
          // Not the offer's `discount`: that lowers its price, not the price of rides.
          ...unused({ value, rentalRebate, numberOfRentals }),
        },
        'PACKAGE',
      );
      if (offer.signup) rider.customer.signupFeeSettled = true;
    },
  };
}
