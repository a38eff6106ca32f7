import type { RouteName } from '@/core/navigation';
import {
  BIRTHDAY,
  CITY_STREET_POSTCODE,
  COUNTRY,
  EMAIL,
  FIRST_LAST_NAME,
  fieldsOfStep,
  PHONE,
  type RegistrationStep,
} from '@/core/records/profile';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { store } from '@/core/store/access';
import type { RootState } from '@/core/store/state';

export const selectProfileFields = (state: RootState) =>
  selectSettingsDocument(state)['user.requiredFields'].profile;

/** In the order in which they are asked. */
const STEP_ROUTES = {
  [PHONE]: 'Phone',
  [FIRST_LAST_NAME]: 'FirstAndLastName',
  [EMAIL]: 'Email',
  [BIRTHDAY]: 'Birthday',
  [COUNTRY]: 'Country',
  [CITY_STREET_POSTCODE]: 'CityStreetPostcode',
} as const satisfies Record<RegistrationStep, RouteName>;

export const REGISTRATION_STEPS = Object.entries(STEP_ROUTES).map(([id, route]) => ({
  id,
  route,
  fields: fieldsOfStep(id),
}));

/** The number of dots and the current one on a step's screen. The phone number always has the first dot. */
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
