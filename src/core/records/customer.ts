import type { socialTypes } from '../constants';
import type { CustomerText } from './profile';

/** State of the licence check and of the check by hand; empty until the record is loaded. */
export type VerificationState =
  '' | 'PROCESSING' | 'REJECTED' | 'RETRY' | 'VERIFIED' | 'UNVERIFIED';

export interface WalletBalance {
  id: number;
  /** "default" names the default balance. */
  name: string;
  defaultBalance: boolean;
  value: number;
  currency?: string;
  remainingVouchersGrossValue?: number;
}

interface CustomProperties {
  acceptTermsAndConditions?: boolean;
  /** The rider chose damage protection. */
  insurance?: boolean;
  helmetSize?: string;
}

/** The signed-in rider. Texts are empty until the record is loaded. */
export interface Customer extends Record<CustomerText, string> {
  /** Empty if the operator has no referral codes. */
  referralCode: string;
  licenseVerificationState: VerificationState;
  manualVerificationState: VerificationState;
  signupFeeSettled: boolean;
  paymentState: '' | 'NONE' | 'PUSH_INITIATED' | 'PUSH_COMPLETED' | 'SOURCE_ADDED';
  paymentSourceIsAvailable: boolean;
  /** "TAVIK" marks an account of the partner platform. */
  signInMethods?: string[];
  /** Filled from the balances request only. */
  balances: WalletBalance[];
  co2SavedInG: number;
  rides: number;
  ridesKilometers: number;
  emailIsVerified: boolean;
  phoneIsVerified: boolean;
  receiveNewsletter: boolean;
  newsletterOptions?: Record<string, unknown>;
  customProperties: CustomProperties;
}

/** What the rider may change; file ids belong to documents that were uploaded before. */
export type CustomerChanges = Partial<Omit<Customer, 'balances'>> & { fileIds?: number[] };

export interface SignUpForm {
  email: string;
  password: string;
  branchId?: number;
  newsletterOptions?: Record<string, unknown>;
}

export interface PhoneForm {
  phoneNumber: string;
  branchId?: number | null;
}

export type SocialLoginType = keyof typeof socialTypes;

export interface SocialSignIn {
  token: string;
  socialLoginType: SocialLoginType;
}

export type UserEventType =
  'APP_START' | 'APP_LOGIN' | 'APP_SIGNUP' | 'APP_ACTIVATE' | 'APP_INACTIVATE' | 'APP_LOGOUT';

export interface TermsAndConditions {
  termsAndConditionsText?: string;
  termsAndConditionsUrl?: string;
  privacyGuidelinesText?: string;
  privacyGuidelinesUrl?: string;
  additionalTermsAndConditionsText?: string;
  additionalTermsAndConditionsUrl?: string;
}

/** The terms of one branch. */
export interface TermsRecord {
  branchId?: number;
  termsAndConditions: TermsAndConditions;
}

export interface VerificationInitResponse {
  type: 'VERIFF_SDK' | 'ONFIDO_WEB';
  data: { token?: string; url?: string };
}
