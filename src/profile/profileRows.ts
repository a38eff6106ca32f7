import type { Customer, CustomerChanges, VerificationState } from '@/core/records/customer';
import type { SettingsDocument } from '@/core/settings/types';
import { hasText, strings } from '@/core/texts/strings';
import { getFormattedDay } from '@/core/utils/dates';
import type { ProfileField } from '@/core/utils/profile';
import type { CUSTOMER_FIELD_NAMES } from '@/signin/store/profileFields';

export type RowField = (typeof CUSTOMER_FIELD_NAMES)[keyof typeof CUSTOMER_FIELD_NAMES];

export interface ProfileRow {
  field: RowField;
  /** Translated; also the header of its editor. */
  fieldName: string;
  value: string;
  /** It can be edited, and shows an arrow. */
  icon: boolean;
  required: boolean;
}

function stateText(state: VerificationState) {
  const key = `DrivingLicense.drivingLicenseState.${state}`;
  return state && hasText(key) ? strings(key) : (state ?? '');
}

/** The rows of the account editor, from top to bottom. */
export function listProfileRows(settings: SettingsDocument, customer: Customer): ProfileRow[] {
  const rules = settings['user.requiredFields'].profile;
  const ruled = (
    field: RowField,
    title: string,
    value: string | undefined,
    ...names: ProfileField[]
  ) =>
    names.every((name) => rules[name].visible) && {
      field,
      fieldName: strings(title),
      value: value ?? '',
      icon: names.every((name) => rules[name].editable),
      required: names.every((name) => rules[name].required),
    };
  const fixed = (field: RowField, title: string, value: string, icon = false) => ({
    field,
    fieldName: strings(title),
    value,
    icon,
    required: false,
  });

  const { firstName, lastName, birthdate, customProperties } = customer;
  const name = `${firstName ?? ''} ${lastName ?? ''}`.trim();
  const born = birthdate ? getFormattedDay(birthdate, 'L') : strings('Profile.enterBirthday');
  const helmet = customProperties?.helmetSize || strings('Profile.selectHelmetSize');
  const { verification, veriff, manualVerification, manualDrivingLicenseVerification } =
    settings.navigation;
  const newsletters = Object.values(settings['user.newsletter.options']);
  const licence = stateText(customer.licenseVerificationState);
  const documents = stateText(customer.manualVerificationState);

  return [
    ruled('fullName', 'Profile.fullName', name, 'firstName', 'lastName'),
    ruled('email', 'Profile.email', customer.email, 'email'),
    ruled('birthdate', 'Profile.birthday', born, 'birthdate'),
    ruled('phone', 'Profile.phone', customer.phone, 'phone'),
    ruled('city', 'Profile.city', customer.city, 'city'),
    ruled('street', 'Profile.street', customer.street, 'street'),
    ruled('postcode', 'Profile.postcode', customer.postcode, 'postcode'),
    ruled('country', 'Profile.country', customer.country, 'country'),
    ruled('helmetsize', 'Profile.helmetSize', helmet, 'helmetSize'),
    verification &&
      (veriff || manualDrivingLicenseVerification) &&
      fixed('drivingLicence', 'DrivingLicense.drivingLicense', licence),
    verification &&
      manualVerification &&
      fixed('manualVerification', 'DrivingLicense.manualVerification', documents),
    newsletters.some(({ enabled }) => enabled) &&
      fixed('newsletterOptions', 'Profile.newsletters', strings('Profile.emailNewsletter'), true),
  ].flatMap((row) => row || []);
}

/** Every save sends all of this, with its one change laid over it. What the record leaves out stays out. */
export function storedProfile(customer: Customer): CustomerChanges {
  const { firstName, lastName, city, country, postcode, street, birthdate } = customer;
  const { phone, email, customProperties } = customer;
  const names = { firstName, lastName, city, country, postcode, street, birthdate, phone, email };
  const known = Object.entries(names).filter(([, value]) => value !== '');
  return { ...Object.fromEntries(known), customProperties };
}
