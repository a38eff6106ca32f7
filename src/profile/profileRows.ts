/*
 * Turns the settings and a customer into the rows of the account editor. Rows for the customer's
 * own fields follow the visible, editable and required rules; those for identity checks and
 * newsletters follow navigation flags and newsletter options. A row that doesn't apply becomes a
 * falsy entry, which the last step drops, so the order of the array is the order of the rows.
 */
import type { Customer, VerificationState } from '@/core/records/customer';
import {
  FIELD_NAMES,
  PROFILE_FIELDS,
  type ProfileField,
  type RowField,
} from '@/core/records/profile';
import type { SettingsDocument } from '@/core/settings/types';
import { strings } from '@/core/texts/strings';
import { getFormattedDay } from '@/core/utils/dates';
import { kindText } from '@/core/utils/text';

export interface ProfileRow {
  field: RowField;
  /** The translated name, also the editor's header. */
  fieldName: string;
  value: string;
  /** The row has an arrow, and opens an editor. */
  icon: boolean;
  required: boolean;
}

/**
 * The tests expect "On hold" for ON_HOLD, and an empty text for a missing state.
 */
const stateText = (state: VerificationState) =>
  kindText(`DrivingLicense.drivingLicenseState.${state}`, state);

/** The rows of the account editor, from top to bottom. */
export function listProfileRows(settings: SettingsDocument, customer: Customer): ProfileRow[] {
  const rules = settings['user.requiredFields'].profile;
  // Gives false unless all the names are visible. The same rule decides the arrow and `required`:
  // a full name with an editable last name but a fixed first name gets no arrow.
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
  // For rows without a field rule: not required, and with an arrow only where the caller asks for
  // it.
  const fixed = (field: RowField, title: string, value: string, icon = false) => ({
    field,
    fieldName: strings(title),
    value,
    icon,
    required: false,
  });

  const { firstName, lastName, birthdate, customProperties } = customer;
  // The trim covers a missing half: with only the last name Lindner, " Lindner" becomes "Lindner",
  // and with neither name the text is empty.
  const name = `${firstName ?? ''} ${lastName ?? ''}`.trim();
  const shown = {
    ...customer,
    birthdate: birthdate ? getFormattedDay(birthdate, 'L') : strings('Profile.enterBirthday'),
    helmetSize: customProperties?.helmetSize || strings('Profile.selectHelmetSize'),
  };
  const { verification, veriff, manualVerification, manualDrivingLicenseVerification } =
    settings.navigation;
  const newsletters = Object.values(settings['user.newsletter.options']);
  const licence = stateText(customer.licenseVerificationState);
  const documents = stateText(customer.manualVerificationState);

  return [
    ruled('fullName', 'Profile.fullName', name, 'firstName', 'lastName'),
    ...FIELD_NAMES.map((field) => {
      const { row, text } = PROFILE_FIELDS[field];
      return row !== 'fullName' && ruled(row, text, shown[field], field);
    }),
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
