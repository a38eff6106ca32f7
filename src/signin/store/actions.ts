/*
 * Defines the actions for signing in, the rider's record, terms, roaming and permissions, and
 * passes on some of the core store's actions, so that importers find them in one place. The
 * creators only describe what is asked or has happened: they send no request and change no state
 * themselves. Many come in threes from createRemoteActions, one to start a request, one for its
 * success and one for its failure. The rest are single actions with a typed payload or none.
 */
import { createAction } from '@reduxjs/toolkit';
import type { SignInAnswer } from '@/core/client/tokens';
import type { ParamList, RouteName } from '@/core/navigation';
import type { BranchResolution } from '@/core/records/branch';
import type {
  Customer,
  CustomerChanges,
  PhoneForm,
  SignUpForm,
  TermsRecord,
  UserEventType,
  WalletBalance,
} from '@/core/records/customer';
import type { TutorialDefinition } from '@/core/records/tutorial';
import { createRemoteActions } from '@/core/store/actions';
import type { AppStateName } from '@/platform/appState/types';
import type { NetInfo } from '@/platform/connectivity/types';

export {
  getAppSettingsByKey,
  getAppSettingsByKeyFail,
  getAppSettingsByKeySuccess,
  getLocalisation,
  getLocalisationFail,
  getLocalisationSuccess,
  logoutUser,
  setInitialRoute,
  setIsAlertOpen,
  setNetworkRequestError,
  setUpdateAppVersion,
} from '@/core/store/actions';

// start, signed-in state and connectivity
export const appLoaded = createAction('[AUTH] app loaded');
/**
 * The union with undefined lets callers leave the payload out: isSignedIn() and isSignedIn({
 * firstOpen: true }) both compile. Handlers therefore have to cope with an undefined payload.
 */
export const isSignedIn = createAction<
  | {
      firstOpen?: boolean;
      /** The rider is at the map, which keeps its mode. */
      keepsMode?: boolean;
    }
  | undefined
>('[AUTH] Sign in');
export const isSignedInSuccess = createAction('[AUTH] Sign in success');
/**
 * With unknown, a handler has to narrow the error before it reads anything from it. The same goes
 * for the other failures below that are typed this way.
 */
export const isSignedInFail = createAction<unknown>('[AUTH] Sign in fail');
/**
 * Actions are told apart by the exact string, including the case of its prefix. Each string has to
 * be unique, or a reducer for one action would also run for the other.
 */
export const setInitialIsSignedInProgress = createAction(
  '[Auth] set initial is signed in progress',
);
export const setInitialIsSignedFinished = createAction('[Auth] set initial is signed finished');
export const clearInitialRoute = createAction('[Auth] clear initial route');
export const setAppState = createAction<AppStateName>('[APP STATE] set app state');
export const setNetInfo = createAction<NetInfo>('[AUTH] set netinfo');
export const clearNetworkRequestError = createAction('[AUTH] clear network request error');

// e-mail sign-in, sign-up and password reset
export const [loginUser, loginUserSuccess, loginUserFail] = createRemoteActions<
  { email: string; password: string },
  SignInAnswer
>('[AUTH] Login ');
/**
 * The first type is what starts the request, the second what its success carries. Partial means
 * that any field of the customer may be missing from the answer, so it can't replace a full record
 * unchecked.
 */
export const [signUpCustomer, signUpCustomerSuccess, signUpCustomerFail] = createRemoteActions<
  SignUpForm,
  Partial<Customer>
>('[AUTH] sign up customer');
export const [forgotPasswordUser, forgotPasswordUserSuccess, forgotPasswordUserFail] =
  createRemoteActions<{ email: string }>('[AUTH] forgot password user');

// the rider's record and the way through what it lacks
export const [getCustomer, getCustomerSuccess, getCustomerFail] = createRemoteActions<
  { forceReload: boolean } | undefined,
  Partial<Customer>
>('[AUTH] get customer');
/**
 * The registration steps send their answers through this, each with its own fields: the phone step
 * sends just { phone }. Its success carries a full Customer, unlike that of getCustomer.
 */
export const [editCustomer, editCustomerSuccess, editCustomerFail] = createRemoteActions<
  CustomerChanges,
  Customer
>('[AUTH] edit customer');
/**
 * Takes the same changes as editCustomer, but under its own string, so what listens for
 * editCustomer doesn't react to it.
 */
export const editCustomerWithoutRedirection = createAction<CustomerChanges>(
  '[AUTH] edit customer with out redirection',
);
/**
 * The boolean lets this action and the next two take a mark back as well as set it.
 */
export const setCustomerProfileDone = createAction<boolean>('[AUTH] set customer profile done');
export const setCustomerPaymentDone = createAction<boolean>('[AUTH] set customer payment done');
export const setCustomerVerificationDone = createAction<boolean>(
  '[AUTH] set customer verification done',
);
/** Opens the next screen that the rider still has to complete before riding, or else the map. */
export const redirection = createAction('[AUTH] redirection');
/** The same after a workflow, but only if the rider is still on one of the screens that wait for it. */
export const leadOn = createAction<{
  onlyFrom: RouteName[];
  /**
   * A function can't be serialised, so this action only works within the running app and can't be
   * stored and replayed later.
   */
  onDone: (isGateOpen: boolean) => void;
}>('[AUTH] lead on');
/** The rider has been led to a gate or to the map, or has gone elsewhere. */
export const redirectionDone = createAction('[AUTH] redirection done');
/** Changes in the rider's record that a write has made, before the record is reloaded. */
export const riderChanged = createAction<Partial<Customer>>('[AUTH] rider changed');
export const checkSignUpFee = createAction('[AUTH] check sign up fee');
/**
 * No action here starts this request, so its two outcomes are defined singly instead of as a set
 * of three. The tutorials and the roaming check below follow the same pattern.
 */
