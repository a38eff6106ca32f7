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
/** Sets the branch whose packages, passes and plans are for sale, and drops the lists of another one. */
export const setPackagesBranch = createAction<number>('[PACKAGES] set branch');

export const [buyPackage, buyPackageSuccess, buyPackageFail] = createRemoteActions<
  { packageToBuy: PackagePurchaseRequest; skipRedirection?: boolean },
  PackagePurchaseAnswer
>('[PACKAGES] buy package');
/** The bank has to confirm the purchase; a link tells the outcome. */
export const buyPackageRedirect = createAction('[PACKAGES] buy package redirect');

/** The purchase for which a way to pay is being chosen. */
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
  /** Comes from a link, and is not sent to the backend. */
  ref?: string;
  /** The code replaces the sign-up fee, and the sign-up goes on afterwards. */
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
