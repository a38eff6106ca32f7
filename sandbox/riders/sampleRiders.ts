/*
 * Fills a world with riders to try things out with, each in a different state. One password is
 * made and hashed, then addSampleRiders runs through the table, adds each entry to the riders and
 * sets what add does not take: balance, home branch and payment sources. What it returns are
 * summaries with the password in plain text, meant for showing, while the riders themselves are
 * kept in the store passed in.
 */
import { randomInt } from 'node:crypto';
import { GROUP_MEMBER, GROUP_OWNER, sampleGroup } from '../business/samples.ts';
import type { Source } from '../payments/cards.ts';
import { DEBTOR, debtorSources } from '../payments/samples.ts';
import { RIDER_WITH_HISTORY } from '../stations/samples.ts';
import { type Customer, hashPassword, type PasswordHash, type Riders } from './riders.ts';

/**
 * A summary beside the real Rider: it holds the plain password, which the store of riders does not
 * keep.
 */
export interface SampleRider {
  id: number;
  name: string;
  email: string;
  phone: string;
  password: string;
  /** What this rider is for. */
  about: string;
}

/**
 * Both halves belong together: the text is what someone types, the hash is what riders.check
 * compares it with.
 */
export interface SamplePassword {
  text: string;
  hash: PasswordHash;
}

/** Made at each start, one for all sample riders: easy to type, hard to guess. */
export function makeSamplePassword(): SamplePassword {
  // Draws each character on its own with randomInt, so letters may repeat. The alphabets passed in
  // leave out lookalikes such as I, O, l, 0 and 1.
  const piece = (from: string, length: number) =>
    Array.from({ length }, () => from[randomInt(from.length)]).join('');
  // One capital, five small letters, a hyphen and four digits make 11 characters, which also meets
  // the rules of isGoodPassword.
  const text = `${piece('ABCDEFGHJKLMNPQRSTUVWXYZ', 1)}${piece('abcdefghijkmnpqrstuvwxyz', 5)}-${piece('23456789', 4)}`;
  // Hashed once here, as scrypt is slow by design and the riders can share the result.
  return { text, hash: hashPassword(text) };
}

/**
 * Used as the e-mail address in the table below, so code that imports it finds the same rider by
 * it.
 */
export const UNVERIFIED_RIDER = 'uma@velmora.example';

/**
 * Defaults for the samples, in place of the unverified, cardless state that a new customer starts
 * with. An entry overrides them by naming the field, as the unverified rider does with both
 * verification states.
 */
const readyToRide: Partial<Customer> = {
  country: 'Austria',
  licenseVerificationState: 'VERIFIED',
  manualVerificationState: 'VERIFIED',
  signupFeeSettled: true,
  paymentState: 'SOURCE_ADDED',
  paymentSourceIsAvailable: true,
  signInMethods: ['EMAIL'],
  emailIsVerified: true,
  phoneIsVerified: true,
};

/**
 * Order counts: add numbers riders upwards, so in a fresh store the first entry gets id 1001 and
 * the twelfth 1012, and a new entry in the middle shifts those after it. Addresses and phone
 * numbers must differ, since add does not check them and a search returns the first match.
 */
