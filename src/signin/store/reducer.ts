/*
 * Turns the actions of sign-in, the rider's record, settings, terms and roaming into the `auth`
 * state. Most requests have an entry of their own with `inProgress` and `errors`: the request
 * action starts it, and the success or failure action ends it. The ways of signing in exclude one
 * another, so starting one ends the progress of the others, and two of them finish in the same
 * step that stores the tokens. Loads and edits of the rider share one entry and one merge. Signing
 * out replaces the whole state with a fresh one and keeps only the connectivity.
 */
import { createReducer } from '@reduxjs/toolkit';
import type { SignInAnswer } from '@/core/client/tokens';
import type { Customer, SocialLoginType, WalletBalance } from '@/core/records/customer';
import { mergeDeep, mergeSettings } from '@/core/settings/merge';
import { fail, failed, keepEqual, type Operation } from '@/core/store/operation';
import { isEmpty } from '@/core/utils/values';
import * as actions from './actions';
import { type AuthState, emptyCustomer, initialState } from './state';

/** A new request also clears the last failure, which the forms show. */
function start(entry: Operation, errors: unknown = '') {
  entry.inProgress = true;
  // `selectIsCustomerMissing` compares the rider's `errors` with the empty string, so the default
  // counts as no failure there. The texts pass `{}` instead, as in their initial state.
  entry.errors = errors;
}

/**
 * Two fields, because `zelLoginInProgress` is also switched on its own by `setZelLoginInProcess`.
 * Cancelling, a failed login and any new way of signing in clear both.
 */
function endSocialLogin(state: AuthState) {
  state.socialLoginUnderWay = undefined;
  state.zelLoginInProgress = false;
}

/** A new way of signing in replaces the others, and nothing else would end their progress. */
function endWaysIn(state: AuthState) {
  // Only the progress ends here. Tokens and stored errors stay; the error of another form remains
  // until that form starts again.
  state.authentication.inProgress = false;
  state.signUpCustomer.inProgress = false;
  state.createSignInWithPhone.inProgress = false;
  state.signInWithPhone.inProgress = false;
  endSocialLogin(state);
}

function startForm(state: AuthState, form: Operation) {
  // This has to come first: it also resets the progress of `form` itself, which `start` then
  // switches on.
  endWaysIn(state);
  start(form);
}

/**
 * Builds one handler per provider. Progress is held as the provider's type and not in
 * `authentication`, so a screen can tell which login is running.
 */
const startSocialLogin = (type: SocialLoginType) => (state: AuthState) => {
  endWaysIn(state);
  state.socialLoginUnderWay = type;
};

/**
 * The common end of a login and of a sign-in by phone. An answer without `expiresIn` stores 0.
 */
function admit(state: AuthState, { accessToken, refreshToken, expiresIn = 0 }: SignInAnswer) {
  endWaysIn(state);
  state.isAuthorized = true;
  // Replaces the entry as a whole, so the error of an earlier attempt goes together with the old
  // tokens.
  state.authentication = { accessToken, refreshToken, expiresIn, errors: '', inProgress: false };
}

/** What is left on a rider's vouchers counts as balance, too. */
const withVouchers = (balance: WalletBalance): WalletBalance => ({
  ...balance,
  value: balance.value + (balance.remainingVouchersGrossValue || 0),
});

/**
 * The handlers get an Immer draft: they change it in place or return a new state, but must not do
 * both. Redux Toolkit throws if an action type is added twice, so everything an action changes
 * belongs in its one handler.
 */
