/**
 * The vocabulary that the app shares with its backend and with its own storage. Some spellings look
 * wrong ("SUCCESSFULL", "CANCELLED" here beside "CANCELED" for bookings): they are what is stored and
 * sent, so keep them.
 */

/** A record whose values equal their own names. */
function named<const Names extends string>(...names: Names[]) {
  return Object.freeze(Object.fromEntries(names.map((name) => [name, name]))) as {
    readonly [Name in Names]: Name;
  };
}

// Device storage

/** The tenant directory's answer as JSON text. */
export const TENANT_BASIC_INFO = 'tenantBasicInfo';
export { ACTIVE_TENANT } from '@/platform/storage/keys';
/** JSON boolean. */
export const ACTIVE_TENANT_IS_PROD = 'activeTenantIsProd';
/** When the cached backend texts expire. */
export const LOCALE_TS = 'LOCALE_TS';
export const ASYNC_STORAGE = { RATE_APP: 'rating.didRateApp' } as const;
/** A whole key, in spite of its name: the entry holds the ids of all hidden tutorials. */
export const DONT_SHOW_AGAIN_PREFIX = 'DONT_SHOW_AGAIN_';

// Backend errors

export const FREE_RESERVATION_TIME_SPENT = 'R240';
export const ERRORS_TO_IGNORE: ReadonlySet<string> = new Set([
  '0001',
  'U601',
  'U602',
  'AUTH052',
  FREE_RESERVATION_TIME_SPENT,
]);
/** Statuses as texts. */
export const STATUSES_TO_THROW_GENERAL_MESSAGE: ReadonlySet<string> = new Set(['403', '503']);
/** Stays silent while nobody is signed in. */
export const AUTH_HEADER_MISSING_ERROR = 'JWT006';
/** Not shown for loads, because a poll would get them again in every round. Statuses as texts. */
export const REPEATING_ERRORS_STATUSES: readonly string[] = ['429'];
export const IGNORED_ERROR_CODES: readonly string[] = ['X001.33'];

// Sign-in

export const socialTypes = named('GOOGLE', 'FACEBOOK', 'APPLE', 'ZEL_OPENID');
export const APPLE_LOGIN_MINIMUM_VERSION = 13;

// App modes and the steps of a booking

export const FREE_FLOATING = 'FREE_FLOATING';
export const STATION_BASED = 'STATION_BASED';
export const CUSTOM_LOCATION = 'CUSTOM_LOCATION';

export const FIRST_SECTION = 'FIRST_SECTION';
export const FLEX_SECTION = 'FLEX_SECTION';
export const SECOND_SECTION_TYPE = 'SECOND_SECTION_TYPE';
export const FEATURES_SECTION = 'FEATURES_SECTION';
export const ADDITIONS_SECTION = 'ADDITIONS_SECTION';
export const INFO_SECTION = 'INFO_SECTION';

/** The rider returns the vehicle where the ride began. */
export const BOOKING_SAME_LOCATION_LABEL = 'sameLocation';
export const BRANCH_STATES = named('OPERATIONAL', 'HIBERNATION', 'MAINTENANCE');
export const BRANCH_TYPES = named('BOOKING_TIMESLOT', 'STATION_BASED', 'FREE_FLOATING', 'RENTAL');
/** The rental addition that insures a ride. */
export const INSURANCE = 'INSURANCE';
export const BOOKING_CHARGING_PROCESS_STATES = { START: 'start', FINISH: 'finish' } as const;

// Payments

/** Card providers. */
export const STRIPE = 'STRIPE';
export const APCOPAY = 'APCOPAY';
export const ADYEN = 'ADYEN';
export const CHECKOUT = 'CHECKOUT';
export const GENERIC_REDIRECT = 'GENERIC_REDIRECT';
export type CardProvider =
  typeof STRIPE | typeof APCOPAY | typeof ADYEN | typeof CHECKOUT | typeof GENERIC_REDIRECT;

/** Bank-redirect methods of push payments. */
export const SOFORT = 'SOFORT';
export const IDEAL = 'IDEAL';
export const BANCONTACT = 'BANCONTACT';
export const APAYA = 'APAYA';

/** Types of a payment source. */
export const PAYPAL = 'PAYPAL';
export const CARD = 'card';

/** The rider's `paymentState`. */
export const NONE = 'NONE';
export const PUSH_COMPLETED = 'PUSH_COMPLETED';
export const SOURCE_ADDED = 'SOURCE_ADDED';

