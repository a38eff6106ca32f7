/*
 * Turns the plain gross amounts of a few price lists into the price records that the app's types
 * ask for, and builds the vehicle categories that go with them. A category id ties the tables
 * together: a model, a price list and a category belong to each other when they share it.
 * `pricingOf` and `pricingDetailsOf` both fetch a list through `priceListOf` and pass each amount
 * through `price`, which takes out the tax, rounds and formats. The categories are built once,
 * when the module loads, and looked up by id afterwards.
 */
import type { PriceRecord } from '../../src/core/records/money.ts';
import type {
  PricingDetails,
  VehicleCategory,
  VehiclePricing,
} from '../../src/core/records/vehicle.ts';
import { type Picture, partsOn } from './parts.ts';

/** Gross amounts in the tenant's currency. */
export interface PriceList {
  unlock: number;
  perMinute: number;
  perMinuteParked: number;
  /**
   * Zero in the lists that don't charge by distance; `includedKilometers` is zero there as well.
   */
  perKilometer: number;
  includedKilometers: number;
  /** Each further quarter of an hour of a paid reservation. */
  reservationQuarter: number;
}

export interface Model {
  categoryId: number;
  name: string;
  /** Kilometres with a full battery. */
  range: number;
  /** Kilometres an hour in the city. */
  speed: number;
  /** How many of a hundred vehicles are of this model. */
  share: number;
}

export const CURRENCY = 'EUR';
/**
 * Already contained in the gross amounts, so it is divided out of them and never added on top.
 */
const VAT = 0.2;

/**
 * The shares add up to 100, because the fleet draws a number below 100 and takes off one share
 * after another until it falls below zero: 50 - 42 = 8, then 8 - 26 < 0, so 50 gives a Skipper.
 * The order matters too: the fleet's first vehicle is of the first model, which is also the
 * fallback. The fleet finds its dock bikes by the name Finch, so renaming that model would put
 * random models into the docks.
 */
export const models: Model[] = [
  { categoryId: 11, name: 'Plover', range: 78, speed: 27, share: 42 },
  { categoryId: 12, name: 'Skipper', range: 36, speed: 17, share: 26 },
  { categoryId: 14, name: 'Finch', range: 64, speed: 16, share: 14 },
  { categoryId: 15, name: 'Otter', range: 290, speed: 30, share: 13 },
  { categoryId: 16, name: 'Badger', range: 210, speed: 27, share: 5 },
];

const priceLists: Record<number, PriceList> = {
  11: {
    unlock: 1,
    perMinute: 0.27,
    perMinuteParked: 0.09,
    perKilometer: 0,
    includedKilometers: 0,
    reservationQuarter: 0.9,
  },
  12: {
    unlock: 1,
    perMinute: 0.22,
    perMinuteParked: 0.07,
    perKilometer: 0,
    includedKilometers: 0,
    reservationQuarter: 0.75,
  },
  14: {
    unlock: 0.5,
    perMinute: 0.12,
    perMinuteParked: 0.05,
    perKilometer: 0,
    includedKilometers: 0,
    reservationQuarter: 0.5,
  },
  15: {
    unlock: 1,
    perMinute: 0.33,
    perMinuteParked: 0.14,
    perKilometer: 0.25,
    includedKilometers: 10,
    reservationQuarter: 1.5,
  },
  16: {
    unlock: 2,
    perMinute: 0.42,
    perMinuteParked: 0.18,
    perKilometer: 0.35,
    includedKilometers: 10,
    reservationQuarter: 2,
  },
};

export function priceListOf(categoryId: number): PriceList {
  // Category 13, which is only a parent, and unknown ids get the list of category 11. So that
  // entry has to stay, or such ids end in the error below.
  const own = priceLists[categoryId] ?? priceLists[11];
  if (!own) throw new Error('No price list');
  return own;
}

export const cents = (amount: number) => Math.round(amount * 100) / 100;

/**
 * The unit goes into the two texts only. For example, `price(0.22, '/min')` has 0.22 / 1.2 =
 * 0.1833 as its net amount, so it gives 0.22 and 0.18 with the texts "0.22/min" and "0.18/min".
 */
export function price(gross: number, unit = ''): PriceRecord {
  const net = cents(gross / (1 + VAT));
  const text = (amount: number) => `${amount.toFixed(2)}${unit}`;
  return { gross: cents(gross), net, grossString: text(gross), netString: text(net) };
}

/** What one vehicle costs; `discount` is the share that comes off at the end of the ride. */
export function pricingOf(categoryId: number, discount: number): VehiclePricing {
  const list = priceListOf(categoryId);
  // Each entry holds the total for that many minutes, not the price of one more quarter. With 0.75
  // a quarter, the keys 15, 30, 45 and 60 get 0.75, 1.50, 2.25 and 3.00.
  const quarters = [1, 2, 3, 4].map((count) => [
    String(count * 15),
    price(list.reservationQuarter * count),
  ]);
  // These prices are before the discount, which is only passed on as a share. With a discount of 0
  // the key is left out altogether.
  return {
    unlock: price(list.unlock),
    driving: price(list.perMinute, '/min'),
    parking: price(list.perMinuteParked, '/min'),
    drivingPerKilometer: price(list.perKilometer, '/km'),
    reservation: { interval: Object.fromEntries(quarters) },
    ...(discount ? { discount: { discountPercentage: discount } } : {}),
  };
}

