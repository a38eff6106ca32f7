/*
 * Holds the wallet's constant data: credit packages, sign-up packages, ride passes, membership
 * plans and promotion codes. Most tables are keyed by branch id, the sign-up packages by tenant,
 * and promotions form one list. Amounts are in whole currency units, not cents. Redeeming a
 * promotion or buying a plan makes a voucher from its fields, and what is used up is counted on
 * that voucher, not here.
 */
import type { Package, Subscription } from '../../src/core/records/wallet.ts';
import { CURRENCY as currency } from '../city/catalogue.ts';

/**
 * Branch ids, used as keys of the tables below. A branch without a key has no offers of that sort:
 * Lindmere has credit packages, but no ride passes and no plans.
 */
const ARVENHOLM = 2;
const LINDMERE = 3;

/** A ride pass also says how much it takes off each of its rides. */
export interface Offer extends Package {
  /**
   * In currency units, so 7.5 stands for 750 cents.
   */
  price: number;
  /**
   * The most that is taken off one ride. With 4, a ride of 3.20 is free and one of 6.50 leaves
   * 2.50 to pay.
   */
  rentalRebate?: number;
}

/** By branch. */
export const creditPackages: Record<number, Offer[]> = {
  [ARVENHOLM]: [
    {
      code: 'CREDIT_5',
      name: 'Starter',
      description: 'For a first try; Good for every vehicle',
      price: 4,
      value: 5,
      currency,
      redeemLimitByUser: 1,
    },
    {
      code: 'CREDIT_12',
      name: 'City',
      description: 'About four short rides; Good for every vehicle',
      price: 12,
      discounted: true,
      discountedPrice: 10.8,
      discount: 0.1,
      value: 12,
      currency,
      highlight: true,
    },
    {
      code: 'CREDIT_25',
      name: 'Commuter',
      description: 'To work and back for a week; Good for every vehicle',
      price: 21,
      value: 25,
      currency,
      validityPeriod: 30,
      validityTimeUnit: 'DAYS',
    },
    {
      code: 'CREDIT_50',
      name: 'Explorer',
      description: 'For long days out; Good for every vehicle',
      price: 45,
      value: 50,
      currency,
    },
  ],
  [LINDMERE]: [
    { code: 'CREDIT_12', name: 'Town', price: 9, value: 12, currency },
    { code: 'CREDIT_30', name: 'Lakeside', price: 24, value: 30, currency },
  ],
};

/** By tenant, at each of its branches. A tenant with such packages asks for a sign-up fee. */
export const signUpPackages: Record<string, Offer[]> = {
  harbour: [
    { code: 'SIGNUP_BASIC', name: 'Basic', price: 5, value: 5, currency, signup: true },
    { code: 'SIGNUP_PLUS', name: 'Plus', price: 15, value: 20, currency, signup: true },
  ],
  summit: [
    { code: 'SIGNUP_WELCOME', name: 'Welcome', price: 9, value: 10, currency, signup: true },
  ],
};

/**
 * Calling it with 'noLimit' and 'upToFour' gives bulletPoints with the keys 'Passes.noLimit' and
 * 'Passes.upToFour', both true, in the order of the arguments.
 */
const bullets = (...names: string[]) => ({
  bulletPoints: Object.fromEntries(names.map((name) => [`Passes.${name}`, true])),
});

/** By branch. */
export const ridePasses: Record<number, Offer[]> = {
  [ARVENHOLM]: [
    {
      code: 'PASS_3_RIDES',
      name: 'Three rides',
      description: 'Within seven days',
      invoiceDescription: 'Three rides of up to €4 each. What a ride costs more is paid as usual.',
      price: 7.5,
      currency,
      rentalRebate: 4,
      numberOfRentals: 3,
      validityPeriod: 7,
      validityTimeUnit: 'DAYS',
      highlight: true,
      customProperties: bullets('threeRides', 'upToFour', 'everyVehicle'),
    },
    {
      code: 'PASS_DAY',
      name: 'Day pass',
      description: 'As often as you like for 24 hours',
      invoiceDescription: 'Rides of up to €4 each. What a ride costs more is paid as usual.',
      price: 11.9,
      currency,
      rentalRebate: 4,
      numberOfRentals: 0,
      validityPeriod: 24,
      validityTimeUnit: 'HOURS',
      customProperties: bullets('noLimit', 'upToFour', 'everyVehicle'),
    },
    {
      code: 'PASS_MONTH',
      name: 'Month pass',
      description: 'Forty rides within a month',
      invoiceDescription: 'Forty rides of up to €4 each. The pass does not renew itself.',
      price: 59,
      currency,
      rentalRebate: 4,
      numberOfRentals: 40,
      validityPeriod: 1,
      validityTimeUnit: 'MONTHS',
      customProperties: bullets('fortyRides', 'upToFour', 'everyVehicle'),
    },
  ],
};

