import type { Customer, CustomerChanges } from '../records/customer';
import { CUSTOMER_TEXTS } from '../records/profile';
import type { SettingsDocument } from '../settings/types';
import { store } from '../store/access';
import type { RootState } from '../store/state';
import { getIsTavikUser } from './tavik';

/** Which fields of the rider's record the tenant shows, lets riders change and demands. */
export type ProfileFieldRules = SettingsDocument['user.requiredFields']['profile'];

export const selectIsCustomerLoaded = ({ auth }: RootState) => auth.getCustomer.isLoaded;

/** Right after a sign-in: the map is open, and the rider's record has neither come nor failed. */
export function selectIsCustomerAwaited(state: RootState): boolean {
  const { isAuthorized, getCustomer } = state.auth;
  return isAuthorized && getCustomer.errors === '' && !selectIsCustomerLoaded(state);
}

/** Whether the rider's record lacks a field that the tenant requires. False while the record is awaited. */
export function isProfileIncomplete(): boolean {
  const state = store.getState();
  if (selectIsCustomerAwaited(state)) return false;
  const { getCustomer, settings } = state.auth;
  const rules = settings['user.requiredFields'].profile;
  return CUSTOMER_TEXTS.some((field) => rules[field].required && !getCustomer.customer[field]);
}

/**
 * Whether the rider has to complete their record before a ride. Riders of the partner platform don't have to, but for
 * bookings at stations everybody does.
 */
export const owesProfile = (): boolean =>
  isProfileIncomplete() && !getIsTavikUser(store.getState().auth.getCustomer.customer);

/** How many stages the way from sign-up to the first ride has. */
export function calculateProgressBar(): number {
  const { wallet, verification } = store.getState().auth.settings.navigation;
  return 1 + Number(wallet) + Number(verification);
}

/** Backends trim texts, and leave out what is empty or false. */
const plain = (value: unknown) => (typeof value === 'string' ? value.trim() : value) || undefined;

const holds = (held: object, wanted: object, names = Object.keys(wanted)) =>
  names.every((name) => plain(Reflect.get(held, name)) === plain(Reflect.get(wanted, name)));

/** Whether the record holds what was to be saved. */
export function holdsChanges(customer: Customer, changes: CustomerChanges): boolean {
  const { customProperties = {}, newsletterOptions: wanted, ...fields } = changes;
  const held = customer.newsletterOptions ?? {};
  return (
    holds(customer, fields) &&
    holds(customer.customProperties ?? {}, customProperties) &&
    (!wanted || holds(held, wanted, Object.keys({ ...held, ...wanted })))
  );
}
