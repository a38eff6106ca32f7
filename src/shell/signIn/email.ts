import { call, put, race, select, take } from 'typed-redux-saga';
import { accepted, recordOf } from '@/core/client/answers';
import { isOffline } from '@/core/client/network';
import { LOCALE_TS } from '@/core/constants';
import { signInAuthApi } from '@/core/endpoints/auth';
import { forgotUserPasswordApi, signUpCustomerApi } from '@/core/endpoints/customer';
import { write$ } from '@/core/store/requests';
import { clearUserProperties } from '@/core/telemetry/analytics';
import { setReportedRider } from '@/core/telemetry/errorReporter';
import { strings } from '@/core/texts/strings';
import { generateSignatureHash } from '@/core/utils/signature';
import { clearTavikDeeplinkData } from '@/map/store/actions';
import { showAlert } from '@/platform/alert';
import { storage } from '@/platform/storage';
import {
  forgotPasswordUser,
  forgotPasswordUserFail,
  forgotPasswordUserSuccess,
  loginUser,
  loginUserFail,
  newUserEvent,
  setUserNotInRoaming,
  type signUpCustomer,
  signUpCustomerFail,
  signUpCustomerSuccess,
} from '@/signin/store/actions';
import { selectClosestBranchId } from '@/signin/store/selectors';
import { checkIsUserInRoaming$ } from '@/signin/store/workflows/closestBranch';
import { setupZendesk$ } from '@/signin/store/workflows/supportChat';
import { getRequiredDataForUser$ } from '../start/riderData';
import { admit$, announceSignIn$, clearAuthConfigStorage, setUserTokens$ } from './entering';
import { AFTER_SIGN_IN, redirection$ } from './redirection';

export function* loginUser$({ payload }: ReturnType<typeof loginUser>) {
  const answer = yield* write$({
    send: () => signInAuthApi(payload),
    expect: recordOf,
    fail: loginUserFail,
  });
  if (!answer || !(yield* setUserTokens$(answer, loginUserFail))) return;
  yield* admit$(answer);
  yield* announceSignIn$();
  yield* call(checkIsUserInRoaming$, true);
  yield* call(getRequiredDataForUser$);
  yield* call(setupZendesk$);
  yield* redirection$(AFTER_SIGN_IN);
  // Only a sign-in by phone goes on with a partner's link. Kept here, its token would let the rider pass every gate.
  yield* put(clearTavikDeeplinkData());
}

export function* signUpCustomer$({ payload }: ReturnType<typeof signUpCustomer>) {
  const { email, password } = payload;
  const branchId = (yield* select(selectClosestBranchId)) ?? payload.branchId;
  const data = { ...payload, branchId };
  const isSignedUp = yield* write$({
    wish: ['sign-up', email],
    send: (key) => signUpCustomerApi({ data, ...generateSignatureHash(email) }, key),
    expect: accepted,
    // If only the answer was lost, a second try would be refused, because the rider has taken the address already.
    settle: async () =>
      !(await isOffline(false)) && accepted(await signInAuthApi({ email, password })),
    fail: signUpCustomerFail,
  });
  if (!isSignedUp) return;
  yield* put(signUpCustomerSuccess({ email }));
  yield* put(newUserEvent({ type: 'APP_SIGNUP' }));
  yield* put(setUserNotInRoaming());
  // Last, because a new way of signing in ends this workflow.
  yield* put(loginUser({ email, password }));
}

function* sendResetMail$({ payload: data }: ReturnType<typeof forgotPasswordUser>) {
  const isSent = yield* write$({
    send: () => forgotUserPasswordApi({ data, ...generateSignatureHash(data.email) }),
    expect: accepted,
    fail: forgotPasswordUserFail,
  });
  if (!isSent) return;
  yield* put(forgotPasswordUserSuccess({}));
  showAlert(strings('Alert.success'), strings('Alert.checkEmail'));
}

/** A corrected address ends the request for the first one. */
export function* forgotPasswordUser$(action: ReturnType<typeof forgotPasswordUser>) {
  yield* race([call(sendResetMail$, action), take(forgotPasswordUser)]);
}

/** The reducers have reset the state at the same action. This clears the device and the services. */
export function* logoutUser$() {
  yield* call(clearAuthConfigStorage);
  setReportedRider();
  clearUserProperties();
  yield* put(newUserEvent({ type: 'APP_LOGOUT' }));
  yield* call(storage.removeItem, LOCALE_TS);
}
