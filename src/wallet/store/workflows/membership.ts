/*
 * Loads the plans on offer and the rider's membership, and changes that membership. Buying,
 * cancelling and reactivating all pass through `change$`, which hands the request to `write$` and
 * returns the resulting membership, or nothing if it failed. The callers report success only when
 * they get a membership back. Failures are reported through `setError` or the `fail` action, so
 * the callers need no error handling of their own.
 */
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
import { write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import {
  cancelMembershipFail,
  cancelMembershipSuccess,
  type createMembership,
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
import { selectMembership } from '../selectors';
import { followClosestBranch$ } from './packages';

/** Time for the wallet to come back into view. */
const THANKS_AFTER = 1000;

export function* getSubscriptions$() {
  try {
    const branchId = yield* followClosestBranch$();
    // With no branch there is nothing to ask for, and an empty list is reported as a success.
    const plans = branchId ? listOf(yield* call(getSubscriptionsApi, { branchId })) : [];
    yield* put(getSubscriptionsSuccess(plans));
  } catch (error) {
    yield* put(setError({ error, action: getSubscriptionsFail }));
  }
}

export function* getMembership$() {
  try {
    // Only the first entry counts as the membership. An empty list gives undefined, which is
    // stored as having none.
    yield* put(getMembershipSuccess(listOf(yield* call(getMySubscriptionsApi))[0]));
  } catch (error) {
    yield* put(setError({ error, action: getMembershipFail }));
  }
}

interface Change {
  wish?: Wish;
  send(subscriptionCode: string, key: string): Promise<Response<CustomerSubscription>>;
  renews: boolean;
  fail(error: unknown): { type: string };
}

/** Buys, cancels or reactivates a membership. Afterwards the rider has one of this plan, which renews or doesn't. */
function* change$(plan: Subscription | undefined, { wish, send, renews, fail }: Change) {
  // Cancelling or reactivating gets here without a plan when the store holds no membership. No
  // request is sent then.
  if (!plan) {
    yield* put(setError({ error: new Error('There is no plan'), action: fail, reThrow: false }));
    return undefined;
  }
  // The same plan alone proves nothing, since a cancel keeps it. With `renews` false, an entry
  // matches once its `autoRenewal` is anything but active; with `renews` true, only when it is
  // active.
  const isChanged = ({ subscription, autoRenewal }: CustomerSubscription) =>
    subscription?.code === plan.code && (autoRenewal === SUBSCRIPTION_ACTIVE) === renews;
  const held = yield* select(selectMembership);
  // The order of the spreads matters: held fields replace the empty `validUntil`, and the new plan
  // and renewal state replace the held ones. In `expect` the answer's own fields win over all of
  // these, so an answer without `validUntil` keeps the held date.
  const changed = {
    validUntil: '',
    ...held,
    subscription: plan,
    autoRenewal: renews ? SUBSCRIPTION_ACTIVE : '',
  };
  return yield* write$({
    wish,
    send: (key) => send(plan.code, key),
    expect: (response) => ({ ...changed, ...detailsOf(response) }),
    // Asks the server for the actual state instead of relying on the lost or failed answer.
    // Undefined means that the change can't be found there.
    settle: async () => listOf(await getMySubscriptionsApi()).find(isChanged),
    fail,
    // By now the rider may have another membership, or none.
    onFail: getMembership$,
  });
}

export function* createMembership$({ payload }: ReturnType<typeof createMembership>) {
  const { subscription: plan, closeModal } = payload;
  const membership = yield* change$(plan, {
    wish: ['membership', plan?.code],
    send: (subscriptionCode, key) => buySubscriptionApi({ subscriptionCode }, key),
    renews: true,
    fail: createMembershipFail,
  });
  if (!membership) return;
  yield* put(createMembershipSuccess(membership));
  // This is only dispatched, whereas the membership reload below is waited for, so the modal
  // closes after that reload has succeeded or failed.
  yield* put(getConstraintVouchers());
  // The list has more fields than the answer.
  yield* getMembership$();
  closeModal?.();
  // A rider who has left the plans in the meantime stays where they are, but still gets the
  // message.
  if (isOn('MembershipPackages')) NavigationService.navigate('Payment');
  yield* delay(THANKS_AFTER);
  showAlert(strings('Membership.membershipBoughtModalMessage'));
}

export function* cancelMembership$() {
  const membership = yield* change$((yield* select(selectMembership))?.subscription, {
    send: (subscriptionCode) => cancelSubscriptionApi({ subscriptionCode }),
    renews: false,
    fail: cancelMembershipFail,
  });
  if (membership) yield* put(cancelMembershipSuccess(membership));
}

export function* reactivateMembership$() {
  const membership = yield* change$((yield* select(selectMembership))?.subscription, {
    send: (subscriptionCode) => reactivateSubscriptionApi({ subscriptionCode }),
    renews: true,
    fail: reactivateMembershipFail,
  });
  if (membership) yield* put(reactivateMembershipSuccess(membership));
}
