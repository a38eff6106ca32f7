import type { AuthRoot } from './state';

export const isAuthorized = (state: AuthRoot) => state.auth.isAuthorized;
export const selectAppLoaded = (state: AuthRoot) => state.auth.appLoaded;
/** Nobody leads the rider to the first screen, neither the start chain nor the demand for an update. */
export const selectIsStartIdle = ({ auth }: AuthRoot) =>
  !auth.isInitialIsSignedInProgress && !auth.updateAppVersion;
export const selectAppState = (state: AuthRoot) => state.auth.appState;
export const selectNetInfo = (state: AuthRoot) => state.auth.netInfo;
export const selectUpdateAppVersion = (state: AuthRoot) => state.auth.updateAppVersion;
export const selectInitialRoute = (state: AuthRoot) => state.auth.initialRoute;
export const selectIsInitialRouteHandled = (state: AuthRoot) => state.auth.isInitialRouteHandled;

export const selectCustomer = (state: AuthRoot) => state.auth.getCustomer.customer;
export const selectCustomerInProgress = (state: AuthRoot) => state.auth.getCustomer.inProgress;
/** The record could not be loaded, so nothing can be said about the rider. */
export const selectIsCustomerMissing = ({ auth }: AuthRoot) => {
  const { errors, customer } = auth.getCustomer;
  return errors !== '' && !customer.email && !customer.phone;
};
export const selectBalances = (state: AuthRoot) => state.auth.getCustomer.customer.balances;
export const selectPaymentState = (state: AuthRoot) => state.auth.getCustomer.customer.paymentState;
export const selectIsProfileDone = (state: AuthRoot) => state.auth.getCustomer.isProfileDone;
export const selectIsVerificationDone = (state: AuthRoot) =>
  state.auth.getCustomer.isVerificationDone;
export const selectIsPaymentDone = (state: AuthRoot) => state.auth.getCustomer.isPaymentDone;
/** Set once the rider has opted for damage protection. */
export const selectInsurance = (state: AuthRoot) =>
  state.auth.getCustomer.customer.customProperties?.insurance ?? false;
export const selectBranchBalanceInfo = (state: AuthRoot) => state.auth.branchBalanceInfo;

export const selectClosestBranch = (state: AuthRoot) =>
  state.auth.checkIfUserIsInHomeCountry.closestBranch;
/** Null while no branch is known. */
export const selectClosestBranchId = ({ auth }: AuthRoot) => {
  const branch = auth.checkIfUserIsInHomeCountry.closestBranch;
  return branch ? branch.id : null;
};
export const selectRoaming = (state: AuthRoot) => state.auth.checkIfUserIsInHomeCountry;
export const selectTerms = (state: AuthRoot) => state.auth.getTermsAndConditions.terms;
export const selectTutorialsList = (state: AuthRoot) => state.auth.tutorials.tutorialsList;
export const selectPermission = (state: AuthRoot) => state.auth.permission;
export const selectLoginSettings = (state: AuthRoot) => state.auth.settings.logins;
export const selectLoginScreenSettings = (state: AuthRoot) => state.auth.settings['screens.login'];
export const selectZelLoginInProgress = (state: AuthRoot) => state.auth.zelLoginInProgress;

export const selectAuthenticationInProgress = (state: AuthRoot) =>
  state.auth.authentication.inProgress;
export const selectSignUpInProgress = (state: AuthRoot) => state.auth.signUpCustomer.inProgress;
/** The e-mail address that has signed up since the last sign-out. */
export const selectSignedUpEmail = (state: AuthRoot) => state.auth.signUpCustomer.signUp.email;
