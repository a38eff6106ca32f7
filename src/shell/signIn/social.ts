/*
 * Signs a rider in with an account of a provider's kit or with a code from Zel. Both ways come
 * down to a token, which one shared flow sends to the social login. If the login is refused, the
 * flow makes an account, and then it stores the tokens, loads the rider's data and redirects. A
 * step that yields no answer stops the flow there. The exported sagas run inside `orFail$`, so
 * what they throw ends as `loginUserFail`.
 */
import { call, put, select } from 'typed-redux-saga';
import { accepted, isRefusal, recordOf, UnexpectedAnswer } from '@/core/client/answers';
import { isOffline } from '@/core/client/network';
import type { SignInAnswer } from '@/core/client/tokens';
import type { Response } from '@/core/client/transport';
import { loginSocialApi, openIdTokenExchange } from '@/core/endpoints/auth';
import { editCustomerApi, signUpSocialApi } from '@/core/endpoints/customer';
import type { CustomerChanges, SocialSignIn } from '@/core/records/customer';
import { selectGoogleClientId } from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { request$, tellFailure, write$ } from '@/core/store/requests';
import { captureException } from '@/core/telemetry/errorReporter';
import { clearTavikDeeplinkData } from '@/map/store/actions';
import { socialSignIn } from '@/platform/socialSignIn';
import type { SocialProvider } from '@/platform/socialSignIn/types';
import { storage } from '@/platform/storage';
import {
  loginUserFail,
  type loginZel,
  setUserNotInRoaming,
  setZelLoginInProcess,
  socialLoginCancelled,
} from '@/signin/store/actions';
import { selectClosestBranchId } from '@/signin/store/selectors';
import { checkIsUserInRoaming$ } from '@/signin/store/workflows/closestBranch';
import { getRequiredDataForUser$ } from '../start/riderData';
import { admit$, announceSignIn$, failOnDevice$, setUserTokens$ } from './entering';
import { AFTER_SIGN_IN, redirection$ } from './redirection';

const LAST_USED_LOGIN_OPTION = 'lastUsedLoginOption';

/** An error of the kit or the device ends the sign-in like a refusal. */
function* orFail$(way$: () => Generator) {
  try {
    yield* call(way$);
  } catch (error) {
    yield* failOnDevice$(error, loginUserFail);
  }
}

/** Makes the account and signs in to it, which also shows whether a sign-up without an answer has worked. */
function* signUp$(form: SocialSignIn) {
  const branchId = yield* select(selectClosestBranchId);
  // If an alert already tells why the sign-in was refused, a second one would say nothing new.
  const isTold = yield* select(({ auth }) => auth.isAlertOpen);
  const signedUp = yield* write$({
    send: () => signUpSocialApi({ ...form, branchId }),
    // A plain acceptance gives `true`, without tokens. The type also has room for the tokens that
    // `settle` can bring.
    expect: (response): SignInAnswer | true => accepted(response),
    // Finds out what became of a sign-up whose answer was lost. Offline it gives `false`;
    // otherwise a login that works proves that the account exists, and its answer already holds
    // the tokens.
    settle: async () => !(await isOffline(false)) && recordOf(await loginSocialApi(form)),
    fail: loginUserFail,
    tell: isTold ? false : undefined,
  });
  if (!signedUp) return undefined;
  yield* put(setUserNotInRoaming());
  // Tokens from `settle` are used as they are. Only after a plain `true` is a login still needed.
  if (signedUp !== true) return signedUp;
  return yield* write$({ send: () => loginSocialApi(form), expect: recordOf, fail: loginUserFail });
}

/** Saves the name from the provider. If that fails, no alert is needed: a registration step asks for the name. */
function* nameNewRider$(person: CustomerChanges) {
  // Zel passes no name, so there would be nothing to save.
  if (Object.keys(person).length === 0) return;
  const outcome = yield* request$({ send: () => editCustomerApi(person), expect: accepted });
  // Reported without `loginUserFail`, since the rider is already in and the flow goes on.
  if (outcome.kind !== 'answered') yield* put(setError({ error: outcome.error }));
}

function* socialLogin$(form: SocialSignIn, person: CustomerChanges = {}) {
  const first = yield* request$({ send: () => loginSocialApi(form), expect: recordOf });
  // Only a refusal means that there is no account.
  if (first.kind !== 'answered' && !isRefusal(first.error)) {
    yield* put(setError({ error: first.error, action: loginUserFail }));
    return tellFailure(first);
  }
  // From here on, anything but an answer is a refusal, because the other failures have returned
  // above.
  const isNew = first.kind !== 'answered';
  const answer = isNew ? yield* signUp$(form) : first.result;
  if (!answer) return;
  if (!(yield* setUserTokens$(answer, loginUserFail))) return;
  yield* admit$(answer);
  // Comes before the rider's data is loaded, so that load can already bring the name.
  if (isNew) yield* nameNewRider$(person);
  yield* announceSignIn$();
  // The saga doesn't wait for this write. It needs its own `catch`, as `orFail$` sees only errors
  // that are thrown inside the saga.
  storage.setItem(LAST_USED_LOGIN_OPTION, form.socialLoginType).catch(captureException);
  yield* call(getRequiredDataForUser$);
  yield* call(checkIsUserInRoaming$, true);
  yield* redirection$(AFTER_SIGN_IN);
  yield* put(clearTavikDeeplinkData());
}

function* loginWithKit$(socialLoginType: SocialProvider) {
  const googleWebClientId = yield* select(selectGoogleClientId);
  const account = yield* call(socialSignIn.signIn, socialLoginType, { googleWebClientId });
  // A closed dialog is no failure and has its own action, whereas a missing kit is thrown, for
  // `orFail$` to handle.
  if (account === 'cancelled') return yield* put(socialLoginCancelled());
  if (account === 'notAvailable') throw new Error(`This phone has no kit for ${socialLoginType}`);
  yield* socialLogin$({ token: account.token, socialLoginType }, account.person);
}

export const loginApple$ = () => orFail$(() => loginWithKit$('APPLE'));
export const loginGoogle$ = () => orFail$(() => loginWithKit$('GOOGLE'));
export const loginFacebook$ = () => orFail$(() => loginWithKit$('FACEBOOK'));

function withToken(response: Response<{ token: string }>) {
  // Throws on a missing or empty token, so that `loginZel$` can't hand one to the social login.
  if (!recordOf(response).token) throw new UnexpectedAnswer('Expected a token');
  return response.data;
}

export const loginZel$ = ({ payload: { code } }: ReturnType<typeof loginZel>) =>
  orFail$(function* () {
    yield* put(setZelLoginInProcess(true));
    const exchanged = yield* write$({
      send: () => openIdTokenExchange({ code, type: 'ZEL_OPENID' }),
      expect: withToken,
      fail: loginUserFail,
    });
    // The exchanged token takes the place of one from a kit. Without an exchange, `write$` has
    // been given `loginUserFail` and nothing more is to do.
    if (exchanged) yield* socialLogin$({ token: exchanged.token, socialLoginType: 'ZEL_OPENID' });
  });
