import { getAppSettingsByKey$ } from '@/core/settings/loader';
import { latest, leading, writing } from '@/core/store/listeners';
import { getLocalisation$ } from '@/core/texts/loader';
import * as actions from '../actions';
import * as account from './account';
import { getCustomer$ } from './customer';
import * as email from './email';
import * as phone from './phone';
import { redirection$ } from './redirection';
import { checkSignUpFee$ } from './signUpFee';
import * as social from './social';

/** Another field, or another value for it, is no second press. */
const ofChange = { about: ({ payload }: { payload: object }) => JSON.stringify(payload) };

export function* authSagas() {
  yield* writing(actions.loginUser, email.loginUser$);
  yield* writing(actions.signUpCustomer, email.signUpCustomer$);
  yield* writing(actions.forgotPasswordUser, email.forgotPasswordUser$);
  yield* writing(actions.createSignInWithPhone, phone.createSignInWithPhone$);
  yield* writing(actions.resendCode, phone.resendCode$);
  yield* writing(actions.signInWithPhone, phone.signInWithPhone$);
  yield* writing(actions.loginApple, social.loginApple$);
  yield* writing(actions.loginGoogle, social.loginGoogle$);
  yield* writing(actions.loginFacebook, social.loginFacebook$);
  yield* writing(actions.loginZel, social.loginZel$);
  yield* latest(actions.logoutUser, email.logoutUser$, { survivesLogout: true });
  yield* latest(actions.getCustomer, getCustomer$);
  yield* latest(actions.newUserEvent, account.newUserEvent$);
  yield* writing(actions.editCustomer, account.editCustomer$, ofChange);
  yield* writing(
    actions.editCustomerWithoutRedirection,
    account.editCustomerWithoutRedirection$,
    ofChange,
  );
  yield* writing(actions.acceptTermsAndConditions, account.acceptTermsAndConditions$);
  yield* leading(actions.getAppSettingsByKey, getAppSettingsByKey$);
  yield* latest(actions.getTermsAndConditions, account.getTermsAndConditions$);
  yield* latest(actions.getTermsAndConditionsByVehicle, account.getTermsAndConditionsByVehicle$);
  yield* latest(actions.checkCameraPermission, account.checkCameraPermission$);
  yield* latest(actions.getLocalisation, getLocalisation$);
  yield* latest(actions.redirection, () => redirection$());
  yield* latest(actions.checkSignUpFee, checkSignUpFee$);
}