/**
 * The interval decides when a membership ends and is charged again. The benefit fields say what
 * each interval brings.
 */
export interface Plan extends Subscription {
  /**
   * Charged in full at the purchase and again at each renewal.
   */
  price: number;
  /**
   * Also the title of the charge and the name of the voucher, which a bill's rebate rows repeat.
   */
  name: string;
}

/** By branch. */
export const plans: Record<number, Plan[]> = {
  [ARVENHOLM]: [
    {
      code: 'PLAN_UNLOCK',
      name: 'Free unlocks',
      price: 3.9,
      currency,
      interval: 'WEEKLY',
      rentalRebate: 1,
      numberOfRentals: 10,
    },
    {
      code: 'PLAN_SAVER',
      name: 'Saver',
      description: 'Every vehicle, at every hour',
      price: 6.9,
      currency,
      interval: 'MONTHLY',
      discount: 0.15,
      highlight: true,
    },
    {
      code: 'PLAN_CREDIT',
      name: 'Monthly credit',
      price: 24,
      currency,
      interval: 'FIRST_OF_MONTH',
      value: 30,
    },
  ],
};

export interface Promotion {
  /**
   * Must be in capitals: what the rider types is trimmed and upper-cased before the comparison, so
   * small letters here would never match.
   */
  code: string;
  name: string;
  /** For the sandbox's own page. */
  about: string;
  /**
   * Credit in currency units.
   */
  value?: number;
  /**
   * A fraction of the price: 0.2 takes 1.00 off a ride of 5.00.
   */
  discount?: number;
  /**
   * An amount off a ride, never more than its price. A bill uses it only where the discount takes
   * nothing off.
   */
  rentalRebate?: number;
  numberOfRentals?: number;
  /**
   * Counted from the moment of redeeming. Without it the voucher has no end.
   */
  days?: number;
  /**
   * Keeps an ended promotion in the list, so that its code is refused as expired and not as
   * unknown.
   */
  isOver?: boolean;
  /** Without one it holds at every branch. */
  branchId?: number;
  /** Only where "signupPromotion" is on. */
  settlesSignUpFee?: boolean;
}

/**
 * Codes must differ from each other, since redeeming takes the first match. A promotion also wins
 * over a rider's referral code with the same letters.
 */
export const promotions: Promotion[] = [
  { code: 'RIDE5', name: 'Five on us', about: '€5 of credit for 30 days', value: 5, days: 30 },
  {
    code: 'TWENTY',
    name: 'Twenty off',
    about: '20 % off ten rides',
    discount: 0.2,
    numberOfRentals: 10,
    days: 60,
  },
  {
    code: 'FOURRIDES',
    name: 'Four cheaper rides',
    about: '€0.50 off four rides',
    rentalRebate: 0.5,
    numberOfRentals: 4,
    days: 14,
  },
  { code: 'LASTSUMMER', name: 'Last summer', about: 'expired', value: 5, isOver: true },
  {
    code: 'LINDMERE',
    name: 'Hello Lindmere',
    about: '€2 of credit, in Lindmere only',
    value: 2,
    branchId: LINDMERE,
  },
  {
    code: 'FREESTART',
    name: 'Free start',
    about: 'in place of the sign-up fee, with €1 off the first ride',
    rentalRebate: 1,
    numberOfRentals: 1,
    settlesSignUpFee: true,
  },
];

/** For the new rider, and the same for the one who invited them. */
export const REFERRAL_CREDIT = 3;
