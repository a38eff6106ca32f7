/*
 * Connects the sign-in actions to the sagas that carry them out. Ways registered through `wayIn`
 * replace one another and are ignored once the rider is signed in; the other listeners don't end a
 * sign-in under way.
 */
import { every, latest, leading } from '@/core/store/listeners';
import * as actions from '@/signin/store/actions';
import { ofEntries } from '@/signin/store/workflows';
import * as email from './email';
import { wayIn } from './entering';
import * as phone from './phone';
import { redirection$ } from './redirection';
import { checkSignUpFee$ } from './signUpFee';
import * as social from './social';

/** All ways into the app and out of it, and the way to the map after them. */
export function* signInSagas() {
  yield* wayIn(actions.loginUser, email.loginUser$, ofEntries);
  yield* wayIn(actions.signUpCustomer, email.signUpCustomer$, ofEntries);
  yield* wayIn(actions.createSignInWithPhone, phone.createSignInWithPhone$, ofEntries);
  yield* wayIn(actions.signInWithPhone, phone.signInWithPhone$, ofEntries);
  yield* wayIn(actions.loginApple, social.loginApple$);
  yield* wayIn(actions.loginGoogle, social.loginGoogle$);
  yield* wayIn(actions.loginFacebook, social.loginFacebook$);
  yield* wayIn(actions.loginZel, social.loginZel$);
  yield* leading(actions.forgotPasswordUser, email.forgotPasswordUser$, ofEntries);
  // Through `wayIn`, a resend would remove the tokens and end another sign-in. As a plain listener
  // it does neither, though it still stops when a way in begins.
  yield* leading(actions.resendCode, phone.resendCode$);
  yield* latest(actions.logoutUser, email.logoutUser$, { survivesLogout: true });
  yield* latest(actions.redirection, () => redirection$());
  yield* every(actions.leadOn, function* ({ payload }: ReturnType<typeof actions.leadOn>) {
    // Hands over true only if a demanded screen was opened.
    payload.onDone(yield* redirection$(payload.onlyFrom));
  });
  yield* latest(actions.checkSignUpFee, checkSignUpFee$);
}