const samples: {
  about: string;
  /**
   * Just the last four digits, as they go into last4.
   */
  card: string;
  /**
   * Listed behind the card, which therefore remains the source that is charged.
   */
  moreSources?: Source[];
  /**
   * Replaces the welcome credit of 500 cents that add grants, so 0 really means an empty balance.
   */
  balanceInCents: number;
  /**
   * Left out, the rider stays in branch 2, the default from add.
   */
  homeBranchId?: number;
  /**
   * Without a referralCode here, the random one from add remains.
   */
  customer: Partial<Customer>;
}[] = [
  {
    about: 'rides often, everything in order',
    card: '4242',
    balanceInCents: 1250,
    customer: {
      firstName: 'Mia',
      lastName: 'Lindner',
      birthdate: '1994-05-17T00:00:00.000Z',
      street: 'Wren Street 8',
      city: 'Arvenholm',
      postcode: '1040',
      email: 'mia@velmora.example',
      phone: '+436605550101',
      referralCode: 'MIA2RIDE',
      co2SavedInG: 48200,
      rides: 63,
      ridesKilometers: 187,
    },
  },
  {
    about: 'a second rider, to see what others see',
    card: '4444',
    balanceInCents: 0,
    customer: {
      firstName: 'Jonas',
      lastName: 'Okafor',
      birthdate: '1988-11-02T00:00:00.000Z',
      street: 'Copper Row 21',
      city: 'Arvenholm',
      postcode: '1020',
      email: 'jonas@velmora.example',
      phone: '+436605550102',
      referralCode: 'JONAS4U',
      co2SavedInG: 9100,
      rides: 12,
      ridesKilometers: 34,
      receiveNewsletter: true,
    },
  },
  {
    about: 'incomplete profile: no last name, no date of birth, no address',
    card: '0005',
    balanceInCents: 500,
    customer: {
      firstName: 'Ella',
      email: 'ella@velmora.example',
      phone: '+436605550103',
      referralCode: 'ELLANEW',
    },
  },
  {
    about: 'vouchers of every kind and status, a long balance history',
    card: '1881',
    balanceInCents: 200,
    customer: {
      firstName: 'Vera',
      lastName: 'Castell',
      birthdate: '1991-03-09T00:00:00.000Z',
      street: 'Guild Square 3',
      city: 'Arvenholm',
      postcode: '1010',
      email: 'vera@velmora.example',
      phone: '+436605550110',
      referralCode: 'VERA2GO',
      co2SavedInG: 21400,
      rides: 64,
      ridesKilometers: 152,
    },
  },
  {
    about: 'with a history: 23 past rides, 14 cancelled or expired bookings, one in three hours',
    card: '0341',
    balanceInCents: 0,
    customer: {
      firstName: 'Hanna',
      lastName: 'Roos',
      birthdate: '1989-04-12T00:00:00.000Z',
      street: 'Wren Street 31',
      city: 'Arvenholm',
      postcode: '1040',
      email: RIDER_WITH_HISTORY,
      phone: '+436605550120',
      referralCode: 'HANNA23',
      co2SavedInG: 6200,
      rides: 23,
      ridesKilometers: 52,
    },
  },
  {
    about: 'at home in Lindmere, so roams in Arvenholm',
    card: '5100',
    balanceInCents: 800,
    homeBranchId: 3,
    customer: {
      firstName: 'Linus',
      lastName: 'Amberg',
      birthdate: '1990-08-24T00:00:00.000Z',
      street: 'Lindmere Ring 5',
      city: 'Lindmere',
      postcode: '2230',
      email: 'linus@velmora.example',
      phone: '+436605550150',
      referralCode: 'LINUS2X',
    },
  },
  {
    about: 'with invoices: three unpaid, one of them not retryable; card, PayPal and Apple Pay',
    card: '1111',
    moreSources: debtorSources,
    balanceInCents: 0,
    customer: {
      firstName: 'Noah',
      lastName: 'Reuter',
      birthdate: '1985-07-23T00:00:00.000Z',
      street: 'Heron Lane 17',
      city: 'Arvenholm',
      postcode: '1030',
      email: DEBTOR,
      phone: '+436605550109',
      referralCode: 'NOAH4U',
    },
  },
  {
    about: 'unverified: a complete profile, but neither licence nor documents',
    card: '3220',
    balanceInCents: 500,
    customer: {
      firstName: 'Uma',
      lastName: 'Verhoef',
      birthdate: '1997-02-14T00:00:00.000Z',
      street: 'Copper Row 4',
      city: 'Arvenholm',
      postcode: '1020',
      email: UNVERIFIED_RIDER,
      phone: '+436605550131',
      referralCode: 'UMA2GO',
      licenseVerificationState: 'UNVERIFIED',
      manualVerificationState: 'UNVERIFIED',
    },
  },
  {
    about: `owner of a business group that has a card; others join it with ${sampleGroup.code}`,
    card: '6011',
    balanceInCents: 500,
    customer: {
      firstName: 'Olivia',
      lastName: 'Lang',
      birthdate: '1979-10-05T00:00:00.000Z',
      street: 'Copper Row 12',
      city: 'Arvenholm',
      postcode: '1020',
      email: GROUP_OWNER,
      phone: '+436605550132',
      referralCode: 'OLIVIA4U',
    },
  },
  {
    about: 'member of that business group',
    card: '6029',
    balanceInCents: 500,
    customer: {
      firstName: 'Mats',
      lastName: 'Eklund',
      birthdate: '1993-12-01T00:00:00.000Z',
      street: 'Copper Row 30',
      city: 'Arvenholm',
      postcode: '1020',
      email: GROUP_MEMBER,
      phone: '+436605550133',
      referralCode: 'MATS2GO',
    },
  },
  {
    about: 'has a Google account',
    card: '4242',
    balanceInCents: 500,
    customer: {
      firstName: 'Greta',
      lastName: 'Sommer',
      birthdate: '1996-08-23T00:00:00.000Z',
      street: 'Linden Walk 5',
      city: 'Arvenholm',
      postcode: '1030',
      email: 'greta@velmora.example',
      phone: '+436605550161',
      signInMethods: ['EMAIL', 'GOOGLE'],
    },
  },
  {
    about: 'has a Zel account',
    card: '4444',
    balanceInCents: 500,
    customer: {
      firstName: 'Zeno',
      lastName: 'Falk',
      birthdate: '1985-01-30T00:00:00.000Z',
      street: 'Mill Lane 12',
      city: 'Arvenholm',
      postcode: '1030',
      email: 'zeno@velmora.example',
      phone: '+436605550162',
      signInMethods: ['EMAIL', 'ZEL_OPENID'],
    },
  },
];

/**
 * Call it once per store: a second run would add the same people again under new ids.
 */
export function addSampleRiders(riders: Riders, password: SamplePassword): SampleRider[] {
  return samples.map(
    ({ about, card, moreSources = [], balanceInCents, homeBranchId, customer }) => {
      // The entry is spread last so that its fields win over the defaults: signInMethods of
      // ['EMAIL', 'GOOGLE'] replaces ['EMAIL'] as a whole.
      const rider = riders.add({ ...readyToRide, ...customer }, password.hash);
      // filter(Boolean) drops a missing last name, so the incomplete profile gives "Ella" with no
      // space after it.
      const name = [customer.firstName, customer.lastName].filter(Boolean).join(' ');
      rider.balanceInCents = balanceInCents;
      if (homeBranchId) rider.homeBranchId = homeBranchId;
      // The first source is the one charged, so the card has to lead. Its id contains the rider's,
      // as in card-1001, and so differs from rider to rider even where the last digits are the
      // same.
      rider.paymentSources = [
        {
          id: `card-${rider.id}`,
          type: 'CARD',
          brand: 'Visa',
          last4: card,
          expMonth: 8,
          expYear: 2031,
          owner: name,
        },
        ...moreSources,
      ];
      // E-mail and phone are read back from the stored customer, so the summary shows what the
      // rider can really log in with.
      return {
        id: rider.id,
        name,
        email: rider.customer.email,
        phone: rider.customer.phone,
        password: password.text,
        about,
      };
    },
  );
}
