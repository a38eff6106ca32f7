import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { failed, idle } from '@/core/store/operation';
import * as actions from './actions';
import { initialMembershipState, initialPackagesState, initialVoucherState } from './state';

export const packagesReducer = createReducer(initialPackagesState, (builder) => {
  builder
    .addCase(actions.getPackages, (state) => {
      state.getPackages.inProgress = true;
    })
    .addCase(actions.setPackagesBranch, (state, { payload }) => {
      Object.assign(state.getPackages, { branchId: payload, packages: [] });
    })
    .addCase(actions.getPackagesSuccess, (state, { payload }) => {
      // Without a branch nobody has been asked yet.
      const packagesFetched = state.getPackages.branchId !== undefined;
      Object.assign(state.getPackages, idle(), { packages: payload, packagesFetched });
    })
    .addCase(actions.getPackagesFail, (state, { payload }) => {
      Object.assign(state.getPackages, failed(payload), { packagesFetched: true });
    })
    .addCase(actions.buyPackage, (state) => {
      state.buyPackage.inProgress = true;
    })
    .addCase(actions.buyPackageSuccess, (state, { payload }) => {
      state.buyPackage = { package: payload, errors: {}, inProgress: true };
    })
    .addCase(actions.buyPackageFail, (state, { payload }) => {
      Object.assign(state.buyPackage, failed(payload));
    })
    .addCase(actions.setCode, (state, { payload }) => {
      state.setCode = { code: payload };
    })
    .addCase(actions.getRidePasses, (state) => {
      state.getRidePasses.inProgress = true;
    })
    .addCase(actions.getRidePassesSuccess, (state, { payload }) => {
      state.getRidePasses = { ...idle(), ridePasses: payload };
    })
    .addCase(actions.getRidePassesFail, (state, { payload }) => {
      Object.assign(state.getRidePasses, failed(payload));
    })
    .addCase(logoutUser, initialPackagesState)
    .addMatcher(isAnyOf(actions.buyPackageRedirect, actions.buyPackageDone), (state) => {
      state.buyPackage.inProgress = false;
    });
});

export const voucherReducer = createReducer(initialVoucherState, (builder) => {
  builder
    .addCase(actions.getVouchers, (state) => {
      state.getVoucher.inProgress = true;
    })
    .addCase(actions.getVouchersSuccess, (state, { payload }) => {
      state.getVoucher = { ...idle(), voucher: payload };
    })
    .addCase(actions.getVouchersFail, (state, { payload }) => {
      Object.assign(state.getVoucher, failed(payload));
    })
    .addCase(actions.redeemVoucher, (state) => {
      state.redeemVoucher.inProgressRedeem = true;
    })
    .addCase(actions.getConstraintVouchers, (state) => {
      state.getConstraintVouchers = { ...idle(), inProgress: true };
    })
    .addCase(actions.getConstraintVouchersSuccess, (state, { payload }) => {
      state.getConstraintVouchers = { ...idle(), vouchers: payload };
    })
    .addCase(actions.getConstraintVouchersFail, (state, { payload }) => {
      state.getConstraintVouchers = failed(payload);
    })
    .addCase(logoutUser, initialVoucherState)
    .addMatcher(isAnyOf(actions.redeemVoucherSuccess, actions.redeemVoucherFail), (state) => {
      state.redeemVoucher.inProgressRedeem = false;
    });
});

export const membershipReducer = createReducer(initialMembershipState, (builder) => {
  builder
    .addCase(actions.getMembership, (state) => {
      state.getMembership.inProgress = true;
    })
    .addCase(actions.getMembershipSuccess, (state, { payload = null }) => {
      state.getMembership = { ...idle(), membership: payload };
    })
    .addCase(actions.getMembershipFail, (state, { payload }) => {
      Object.assign(state.getMembership, failed(payload));
    })
    .addCase(actions.createMembership, (state) => {
      state.createMembership.inProgress = true;
    })
    .addCase(actions.createMembershipSuccess, (state, { payload }) => {
      state.getMembership.membership = payload;
      state.createMembership = { membership: payload, errors: {}, inProgress: true };
    })
    .addCase(actions.createMembershipDone, (state) => {
      state.createMembership.inProgress = false;
    })
    .addCase(actions.createMembershipFail, (state, { payload }) => {
      Object.assign(state.createMembership, failed(payload));
    })
    .addCase(actions.getSubscriptions, (state) => {
      state.getSubscriptions = { ...idle(), inProgress: true };
    })
    .addCase(actions.getSubscriptionsSuccess, (state, { payload }) => {
      state.getSubscriptions = { ...idle(), subscriptions: payload };
    })
    .addCase(actions.getSubscriptionsFail, (state) => {
      state.getSubscriptions = idle();
    })
    .addCase(logoutUser, initialMembershipState)
    .addMatcher(
      isAnyOf(actions.cancelMembershipSuccess, actions.reactivateMembershipSuccess),
      (state, { payload }) => {
        state.getMembership.membership = payload;
      },
    );
});
