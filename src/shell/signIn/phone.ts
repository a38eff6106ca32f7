/*
 * Signs riders in by phone in two steps: one request has a code sent to the number, another
 * exchanges the code for tokens. Once the tokens are stored, the second step reports success,
 * announces the sign-in, loads what the app needs and leads the rider on.
 */
import { call, put } from 'typed-redux-saga';
import { accepted, recordOf } from '@/core/client/answers';
import { errorCodeOf } from '@/core/client/transport';
import { signInWithPhoneApi } from '@/core/endpoints/auth';
import { createSignInWithPhoneApi } from '@/core/endpoints/customer';
import { isOn, NavigationService } from '@/core/navigation';
import type { PhoneForm } from '@/core/records/customer';
import { write$ } from '@/core/store/requests';
import { generateSignatureHash } from '@/core/utils/signature';
import {
  type createSignInWithPhone,
  createSignInWithPhoneFail,
  createSignInWithPhoneSuccess,
  type resendCode,
  setSignInWithPhoneDone,
  type signInWithPhone,
  signInWithPhoneFail,
  signInWithPhoneSuccess,
} from '@/signin/store/actions';
import { checkIsUserInRoaming$ } from '@/signin/store/workflows/closestBranch';
import { getRequiredDataForUser$ } from '../start/riderData';
import { announceSignIn$, setUserTokens$, untilNextWayIn$ } from './entering';
import { AFTER_SIGN_IN, redirection$ } from './redirection';

/** The backend has just sent a code to this number, which is still valid. */
const CODE_JUST_SENT = 'AUTH203';

const codeRequest = (data: PhoneForm) => ({
  send: () => createSignInWithPhoneApi({ data, ...generateSignatureHash(data.phoneNumber) }),
  expect: accepted,
  fail: createSignInWithPhoneFail,
});

/** Unless the rider has closed the form meanwhile. */
function askForCode() {
  if (isOn('PhoneRegistration')) NavigationService.navigate('VerificationCode');
}

export function* createSignInWithPhone$({ payload }: ReturnType<typeof createSignInWithPhone>) {
  const isSent = yield* write$({
    ...codeRequest(payload),
    // After this refusal the rider can still enter the earlier code, so they get the same screen
    // as after a success. Other refusals leave them on the form.
    onFail({ error }) {
      if (errorCodeOf(error) === CODE_JUST_SENT) askForCode();
    },
  });
  if (!isSent) return;
  yield* put(createSignInWithPhoneSuccess({}));
  askForCode();
}

export function* resendCode$({ payload }: ReturnType<typeof resendCode>) {
  // The rider isn't led anywhere by a resend. Without the race, its late failure could still be
  // reported during a sign-in that began after it.
  yield* untilNextWayIn$(() => write$(codeRequest(payload)));
}

export function* signInWithPhone$({ payload }: ReturnType<typeof signInWithPhone>) {
  const answer = yield* write$({
    // A code works only once. If the answer was lost, the same request still gets the tokens.
    wish: ['code', payload],
    send: (key) => signInWithPhoneApi(payload, key),
    expect: recordOf,
    fail: signInWithPhoneFail,
  });
  // If storing fails, `setUserTokens$` has already put the failure and shown the alert, so nothing
  // is left to do here.
  if (!answer || !(yield* setUserTokens$(answer, signInWithPhoneFail))) return;
  yield* put(signInWithPhoneSuccess(answer));
  yield* announceSignIn$();
  yield* call(getRequiredDataForUser$);
  yield* call(checkIsUserInRoaming$, true);
  // True means that a demanded screen has opened, and the sign-in isn't reported as done yet. A
  // rider who has moved to another screen, or an error in the redirection, gives false, so both
  // still end with the action below.
  if (yield* redirection$(AFTER_SIGN_IN)) return;
  yield* put(setSignInWithPhoneDone());
}
