import type { Package, RidePass, Voucher } from '@/core/records/wallet';
import { isExpired } from '../vouchers';

export const usedUpState = 'USED_UP';
export const cancelledState = 'CANCELED';
const nonActiveStates: readonly unknown[] = [usedUpState, cancelledState];

/** Whether the rider can use the pass now. `isActive` only says that its time has not run out. */
export const timeAndStateActive = ({ isActive, status }: RidePass) =>
  isActive && !nonActiveStates.includes(status);

/** Whether the voucher has time left. A cancelled one may have. An unpaid order has none, even with an end date. */
function isRunning(voucher: Voucher) {
  const { validUntil, status = 'ACTIVE' } = voucher;
  if (!validUntil) return status === 'ACTIVE';
  return !['EXPIRED', 'PENDING'].includes(status) && !isExpired(voucher);
}

const joined = (pass: Package, voucher?: Voucher): RidePass => ({
  ...pass,
  name: pass.name || pass.code,
  isActive: voucher !== undefined && isRunning(voucher),
  validUntil: voucher?.validUntil,
  status: voucher?.status,
  remainingNumberOfRentals: voucher?.remainingNumberOfRentals,
});

/** All passes, each with the rider's voucher for it; running ones come first. */
export function joinRidePasses(passes: Package[], vouchers: Voucher[]): RidePass[] {
  const list = passes.map((pass) => {
    const bought = vouchers
      .filter(({ voucherableCode }) => voucherableCode === pass.code)
      .map((voucher) => joined(pass, voucher));
    // A pass that was bought again has an older voucher, too.
    return bought.find(timeAndStateActive) ?? bought[0] ?? joined(pass);
  });
  return [...list.filter(({ isActive }) => isActive), ...list.filter(({ isActive }) => !isActive)];
}
