import { getAppSettingsByKey$ } from '@/core/settings/loader';
import { latest, leading } from '@/core/store/listeners';
import { getLocalisation$ } from '@/core/texts/loader';
import * as actions from '../actions';
import * as account from './account';
import { getCustomer$ } from './customer';
import * as email from './email';
import { wayIn } from './entering';
import * as phone from './phone';
import { redirection$ } from './redirection';
import { checkSignUpFee$ } from './signUpFee';
import * as social from './social';

/** Other entries are no second press. */
const ofEntries = { about: (action: object) => JSON.stringify(action) };

export function* authSagas() {
  yield* wayIn(actions.loginUser, email.loginUser$, ofEntries);
  yield* wayIn(actions.signUpCustomer, email.signUpCustomer$, ofEntries);
  yield* wayIn(actions.createSignInWithPhone, phone.createSignInWithPhone$, ofEntries);
  yield* wayIn(actions.signInWithPhone, phone.signInWithPhone$, ofEntries);
  yield* wayIn(actions.loginApple, social.loginApple$);
  yield* wayIn(actions.loginGoogle, social.loginGoogle$);
  yield* wayIn(actions.loginFacebook, social.loginFacebook$);
  yield* wayIn(actions.loginZel, social.loginZel$);
  yield* leading(actions.forgotPasswordUser, email.forgotPasswordUser$, ofEntries);
  yield* leading(actions.resendCode, phone.resendCode$);
  yield* latest(actions.logoutUser, email.logoutUser$, { survivesLogout: true });
  yield* latest(actions.getCustomer, getCustomer$);
  yield* latest(actions.newUserEvent, account.newUserEvent$);
  yield* leading(actions.editCustomer, account.editCustomer$, ofEntries);
  yield* leading(
    actions.editCustomerWithoutRedirection,
    account.editCustomerWithoutRedirection$,
    ofEntries,
  );
  yield* leading(actions.acceptTermsAndConditions, account.acceptTermsAndConditions$, ofEntries);
  yield* leading(actions.getAppSettingsByKey, getAppSettingsByKey$);
  yield* latest(actions.getTermsAndConditions, account.getTermsAndConditions$);
  yield* latest(actions.getTermsAndConditionsByVehicle, account.getTermsAndConditionsByVehicle$);
  yield* latest(actions.checkCameraPermission, account.checkCameraPermission$);
  yield* latest(actions.getLocalisation, getLocalisation$);
  yield* latest(actions.redirection, () => redirection$());
  yield* latest(actions.checkSignUpFee, checkSignUpFee$);
}
