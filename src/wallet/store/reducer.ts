/*
 * Keeps the wallet's state in three reducers: packages and passes, vouchers, and memberships.
 * Starting a request marks its slice as in progress, and success or failure releases it, mostly
 * through the shared helpers `begin`, `fail` and `idleWith`. `setPackagesBranch` is handled by two
 * of the reducers, as plans depend on the branch too, and `logoutUser` resets all three.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { begin, fail, failed, idle, idleWith } from '@/core/store/operation';
import * as actions from './actions';
import { initialMembershipState, initialPackagesState, initialVoucherState } from './state';

/**
 * The initial state is a function, which also serves as the case for `logoutUser`: it ignores its
 * arguments and returns a new state that replaces the old one.
 */
export const packagesReducer = createReducer(initialPackagesState, (builder) => {
  builder
    .addCase(actions.getPackages, begin('getPackages'))
    .addCase(actions.setPackagesBranch, (state, { payload }) => {
      // Merged into the slice, so a load that is under way keeps its progress flag.
      // `packagesFetched` goes back to false because nothing has been loaded for the new branch.
      Object.assign(state.getPackages, { branchId: payload, packages: [], packagesFetched: false });
      state.getRidePasses.ridePasses = [];
    })
    .addCase(actions.getPackagesSuccess, (state, { payload }) => {
      // Assigned rather than replaced with `idleWith`, as in other cases, because `branchId` has
      // to survive the load.
      Object.assign(state.getPackages, idle(), { packages: payload, packagesFetched: true });
    })
    .addCase(actions.getPackagesFail, (state, { payload }) => {
      // The list is left as it is. `packagesFetched` becomes true here as well, so that whoever
      // waits for the end of the load doesn't wait forever.
      Object.assign(state.getPackages, failed(payload), { packagesFetched: true });
    })
    .addCase(actions.buyPackage, begin('buyPackage'))
    .addCase(actions.buyPackageSuccess, (state, { payload }) => {
      state.buyPackage = idleWith({ package: payload });
    })
    .addCase(actions.buyPackageRedirect, (state) => {
      // Only the flag is released; no answer is stored, since the purchase is not settled until
      // the bank has decided.
      state.buyPackage.inProgress = false;
    })
    .addCase(actions.buyPackageFail, fail('buyPackage'))
    .addCase(actions.setCode, (state, { payload }) => {
      state.setCode = { code: payload };
    })
    .addCase(actions.getRidePasses, begin('getRidePasses'))
    .addCase(actions.getRidePassesSuccess, (state, { payload }) => {
      state.getRidePasses = idleWith({ ridePasses: payload });
    })
    .addCase(actions.getRidePassesFail, fail('getRidePasses'))
    .addCase(logoutUser, initialPackagesState);
});

/**
 * Redeeming keeps nothing but a flag, so success and failure share one matcher. Redux Toolkit
 * demands that matchers come after all `addCase` calls.
 */
export const voucherReducer = createReducer(initialVoucherState, (builder) => {
  builder
    .addCase(actions.getVouchers, begin('getVoucher'))
    .addCase(actions.getVouchersSuccess, (state, { payload }) => {
      state.getVoucher = idleWith({ voucher: payload });
    })
    .addCase(actions.getVouchersFail, fail('getVoucher'))
    .addCase(actions.redeemVoucher, (state) => {
      state.redeemVoucher.inProgressRedeem = true;
    })
    .addCase(actions.getConstraintVouchers, (state) => {
      // Replaces the slice and so drops the old vouchers: undefined means loading, an empty list
      // means none.
      state.getConstraintVouchers = idleWith({ inProgress: true });
    })
    .addCase(actions.getConstraintVouchersSuccess, (state, { payload }) => {
      state.getConstraintVouchers = idleWith({ vouchers: payload });
    })
    .addCase(actions.getConstraintVouchersFail, fail('getConstraintVouchers'))
    .addCase(logoutUser, initialVoucherState)
    .addMatcher(isAnyOf(actions.redeemVoucherSuccess, actions.redeemVoucherFail), (state) => {
      state.redeemVoucher.inProgressRedeem = false;
    });
});

export const membershipReducer = createReducer(initialMembershipState, (builder) => {
  builder
    .addCase(actions.getMembership, begin('getMembership'))
    .addCase(actions.getMembershipSuccess, (state, { payload = null }) => {
      // An answer without a membership arrives as undefined and is stored as `null`.
      state.getMembership = idleWith({ membership: payload });
    })
    .addCase(actions.getMembershipFail, fail('getMembership'))
    .addCase(actions.createMembership, begin('createMembership'))
    .addCase(actions.createMembershipSuccess, (state, { payload }) => {
      // Written to both slices, because `selectMembership` reads `getMembership` and would
      // otherwise show the old state until the next load.
      state.getMembership.membership = payload;
      state.createMembership = idleWith({ membership: payload });
    })
    .addCase(actions.createMembershipFail, fail('createMembership'))
    .addCase(actions.setPackagesBranch, (state) => {
      // Undefined and not an empty list, which would claim that the new branch has no plans.
      state.getSubscriptions.subscriptions = undefined;
    })
    .addCase(actions.getSubscriptions, (state) => {
      state.getSubscriptions = idleWith({ inProgress: true });
    })
    .addCase(actions.getSubscriptionsSuccess, (state, { payload }) => {
      state.getSubscriptions = idleWith({ subscriptions: payload });
    })
    .addCase(actions.getSubscriptionsFail, fail('getSubscriptions'))
    .addCase(logoutUser, initialMembershipState)
    .addMatcher(
      isAnyOf(actions.cancelMembershipSuccess, actions.reactivateMembershipSuccess),
      (state, { payload }) => {
        // Both actions answer with the changed membership, so it can be shown without another
        // load.
        state.getMembership.membership = payload;
      },
    );
});
