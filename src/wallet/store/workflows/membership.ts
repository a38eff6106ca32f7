import { call, delay, put, select } from 'typed-redux-saga';
import { detailsOf, listOf } from '@/core/client/answers';
import type { Wish } from '@/core/client/keys';
import type { Response } from '@/core/client/transport';
import { SUBSCRIPTION_ACTIVE } from '@/core/constants';
import {
  buySubscriptionApi,
  cancelSubscriptionApi,
  getMySubscriptionsApi,
  getSubscriptionsApi,
  reactivateSubscriptionApi,
} from '@/core/endpoints/wallet';
import { isOn, NavigationService } from '@/core/navigation';
import type { CustomerSubscription, Subscription } from '@/core/records/wallet';
import { setError } from '@/core/store/actions';
import { readFirst$, request$, write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { checkPrice } from '@/payments/alerts';
import { priceTextOf } from '@/payments/sources';
import { showAlert } from '@/platform/alert';
import {
  cancelMembershipFail,
  cancelMembershipSuccess,
  type createMembership,
  createMembershipDone,
  createMembershipFail,
  createMembershipSuccess,
  getConstraintVouchers,
  getMembershipFail,
  getMembershipSuccess,
  getSubscriptionsFail,
  getSubscriptionsSuccess,
  reactivateMembershipFail,
  reactivateMembershipSuccess,
} from '../actions';
import { selectMembership, selectSubscriptions } from '../selectors';
import { followClosestBranch$ } from './packages';

/** Until the wallet has come back into view. */
const THANKS_AFTER = 1000;

export function* getSubscriptions$() {
  try {
    const branchId = yield* followClosestBranch$();
    // Where no branch is near, those of the last one stay on offer.
    const plans = branchId
      ? listOf(yield* call(getSubscriptionsApi, { branchId }))
      : ((yield* select(selectSubscriptions)) ?? []);
    yield* put(getSubscriptionsSuccess(plans));
  } catch (error) {
    yield* put(setError({ error, action: getSubscriptionsFail }));
  }
}

export function* getMembership$() {
  try {
    yield* put(getMembershipSuccess(listOf(yield* call(getMySubscriptionsApi))[0]));
  } catch (error) {
    yield* put(setError({ error, action: getMembershipFail }));
  }
}

interface Sending {
  wish?: Wish;
  send(key: string): Promise<Response<CustomerSubscription>>;
}
type Send = (subscriptionCode: string) => Sending;

const buy: Send = (subscriptionCode) => ({
  wish: ['membership', subscriptionCode],
  send: (key) => buySubscriptionApi({ subscriptionCode }, key),
});
// These may each be asked for again and again.
const cancel: Send = (subscriptionCode) => ({
  send: () => cancelSubscriptionApi({ subscriptionCode }),
});
const reactivate: Send = (subscriptionCode) => ({
  send: () => reactivateSubscriptionApi({ subscriptionCode }),
});

interface Change {
  renews: boolean;
  /** Since before a purchase: finding a membership after it has failed says nothing. */
  isMember?: boolean;
  fail(error: unknown): { type: string };
}

/** Buying, cancelling and reactivating each leave a membership of the plan that renews, or doesn't. */
function* change$(
  plan: Subscription | undefined,
  send: Send,
  { renews, isMember = false, fail }: Change,
) {
  if (!plan) {
    yield* put(setError({ error: new Error('There is no plan'), action: fail, reThrow: false }));
    return undefined;
  }
  const isChanged = ({ subscription, autoRenewal }: CustomerSubscription) =>
    subscription?.code === plan.code && (autoRenewal === SUBSCRIPTION_ACTIVE) === renews;
  const held = yield* select(selectMembership);
  const changed = {
    validUntil: '',
    ...held,
    subscription: plan,
    autoRenewal: renews ? SUBSCRIPTION_ACTIVE : '',
  };
  const findChanged = async () => listOf(await getMySubscriptionsApi()).find(isChanged);
  return yield* write$({
    ...send(plan.code),
    expect: (response) => ({ ...changed, ...detailsOf(response) }),
    settle: isMember ? undefined : findChanged,
    fail,
    // A no may mean that the membership is another by now, or over.
    onFail: getMembership$,
  });
}

const myMemberships = { send: getMySubscriptionsApi, expect: listOf<CustomerSubscription> };

/** The list tells more than the answer to a purchase, but perhaps knows of it only seconds later. */
export function* getNewMembership$() {
  const list = yield* request$(myMemberships);
  if (list.kind === 'answered' && list.result[0]) yield* put(getMembershipSuccess(list.result[0]));
}

export function* createMembership$({ payload }: ReturnType<typeof createMembership>) {
  const { subscription: plan } = payload;
  if (plan) {
    // Bought on another phone, or missed by the wallet: the backend refuses a second one.
    const held = yield* readFirst$(myMemberships, createMembershipFail);
    if (!held) return;
    yield* put(getMembershipSuccess(held[0]));
    const sold = (yield* select(selectSubscriptions))?.find(({ code }) => code === plan.code);
    if (!checkPrice(priceTextOf(plan), priceTextOf(sold))) {
      yield* put(createMembershipFail({}));
      return;
    }
  }
  const membership = yield* change$(plan, buy, {
    renews: true,
    isMember: Boolean(yield* select(selectMembership)),
    fail: createMembershipFail,
  });
  if (!membership) return;
  yield* put(createMembershipSuccess(membership));
  yield* put(getConstraintVouchers());
  yield* getNewMembership$();
  payload.closeModal?.();
  if (isOn('MembershipPackages')) NavigationService.navigate('Payment');
  yield* put(createMembershipDone());
  yield* delay(THANKS_AFTER);
  showAlert(strings('Membership.membershipBoughtModalMessage'));
}

export function* cancelMembership$() {
  const held = yield* select(selectMembership);
  const membership = yield* change$(held?.subscription, cancel, {
    renews: false,
    fail: cancelMembershipFail,
  });
  if (membership) yield* put(cancelMembershipSuccess(membership));
}

export function* reactivateMembership$() {
  const held = yield* select(selectMembership);
  const membership = yield* change$(held?.subscription, reactivate, {
    renews: true,
    fail: reactivateMembershipFail,
  });
  if (membership) yield* put(reactivateMembershipSuccess(membership));
}
