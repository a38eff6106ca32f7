import type { TextInputProps } from 'react-native';
import type { profile } from '../texts/english/profile';

export const PHONE = 'PHONE';
export const FIRST_LAST_NAME = 'FIRST_NAME';
export const EMAIL = 'EMAIL';
export const BIRTHDAY = 'BIRTHDAY';
export const COUNTRY = 'COUNTRY';
export const CITY_STREET_POSTCODE = 'CITY_STREET_POSTCODE';

/** Rows of the account editor. */
export const CUSTOMER_FIELD_NAMES = {
  CUSTOMER_FULLNAME: 'fullName',
  CUSTOMER_EMAIL: 'email',
  CUSTOMER_BIRTHDATE: 'birthdate',
  CUSTOMER_PHONE: 'phone',
  CUSTOMER_CITY: 'city',
  CUSTOMER_COUNTRY: 'country',
  CUSTOMER_HELMETSIZE: 'helmetsize',
  CUSTOMER_POSTCODE: 'postcode',
  CUSTOMER_STREET: 'street',
  CUSTOMER_DRIVING_LICENCE: 'drivingLicence',
  CUSTOMER_MANUAL_VERIFICATION: 'manualVerification',
  CUSTOMER_NEWSLETTER: 'newsletterOptions',
} as const;
export type RowField = (typeof CUSTOMER_FIELD_NAMES)[keyof typeof CUSTOMER_FIELD_NAMES];

const hidden = { visible: false, required: false, editable: true };
const demanded = { ...hidden, required: true };
/** For what riders sign in with, and for the helmet size. */
const readOnly = { ...hidden, editable: false };

interface FieldRow {
  /** The rule until the tenant sets one. */
  rule: typeof hidden;
  /** The rule when the tenant has switched its rules off. */
  ruleWhenOff: typeof hidden;
  /** The registration step that asks for it. A field without one lies in `customProperties`. */
  step?: string;
  row: RowField;
  text: `Profile.${keyof typeof profile.Profile}`;
  /** For fields that are typed; the others have editors of their own. */
  keyboard?: Pick<TextInputProps, 'autoCapitalize' | 'autoComplete' | 'inputMode'>;
}

/**
 * The fields of the rider's profile, in the order of the account editor and of each step. A new field is a row here and
 * a name in `CUSTOMER_FIELD_NAMES`; the compiler asks for the rest.
 */
export const PROFILE_FIELDS = {
  firstName: {
    rule: hidden,
    ruleWhenOff: { ...demanded, visible: true },
    step: FIRST_LAST_NAME,
    row: 'fullName',
    text: 'Profile.firstName',
    keyboard: { autoCapitalize: 'words', autoComplete: 'given-name' },
  },
  lastName: {
    rule: hidden,
    ruleWhenOff: { ...demanded, visible: true },
    step: FIRST_LAST_NAME,
    row: 'fullName',
    text: 'Profile.lastName',
    keyboard: { autoCapitalize: 'words', autoComplete: 'family-name' },
  },
  email: {
    rule: readOnly,
    ruleWhenOff: { ...demanded, editable: false },
    step: EMAIL,
    row: 'email',
    text: 'Profile.email',
    keyboard: { autoCapitalize: 'none', autoComplete: 'email', inputMode: 'email' },
  },
  /** Midnight in UTC. */
  birthdate: {
    rule: hidden,
    ruleWhenOff: demanded,
    step: BIRTHDAY,
    row: 'birthdate',
    text: 'Profile.birthday',
  },
  phone: {
    rule: readOnly,
    ruleWhenOff: readOnly,
    step: PHONE,
    row: 'phone',
    text: 'Profile.phone',
  },
  city: {
    rule: hidden,
    ruleWhenOff: hidden,
    step: CITY_STREET_POSTCODE,
    row: 'city',
    text: 'Profile.city',
    keyboard: { autoCapitalize: 'words' },
  },
  street: {
    rule: hidden,
    ruleWhenOff: hidden,
    step: CITY_STREET_POSTCODE,
    row: 'street',
    text: 'Profile.street',
    keyboard: { autoCapitalize: 'words', autoComplete: 'street-address' },
  },
  postcode: {
    rule: hidden,
    ruleWhenOff: hidden,
    step: CITY_STREET_POSTCODE,
    row: 'postcode',
    text: 'Profile.postcode',
    keyboard: { autoCapitalize: 'none', autoComplete: 'postal-code' },
  },
  country: {
    rule: hidden,
    ruleWhenOff: hidden,
    step: COUNTRY,
    row: 'country',
    text: 'Profile.country',
  },
  helmetSize: {
    rule: readOnly,
    ruleWhenOff: hidden,
    row: 'helmetsize',
    text: 'Profile.helmetSize',
  },
} as const satisfies Record<string, FieldRow>;

export type ProfileField = keyof typeof PROFILE_FIELDS;

/** The fields whose rows have this entry. */
type FieldWith<Entry> = {
  [Name in ProfileField]: (typeof PROFILE_FIELDS)[Name] extends Entry ? Name : never;
}[ProfileField];

export type TypedField = FieldWith<{ keyboard: object }>;
/** The fields that are texts of the rider's record. */
export type CustomerText = FieldWith<{ step: string }>;
export type RegistrationStep = (typeof PROFILE_FIELDS)[CustomerText]['step'];
type StepField<Step extends string> = CustomerText & FieldWith<{ step: Step }>;
/** All fields of a step: one that is left out would be asked for again. */
export type StepAnswers<Step extends RegistrationStep> = Record<StepField<Step>, string>;

export const FIELD_NAMES = Object.keys(PROFILE_FIELDS) as ProfileField[];

export const CUSTOMER_TEXTS = FIELD_NAMES.filter(
  (field): field is CustomerText => 'step' in PROFILE_FIELDS[field],
);

export const isTyped = (field?: string): field is TypedField =>
  FIELD_NAMES.some((name) => name === field && 'keyboard' in PROFILE_FIELDS[name]);

export const fieldsOfStep = <Step extends string>(step: Step) =>
  CUSTOMER_TEXTS.filter((field): field is StepField<Step> => PROFILE_FIELDS[field].step === step);

/** Returns new objects at each call. */
export const profileRules = (column: 'rule' | 'ruleWhenOff') =>
  Object.fromEntries(
    FIELD_NAMES.map((field) => [field, { ...PROFILE_FIELDS[field][column] }]),
  ) as Record<ProfileField, typeof hidden>;
