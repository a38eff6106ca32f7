import type { RouteName } from '@/core/navigation';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { store } from '@/core/store/access';
import type { RootState } from '@/core/store/state';
import type { ProfileField } from '@/core/utils/profile';

export const selectProfileFields = (state: RootState) =>
  selectSettingsDocument(state)['user.requiredFields'].profile;

export const PHONE = 'PHONE';
export const FIRST_LAST_NAME = 'FIRST_NAME';
export const EMAIL = 'EMAIL';
export const BIRTHDAY = 'BIRTHDAY';
export const COUNTRY = 'COUNTRY';
export const CITY_STREET_POSTCODE = 'CITY_STREET_POSTCODE';

/** Asked one after the other: each has a screen for the fields that belong together. */
export const REGISTRATION_STEPS = [
  { id: PHONE, route: 'Phone', fields: ['phone'] },
  { id: FIRST_LAST_NAME, route: 'FirstAndLastName', fields: ['firstName', 'lastName'] },
  { id: EMAIL, route: 'Email', fields: ['email'] },
  { id: BIRTHDAY, route: 'Birthday', fields: ['birthdate'] },
  { id: COUNTRY, route: 'Country', fields: ['country'] },
  {
    id: CITY_STREET_POSTCODE,
    route: 'CityStreetPostcode',
    fields: ['city', 'street', 'postcode'],
  },
] as const satisfies { id: string; route: RouteName; fields: ProfileField[] }[];

export type RegistrationStep = (typeof REGISTRATION_STEPS)[number]['id'];

/** How far along its dots the screen of a step stands; the phone number always has the first dot. */
export function calculateTotalCountAndStatusProfile(step: RegistrationStep) {
  const rules = selectProfileFields(store.getState());
  let totalCount = 0;
  let statusCount = 0;
  for (const { id, fields } of REGISTRATION_STEPS) {
    const isRequired = fields.some((field) => rules[field].required);
    if (isRequired || id === PHONE) totalCount += 1;
    if (isRequired && id === step) statusCount = totalCount;
  }
  return { totalCount, statusCount };
}

/** Rows of the account editor, in their order. */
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
