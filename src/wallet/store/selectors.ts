/*
 * Reads the wallet's three slices for screens and sagas, and derives the shown balance and credit
 * from the sign-in state. Most selectors return a stored value as it is, so they hand out the same
 * reference until the reducer changes it.
 */
import type { RootState } from '@/core/store/state';
import { getDefaultBalance } from '@/core/utils/money';
import { selectAreBalancesKnown, selectBalances } from '@/signin/store/selectors';

export const selectPackages = ({ packages }: RootState) => packages.getPackages.packages;
export const selectPackagesBranchId = ({ packages }: RootState) => packages.getPackages.branchId;
/**
 * Returns the whole slice, so its users are also updated when only the progress or error changes.
 */
export const selectPackagesLoad = ({ packages }: RootState) => packages.getPackages;
export const selectBuyPackageInProgress = ({ packages }: RootState) =>
  packages.buyPackage.inProgress;
export const selectPackageCode = ({ packages }: RootState) => packages.setCode.code;
export const selectRidePasses = ({ packages }: RootState) => packages.getRidePasses.ridePasses;
export const selectRidePassesInProgress = ({ packages }: RootState) =>
  packages.getRidePasses.inProgress;
export const selectRidePassesLoad = ({ packages }: RootState) => packages.getRidePasses;

/**
 * Undefined until a first load has succeeded, which is different from an empty list.
 */
export const selectPromotions = ({ voucher }: RootState) => voucher.getVoucher.voucher;
export const selectPromotionsInProgress = ({ voucher }: RootState) => voucher.getVoucher.inProgress;
export const selectRedeemInProgress = ({ voucher }: RootState) =>
  voucher.redeemVoucher.inProgressRedeem;
export const selectConstraintVouchers = ({ voucher }: RootState) =>
  voucher.getConstraintVouchers.vouchers;
export const selectConstraintVouchersInProgress = ({ voucher }: RootState) =>
  voucher.getConstraintVouchers.inProgress;

/**
 * `null` when the rider has no membership, and also before the first load.
 */
export const selectMembership = ({ membership }: RootState) => membership.getMembership.membership;
/**
 * Undefined until the plans are loaded, and again after a change of branch.
 */
export const selectSubscriptions = ({ membership }: RootState) =>
  membership.getSubscriptions.subscriptions;
export const selectSubscriptionsInProgress = ({ membership }: RootState) =>
  membership.getSubscriptions.inProgress;
export const selectCreateMembershipInProgress = ({ membership }: RootState) =>
  membership.createMembership.inProgress;

/** The balance in the wallet; a rider may have none. */
export function selectShownBalance(state: RootState) {
  // Prefers the default balance and falls back on the first one; an empty list gives undefined.
  const balances = selectBalances(state);
  return getDefaultBalance(balances) ?? balances.at(0);
}

/** The rider's credit: undefined while it is not known, 0 without a balance. */
export const selectCredit = (state: RootState) =>
  selectAreBalancesKnown(state) ? (selectShownBalance(state)?.value ?? 0) : undefined;

/**
 * Undefined if the current list has no such pass, for example after a change of branch has emptied
 * it.
 */
export const selectRidePass = (state: RootState, code: string) =>
  selectRidePasses(state).find((pass) => pass.code === code);
