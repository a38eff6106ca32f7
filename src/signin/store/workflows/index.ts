/*
 * Connects the account's actions with the workflows that carry them out, once `authSagas` runs.
 * Edits and the acceptance of terms go through `leading` with `ofEntries`, which compares actions
 * by their JSON text.
 */
import { getAppSettingsByKey$ } from '@/core/settings/loader';
import { latest, leading } from '@/core/store/listeners';
import { getLocalisation$ } from '@/core/texts/loader';
import * as actions from '../actions';
import * as account from './account';
import { getCustomer$ } from './customer';

/** Only an action with the same payload is a repetition: a corrected entry is sent at once. */
export const ofEntries = { about: (action: object) => JSON.stringify(action) };

export function* authSagas() {
  yield* latest(actions.getCustomer, getCustomer$);
  yield* latest(actions.newUserEvent, account.newUserEvent$);
  // Two edits with the cities A and B differ in that text, so neither counts as a repetition of
  // the other. The order of the fields matters too: the same fields in another order make another
  // text.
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
}
