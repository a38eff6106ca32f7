import { network } from '../client/network';
import type {
  Customer,
  CustomerChanges,
  PhoneForm,
  SignUpForm,
  SocialSignIn,
  TermsRecord,
} from '../records/customer';
import type { Signature } from '../utils/signature';
import { path } from './path';

/** Sent before anybody is signed in; the signature is made right before the call. */
type Signed<Data> = Signature & { data: Data };

export const signUpCustomerApi = async (
  { data, timestamp, signature }: Signed<SignUpForm>,
  key?: string,
) => network.post(path`/customers?timestamp=${timestamp}&signature=${signature}`, data, key);

export const forgotUserPasswordApi = async ({
  data,
  timestamp,
  signature,
}: Signed<{ email: string }>) =>
  network.post(path`/customers/reset/${data.email}?timestamp=${timestamp}&signature=${signature}`);

export const createSignInWithPhoneApi = async ({ data, timestamp, signature }: Signed<PhoneForm>) =>
  network.post(
    path`/customers/create-or-sign-in-with-phone-number?timestamp=${timestamp}&signature=${signature}`,
    data,
  );

export const signUpSocialApi = (form: SocialSignIn & { branchId?: number | null }) =>
  network.post('/customers/social-sign-up', form);

export const addTavikSignUpMethod = (form: { token: string }) =>
  network.post('/customers/add-tavik-sign-in-method', form);

export const getCustomerApi = () => network.get<Customer>('/customers');

export const editCustomerApi = (changes: CustomerChanges) =>
  network.patch<Customer>('/customers', changes);

export const requestDeletionApi = () => network.post('/customers/request-deletion');

export const getTermsAndConditionsApi = (query: { branchId: number | undefined }) =>
  network.get<TermsRecord>('/termsandconditions', query);

export const getTermsAndConditionsByVehicleApi = (
  query: { vehicleId: number } | { vehicleCode: string },
) => network.get<TermsRecord>('/termsandconditions', query);

export const getTermsAndConditionsByVehicleCode = async ({
  vehicleCode,
}: {
  vehicleCode: string;
}) => network.get<TermsRecord>(path`/termsandconditions?vehicleCode=${vehicleCode}`);

export const acceptTermsAndConditionsApi = async ({ branchId }: { branchId: number }) =>
  network.post(path`/termsandconditions?branchId=${branchId}`);
