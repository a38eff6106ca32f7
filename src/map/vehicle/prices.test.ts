/*
 * Checks the price lines of vehicles and rides, once with gross and once with net figures. The
 * slots and the vehicle's own pricing carry the same amounts, so the two sources must give the
 * same text. All tests share one state object, whose price setting each group changes before it
 * runs.
 */
import type { Rental } from '@/core/records/rental';
import type { PricingDetails, Vehicle } from '@/core/records/vehicle';
import { connectStore } from '@/core/store/access';
import { freshState } from '@/testing/state';
import { getRentalPrice, ridePriceText, vehiclePriceText } from './prices';

/**
 * The connected store returns this very object, so a change to `settings` is seen at once by code
 * that reads the store.
 */
const state = freshState();
const { settings } = state.auth;
beforeAll(() => connectStore({ getState: () => state, dispatch: (action) => action }));

/**
 * `price(0.25, 0.21, '/min')` gives the texts "0.25/min" and "0.21/min" beside the numbers.
 */
const price = (gross: number, net: number, unit = '') => ({
  gross,
  net,
  grossString: gross.toFixed(2) + unit,
  netString: net.toFixed(2) + unit,
});
/**
 * No unit in these texts, because `slotRate` adds it from `timeUnit`. The rate of 0.20 in slot 60
 * appears in no expected text: the price is that of slot 0.
 */
const slots: PricingDetails = {
  unlockFee: price(1, 0.83),
  pricePerKilometer: price(0.3, 0.25),
  timeUnit: 'MINUTES',
  timeslots: {
    0: { pricePerUnitDriving: price(0.25, 0.21), pricePerUnitParking: price(0.1, 0.08) },
    60: { pricePerUnitDriving: price(0.2, 0.17) },
  },
};
/**
 * Here the unit is part of the text, since `readyText` passes the backend's text on unchanged.
 */
const pricing = {
  unlock: price(1, 0.83),
  driving: price(0.25, 0.21, '/min'),
  parking: price(0.1, 0.08, '/min'),
  drivingPerKilometer: price(0.3, 0.25),
};

// The parked prices have no currency, because `getRentalPrice` gives none to `slotRate`.
describe.each([
  [
    true,
    '€1.00 unlock + €0.30/km + €0.25/min',
    '€1.00 unlock + €0.30/km + €0.25/min',
    '0.10/min',
    '0.10/min',
  ],
  [
    false,
    '€0.83 unlock + €0.25/km + €0.21/min',
    '€0.83 unlock + €0.25/km + €0.21/min',
    '0.08/min',
    '0.08/min',
  ],
])('with gross prices: %s', (showsGross, withSlots, own, parkedBySlot, parked) => {
  // Must be a hook. The bodies of both groups run before the first test, so a plain assignment
  // there would leave `false` for both.
  beforeAll(() => {
    // Has to agree with `showsGross`: `getGrossNetPrice` is called without that flag.
    settings.booking.showGrossPrice = showsGross;
  });

  test('the price of a vehicle comes from its time slots, or else from the vehicle itself', () => {
    const vehicle = { currency: 'EUR', pricing };
    expect(vehiclePriceText(vehicle, { slots, showsGross })?.text).toBe(withSlots);
    expect(vehiclePriceText(vehicle, { showsGross })?.text).toBe(own);
    // A fee of 0 counts as no fee, so the text without an unlock term is chosen.
    const free = { ...slots, unlockFee: 0 };
    expect(vehiclePriceText(vehicle, { slots: free, showsGross })?.hasUnlockFee).toBe(false);
    // Slots alone aren't enough: without a driving price of the vehicle's own there is no result.
    expect(vehiclePriceText({ currency: 'EUR' }, { slots, showsGross })).toBeUndefined();
  });

  test('free kilometres are not named', () => {
    const { unlock, driving } = pricing;
    const textOf = (own: Vehicle['pricing']) =>
      vehiclePriceText({ currency: 'EUR', pricing: own }, { showsGross })?.text;
    expect(textOf({ unlock, driving, drivingPerKilometer: price(0, 0) })).toMatch(
      /^€[\d.]+ unlock \+ €[\d.]+\/min$/,
    );
    // Plain numbers are valid prices too, not just objects with gross and net.
    const free = { ...slots, unlockFee: 0, pricePerKilometer: 0 };
    expect(
      vehiclePriceText({ currency: 'EUR', pricing }, { slots: free, showsGross })?.text,
    ).toMatch(/^€[\d.]+\/min$/);
    expect(textOf({ driving })).toMatch(/^€[\d.]+\/min$/);
  });

  test('what is not known is left out, and is never €0', () => {
    // An empty object stands for a price that is there but has no amount.
    const unlocked = { ...slots, pricePerKilometer: {} };
    expect(
      vehiclePriceText({ currency: 'EUR', pricing }, { slots: unlocked, showsGross })?.text,
    ).toMatch(/^€[\d.]+ unlock \+ €[\d.]+\/min$/);
    // `readyText` falls back to the other kind of text, so the net group expects 0.25 as well.
    const onlyGross = { driving: { grossString: '0.25/min' } };
    expect(vehiclePriceText({ currency: 'EUR', pricing: onlyGross }, { showsGross })?.text).toBe(
      '€0.25/min',
    );
  });

  // The fee of 9 would show in the text if the unlock fee still came from slots that lack a
  // driving rate.
  test.each<PricingDetails>([
    {},
    { ...slots, unlockFee: 9, timeslots: undefined },
    { ...slots, unlockFee: 9, timeslots: {} },
    { ...slots, unlockFee: 9, timeslots: { 0: { pricePerUnitDriving: {} } } },
  ])('slots without a rate leave the vehicle its own price: %j', (unpriced) => {
    const vehicle = { currency: 'EUR', pricing };
    expect(vehiclePriceText(vehicle, { slots: unpriced, showsGross })).toEqual({
      text: own,
      hasUnlockFee: true,
      isOfSlots: false,
    });
  });

  test('a fraction of a cent is shown', () => {
    // Rates keep their third decimal; rounding to cents would turn 0.125 into 0.13.
    const exact = { ...slots, pricePerKilometer: 0.125 };
    expect(
      vehiclePriceText({ currency: 'EUR', pricing }, { slots: exact, showsGross })?.text,
    ).toContain('€0.125/km');
  });

  test('a parked ride costs less; without any price there is no text', () => {
    const rentalPricing = { ...pricing, isBooking: false };
    // `false` means parked, so 0.10 is taken in place of the 0.25 for driving.
    expect(getRentalPrice(false, rentalPricing, { slots, showsGross })).toBe(parkedBySlot);
    expect(getRentalPrice(false, rentalPricing, { showsGross })).toBe(parked);
    expect(getRentalPrice(true, null, { showsGross })).toBeUndefined();
  });
});

test('a running ride shows no price as long as there is no figure', () => {
  // The estimate of 2 must not count as a figure: without a rate the line stays empty.
  const ride = { id: 1, currency: 'EUR', phaseState: 'DRIVING', estimatedPrice: 2 } as Rental;
  const how = { showsGross: true };
  expect(ridePriceText(ride, null, how)).toBe('');
  expect(ridePriceText(ride, { isBooking: false }, how)).toBe('');
  expect(ridePriceText(ride, { ...pricing, isBooking: false }, how)).toBe('€0.25/min');
});