/** Longer rides get cheaper by the minute. */
export function pricingDetailsOf(categoryId: number): PricingDetails {
  const list = priceListOf(categoryId);
  // `share` is the part of the normal price by the minute that is still charged. At 0.22 a minute,
  // a share of 0.8 gives 0.176, rounded to 0.18, and 0.6 gives 0.13.
  const slot = (share: number) => ({
    pricePerUnitDriving: price(list.perMinute * share),
    pricePerUnitParking: price(list.perMinuteParked * share),
  });
  // Only the last slot has a maximum. It equals 260 minutes at the full price, so 57.20 for a list
  // with 0.22 a minute.
  return {
    unlockFee: price(list.unlock),
    includedKilometerCount: list.includedKilometers,
    pricePerKilometer: price(list.perKilometer),
    timeUnit: 'MINUTES',
    timeslots: {
      0: slot(1),
      60: slot(0.8),
      180: { ...slot(0.6), maxPrice: price(list.perMinute * 260) },
    },
  };
}

function category(
  id: number,
  name: string,
  type: 'SCOOTER' | 'KICKSCOOTER' | 'CAR' | 'BIKE',
  picture: Picture,
  more: {
    /**
     * Also decides how much goes into the app properties: with a parent just the picture, the name
     * and `properties`, without one the whole set.
     */
    parentId?: number;
    description?: string;
    /**
     * Spread last, so an entry here replaces a default of the same key.
     */
    properties?: Record<string, unknown>;
    allowsGroups?: boolean;
    features?: [icon: string, title: string][];
  } = {},
): VehicleCategory {
  const folder = { SCOOTER: 'Scooter', KICKSCOOTER: 'Kickscooter', CAR: 'Car', BIKE: 'Bike' }[type];
  // There is no dollar sign before `{origin}`, so it stays in the text as it is. The address is
  // complete only once that part has been replaced.
  const pins = `{origin}/public/map_pins/${folder}`;
  const image = `{origin}/public/vehicles/${picture}.png`;
  const own = {
    type,
    image,
    commands: ['reservation', 'locate'],
    'icon.map.reward': `${pins}/reward.png`,
    'icon.map.reward.active': `${pins}/reward-active.png`,
    'icon.map.promotion': `${pins}/promotion.png`,
    'icon.map.promotion.active': `${pins}/promotion-active.png`,
  };
  return {
    id,
    name,
    description: more.description,
    parentId: more.parentId,
    // A child category inherits the rest from its parent.
    appProperties: { ...(more.parentId ? { image } : own), name, ...more.properties },
    sharedProperties: {
      parts: partsOn(picture),
      imageUrl: image,
      cancellationTags: [
        'Too far away',
        'Found another one',
        type === 'SCOOTER' ? 'No helmet' : 'Changed my mind',
        'Damaged',
      ],
      concurrentRentalCount: type === 'KICKSCOOTER' || type === 'BIKE' ? 4 : 1,
      concurrentBookingCount: more.allowsGroups ? 4 : 0,
      vehicleCategoryFeatures: (more.features ?? []).map(([icon, title]) => ({ icon, title })),
    },
  };
}

export const categories: VehicleCategory[] = [
  category(11, 'Moped scooter', 'SCOOTER', 'scooter', {
    description: 'Two seats and two helmets in the top case.',
    properties: { tailbox: 'true' },
  }),
  category(12, 'Kick scooter', 'KICKSCOOTER', 'kickscooter'),
  category(13, 'Car', 'CAR', 'car'),
  category(14, 'Bike', 'BIKE', 'bike'),
  category(15, 'City car', 'CAR', 'car', {
    parentId: 13,
    description: 'Four seats.',
    properties: { startRentalRequirements: ['deposit', 'qrScan', 'faceTouchId'] },
    allowsGroups: true,
    features: [
      ['users', '4 seats'],
      ['electric', 'Electric, up to 290 km'],
      ['briefcase', 'Trunk for two suitcases'],
      ['phone-charger', 'Phone holder with charger'],
    ],
  }),
  category(16, 'Van', 'CAR', 'van', {
    parentId: 13,
    description: 'Room for a sofa.',
    properties: { startRentalRequirements: ['unplugCharger', 'qrScan', 'deposit'], charging: true },
    features: [
      ['users', '3 seats'],
      ['electric', 'Electric, up to 210 km'],
      ['package', '6 m³ of cargo space'],
    ],
  }),
];

/**
 * Gives the shared record itself, not a copy, so a change to it would show up everywhere. Unknown
 * ids give undefined.
 */
export const categoryOf = (categoryId: number) => categories.find(({ id }) => id === categoryId);

/** How many vehicles a rider may hold while one of them is of this category. */
export const concurrentRentalsOf = (categoryId: number) =>
  categoryOf(categoryId)?.sharedProperties?.concurrentRentalCount ?? 1;

/**
 * These ids are separate from the category ids, although 11, 12 and 13 occur in both.
 */
export const attributes = [
  {
    id: 1,
    name: 'Equipment',
    order: 1,
    selectionType: 'CHECKBOX',
    filterType: 'ALL',
    attributes: [
      { id: 11, name: 'Child seat' },
      { id: 12, name: 'Roof rack' },
      { id: 13, name: 'Navigation' },
    ],
  },
  {
    id: 2,
    name: 'Automatic gearbox',
    order: 2,
    selectionType: 'SWITCH',
    filterType: 'ANY',
    attributes: [{ id: 21, name: 'Automatic gearbox' }],
  },
];
