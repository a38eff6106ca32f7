/*
 * Stores a new payment source for a rider or a business group and leads them on from the screen
 * where they added it. A card token or Apple Pay payment goes through storeSource$, which gives
 * back an answer only if the source is stored. If the bank wants a confirmation, its page opens
 * instead and the workflow ends there. Otherwise goOnWithSource$ asks for the sources again and
 * moves the rider on before the success action is put. A card from a sheet isn't sent from here,
 * so addSheetCard$ only waits for the backend to show it.
 */
import { call, delay, put, race, select } from 'typed-redux-saga';
import { accepted, listOf } from '@/core/client/answers';
import type { Response } from '@/core/client/network';
import { PAYMENT_3DS_REDIRECT_CODE, SOURCE_ADDED } from '@/core/constants';
import {
  addApplePayApi,
  addBusinessCreditCardApi,
  addCreditCardApi,
} from '@/core/endpoints/payments';
import { isOn, NavigationService } from '@/core/navigation';
import type { PaymentSource } from '@/core/records/payment';
import type { PackagePurchaseAnswer } from '@/core/records/wallet';
import { write$ } from '@/core/store/requests';
import { SECOND } from '@/core/utils/time';
import { getCustomer, riderChanged } from '@/signin/store/actions';
import { selectPaymentState } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/signin/store/workflows/customer';
import { leadOn$ } from '@/signin/store/workflows/leadOn';
import * as actions from '../actions';
import { selectAreSourcesKnown, selectSourcesOf } from '../selectors';
import { failToAdd$ } from './providers';
import { getSourcesApi } from './sources';
import { ADDING_SCREENS, leaveToAdd$ } from './underWay';

interface Added {
  body: unknown;
  /** The page on which the bank has to confirm the card. Nothing is stored yet. */
  bankPage?: string;
}

function addedOf(response: Response<PackagePurchaseAnswer | undefined>): Added {
  accepted(response);
  const { status, data } = response;
  return {
    body: data,
    bankPage: status === PAYMENT_3DS_REDIRECT_CODE ? data?.redirectToUrl : undefined,
  };
}

/** Sends a token to the backend. Returns the answer if the source is stored, otherwise nothing. */
function* storeSource$(
  payer: actions.OfPayer,
  send: () => Promise<Response<PackagePurchaseAnswer>>,
  fail: (error: unknown) => { type: string },
) {
  // Read before the request goes out, because settle compares the backend's list with it. If cards
  // 1 and 2 are held and the list shows 1, 2 and 3, card 3 is new and counts as stored. With 1 and
  // 2 alone, settle gives false.
  const held = yield* select(selectSourcesOf, payer);
  const added = yield* write$({
    send,
    expect: addedOf,
    // Without the list from before, an older card would be taken for the new one.
    settle: (yield* select(selectAreSourcesKnown, payer))
      ? async () => {
          const sources = listOf(await getSourcesApi(payer));
          const isNew = ({ id }: PaymentSource) => held.every((source) => source.id !== id);
          return sources.some(isNew) && { body: {} };
        }
      : undefined,
    fail,
  });
  // An answer from settle has no bankPage, so it counts as stored. With a bank page the callers
  // get undefined and put no success action.
  if (!added?.bankPage) return added;
  try {
    yield* leaveToAdd$(payer, added.bankPage);
    yield* put(actions.addCreditCardRedirect());
  } catch (error) {
    yield* failToAdd$(error, fail);
  }
  return undefined;
}

function* goOnWithSource$(payer: actions.OfPayer) {
  yield* put(actions.getSourcesOf(payer));
  // A group's source leaves the rider's own payment state alone, so neither riderChanged nor
  // getCustomer is put for it.
  if (payer.userGroupId) {
    if (isOn(...ADDING_SCREENS)) NavigationService.navigate('BusinessPayment');
    return;
  }
  yield* put(riderChanged({ paymentState: SOURCE_ADDED, paymentSourceIsAvailable: true }));
  yield* put(getCustomer({ forceReload: true }));
  yield* leadOn$(...ADDING_SCREENS);
}

export function* addCreditCard$({ payload }: ReturnType<typeof actions.addCreditCard>) {
  const added = yield* storeSource$({}, () => addCreditCardApi(payload), actions.addCreditCardFail);
  if (!added) return;
  yield* goOnWithSource$({});
  // Comes last, because the form takes no second press until then.
  yield* put(actions.addCreditCardSuccess(added.body));
}

export function* addBusinessCreditCard$({
  payload,
}: ReturnType<typeof actions.addBusinessCreditCard>) {
  const send = () => addBusinessCreditCardApi(payload);
  const added = yield* storeSource$(payload, send, actions.addBusinessCreditCardFail);
  if (!added) return;
  yield* goOnWithSource$(payload);
  yield* put(actions.addBusinessCreditCardSuccess(added.body));
}

export function* addApplePay$({ payload }: ReturnType<typeof actions.addApplePay>) {
  // onAdded is a callback, so it is kept out of the request. The rest serves as both payer and
  // request.
  const { onAdded, ...payment } = payload;
  const added = yield* storeSource$(
    payment,
    () => addApplePayApi(payment),
    actions.addCreditCardFail,
  );
  if (!added) return;
  onAdded?.();
  yield* goOnWithSource$(payment);
  yield* put(actions.addCreditCardSuccess(added.body));
}

const LONGEST_WAIT = 30 * SECOND;
const PAUSE = 2 * SECOND;

/**
 * Checks before it waits, so a rider whose state is already SOURCE_ADDED goes on without a reload.
 * It has no limit of its own: the race in addSheetCard$ ends it after 30 seconds, which is about
 * 15 rounds at most.
 */
function* untilSourceAdded$() {
  while ((yield* select(selectPaymentState)) !== SOURCE_ADDED) {
    yield* delay(PAUSE);
    yield* reloadCustomer$();
  }
}

/**
 * Waits until the backend has heard of the card from its provider, which may take seconds. Until then the gates would
 * ask for another one.
 */
export function* addSheetCard$({ payload: payer }: ReturnType<typeof actions.addSheetCard>) {
  if (payer.userGroupId) {
    yield* put(actions.scheduleGetCreditCards(payer));
    if (isOn(...ADDING_SCREENS)) NavigationService.navigate('BusinessPayment');
  } else {
    const { isLate } = yield* race({
      isAdded: call(untilSourceAdded$),
      isLate: delay(LONGEST_WAIT),
    });
    // Tests isLate, because untilSourceAdded$ returns nothing and isAdded would be undefined even
    // when it wins.
    if (!isLate) yield* goOnWithSource$(payer);
    else if (isOn('AddCreditCard')) NavigationService.navigate('Map');
  }
  yield* put(actions.addCreditCardSuccess({}));
}
