/*
 * Prepares a source with its payment provider: loads the set-up, turns card details into a token,
 * or opens the provider's own page. fetchSetup$ picks out the fields that a provider needs and
 * fails early if a required one is absent. Tokens aren't stored here but go out in an add action
 * for the rider or the group. When the rider leaves an adding screen for a provider's page,
 * awaitSource notes the payer first, either directly or through leaveToAdd$.
 */
import { call, put, race, take } from 'typed-redux-saga';
import { accepted, recordOf, UnexpectedAnswer } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import {
  createTokenWithCheckoutCard,
  getPaypalApi,
  getStripeSetup,
  postApcoPaymentApi,
} from '@/core/endpoints/payments';
import { isOn } from '@/core/navigation';
import type { PaymentSetup } from '@/core/records/payment';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
import { encrypt } from '@/platform/cardEncryption';
import { getCustomer } from '@/signin/store/actions';
import { tellSourceNotAdded } from '../../alerts';
import { redirectOf, webAddress } from '../../paymentPage';
import * as actions from '../actions';
import { awaitSource, leaveToAdd$ } from './underWay';

type Fail = (error: unknown) => { type: string };

/**
 * Refuses an empty string as well as a missing value, so that no encryption or token request
 * starts with a blank key. It throws instead of returning a fallback, because callers use the
 * result as it is.
 */
function given(value: unknown): string {
  if (typeof value === 'string' && value) return value;
  throw new UnexpectedAnswer('The provider has left something out');
}

/** Loads the parts of the provider's set-up that `take` needs, and tells the rider if that fails. */
const fetchSetup$ = <Taken extends object>(
  { userGroupId }: actions.OfPayer,
  take: (setup: PaymentSetup) => Taken,
  fail: Fail,
) =>
  write$({
    send: () => getStripeSetup(userGroupId),
    // Here take is the parameter that picks the fields, not the saga effect of that name imported
    // above, which untilLeft uses.
    expect: (response) => take(recordOf(response)),
    fail,
    tell: tellSourceNotAdded,
  });

/** Drops the set-up if the form that has asked for it closes first, because the next form may be for another payer. */
export const untilLeft = <Request>(
  setUp$: (request: Request) => Generator,
  left: { type: string },
) =>
  function* (request: Request) {
    // The race cancels the side that loses. If the clear action comes first, setUp$ stops where it
    // is and puts no success action.
    yield* race({ isSetUp: call(setUp$, request), isLeft: take(left.type) });
  };

export function* failToAdd$(error: unknown, fail: Fail) {
  yield* put(setError({ error, action: fail, reThrow: false }));
  tellSourceNotAdded();
}

/**
 * With a userGroupId the card goes to that group, without one to the rider.
 */
const addCard = (token: string, { userGroupId }: actions.OfPayer) =>
  userGroupId
    ? actions.addBusinessCreditCard({ token, userGroupId })
    : actions.addCreditCard({ token });

export function* getStripeSetup$({ payload }: ReturnType<typeof actions.getStripeSetup>) {
  const setup = yield* fetchSetup$(
    payload,
    ({ publicKey, clientSecret, merchantDisplayName }) => ({
      publicKey: given(publicKey),
      clientSecret: given(clientSecret),
      merchantDisplayName,
    }),
    actions.getStripeSetupFail,
  );
  if (setup) yield* put(actions.getStripeSetupSuccess(setup));
}

export function* getAdyenToken$({ payload }: ReturnType<typeof actions.getAdyenToken>) {
  const fail = actions.getAdyenTokenFail;
  const setup = yield* fetchSetup$(payload, ({ publicKey }) => ({ key: given(publicKey) }), fail);
  if (!setup) return;
  // The library's own error is dropped, because it may quote the card.
  const token = yield* call(() =>
    encrypt(payload.cardInfo, setup.key, now()).catch(() => undefined),
  );
  // A failed encryption arrives here as undefined, so a new error with a fixed text is reported in
  // place of the library's.
  if (!token) return yield* failToAdd$(new Error('The card could not be encrypted'), fail);
  yield* put(actions.getAdyenTokenSuccess(token));
  // Only starts the adding. This workflow doesn't wait for the result, so getAdyenTokenSuccess
  // says nothing about whether the card is stored.
  yield* put(addCard(token, payload));
}

export function* getCheckoutToken$({ payload }: ReturnType<typeof actions.getCheckoutToken>) {
  const fail = actions.getCheckoutTokenFail;
  const setup = yield* fetchSetup$(
    payload,
    ({ url, publicKey }) => ({ url: webAddress(url), publicKey: given(publicKey) }),
    fail,
  );
  if (!setup) return;
  const answer = yield* write$({
    // Only the status of a failure and the token of a success are kept: the rest may quote the card.
    send: () =>
      createTokenWithCheckoutCard({ ...setup, cardInfo: payload.cardInfo }).catch((failure) =>
        Promise.reject(failure && { status: failure.status }),
      ),
    expect: (response) => ({ token: given(recordOf(response).token) }),
    fail,
    tell: tellSourceNotAdded,
  });
  if (!answer) return;
  yield* put(actions.getCheckoutTokenSuccess(answer));
  yield* put(addCard(answer.token, payload));
}

export function* getApcoPayment$({ payload }: ReturnType<typeof actions.getApcoPayment>) {
  // A set-up that redirectOf recognises passes unchanged, without a check of its xml. Any other
  // must supply both url and xml, and a missing xml makes given throw.
  const setup = yield* fetchSetup$(
    payload,
    (setup) => (redirectOf(setup) ? setup : { url: webAddress(setup.url), xml: given(setup.xml) }),
    actions.getApcoPaymentFail,
  );
  if (!setup) return;
  // The form leads the rider out of the app.
  if (redirectOf(setup) && isOn('AddCreditCard')) yield* put(awaitSource(payload));
  yield* put(actions.getApcoPaymentSuccess(setup));
}

export function* postApcoPayment$({ payload }: ReturnType<typeof actions.postApcoPayment>) {
  const isTaken = yield* write$({
    send: () => postApcoPaymentApi(payload),
    expect: accepted,
    fail: actions.postApcoPaymentFail,
  });
  if (isTaken) yield* put(actions.postApcoPaymentSuccess({}));
  // After a failure, too, because it is the provider's page that stores the card.
  yield* put(actions.getSourcesOf(payload));
  if (!payload.userGroupId) yield* put(getCustomer({ forceReload: true }));
}

export function* openPaypal$({ payload }: ReturnType<typeof actions.openPaypal>) {
  const page = yield* write$({
    send: () => getPaypalApi(payload),
    expect: (response) => ({ url: webAddress(recordOf(response).url) }),
    fail: actions.openPaypalFail,
    tell: tellSourceNotAdded,
  });
  if (!page) return;
  try {
    yield* leaveToAdd$(payload, page.url);
    // Also reached when the rider has gone to another screen: leaveToAdd$ then tells them and
    // returns without opening the page or throwing.
    yield* put(actions.openPaypalDone());
  } catch (error) {
    yield* failToAdd$(error, actions.openPaypalFail);
  }
}