/** Ways to pay the sign-up fee. */
export const ASYNC = 'ASYNC';
export const CREDIT_CARD = 'CREDIT_CARD';

/** Card brands of a payment source. */
export const VISA = 'Visa';
export const MASTER_CARD = 'mc';
export const AMEX = 'amex';
/** A source whose brand is a key here pays through Apple Pay. */
export const APPLE_PAY_CARDS: Readonly<Record<string, string>> = {
  mc_applepay: 'Master Card',
  visa_applepay: 'Visa',
  amex_applepay: 'Amex',
};

/** The next step of a card payment that needs 3-D Secure, and its inner type. */
export const STRIPE_USE_STRIPE_SDK = 'use_stripe_sdk';
export const STRIPE_3DS_SECURE_REDIRECT = 'three_d_secure_redirect';
/** Status of a payment answer that may hold the address where the payment goes on. */
export const PAYMENT_3DS_REDIRECT_CODE = 200;

/** `autoRenewal` of a membership that renews. */
export const SUBSCRIPTION_ACTIVE = 'ACTIVE';

export const BALANCE_HISTORY_SORT_TYPE = 'createdAt,DESC';
export const BALANCE_HISTORY_ELEMENTS_PER_PAGE = 50;
export const BALANCE_HISTORY_TYPES = [
  'SIGNUP',
  'PACKAGE',
  'REFERRAL',
  'PROMOTION',
  'CREDIT',
  'RENTAL',
  'TOP_UP',
  'CORRECTION',
  'BOOKING_CANCELLATION',
  'BOOKING_EXPIRED',
  'INVALID',
] as const;

// Accounts and where a rental comes from

/** The two balances that a ride can be charged to; the first is also the default balance's name. */
export const DEFAULT = 'default';
export const BUSINESS = 'business';
/** `type` of a rental or booking. */
export const PERSONAL_TYPE = 'PERSONAL';
export const BUSINESS_TYPE = 'BUSINESS';
/** `source` of a rental: this app, or the partner platform (also a sign-in method of its riders). */
export const INTERNAL = 'INTERNAL';
export const TAVIK = 'TAVIK';

// Rentals, vehicles and zones

export const RENTAL_STATE = named(
  'CANCELLED',
  'ENDED',
  'EXPIRED',
  'RESERVATION',
  'ACTIVE',
  'START',
);
export const ACTIVE = 'ACTIVE';
export const RESERVATION = 'RESERVATION';
/** A booking whose vehicle has been handed over. */
export const DELIVERED = 'DELIVERED';
export const STATION = 'STATION';
export const RENTAL_OPERATION_COMMANDS = named('END', 'PARK', 'DRIVE', 'DRIVING');
/** What the rider can do with several rentals at once. */
export const MULTIPLE_RENTALS_FUNCTIONALITY_TYPE = {
  PARK_DRIVE: 'parking',
  CHECK_OUT: 'checkOut',
} as const;

/** Voucher types. */
export const PACKAGE = 'PACKAGE';
export const RIDE_PASS = 'RIDE_PASS';

/** A vehicle's `benefits`. */
export const DISCOUNTED = 'DISCOUNTED';
export const REWARDED = 'REWARDED';

/** How a vehicle is labelled; anything else means by licence plate. */
export const VEHICLE_CODE = 'CODE';
export const VEHICLE_NAME = 'NAME';
export const VEHICLE_TYPE = 'TYPE';
export const VEHICLE_NAME_AND_LICENSE_PLATE = 'NAME+LICENSE_PLATE';

/** Zones in which a rental may end. */
export const END_RENTAL_ALL: readonly string[] = [
  'END_RENTAL',
  'START_PLUS_END_RENTAL',
  'START_OR_END_RENTAL',
  'START_AND_END_RENTAL',
];

/** Kinds of map zone, each with a colour of its own. */
export const prohibitedArea = 'prohibitedArea';
export const discountArea = 'discountArea';
export const restrictedArea = 'restrictedArea';
/** Colour keys of the map's colour group; the opacity stands under the key with ".opacity" appended. */
export const businessArea = 'businessArea';
export const mapOverlayWarning = 'mapOverlayWarning';
export const mapOverlayProhibited = 'mapOverlayProhibited';
export const mapOverlayDiscount = 'mapOverlayDiscount';
export const mapOverlaySurcharge = 'mapOverlaySurcharge';

// Map and position

