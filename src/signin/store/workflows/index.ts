import { getAppSettingsByKey$ } from '@/core/settings/loader';
import { latest, leading } from '@/core/store/listeners';
import { getLocalisation$ } from '@/core/texts/loader';
import * as actions from '../actions';
import * as account from './account';
import { getCustomer$ } from './customer';
import * as email from './email';
import { redirection$ } from './redirection';
import { checkSignUpFee$ } from './signUpFee';

export function* authSagas() {
  yield* latest(actions.loginUser, email.loginUser$);
  yield* latest(actions.signUpCustomer, email.signUpCustomer$);
  yield* latest(actions.forgotPasswordUser, email.forgotPasswordUser$);
  yield* latest(actions.logoutUser, email.logoutUser$, { survivesLogout: true });
  yield* latest(actions.getCustomer, getCustomer$);
  yield* latest(actions.newUserEvent, account.newUserEvent$);
  yield* latest(actions.editCustomer, account.editCustomer$);
  yield* latest(actions.editCustomerWithoutRedirection, account.editCustomerWithoutRedirection$);
  yield* latest(actions.acceptTermsAndConditions, account.acceptTermsAndConditions$);
  yield* leading(actions.getAppSettingsByKey, getAppSettingsByKey$);
  yield* latest(actions.getTermsAndConditions, account.getTermsAndConditions$);
  yield* latest(actions.getTermsAndConditionsByVehicle, account.getTermsAndConditionsByVehicle$);
  yield* latest(actions.checkCameraPermission, account.checkCameraPermission$);
  yield* latest(actions.getLocalisation, getLocalisation$);
  yield* latest(actions.redirection, () => redirection$());
  yield* latest(actions.checkSignUpFee, checkSignUpFee$);
}
