import { randomBytes, randomInt, scryptSync, timingSafeEqual } from 'node:crypto';
import type { Customer as CustomerRecord } from '../../src/core/records/customer.ts';
import type { Source } from '../payments/cards.ts';
import { merge } from '../server/merge.ts';

/** The rider's own record, as the app gets it. */
export type Customer = Required<Omit<CustomerRecord, 'balances'>> & {
  id: number;
  customProperties: { acceptTermsAndConditions: boolean; insurance: boolean };
};

export interface Rider {
  id: number;
  customer: Customer;
  homeBranchId: number;
  /** Money on the default balance, in cents of the tenant's currency. */
  balanceInCents: number;
  /** By branch id, the version of the terms that the rider accepted. */
  acceptedTerms: Map<number, number>;
  /** The first one is charged. */
  paymentSources: Source[];
  /** Ids of the files that the rider attached to the account. */
  fileIds: string[];
  deletionRequestedAt?: string;
}

export interface PasswordHash {
  salt: Buffer;
  hash: Buffer;
}

export interface Riders {
  add(customer: Partial<Customer>, password?: PasswordHash): Rider;
  find(id: number): Rider | undefined;
  findByEmail(email: string): Rider | undefined;
  findByPhone(phone: string): Rider | undefined;
  /** The rider whose e-mail and password these are. */
  check(email: string, password: string): Rider | undefined;
  setPassword(rider: Rider, password: PasswordHash): void;
  list(): Rider[];
}

const emptyCustomer = (id: number): Customer => ({
  id,
  firstName: '',
  lastName: '',
  birthdate: '',
  country: '',
  street: '',
  city: '',
  postcode: '',
  email: '',
  phone: '',
  referralCode: '',
  licenseVerificationState: 'UNVERIFIED',
  manualVerificationState: 'UNVERIFIED',
  signupFeeSettled: false,
  paymentState: 'NONE',
  paymentSourceIsAvailable: false,
  signInMethods: [],
  co2SavedInG: 0,
  rides: 0,
  ridesKilometers: 0,
  emailIsVerified: false,
  phoneIsVerified: false,
  receiveNewsletter: false,
  newsletterOptions: {},
  // Every way to sign up includes the terms.
  customProperties: { acceptTermsAndConditions: true, insurance: false },
});

const welcomeCreditInCents = 500;

const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

const scrypt = (password: string, salt: Buffer) => scryptSync(password, salt, 32);

export function hashPassword(password: string): PasswordHash {
  const salt = randomBytes(16);
  return { salt, hash: scrypt(password, salt) };
}

export const isEmail = (email: string) =>
  email.length <= 254 && /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(email);

/** The app checks a new password, too, but the backend has the last word. */
export const isGoodPassword = (password: unknown): password is string =>
  typeof password === 'string' &&
  password.length >= 8 &&
  password.length <= 200 &&
  /\d/.test(password) &&
  /[A-Z]/.test(password) &&
  /[a-z]/.test(password);

/** The one form of a number: "+" and digits. */
export const plainPhone = (phone: string) => {
  const digits = phone.replace(/\D/g, '').replace(/^00/, '');
  return digits && `+${digits}`;
};

export function createRiders(): Riders {
  const riders = new Map<number, Rider>();
  const passwords = new Map<number, PasswordHash>();
  let lastId = 1000;

  const sameEmail = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

  const findByEmail = (email: string) =>
    [...riders.values()].find(({ customer }) => email && sameEmail(customer.email, email));

  return {
    add(customer, password) {
      lastId += 1;
      const id = lastId;
      const referralCode = Array.from({ length: 6 }, () => letters[randomInt(letters.length)]);
      const rider: Rider = {
        id,
        customer: merge(merge(emptyCustomer(id), { referralCode: referralCode.join('') }), {
          ...customer,
          id,
        }),
        homeBranchId: 2,
        balanceInCents: welcomeCreditInCents,
        acceptedTerms: new Map(),
        paymentSources: [],
        fileIds: [],
      };
      riders.set(id, rider);
      if (password) passwords.set(id, password);
      return rider;
    },
    find: (id) => riders.get(id),
    findByEmail,
    findByPhone: (phone) =>
      [...riders.values()].find(
        ({ customer }) =>
          plainPhone(phone) !== '' && plainPhone(customer.phone) === plainPhone(phone),
      ),
    check(email, password) {
      const rider = findByEmail(email);
      const held = rider && passwords.get(rider.id);
      if (!rider || !held) return undefined;
      return timingSafeEqual(scrypt(password, held.salt), held.hash) ? rider : undefined;
    },
    setPassword(rider, password) {
      passwords.set(rider.id, password);
    },
    list: () => [...riders.values()],
  };
}
