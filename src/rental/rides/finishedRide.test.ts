/*
 * Pins down the edge cases of the texts and sums for a finished ride: rounding, missing values and
 * unknown types. The tables feed plain functions, so no screen is rendered.
 */
import { getCostBeforeRebates, getDistanceString, getRideTimeString } from './figures';
import { labelOf } from './rebateLabels';

// 1.2349 becomes "1.235" and is cut to "1.23", while 1.9996 becomes "2.000" before the cut.
test.each([
  [0, '0.00 km'],
  [1.2349, '1.23 km'],
  [1.9996, '2.00 km'],
  [undefined, ''],
  [Number.NaN, ''],
])('%s kilometres read "%s"', (kilometers, text) => {
  expect(getDistanceString(kilometers)).toBe(text);
});

test.each([
  [0, '0 min'],
  [59, '1 min'],
  [61, '1 min'],
  [722, '12 min'],
  [724, '13 min'],
])('a ride of %i seconds took %s', (seconds, text) => {
  const driveStartTime = '2026-05-04T10:00:00Z';
  const endTime = new Date(Date.parse(driveStartTime) + seconds * 1000).toISOString();
  expect(getRideTimeString({ driveStartTime, endTime })).toBe(text);
});

test('the cost is the sum of its three parts, and unknown without one of them', () => {
  const parts = { priceForDrivingGross: 2.5, priceForParkingGross: 0, priceForReservationGross: 1 };
  expect(getCostBeforeRebates(parts)).toBe(3.5);
  expect(getCostBeforeRebates({ ...parts, priceForParkingGross: undefined })).toBeNaN();
});

// `toString` exists on every plain object, so this case proves that inherited names are not taken
// for labels.
test.each([
  ['GEOFENCE_PROMOTION', undefined, 'promotion'],
  ['PACKAGE', { value: 5 }, 'vouchers'],
  ['PACKAGE', {}, 'ridePass'],
  ['PACKAGE', undefined, 'ridePass'],
  ['toString', undefined, undefined],
])('a rebate of type %s with %j is called %s', (type, voucherable, title) => {
  expect(labelOf({ type, voucherable, amountGross: 1 })?.title).toBe(title);
});