/** The radar circle's unit. */
export const KILOMETERS = 'kilometers';
/** The unit letter of `distance`. */
export const KILOMETERS_UNIT = 'K';
export const UNITS_SHORT = { KILOMETERS: 'km', MILES: 'mi' } as const;
/** Metres. */
export const RADAR_RADIUS = 1000;
export const MAXIMUM_RADAR_RADIUS = 1000;
export const PROFILE_FOOT_WALKING = 'foot';
export const MAP_STYLE_PREFIX = 'mapbox://styles/';
export const MAP_DEFAULT_THEME = 'mapbox/streets-v10';
export const MAPBOX_THEME = `${MAP_STYLE_PREFIX}mapbox/light-v11`;
export const ANALYTICS_EVENTS = {
  POI: 'pointOfInterest',
  CUMULATIVE_SLOTS: 'cumulativeSlots',
} as const;

// Application, calendar and people

export const APP_STATE_ACTIVE = 'active';
export const APP_STATE_INACTIVE = 'inactive';

/** Monday first, as the date library counts weekdays in a locale that begins with Monday. */
export const DAYS = [
  'MONDAY',
  'TUESDAY',
  'WEDNESDAY',
  'THURSDAY',
  'FRIDAY',
  'SATURDAY',
  'SUNDAY',
] as const;
export const BUSINESS_DAYS = DAYS.slice(0, 5);
/** The state of an opening-hours entry that names the opening time; any other state means the closing time. */
export const OPEN = 'OPEN';

export const TUTORIAL_TYPES = named(
  'APP_START',
  'VEHICLE_SELECTION',
  'MODE_SWITCH',
  'SIGNUP',
  'FIRST_RENTAL',
  'START_RENTAL',
  'END_RENTAL',
  'START_RESERVATION',
  'MENU',
  'MENU_LINK',
);

export const SPLASH_BACKGROUND_IMAGE = 'SPLASH_BACKGROUND_IMAGE';
export const SPLASH_DEFAULT_BACKGROUND = 'SPLASH_DEFAULT_BACKGROUND';
export const SPLASH_ANIMATION_BACKGROUND = 'SPLASH_ANIMATION_BACKGROUND';

export const RTL_LANGUAGES: readonly string[] = [
  'ar',
  'arc',
  'dv',
  'fa',
  'ha',
  'he',
  'khw',
  'ks',
  'ku',
  'ps',
  'ur',
  'yi',
];

/** States of the identity and licence checks. */
export const VERIFF_STATE = named('PROCESSING', 'REJECTED', 'RETRY', 'VERIFIED', 'UNVERIFIED');

/** States of a request to join a business group. */
export const REQUESTED = 'REQUESTED';
export const APPROVED = 'APPROVED';
export const REJECTED = 'REJECTED';
/** With `APPROVED`, the results of a booking request. */
export const SUCCESSFULL = 'SUCCESSFULL';
/** A business group of this name is hidden from the lists. */
export const DELETED_GROUP = 'deletedGroup';

/** Deep-link paths, and the screen that follows the camera permission. */
export const ADD_PAYMENT_ROUTE = 'addPayment';
export const BUY_PACKAGE_ROUTE = 'buyPackage';
export const BUY_RIDE_PASS_ROUTE = 'buyRidePass';
export const CARD_SHEET_RETURN = 'stripeRedirect';
export const TAVIK_ROUTE = 'tavik';
export const CAMERA_ROUTE = 'Camera';

/** Colours that a tenant may set for the wallet, and for packages and memberships. */
export const WALLET_CUSTOM_COLORS_KEYS = named(
  'MEMBERSHIP_ICON',
  'ADD_FUNDS_BUTTON',
  'BUSINESS_ICON',
  'BALANCE_VALUE',
  'BALANCE_INFO_SUBTEXT',
  'ADD_CREDIT_CARD_ICON',
  'CREDIT_CARD_DEFAULT_INDICATOR',
  'BALANCE_HISTORY_ICON',
  'INSURANCE_ICON',
  'ACTIVE_LABEL',
  'VOUCHERS_ICON',
);
export const PACKAGES_MEMBERSHIPS_SCREEN_CUSTOM_COLORS = named(
  'ACTIVE_PACKAGE_BORDER_AND_ICON',
  'ACTIVE_MEMBERSHIP_BORDER_AND_ICON',
  'BULLET_POINT_ICON',
  'BUY_PACKAGE_BUTTON',
  'MOST_POPULAR_LABEL',
  'BALANCE_VALUE',
  'BECOME_A_MEMBER_BUTTON',
);
