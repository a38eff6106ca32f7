/*
 * Reads the `auth` state for screens and workflows, so that they don't depend on its shape. The
 * functions return stored values or simple ones derived from them and build no new objects, so an
 * unchanged state gives an equal result and causes no redraw. Several build on others, for example
 * to tell a failed load from one that is still running.
 */
import { APP_STATE_ACTIVE } from '@/core/constants';
import type { RootState } from '@/core/store/state';

export const isAuthorized = (state: RootState) => state.auth.isAuthorized;
export const selectAppLoaded = (state: RootState) => state.auth.appLoaded;
/** No start is running, and no update is demanded. */
export const selectIsStartIdle = ({ auth }: RootState) =>
  !auth.isInitialIsSignedInProgress && !auth.updateAppVersion;
export const selectAppState = (state: RootState) => state.auth.appState;
/**
 * Also false for a signed-out rider's app in the background; `selectIsRiderLooking` adds the
 * sign-in to this.
 */
export const selectIsInFront = (state: RootState) => selectAppState(state) === APP_STATE_ACTIVE;
export const selectIsRiderLooking = (state: RootState) =>
  selectIsInFront(state) && isAuthorized(state);
export const selectNetInfo = (state: RootState) => state.auth.netInfo;
export const selectUpdateAppVersion = (state: RootState) => state.auth.updateAppVersion;
export const selectInitialRoute = (state: RootState) => state.auth.initialRoute;

/**
 * Before the load this is the empty record and not undefined, so texts are empty strings and the
 * balances an empty list.
 */
export const selectCustomer = (state: RootState) => state.auth.getCustomer.customer;
/**
 * True during an edit as well, because loads and edits share the entry.
 */
export const selectCustomerInProgress = (state: RootState) => state.auth.getCustomer.inProgress;
/** For forms: a load in the background must not lock a field. */
export const selectEditInProgress = (state: RootState) => state.auth.getCustomer.editInProgress;
/**
 * True from a forced reload until a record arrives. A plain load doesn't set it.
 */
export const selectIsCustomerOutdated = (state: RootState) => state.auth.getCustomer.isOutdated;
/** The rider's record could not be loaded. */
export const selectIsCustomerMissing = ({ auth }: RootState) => {
  const { errors, isLoaded } = auth.getCustomer;
  // Both parts are needed: if a reload fails while a record is held, the error is set but the
  // rider can go on with the old record. A new attempt clears the error, so this turns false while
  // it runs.
  return errors !== '' && !isLoaded;
};
export const selectBalances = (state: RootState) => state.auth.getCustomer.customer.balances;
/**
 * Once true, it stays so until sign-out, even if a later request for the balances fails.
 */
export const selectAreBalancesKnown = (state: RootState) => state.auth.getCustomer.areBalancesKnown;
/** The balances come after the rider's record. */
export const selectHaveBalancesFailed = (state: RootState) =>
  !selectAreBalancesKnown(state) &&
  (selectIsCustomerMissing(state) || !Array.isArray(state.auth.branchBalanceInfo));
export const selectPaymentState = (state: RootState) =>
  state.auth.getCustomer.customer.paymentState;
/**
 * This flag and the two like it are set by actions of their own. Neither a load nor an edit of the
 * record changes them.
 */
export const selectIsProfileDone = (state: RootState) => state.auth.getCustomer.isProfileDone;
export const selectIsVerificationDone = (state: RootState) =>
  state.auth.getCustomer.isVerificationDone;
export const selectIsPaymentDone = (state: RootState) => state.auth.getCustomer.isPaymentDone;
/** The rider has chosen damage protection. */
export const selectInsurance = ({ auth: { getCustomer } }: RootState) =>
  getCustomer.chosenInsurance ?? getCustomer.customer.customProperties?.insurance ?? false;

export const selectClosestBranch = (state: RootState) =>
  state.auth.checkIfUserIsInHomeCountry.closestBranch;
/** Null until the backend has answered, undefined if no branch is near. */
export const selectClosestBranchId = ({ auth }: RootState) => {
  const branch = auth.checkIfUserIsInHomeCountry.closestBranch;
  // The initial branch is an object with the id null, so it passes the test and gives null. Only
  // an answer without a branch gives undefined.
  return branch ? branch.id : undefined;
};
export const selectRoaming = (state: RootState) => state.auth.checkIfUserIsInHomeCountry;
export const selectTerms = (state: RootState) => state.auth.getTermsAndConditions.terms;
export const selectTutorialsList = (state: RootState) => state.auth.tutorials.tutorialsList;
export const selectPermission = (state: RootState) => state.auth.permission;
export const selectLoginSettings = (state: RootState) => state.auth.settings.logins;
export const selectLoginScreenSettings = (state: RootState) => state.auth.settings['screens.login'];
export const selectZelSettings = (state: RootState) => state.auth.settings['zel.login'];
export const selectSocialLoginUnderWay = (state: RootState) => state.auth.socialLoginUnderWay;
export const selectPhoneNumber = (state: RootState) => state.auth.phoneNumber;
/**
 * Covers the first step of the phone sign-in; `selectSignInWithPhoneInProgress` covers the second.
 * Starting either ends the progress of the other.
 */
export const selectCodeRequestInProgress = (state: RootState) =>
  state.auth.createSignInWithPhone.inProgress;
export const selectSignInWithPhoneInProgress = (state: RootState) =>
  state.auth.signInWithPhone.inProgress;
export const selectZelLoginInProgress = (state: RootState) => state.auth.zelLoginInProgress;

/**
 * Covers `loginUser` only. A login through a provider shows in `selectSocialLoginUnderWay`, and
 * one by phone in its own entry.
 */
export const selectAuthenticationInProgress = (state: RootState) =>
  state.auth.authentication.inProgress;
export const selectSignUpInProgress = (state: RootState) => state.auth.signUpCustomer.inProgress;
/** The e-mail address that has signed up since the last sign-out. */
export const selectSignedUpEmail = (state: RootState) => state.auth.signUpCustomer.signUp.email;

/** True only when the backend has said so. */
export const selectIsRoaming = ({ auth }: RootState) =>
  auth.checkIfUserIsInHomeCountry.isRoamingAnswered &&
  auth.checkIfUserIsInHomeCountry.isUserInRoaming;
