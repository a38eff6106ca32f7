/*
 * Sells and lists what a rider can hold: packages, vouchers and subscriptions, plus the prices of
 * a vehicle category. Lists are plain reads, mostly narrowed by branch. The functions that buy or
 * redeem take a `key` from the caller and pass it to `network.post` as the third argument, after
 * the body, so a request without content still needs `{}` or `undefined` in between.
 */
import { network } from '../client/network';
import type { PricingDetails } from '../records/vehicle';
import type {
  CustomerSubscription,
  Package,
  PackagePurchaseAnswer,
  PackagePurchaseRequest,
  Subscription,
  Voucher,
} from '../records/wallet';
import { path } from './path';

interface OfSubscription {
  subscriptionCode: string;
}

/**
 * Shares its address with `getRidePassesApi`; `hasValue` alone decides which of the two kinds
 * comes back.
 */
export const getPackagesApi = async ({ packagesBranchId }: { packagesBranchId: number }) =>
  network.get<Package[]>(path`/packages?branchId=${packagesBranchId}&hasValue=true`);

/** Packages without a credit value. */
export const getRidePassesApi = async ({ branchId }: { branchId: number }) =>
  network.get<Package[]>(path`/packages?branchId=${branchId}&hasValue=false`);

export const buyPackageApi = (request: PackagePurchaseRequest, key: string) =>
  network.post<PackagePurchaseAnswer>('/packages/buy', request, key);

/**
 * Asks for 30 vouchers at a time, so a page with fewer is the last one. `active` is a bare key
 * without a value.
 */
export const getVouchers = async ({
  promotionBranchId,
  page,
}: {
  promotionBranchId: number;
  page: number;
}) =>
  network.get<Voucher[]>(path`/vouchers?branchId=${promotionBranchId}&page=${page}&size=30&active`);

export const redeemVoucher = async (
  { promotionBranchId, voucherCode }: { promotionBranchId: number; voucherCode: string },
  key: string,
) =>
  network.post<Voucher>(
    path`/vouchers/redeem?branch=${promotionBranchId}&code=${voucherCode}`,
    undefined,
    key,
  );

/** Vouchers that came with a package, a ride pass or a membership. */
export const getConstraintVouchersApi = () => network.get<Voucher[]>('/vouchers?constraint');

export const getPricingDetailsApi = (query: { vehicleCategoryId: number; branchId: number }) =>
  network.get<PricingDetails>('/pricing-details', query);

/**
 * With a branch, the address lists what can be bought there; without one, as in
 * `getMySubscriptionsApi`, it lists what the rider has.
 */
export const getSubscriptionsApi = async ({ branchId }: { branchId: number }) =>
  network.get<Subscription[]>(path`/subscriptions?branchId=${branchId}`);

/** The first one is the rider's membership. */
export const getMySubscriptionsApi = () => network.get<CustomerSubscription[]>('/subscriptions');

/**
 * The code is a step of the address, so a slash in it is escaped: `a/b` is sent as `a%2Fb`. A code
 * of `..` rejects before anything is sent.
 */
export const buySubscriptionApi = async ({ subscriptionCode }: OfSubscription, key: string) =>
  network.post<CustomerSubscription>(path`/subscriptions/buy/${subscriptionCode}`, {}, key);

/**
 * Takes no `key`, unlike buying, and sends no body: the code in the address says everything.
 */
export const cancelSubscriptionApi = async ({ subscriptionCode }: OfSubscription) =>
  network.post<CustomerSubscription>(path`/subscriptions/cancel/${subscriptionCode}`);

export const reactivateSubscriptionApi = async ({ subscriptionCode }: OfSubscription) =>
  network.post<CustomerSubscription>(path`/subscriptions/reactivate/${subscriptionCode}`);
