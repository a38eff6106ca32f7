import { createAction } from '@reduxjs/toolkit';
import type {
  CustomerSubscription,
  Package,
  PackagePurchaseAnswer,
  PackagePurchaseRequest,
  RidePass,
  Subscription,
  Voucher,
} from '@/core/records/wallet';
import { createRemoteActions } from '@/core/store/actions';

// Packages and ride passes

export const [getPackages, getPackagesSuccess, getPackagesFail] = createRemoteActions<
  { forceReload: boolean } | undefined,
  Package[]
>('[PACKAGES] get all packages');
/** Names the branch whose packages, passes and plans are held; the lists of another one are dropped. */
export const setPackagesBranch = createAction<number>('[PACKAGES] set branch');

export const [buyPackage, buyPackageSuccess, buyPackageFail] = createRemoteActions<
  { packageToBuy: PackagePurchaseRequest; skipRedirection?: boolean },
  PackagePurchaseAnswer
>('[PACKAGES] buy package');
/** The rider goes on at the bank; the outcome comes back by a link. */
export const buyPackageRedirect = createAction('[PACKAGES] buy package redirect');

/** What the chooser of payment methods is about to buy. */
export const setCode = createAction<string>('[PACKAGES] set code');

export const [getRidePasses, getRidePassesSuccess, getRidePassesFail] = createRemoteActions<
  void,
  RidePass[]
>('[PACKAGES] get all ride passes');

// Vouchers

export const [getVouchers, getVouchersSuccess, getVouchersFail] = createRemoteActions<
  { page: number } | undefined,
  Voucher[]
>('[VOUCHER] get all vouchers');

export const [redeemVoucher, redeemVoucherSuccess, redeemVoucherFail] = createRemoteActions<{
  voucherCode: string;
  /** Of a link; the backend has no place for it. */
  ref?: string;
  /** The code stands in for the sign-up fee, and signing up goes on after it. */
  signUpFee?: boolean;
}>('[VOUCHER] cancel voucher');

export const [getConstraintVouchers, getConstraintVouchersSuccess, getConstraintVouchersFail] =
  createRemoteActions<void, Voucher[]>('[VOUCHER] get constraint vouchers');

// Memberships

export const [getMembership, getMembershipSuccess, getMembershipFail] = createRemoteActions<
  void,
  CustomerSubscription | undefined
>('[MEMBERSHIP] get membership');

export const [createMembership, createMembershipSuccess, createMembershipFail] =
  createRemoteActions<
    { subscription?: Subscription; closeModal?: () => void },
    CustomerSubscription
  >('[MEMBERSHIP] create membership');

export const [getSubscriptions, getSubscriptionsSuccess, getSubscriptionsFail] =
  createRemoteActions<void, Subscription[]>('[MEMBERSHIP] get subscriptions');

export const [cancelMembership, cancelMembershipSuccess, cancelMembershipFail] =
  createRemoteActions<void, CustomerSubscription>('[MEMBERSHIP] cancel membership');

export const [reactivateMembership, reactivateMembershipSuccess, reactivateMembershipFail] =
  createRemoteActions<void, CustomerSubscription>('[MEMBERSHIP] reactivate membership');
