/*
 * Builds a wallet with a past for one sample rider, recognised by her email. The vouchers come
 * first, because the spendable credit among them decides the last movement: the history has to add
 * up to the balance that is shown. Every time is counted back from `now`, so the states of the
 * vouchers hold whenever the account is made.
 */
import type { Rider } from '../riders/riders.ts';
import { DAY, HOUR, iso, MINUTE } from '../server/clock.ts';
import type { Account, Movement } from './account.ts';
import { type Benefits, type Held, isCredit, statusOf, unused } from './vouchers.ts';

export const RIDER_WITH_WALLET = 'vera@velmora.example';
const MOVEMENTS = 130;

function sampleVouchers(now: number): Held[] {
  const voucher = (
    kind: Held['kind'],
    code: string,
    name: string,
    [daysAgo, daysLong]: [number, number?],
    benefits: Benefits,
    state: Partial<Held> = {},
  ): Held => {
    const from = now - daysAgo * DAY;
    // Without a length `until` stays undefined, which means that the voucher does not end.
    const until = daysLong && from + daysLong * DAY;
    // `state` is spread last to overwrite the unused amounts: the second Commuter credit starts
    // with 2500 cents left and ends up with 840.
    return { kind, code, name, from, until, ...unused(benefits), ...state };
  };
  const lapsed = { centsLeft: 0, closedAs: 'EXPIRED' } as const;
  const saver = { discount: 0.15 };
  const unlocks = { rentalRebate: 1, numberOfRentals: 10 };
  const threeRides = { rentalRebate: 4, numberOfRentals: 3 };
  const twenty = { discount: 0.2, numberOfRentals: 10 };
  const fourRides = { rentalRebate: 0.5, numberOfRentals: 4 };
  return [
    voucher('CREDIT', 'CREDIT_5', 'Starter', [90], { value: 5 }, { centsLeft: 0 }),
    voucher('CREDIT', 'CREDIT_25', 'Commuter', [70, 30], { value: 25 }, lapsed),
    voucher('MEMBERSHIP', 'PLAN_SAVER', 'Saver', [25, 31], saver, { closedAs: 'CANCELED' }),
    voucher('CREDIT', 'GIFT', 'Gift card', [20], { value: 20 }, { closedAs: 'NOT_REDEEMED' }),
    voucher('CREDIT', 'CREDIT_25', 'Commuter', [12, 30], { value: 25 }, { centsLeft: 840 }),
    voucher('CODE', 'TWENTY', 'Twenty off', [10, 60], twenty, { ridesLeft: 3 }),
    voucher('CODE', 'RIDE5', 'Five on us', [6, 30], { value: 5 }),
    voucher('PASS', 'PASS_3_RIDES', 'Three rides', [5, 7], threeRides, { ridesLeft: 0 }),
    voucher('CODE', 'FOURRIDES', 'Four cheaper rides', [4, 14], fourRides),
    voucher('MEMBERSHIP', 'PLAN_UNLOCK', 'Free unlocks', [3, 7], unlocks, { closedAs: 'PENDING' }),
    voucher('PASS', 'PASS_MONTH', 'Month pass', [2, 30], { ...threeRides, numberOfRentals: 40 }),
    voucher('CREDIT', 'CREDIT_12', 'City', [1], { value: 12 }),
  ];
}

const ride = (cents: number, vehicleCategoryId: number) =>
  ({ type: 'RENTAL', cents, vehicleCategoryId }) as const;

/** They add up to 0, so that they can be repeated for a long history. */
const round: Omit<Movement, 'time'>[] = [
  { type: 'PACKAGE', cents: 1200 },
  ride(-320, 12),
  ride(-455, 11),
  ride(0, 12),
  { type: 'PROMOTION', cents: 500 },
  ride(-170, 14),
  { type: 'REFERRAL', cents: 300 },
  ride(-985, 15),
  { type: 'TOP_UP', cents: 1000 },
  { type: 'BOOKING_CANCELLATION', cents: -500 },
  ride(-270, 12),
  { type: 'CREDIT', cents: 250 },
  { type: 'BOOKING_EXPIRED', cents: -300 },
  ride(0, 14),
  { type: 'CORRECTION', cents: -60 },
  ride(-190, 14),
];

/** The wallet of the sample rider who has had a bit of everything; nothing for anybody else. */
export function sampleAccount(rider: Rider, now: number): Account | undefined {
  if (rider.customer.email !== RIDER_WITH_WALLET) return undefined;
  const vouchers = sampleVouchers(now);
  // Adds what is left of active credit to the rider's own balance. Here 840, 500 and 1200 count,
  // so the sum is 2540 cents above that balance.
  const shown = vouchers
    .filter((held) => isCredit(held) && statusOf(held, now) === 'ACTIVE')
    .reduce((sum, { centsLeft = 0 }) => sum + centsLeft, rider.balanceInCents);
  // The 16 movements of a round fit (130 - 2) / 16 = 8 times. The rounds cancel out, so 500 + 0 +
  // (shown - 500) gives the shown balance. Another number of movements must also leave a multiple
  // of 16 after the 2 single ones.
  const changes: typeof round = [
    { type: 'SIGNUP', cents: 500 },
    ...Array.from({ length: (MOVEMENTS - 2) / round.length }, () => round).flat(),
    { type: 'TOP_UP', cents: shown - 500 },
  ];
  const movements = changes.map((change, i): Movement => {
    // Oldest first, 9.3 hours apart: the first is 1209 hours old, the last 9.3. For a rental this
    // is also the end of its ride.
    const time = now - (MOVEMENTS - i) * 9.3 * HOUR;
    if (change.type !== 'RENTAL') return { ...change, time };
    const [driveStartTime, endTime] = [time - 11 * MINUTE, time].map(iso);
    return { ...change, time, rental: { driveStartTime, endTime } };
  });
  return { vouchers, movements };
}
