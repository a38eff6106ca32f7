import { put } from 'typed-redux-saga';
import { accepted, listOf } from '@/core/client/answers';
import type { Response } from '@/core/client/network';
import { PAYMENT_3DS_REDIRECT_CODE, PAYPAL } from '@/core/constants';
import {
  addApplePayApi,
  addBusinessCreditCardApi,
  addCreditCardApi,
} from '@/core/endpoints/payments';
import { isOn, NavigationService, type RouteName } from '@/core/navigation';
import type { PackagePurchaseAnswer } from '@/core/records/wallet';
import { readFirst$, write$ } from '@/core/store/requests';
import { getCustomer } from '@/signin/store/actions';
import { redirection$ } from '@/signin/store/workflows/redirection';
import { tellSourceAdded } from '../../alerts';
import * as actions from '../actions';
import { failToAdd$ } from './providers';
import { getSourcesApi, idsOf, untilListed$ } from './sources';
import { leaveToAdd$, WAITING_SCREENS } from './underWay';

/** Apple Pay's sheet has closed over the list of sources, and that with it: a bank may still be asked from there. */
const waitingForApplePay = ({ userGroupId }: actions.OfPayer): RouteName[] => [
  ...WAITING_SCREENS,
  userGroupId ? 'BusinessPayment' : 'Payment',
];

interface Added {
  body: unknown;
  /** The bank wants to be asked first: nothing is stored yet. */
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

/** Hands a token to the backend. Answers only when the source is stored, and with whether it is listed. */
function* storeSource$(
  payer: actions.OfPayer,
  send: () => Promise<Response<PackagePurchaseAnswer>>,
  fail: (error: unknown) => { type: string },
  onlyFrom = WAITING_SCREENS,
) {
  // Read anew: measured against an outdated list, an older card would pass for the new one.
  const before = yield* readFirst$({ send: () => getSourcesApi(payer), expect: listOf }, fail);
  if (!before) return undefined;
  const added = yield* write$({
    send,
    expect: addedOf,
    async settle() {
      const isNew = listOf(await getSourcesApi(payer)).some(
        ({ id, type }) => type !== PAYPAL && before.every((held) => held.id !== id),
      );
      return isNew && { body: {} };
    },
    fail,
  });
  if (!added) return undefined;
  if (!added.bankPage) {
    return { body: added.body, isListed: yield* untilListed$(payer, idsOf(before)) };
  }
  try {
    yield* leaveToAdd$(payer, added.bankPage, onlyFrom);
    yield* put(actions.addCreditCardRedirect());
  } catch (error) {
    yield* failToAdd$(error, fail);
  }
  return undefined;
}

/** The gates would ask for a source that is not listed yet a second time. */
function* leadOn$(payer: actions.OfPayer, isListed: boolean) {
  if (!isListed) tellSourceAdded();
  const isAwaited = isOn(...WAITING_SCREENS);
  if (payer.userGroupId) {
    if (isAwaited) NavigationService.navigate('BusinessPayment');
    return;
  }
  yield* put(getCustomer({ forceReload: true }));
  if (isListed) yield* redirection$({ onlyFrom: WAITING_SCREENS });
  else if (isAwaited) NavigationService.navigate('Map');
}

export function* addCreditCard$({ payload }: ReturnType<typeof actions.addCreditCard>) {
  const added = yield* storeSource$({}, () => addCreditCardApi(payload), actions.addCreditCardFail);
  if (!added) return;
  yield* leadOn$({}, added.isListed);
  // Not before: the form would take the same card again.
  yield* put(actions.addCreditCardSuccess(added.body));
}

export function* addBusinessCreditCard$({
  payload,
}: ReturnType<typeof actions.addBusinessCreditCard>) {
  const send = () => addBusinessCreditCardApi(payload);
  const added = yield* storeSource$(payload, send, actions.addBusinessCreditCardFail);
  if (!added) return;
  yield* leadOn$(payload, added.isListed);
  yield* put(actions.addBusinessCreditCardSuccess(added.body));
}

export function* addApplePay$({ payload }: ReturnType<typeof actions.addApplePay>) {
  const { onAdded, ...payment } = payload;
  const send = () => addApplePayApi(payment);
  const onlyFrom = waitingForApplePay(payment);
  const added = yield* storeSource$(payment, send, actions.addCreditCardFail, onlyFrom);
  if (!added) return;
  yield* put(actions.addCreditCardSuccess(added.body));
  // Else the rider is told just now.
  if (added.isListed) onAdded?.();
  yield* leadOn$(payment, added.isListed);
}

/** So long a rider waits for what they may have to do again. */
const DOUBT_TIME = 6000;

export function* addSheetCard$({ payload }: ReturnType<typeof actions.addSheetCard>) {
  const { known, onMissing, ...payer } = payload;
  const isListed = yield* untilListed$(payer, known, onMissing && DOUBT_TIME);
  yield* put(actions.addCreditCardSuccess({}));
  if (onMissing && !isListed) return onMissing();
  yield* leadOn$(payer, isListed);
}
