/*
 * Turns a typed code into a voucher in the rider's account. Promotions are searched first, then
 * the referral codes of the riders. Both paths make all their checks before they mark anything as
 * used, so a refused code can be tried again once its condition is met.
 */
import type { Rider } from '../riders/riders.ts';
import { DAY } from '../server/clock.ts';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { createAccounts } from './accounts.ts';
import { type Promotion, promotions, REFERRAL_CREDIT } from './catalogue.ts';
import { type Held, unused } from './vouchers.ts';

/** The promotions that this tenant runs. */
export const promotionsOf = ({ settings }: World) =>
  promotions.filter(
    ({ settlesSignUpFee }) => !settlesSignUpFee || settings.get('packages').signupPromotion,
  );

/** Promotion codes, each good once for a rider, and the riders' own codes for their friends. */
export function createCodes(world: World) {
  const { clock, riders, settings } = world;
  const accounts = world.use(createAccounts);
  // Riders who have used a friend's code. The host is not added, so one host can invite many
  // friends.
  const invited = new Set<Rider>();

  const redeemPromotion = (rider: Rider, branchId: number, promotion: Promotion) => {
    const { code, name, days, settlesSignUpFee } = promotion;
    if (promotion.isOver) refuse(409, 'W202', 'This code has expired.');
    if (promotion.branchId && promotion.branchId !== branchId) {
      refuse(409, 'W203', 'This code is for another city.');
    }
    // The account's vouchers are the record of use. Spent and expired ones count too, so they must
    // stay in the list.
    if (accounts.of(rider).vouchers.some((held) => held.kind === 'CODE' && held.code === code)) {
      refuse(409, 'W202', 'You have already used this code.');
    }
    // Such a code settles the fee itself, and is refused if the fee was settled before.
    if (settlesSignUpFee) {
      if (rider.customer.signupFeeSettled) refuse(409, 'W202', 'This code is for signing up only.');
      rider.customer.signupFeeSettled = true;
    }
    const from = clock.now();
    // Without an end the voucher sorts behind those that expire, so it is used after them.
    const until = days ? from + days * DAY : undefined;
    const held: Held = { kind: 'CODE', code, name, from, until, ...unused(promotion) };
    return accounts.give(rider, held, 'PROMOTION');
  };

  const redeemInvitation = (rider: Rider, host: Rider) => {
    if (host === rider) refuse(409, 'W202', 'This is your own code. Share it with a friend.');
    if (invited.has(rider)) refuse(409, 'W202', "You have already used a friend's code.");
    if (rider.customer.rides > 0) {
      refuse(409, 'W202', "A friend's code is for new riders, before their first ride.");
    }
    invited.add(rider);
    const reward = (to: Rider, name: string) =>
      accounts.give(
        to,
        {
          kind: 'CODE',
          code: host.customer.referralCode,
          name,
          from: clock.now(),
          ...unused({ value: REFERRAL_CREDIT }),
        },
        'REFERRAL',
      );
    // Both get the same credit, but the caller gets back only the new rider's voucher.
    reward(host, 'You invited a friend');
    return reward(rider, 'Invited by a friend');
  };

  return {
    redeem(rider: Rider, branchId: number, typed: string): Held {
      const code = typed.trim().toUpperCase();
      // A promotion that the tenant does not run is not found here, so its code goes on to the
      // referral lookup.
      const promotion = promotionsOf(world).find((promotion) => promotion.code === code);
      if (promotion) return redeemPromotion(rider, branchId, promotion);
      const host = riders.list().find(({ customer }) => customer.referralCode === code);
      return host && settings.get('navigation').referral
        ? redeemInvitation(rider, host)
        : refuse(404, 'W201', 'We do not know this code. Please check it.');
    },
  };
}