export const getBranchBalanceInfoSuccess = createAction<WalletBalance[]>(
  '[AUTH] get branch balance info success',
);
export const getBranchBalanceInfoFail = createAction<unknown>(
  '[AUTH] get branch balance info fail',
);

// other ways to sign in
export const setZelLoginInProcess = createAction<boolean>('[AUTH] set zel login in process');
/**
 * The second argument prepares the payload, so callers pass a bare string: loginZel('abc') carries
 * { code: 'abc' }.
 */
export const loginZel = createAction('[Auth] login zel', (code: string) => ({
  payload: { code },
}));
export const loginApple = createAction('[Auth] login apple');
export const loginGoogle = createAction('[Auth] login google');
export const loginFacebook = createAction('[Auth] login facebook');
/** The rider has closed the provider's dialog. */
export const socialLoginCancelled = createAction('[AUTH] social login cancelled');
/**
 * Comes before signInWithPhone, which needs the code that the rider types on the next screen.
 */
export const [createSignInWithPhone, createSignInWithPhoneSuccess, createSignInWithPhoneFail] =
  createRemoteActions<PhoneForm>('[AUTH] create sign in with phone');
/**
 * Takes the same form as the request above but has its own string, so that handlers can tell a
 * repeat from the first request.
 */
export const resendCode = createAction<PhoneForm>('[AUTH] resend code');
/**
 * Packs two arguments into one payload: signInWithPhone('+436605550101', '0123') carries {
 * phoneNumber: '+436605550101', code: '0123' }. Both are strings, so the compiler doesn't notice
 * if they are swapped. As a string the code also keeps a leading zero.
 */
export const signInWithPhone = createAction(
  '[AUTH] sign in with phone',
  (phoneNumber: string, code: string) => ({ payload: { phoneNumber, code } }),
);
/**
 * Carries the same type of answer as loginUserSuccess, so the same code can handle both ways of
 * signing in.
 */
export const signInWithPhoneSuccess = createAction<SignInAnswer>(
  '[AUTH] sign in with phone success',
);
export const signInWithPhoneFail = createAction<unknown>('[AUTH] sign in with phone fail');
export const setSignInWithPhoneDone = createAction('[AUTH] SET_SIGN_IN_WITH_PHONE_DONE');

// terms, events, tutorials, roaming and permissions
export const [getTermsAndConditions, getTermsAndConditionsSuccess, getTermsAndConditionsFail] =
  createRemoteActions<{ branchId: number | null | undefined }, TermsRecord>(
    '[AUTH] get terms and conditions',
  );
/**
 * The vehicle is given by its id or by its code. A handler has to test which key is there, for
 * example with 'vehicleId' in payload, before it reads either.
 */
export const [
  getTermsAndConditionsByVehicle,
  getTermsAndConditionsByVehicleSuccess,
  getTermsAndConditionsByVehicleFail,
] = createRemoteActions<{ vehicleId: number } | { vehicleCode: string }, TermsRecord>(
  '[AUTH] get terms and conditions by vehicle',
);
/**
 * Accepting needs a definite branch, whereas getTermsAndConditions also takes null or undefined.
 */
export const [
  acceptTermsAndConditions,
  acceptTermsAndConditionsSuccess,
  acceptTermsAndConditionsFail,
] = createRemoteActions<{ branchId: number }>('[AUTH] accept terms and conditions');
export const [newUserEvent, newUserEventSuccess, newUserEventFail] = createRemoteActions<{
  /**
   * The kind of event, found at action.payload.type. It is separate from action.type, which is the
   * string below.
   */
  type: UserEventType;
}>('[AUTH] new user event');
export const getTutorialsSuccess = createAction<TutorialDefinition[]>(
  '[AUTH] get tutorials success',
);
export const getTutorialsFail = createAction<unknown>('[AUTH] get tutorials fail');
export const setAppStartTutorialShown = createAction('[AUTH] set app start tutorial shown');
export const checkIsUserInRoamingSuccess = createAction<RoamingState>(
  '[AUTH] check is user in roaming success',
);
export const checkIsUserInRoamingFail = createAction<unknown>(
  '[AUTH] check is user in roaming fail',
);
export const setRoamingInfoRead = createAction('[AUTH] set roaming info read');
/**
 * Carries no roaming data, so a reducer has to supply the new state itself.
 */
export const setUserNotInRoaming = createAction('[AUTH] set user not in roaming');
/**
 * The params may be those of any route: the type doesn't tie them to routeName, so callers have to
 * make sure that the two belong together.
 */
export const checkCameraPermission = createAction<
  { routeName?: RouteName; params?: ParamList[RouteName] } | undefined
>('[AUTH] check camera permission');
export const checkCameraPermissionFail = createAction<unknown>(
  '[AUTH] check camera permission fail',
);
export const setStatePermission = createAction<{
  type: string;
  headerTitle: string;
  routeName?: RouteName;
}>('[AUTH] set state permission');

export interface RoamingState {
  isUserInRoaming: boolean;
  firstBillableBranchMapPosition: BranchResolution['mapPosition'] | null;
  /**
   * The type is taken from BranchResolution and follows its changes: NonNullable removes a missing
   * list and [number] picks one element. The absence of a branch is false here but null in the
   * field above, so a comparison with null would miss it.
   */
  closestBranch: NonNullable<BranchResolution['branches']>[number] | false;
}
