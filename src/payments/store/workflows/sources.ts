/*
 * Loads the payment sources of a rider or a group, and changes them by setting a default or
 * removing one. A userGroupId selects the group's list, its absence the rider's own. The four
 * change workflows supply the request, the check and the actions, and changeSource$ does the rest.
 * It asks for a fresh list after a success and from onFail, so the screen doesn't keep an outdated
 * one.
 */
import { call, delay, put } from 'typed-redux-saga';
import { accepted, listOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import type { Response } from '@/core/client/network';
import { PAYPAL } from '@/core/constants';
import {
  deleteBusinessPaymentSourceApi,
  deletePaymentSourceApi,
  getBusinessCreditCardsApi,
  getCreditCardsApi,
  setBusinessPaymentDefaultApi,
  setPaymentDefaultApi,
} from '@/core/endpoints/payments';
import { isOn, NavigationService } from '@/core/navigation';
import type { PaymentSource } from '@/core/records/payment';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
import { SECOND } from '@/core/utils/time';
import * as actions from '../actions';

export const getSourcesApi = ({ userGroupId }: actions.OfPayer) =>
  userGroupId ? getBusinessCreditCardsApi({ userGroupId }) : getCreditCardsApi();

/** Loads the rider's sources and returns them, or an empty list after a failure. */
export function* getCreditCards$() {
  try {
    const cards = listOf(yield* call(getCreditCardsApi));
    yield* put(actions.getCreditCardsSuccess(cards));
    return cards;
  } catch (error) {
    yield* put(setError({ error, action: actions.getCreditCardsFail }));
    return [];
  }
}

export function* getBusinessCreditCards$({ payload }: { payload: actions.OfGroup }) {
  try {
    const cards = listOf(yield* call(getBusinessCreditCardsApi, payload));
    yield* put(actions.getBusinessCreditCardsSuccess(cards));
    return cards;
  } catch (error) {
    yield* put(setError({ error, action: actions.getBusinessCreditCardsFail }));
    return [];
  }
}

/**
 * Runs the loader directly instead of putting an action, because the watch below needs the list
 * itself. A failed load gives an empty list, which counts as no PayPal account yet, so the watch
 * goes on.
 */
const loadSources$ = (payer: actions.OfPayer) =>
  payer.userGroupId
    ? getBusinessCreditCards$({ payload: { userGroupId: payer.userGroupId } })
    : getCreditCards$();

const WATCH_TIME = 30 * SECOND;
const WATCH_PAUSE = 5 * SECOND;

/**
 * Loads the sources every few seconds until a PayPal account is among them, because the backend may hear of it late.
 * Stops after half a minute.
 */
export function* scheduleGetCreditCards$({
  payload: payer,
}: ReturnType<typeof actions.scheduleGetCreditCards>) {
  // The time is checked before each load, not during one. If loads took no time they would come at
  // 0, 5, 10, 15, 20 and 25 seconds, and at 30 the loop would end. That makes six loads at most,
  // and fewer when the backend is slow.
  for (const start = now(); now() - start < WATCH_TIME; ) {
    if ((yield* loadSources$(payer)).some(({ type }) => type === PAYPAL)) return;
    yield* delay(WATCH_PAUSE);
  }
}

type Change = actions.SourceChange & actions.OfPayer;

interface SourceWrite {
  send(): Promise<Response>;
  /** Whether this list shows the change. */
  shows(sources: PaymentSource[], sourceId: string): boolean;
  success(change: Change): { type: string };
  fail(error: unknown): { type: string };
}

/**
 * The default source is taken to be the first in the list. An empty list has no first source, so
 * it doesn't show the change.
 */
const isDefault: SourceWrite['shows'] = ([first], sourceId) => first?.id === sourceId;
/**
 * An empty list counts as removed, because every is true for it. That fits a payer whose last
 * source has gone.
 */
const isRemoved: SourceWrite['shows'] = (sources, sourceId) =>
  sources.every(({ id }) => id !== sourceId);

/** Returns whether the change has worked. */
function* changeSource$(change: Change, { send, shows, success, fail }: SourceWrite) {
  const isChanged = yield* write$({
    send,
    expect: accepted,
    // Asks for the list of the same payer as the change. When source 7 is to be the default, a
    // list of 7, 3 gives true and 3, 7 gives false.
    settle: async () => shows(listOf(await getSourcesApi(change)), change.sourceId),
    fail,
    *onFail() {
      yield* put(actions.getSourcesOf(change));
    },
  });
  // After a failure closeModal isn't called, and the workflows that delete get false, so they keep
  // the rider on the details.
  if (!isChanged) return false;
  yield* put(success(change));
  yield* put(actions.getSourcesOf(change));
  change.closeModal?.();
  return true;
}

/** Leaves the details of a removed source, if they are still open. */
function leaveDetails(route: 'Payment' | 'BusinessPayment') {
  if (isOn('CreditCardDetails')) NavigationService.navigate(route);
}

export function* setPaymentDefault$({ payload }: ReturnType<typeof actions.setPaymentDefault>) {
  yield* changeSource$(payload, {
    send: () => setPaymentDefaultApi(payload),
    shows: isDefault,
    success: actions.setPaymentDefaultSuccess,
    fail: actions.setPaymentDefaultFail,
  });
}

export function* setBusinessPaymentDefault$({
  payload,
}: ReturnType<typeof actions.setBusinessPaymentDefault>) {
  yield* changeSource$(payload, {
    send: () => setBusinessPaymentDefaultApi(payload),
    shows: isDefault,
    success: actions.setBusinessPaymentDefaultSuccess,
    fail: actions.setBusinessPaymentDefaultFail,
  });
}

export function* deletePaymentSource$({ payload }: ReturnType<typeof actions.deletePaymentSource>) {
  const isDeleted = yield* changeSource$(payload, {
    send: () => deletePaymentSourceApi(payload),
    shows: isRemoved,
    success: actions.deletePaymentSourceSuccess,
    fail: actions.deletePaymentSourceFail,
  });
  if (isDeleted) leaveDetails('Payment');
}

export function* deleteBusinessPaymentSource$({
  payload,
}: ReturnType<typeof actions.deleteBusinessPaymentSource>) {
  const isDeleted = yield* changeSource$(payload, {
    send: () => deleteBusinessPaymentSourceApi(payload),
    shows: isRemoved,
    success: actions.deleteBusinessPaymentSourceSuccess,
    fail: actions.deleteBusinessPaymentSourceFail,
  });
  if (isDeleted) leaveDetails('BusinessPayment');
}
