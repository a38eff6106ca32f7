import type { RouteName } from '@/core/navigation';
import type {
  Customer,
  SocialLoginType,
  TermsRecord,
  WalletBalance,
} from '@/core/records/customer';
import { CUSTOMER_TEXTS, type CustomerText } from '@/core/records/profile';
import type { TutorialDefinition } from '@/core/records/tutorial';
import { settingsDefaults } from '@/core/settings/defaults';
import type { SettingsDocument } from '@/core/settings/types';
import type { AppStateName } from '@/platform/appState/types';
import type { NetInfo } from '@/platform/connectivity/types';
import type { RoamingState } from './actions';

/** What screens draw before the rider's record has come, and for fields that it lacks. */
export const emptyCustomer = (): Customer => ({
  ...(Object.fromEntries(CUSTOMER_TEXTS.map((field) => [field, ''])) as Record<CustomerText, ''>),
  referralCode: '',
  licenseVerificationState: '',
  manualVerificationState: '',
  signupFeeSettled: false,
  paymentState: '',
  balances: [],
  co2SavedInG: 0,
  rides: 0,
  ridesKilometers: 0,
  emailIsVerified: false,
  phoneIsVerified: false,
  receiveNewsletter: false,
  paymentSourceIsAvailable: false,
  customProperties: { acceptTermsAndConditions: false, insurance: false },
});

const settings = (): SettingsDocument => ({ inProgress: false, errors: {}, ...settingsDefaults() });

/** A new object at each call: a reset shares nothing with an earlier state. */
export const initialState = () => ({
  appLoaded: false,
  appState: 'active' as AppStateName,
  isAuthorized: false,
  inProgress: false,
  errors: '',
  isAlertOpen: false,
  alertErrorStatus: '' as number | string,
  phoneNumber: '',
  authentication: {
    inProgress: false,
    errors: '' as unknown,
    accessToken: '',
    refreshToken: '',
    expiresIn: 0,
  },
  getLocalisation: { inProgress: false, errors: {} as unknown, localisation: {} as unknown },
  getTermsAndConditions: {
    inProgress: false,
    errors: {} as unknown,
    terms: {} as Partial<TermsRecord>,
  },
  signUpCustomer: {
    inProgress: false,
    errors: '' as unknown,
    signUp: {
      email: '',
      phoneIsVerified: false,
      emailIsVerified: false,
      licenseVerificationState: '',
      paymentSourceIsAvailable: false,
      referralCode: '',
      receiveNewsletter: false,
    } as Partial<Customer>,
  },
  permission: { type: '', headerTitle: '' } as {
    type: string;
    headerTitle: string;
    routeName?: RouteName;
  },
  updateAppVersion: false,
  settings: settings(),
  getCustomer: {
    inProgress: false,
    /** An edit, not only a load, is under way. */
    editInProgress: false,
    /** A reload is under way: the held record is outdated. */
    isOutdated: false,
    errors: '' as unknown,
    customer: emptyCustomer(),
    /** The record has come. Any field of it may be empty, also the referral code. */
    isLoaded: false,
    /** The damage protection that the rider has just chosen, until the edit is answered. */
    chosenInsurance: undefined as boolean | undefined,
    /** False until the balances have loaded; their list is empty until then. */
    areBalancesKnown: false,
    isProfileDone: false,
    isPaymentDone: false,
    isVerificationDone: false,
    newsletterOptions: {},
  },
  createSignInWithPhone: { inProgress: false, errors: {} as unknown, response: {} as unknown },
  forgotUserPassword: { inProgress: false, errors: '' as unknown, terms: {} as unknown },
  termsAndConditions: { inProgress: false, errors: '' as unknown, terms: {} as unknown },
  newUserEvent: { inProgress: false, errors: '' as unknown, response: {} as unknown },
  signInWithPhone: { inProgress: false, errors: '' as unknown, response: {} as unknown },
  checkIfUserIsInHomeCountry: {
    errors: '' as unknown,
    isUserInRoaming: true,
    isRoamingChecked: false,
    /** False while `isUserInRoaming` is only a guess. */
    isRoamingAnswered: false,
    roamingInfoRead: false,
    firstBillableBranchMapPosition: [null, null] as
      | RoamingState['firstBillableBranchMapPosition']
      | [null, null],
    closestBranch: { id: null } as RoamingState['closestBranch'] | { id: null },
  },
  isInitialIsSignedInProgress: false,
  initialRoute: '' as string | null | undefined,
  isInitialRouteHandled: false,
  branchBalanceInfo: [] as WalletBalance[] | { errors: unknown },
  tutorials: {
    tutorialsList: [] as TutorialDefinition[],
    errors: '' as unknown,
    isAppStartTutorialShown: false,
  },
  isSignInWithPhoneDone: false,
  zelLoginInProgress: false,
  socialLoginUnderWay: undefined as SocialLoginType | undefined,
  netInfo: { effectiveType: 'unknown', type: 'none' } as NetInfo,
  networkRequestError: { error: false },
});

export type AuthState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    auth: AuthState;
  }
}