export const authReducer = createReducer(initialState, (builder) => {
  // start, signed-in state and connectivity
  builder
    .addCase(actions.appLoaded, (state) => {
      state.appLoaded = true;
    })
    .addCase(actions.isSignedIn, (state) => {
      // The entry at the top level belongs to the check for an existing session. The progress of
      // the whole start is a separate flag, which `selectIsStartIdle` reads.
      state.inProgress = true;
    })
    .addCase(actions.isSignedInSuccess, (state) => {
      state.inProgress = false;
      state.isAuthorized = true;
    })
    .addCase(actions.isSignedInFail, (state) => {
      state.inProgress = false;
      state.isAuthorized = false;
    })
    .addCase(actions.setInitialIsSignedInProgress, (state) => {
      state.isInitialIsSignedInProgress = true;
    })
    .addCase(actions.setInitialIsSignedFinished, (state) => {
      state.isInitialIsSignedInProgress = false;
    })
    .addCase(actions.setInitialRoute, (state, { payload }) => {
      state.initialRoute = payload;
      // Stays true after `clearInitialRoute`, so an empty route that has been dealt with differs
      // from one that has not yet been set.
      state.isInitialRouteHandled = true;
    })
    .addCase(actions.clearInitialRoute, (state) => {
      state.initialRoute = '';
    })
    .addCase(actions.setAppState, (state, { payload }) => {
      state.appState = payload;
    })
    .addCase(actions.setNetInfo, (state, { payload }) => {
      state.netInfo = payload;
    })
    .addCase(actions.setIsAlertOpen, (state, { payload }) => {
      state.isAlertOpen = payload.isOpen;
      // An action without a status clears the one of the previous alert.
      state.alertErrorStatus = payload.alertErrorStatus || '';
    })
    .addCase(actions.setUpdateAppVersion, (state, { payload }) => {
      state.updateAppVersion = payload ?? false;
    })
    .addCase(actions.setNetworkRequestError, (state, { payload }) => {
      state.networkRequestError = { error: payload };
    })
    .addCase(actions.clearNetworkRequestError, (state) => {
      state.networkRequestError = initialState().networkRequestError;
    })
    .addCase(actions.setStatePermission, (state, { payload }) => {
      const { type, headerTitle, routeName } = payload;
      // All three values are overwritten: a payload without `routeName` also removes the route of
      // an earlier request.
      state.permission = { ...state.permission, type, headerTitle, routeName };
    })
    .addCase(actions.logoutUser, ({ netInfo }) => ({ ...initialState(), netInfo }));

  // signing in
  builder
    .addCase(actions.loginUser, (state) => startForm(state, state.authentication))
    .addCase(actions.loginUserSuccess, (state, { payload }) => admit(state, payload))
    .addCase(actions.loginUserFail, (state, { payload }) => {
      // Drops the tokens along with the progress and keeps only the error. `isAuthorized` is not
      // touched.
      state.authentication = { ...initialState().authentication, errors: payload };
      endSocialLogin(state);
    })
    .addCase(actions.signUpCustomer, (state) => startForm(state, state.signUpCustomer))
    .addCase(actions.signUpCustomerSuccess, (state, { payload }) => {
      state.signUpCustomer.inProgress = false;
      // `selectSignedUpEmail` reads the address from here. A failure or a new attempt does not
      // write to `signUp`.
      state.signUpCustomer.signUp = payload;
    })
    .addCase(actions.signUpCustomerFail, fail('signUpCustomer'))
    .addCase(actions.forgotPasswordUser, (state) => start(state.forgotUserPassword))
    .addCase(actions.forgotPasswordUserSuccess, (state, { payload }) => {
      state.forgotUserPassword.inProgress = false;
      state.forgotUserPassword.terms = payload;
    })
    .addCase(actions.forgotPasswordUserFail, fail('forgotUserPassword'))
    .addCase(actions.setZelLoginInProcess, (state, { payload }) => {
      state.zelLoginInProgress = payload;
    })
    .addCase(actions.loginApple, startSocialLogin('APPLE'))
    .addCase(actions.loginGoogle, startSocialLogin('GOOGLE'))
    .addCase(actions.loginFacebook, startSocialLogin('FACEBOOK'))
    .addCase(actions.loginZel, startSocialLogin('ZEL_OPENID'))
    .addCase(actions.socialLoginCancelled, endSocialLogin)
    .addCase(actions.createSignInWithPhone, (state, { payload }) => {
      startForm(state, state.createSignInWithPhone);
      // Kept outside the request's entry, since both steps of the phone sign-in write it. It
      // outlives a failure, and signing out empties it.
      state.phoneNumber = payload.phoneNumber;
    })
    .addCase(actions.createSignInWithPhoneSuccess, (state, { payload }) => {
      state.createSignInWithPhone.inProgress = false;
      state.createSignInWithPhone.response = payload;
    })
    .addCase(actions.createSignInWithPhoneFail, fail('createSignInWithPhone'))
    .addCase(actions.signInWithPhone, (state, { payload }) => {
      startForm(state, state.signInWithPhone);
      state.phoneNumber = payload.phoneNumber;
    })
    .addCase(actions.signInWithPhoneSuccess, (state, { payload }) => admit(state, payload))
    .addCase(actions.signInWithPhoneFail, fail('signInWithPhone'))
    .addCase(actions.setSignInWithPhoneDone, (state) => {
      state.isSignInWithPhoneDone = true;
    });

  // the rider's record
  const holdCustomer = (
    { getCustomer }: AuthState,
    customer: Partial<Customer>,
    held: Customer = getCustomer.customer,
  ) => {
    // The record has no balances: they come from a request of their own.
    const { balances } = getCustomer.customer;
    const named = mergeDeep({}, customer, { ...emptyCustomer() });
    // The order decides: the new record wins over the held one, and the present balances win over
    // both. Without the last entry, a reload of the record could replace loaded balances.
    const fresh: Customer = { ...held, ...named, balances };
    getCustomer.customer = keepEqual(getCustomer.customer, fresh);
    // Tests the answer and not the merged record, which has fields even if the answer is empty. An
    // empty answer thus counts as not loaded.
    getCustomer.isLoaded = !isEmpty(customer);
  };
  const startEdit = (
    state: AuthState,
    {
      payload,
    }: ReturnType<typeof actions.editCustomer | typeof actions.editCustomerWithoutRedirection>,
  ) => {
    start(state.getCustomer);
    // `inProgress` is set by loads as well. Forms read this second flag, so that only an edit
    // locks them.
    state.getCustomer.editInProgress = true;
    const { insurance } = payload.customProperties ?? {};
    // Compared with `undefined` because `false` is a choice too: the rider switches the protection
    // off. An edit of other fields leaves an earlier choice alone.
    if (insurance !== undefined) state.getCustomer.chosenInsurance = insurance;
  };
  builder
    .addCase(actions.getCustomer, (state, { payload }) => {
      start(state.getCustomer);
      // Only ever set here, not cleared: a plain load during a forced one must not make the held
      // record look current. The next success clears it.
      if (payload?.forceReload) state.getCustomer.isOutdated = true;
    })
    .addCase(actions.getCustomerSuccess, (state, { payload }) => {
      state.getCustomer.inProgress = false;
      state.getCustomer.isOutdated = false;
      holdCustomer(state, payload);
    })
    .addCase(actions.getCustomerFail, fail('getCustomer'))
    .addCase(actions.riderChanged, (state, { payload }) => {
      // Writes the given fields straight into the record, without the merge and without touching
      // `isLoaded` or the progress.
      Object.assign(state.getCustomer.customer, payload);
    })
    .addCase(actions.editCustomer, startEdit)
    .addCase(actions.editCustomerWithoutRedirection, startEdit)
    .addCase(actions.editCustomerSuccess, (state, { payload }) => {
      state.getCustomer.inProgress = false;
      state.getCustomer.editInProgress = false;
      // From here on `selectInsurance` reads the record again. If the record says false and the
      // rider picks true, the selector gives true during the edit and then whatever the answer
      // holds.
      state.getCustomer.chosenInsurance = undefined;
      // Merges onto an empty record instead of the held one, so of the old record only the
      // balances are carried over.
      holdCustomer(state, payload, emptyCustomer());
    })
    .addCase(actions.editCustomerFail, (state, { payload }) => {
      Object.assign(state.getCustomer, failed(payload));
      state.getCustomer.editInProgress = false;
      // The edit did not go through, so the choice is dropped and the selector falls back to the
      // value in the record.
      state.getCustomer.chosenInsurance = undefined;
    })
    .addCase(actions.setCustomerProfileDone, (state, { payload }) => {
      state.getCustomer.isProfileDone = payload;
    })
    .addCase(actions.setCustomerPaymentDone, (state, { payload }) => {
      state.getCustomer.isPaymentDone = payload;
    })
    .addCase(actions.setCustomerVerificationDone, (state, { payload }) => {
      state.getCustomer.isVerificationDone = payload;
    })
    .addCase(actions.getBranchBalanceInfoSuccess, (state, { payload }) => {
      state.branchBalanceInfo = payload;
      // The raw list stays in `branchBalanceInfo`, and the record gets the sums: a value of 5 with
      // 3 left on vouchers becomes 8. A missing voucher value counts as 0.
      state.getCustomer.customer.balances = payload.map(withVouchers);
      // Tells an empty list that has loaded from one that has not come yet.
      state.getCustomer.areBalancesKnown = true;
    })
    .addCase(actions.getBranchBalanceInfoFail, (state, { payload }) => {
      // Puts an object where the list was, by which `selectHaveBalancesFailed` recognises the
      // failure. Balances from an earlier success stay in the record.
      state.branchBalanceInfo = { errors: payload };
    });

  // settings, texts, terms, events, tutorials and roaming
  const startTerms = (state: AuthState) => start(state.getTermsAndConditions);
  // General terms and those for a vehicle share one entry, so the later answer replaces the
  // earlier one.
  const keepTerms = (
    state: AuthState,
    { payload }: ReturnType<typeof actions.getTermsAndConditionsSuccess>,
  ) => {
    state.getTermsAndConditions.inProgress = false;
    state.getTermsAndConditions.terms = payload;
  };
  builder
    .addCase(actions.getAppSettingsByKey, (state) => start(state.settings))
    .addCase(actions.getAppSettingsByKeySuccess, (state, { payload }) => {
      // `inProgress` comes last so that the merged settings can't leave the request running.
      state.settings = { ...mergeSettings(state.settings, payload), inProgress: false };
    })
    .addCase(actions.getAppSettingsByKeyFail, fail('settings'))
    .addCase(actions.getLocalisation, (state) => start(state.getLocalisation, {}))
    .addCase(actions.getLocalisationSuccess, (state, { payload }) => {
      state.getLocalisation.inProgress = false;
      state.getLocalisation.localisation = payload;
    })
    .addCase(actions.getLocalisationFail, fail('getLocalisation'))
    .addCase(actions.getTermsAndConditions, startTerms)
    .addCase(actions.getTermsAndConditionsSuccess, keepTerms)
    .addCase(actions.getTermsAndConditionsFail, fail('getTermsAndConditions'))
    .addCase(actions.getTermsAndConditionsByVehicle, startTerms)
    .addCase(actions.getTermsAndConditionsByVehicleSuccess, keepTerms)
    .addCase(actions.getTermsAndConditionsByVehicleFail, fail('getTermsAndConditions'))
    .addCase(actions.acceptTermsAndConditions, (state) => start(state.termsAndConditions))
    .addCase(actions.acceptTermsAndConditionsSuccess, (state, { payload }) => {
      state.termsAndConditions.inProgress = false;
      state.termsAndConditions.terms = payload;
    })
    .addCase(actions.acceptTermsAndConditionsFail, fail('termsAndConditions'))
    .addCase(actions.newUserEvent, (state) => start(state.newUserEvent))
    .addCase(actions.newUserEventSuccess, (state, { payload }) => {
      state.newUserEvent.inProgress = false;
      // An answer without a body keeps the previous response.
      if (payload) state.newUserEvent.response = payload;
    })
    .addCase(actions.newUserEventFail, fail('newUserEvent'))
    .addCase(actions.getTutorialsSuccess, (state, { payload }) => {
      state.tutorials.tutorialsList = payload;
    })
    .addCase(actions.getTutorialsFail, (state, { payload }) => {
      state.tutorials.errors = payload;
    })
    .addCase(actions.setAppStartTutorialShown, (state) => {
      state.tutorials.isAppStartTutorialShown = true;
    })
    .addCase(actions.checkIsUserInRoamingSuccess, (state, { payload }) => {
      // The flags come after the payload and win over it. Fields that the payload lacks keep their
      // values.
      Object.assign(state.checkIfUserIsInHomeCountry, payload, {
        isRoamingChecked: true,
        isRoamingAnswered: true,
      });
    })
    .addCase(actions.checkIsUserInRoamingFail, (state, { payload }) => {
      state.checkIfUserIsInHomeCountry.errors = payload;
      // Checked, but not answered: `isUserInRoaming` starts as true, and `selectIsRoaming` must
      // not report that guess as a fact after a failure.
      state.checkIfUserIsInHomeCountry.isRoamingChecked = true;
    })
    .addCase(actions.setRoamingInfoRead, (state) => {
      state.checkIfUserIsInHomeCountry.roamingInfoRead = true;
    })
    .addCase(actions.setUserNotInRoaming, (state) => {
      state.checkIfUserIsInHomeCountry.isUserInRoaming = false;
    });
});
