import type { Package, RidePass, Voucher } from '@/core/records/wallet';
import { isExpired } from '../vouchers';

export const usedUpState = 'USED_UP';
export const cancelledState = 'CANCELED';
const nonActiveStates: readonly unknown[] = [usedUpState, cancelledState];

/** The rider can ride on it now. `isActive` alone says only that its time has not run out. */
export const timeAndStateActive = ({ isActive, status }: RidePass) =>
  isActive && !nonActiveStates.includes(status);

/** An order that is yet to be paid has an end, too. A cancelled pass has its time left. */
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

/** Each pass with the state of the rider's voucher for it, those first whose time still runs. */
export function joinRidePasses(passes: Package[], vouchers: Voucher[]): RidePass[] {
  const list = passes.map((pass) => {
    const bought = vouchers
      .filter(({ voucherableCode }) => voucherableCode === pass.code)
      .map((voucher) => joined(pass, voucher));
    // A pass that was bought again has an old voucher too.
    return bought.find(timeAndStateActive) ?? bought[0] ?? joined(pass);
  });
  return [...list.filter(({ isActive }) => isActive), ...list.filter(({ isActive }) => !isActive)];
}
