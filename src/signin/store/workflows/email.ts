/*
 * Signs riders in by e-mail, registers them, asks for a new password and signs them out. The
 * requests run through `watched$`, and what goes wrong ends in `failWatched$` with the fail action
 * of that workflow. A sign-up doesn't enter the app itself: it hands the same e-mail and password
 * to the sign-in, which stores the tokens, announces the rider and then loads what the screens
 * need.
 */
import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { removeTokens, storeTokens } from '@/core/client/tokens';
import { LOCALE_TS } from '@/core/constants';
import { signInAuthApi } from '@/core/endpoints/auth';
import { forgotUserPasswordApi, signUpCustomerApi } from '@/core/endpoints/customer';
import { clearUserProperties } from '@/core/telemetry/analytics';
import { captureException, setReportedRider } from '@/core/telemetry/errorReporter';
import { strings } from '@/core/texts/strings';
import { generateSignatureHash } from '@/core/utils/signature';
import { clearTavikDeeplinkData } from '@/map/store/actions';
import { showAlert } from '@/platform/alert';
import { storage } from '@/platform/storage';
import {
  type forgotPasswordUser,
  forgotPasswordUserFail,
  forgotPasswordUserSuccess,
  getCustomer,
  loginUser,
  loginUserFail,
  loginUserSuccess,
  newUserEvent,
  setUserNotInRoaming,
  type signUpCustomer,
  signUpCustomerFail,
  signUpCustomerSuccess,
} from '../actions';
import { selectClosestBranchId } from '../selectors';
import { checkIsUserInRoaming$, getRequiredDataForUser$ } from './customer';
import { redirection$ } from './redirection';
import { setupZendesk$ } from './supportChat';
import { failWatched$, watched$ } from './watchedRequest';

/** A store that refuses keeps nobody from signing in or out. */
export async function clearAuthConfigStorage(): Promise<void> {
  await removeTokens().catch(captureException);
}

export function* loginUser$({ payload }: ReturnType<typeof loginUser>) {
  try {
    // Tokens of an earlier rider are gone before the request starts. A failed removal is reported,
    // and the sign-in goes on.
    yield* call(clearAuthConfigStorage);
    const answer = recordOf(yield* watched$(() => signInAuthApi(payload)));
    // Must come before the success action: if storing throws, the sign-in fails and the store
    // never counts the rider as signed in without tokens.
    yield* call(storeTokens, answer);
    yield* put(loginUserSuccess(answer));
    yield* put(newUserEvent({ type: 'APP_LOGIN' }));
    yield* put(getCustomer({ forceReload: true }));
    // Without `true` the lookup would drop its own answer as soon as the store says that a rider
    // is authorized.
    yield* call(checkIsUserInRoaming$, true);
    yield* call(getRequiredDataForUser$);
    yield* call(setupZendesk$);
    // A gate that opens a screen ends this workflow here. While a partner's link is held the gates
    // are skipped, so they can't keep the line below from being reached.
    yield* call(redirection$, { isMapOpen: true });
    // Only a sign-in by phone takes the partner's link up again; held on, it would keep every gate open.
    yield* put(clearTavikDeeplinkData());
  } catch (error) {
    yield* call(failWatched$, error, loginUserFail);
  }
}

export function* signUpCustomer$({ payload }: ReturnType<typeof signUpCustomer>) {
  try {
    const { email, password } = payload;
    // The branch found by the lookup wins: with 5 in the store and 2 in the form, 5 is sent. The
    // form's counts when the store has none.
    const branchId = (yield* select(selectClosestBranchId)) ?? payload.branchId;
    const data = { ...payload, branchId };
    const signature = generateSignatureHash(email);
    const answer = yield* watched$(() => signUpCustomerApi({ data, ...signature }));
    // An answer without a body still makes a success, and the e-mail comes from the form even if
    // the answer names another.
    yield* put(signUpCustomerSuccess({ ...Object(answer.data), email }));
    yield* put(newUserEvent({ type: 'APP_SIGNUP' }));
    yield* put(loginUser({ email, password }));
    // The sign-in just started still waits for the device and the backend, so its own roaming
    // check comes later and has the last word.
    yield* put(setUserNotInRoaming());
  } catch (error) {
    yield* call(failWatched$, error, signUpCustomerFail);
  }
}

export function* forgotPasswordUser$({ payload: data }: ReturnType<typeof forgotPasswordUser>) {
  try {
    const signature = generateSignatureHash(data.email);
    const answer = yield* watched$(() => forgotUserPasswordApi({ data, ...signature }));
    yield* put(forgotPasswordUserSuccess(answer.data));
    showAlert(strings('Alert.success'), strings('Alert.checkEmail'));
  } catch (error) {
    yield* call(failWatched$, error, forgotPasswordUserFail);
  }
}

/** The slices are reset by the action itself; this forgets the rider on the device and outside. */
export function* logoutUser$() {
  // Waits for the removal but can't fail on it, so the steps below run in any case.
  yield* call(clearAuthConfigStorage);
  setReportedRider();
  clearUserProperties();
  yield* put(newUserEvent({ type: 'APP_LOGOUT' }));
  yield* call(storage.removeItem, LOCALE_TS);
}
