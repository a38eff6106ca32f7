/*
 * Checks how `joinRidePasses` matches passes with vouchers, and which results `timeAndStateActive`
 * calls usable. The clock is frozen, so each voucher's end lies a fixed number of milliseconds
 * before or after now.
 */
import type { Voucher } from '@/core/records/wallet';
import { joinRidePasses, timeAndStateActive } from './ridePasses';

const NOW = Date.parse('2027-03-01T12:00Z');
beforeAll(() => jest.spyOn(Date, 'now').mockReturnValue(NOW));

const offer = (code: string) => ({ code, price: 1, currency: 'EUR' });
/**
 * `left` is the time to the end in milliseconds; 0 ends exactly now and a negative number has
 * already passed.
 */
const voucher = (voucherableCode: string, status: Voucher['status'], left: number): Voucher => ({
  voucherableCode,
  status,
  validFrom: '',
  validUntil: new Date(NOW + left).toISOString(),
  currency: 'EUR',
});
const [current, usedUp, cancelled] = (['ACTIVE', 'USED_UP', 'CANCELED'] as const).map((status) =>
  voucher('A', status, 1000),
) as [Voucher, Voucher, Voucher];
const over = voucher('A', 'EXPIRED', -1000);
/**
 * Without an end date, the status alone decides whether the voucher is running.
 */
const endless = (status: Voucher['status']) => ({ ...current, status, validUntil: undefined });

// The columns are the vouchers, `isActive`, whether the pass is usable, and its status. A used-up
// pass with time left is active but not usable. In "bought again" the usable voucher stands last
// and still wins.
test.each([
  ['never bought', [], false, false, undefined],
  ['bought again', [over, usedUp, current], true, true, 'ACTIVE'],
  ['used up', [usedUp, over], true, false, 'USED_UP'],
  ['cancelled', [cancelled], true, false, 'CANCELED'],
  ['without end', [endless('ACTIVE')], true, true, 'ACTIVE'],
  ['over only by its state', [endless('EXPIRED')], false, false, 'EXPIRED'],
  ['never paid', [endless('PENDING')], false, false, 'PENDING'],
  ['yet to be paid, with an end', [voucher('A', 'PENDING', 1000)], false, false, 'PENDING'],
  ['ending this moment', [voucher('A', 'ACTIVE', 0)], false, false, 'ACTIVE'],
])('a pass that is %s', (_, vouchers, isActive, isCurrent, status) => {
  const passes = joinRidePasses([offer('A')], vouchers);
  expect(passes).toMatchObject([{ isActive, status }]);
  expect(passes.some(timeAndStateActive)).toBe(isCurrent);
});

test("passes with time left come first, and both groups keep the backend's order", () => {
  // B and D have time left, B although it is used up. They keep the order of the offers, not that
  // of the vouchers, so ABCD becomes BD and then AC.
  const vouchers = [voucher('D', 'ACTIVE', 1), voucher('B', 'USED_UP', 1)];
  const passes = joinRidePasses([...'ABCD'].map(offer), vouchers);
  expect(passes.map(({ code }) => code).join('')).toBe('BDAC');
});
