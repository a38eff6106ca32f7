/*
 * Checks the plain rules of docks and pick-ups, with tables of inputs and results and without a
 * store or a screen.
 */
import type { Vehicle } from '@/core/records/vehicle';
import { occupationText } from './docking/pins';
import { findMostCharged, mostChargedFirst } from './docking/vehicles';
import { isTooFar } from './pickUp/gate';

/**
 * The length of a degree of latitude. The rider is moved along the latitude alone, as a degree of
 * longitude gets shorter away from the equator.
 */
const METRES_A_DEGREE = 111_190;

test.each([
  [700, 0, 500, false],
  [900, 0, 500, true],
  [900, 50, 500, true],
  [900, 150, 500, false],
  [400, 0, 300, false],
  [490, 0, 300, true],
])('%i m from the station, give or take %i, with a setting of %i: too far is %s', (...row) => {
  const [metres, accuracy, setting, expected] = row;
  // The rider has latitude first, the station longitude first; swapping either pair would put them
  // far apart.
  const rider = [48.2 + metres / METRES_A_DEGREE, 16.37, accuracy] as const;
  expect(isTooFar(rider, { coordinates: [16.37, 48.2] }, setting)).toBe(expected);
});

test('a rider whose distance is not known is not too far away', () => {
  expect(isTooFar([null, null], { coordinates: [16.37, 48.2] }, 1)).toBe(false);
  expect(isTooFar([10, 10], undefined, 1)).toBe(false);
});

test.each([
  ['free', 10, true, '3/10'],
  ['occupied', 10, true, '7/10'],
  ['occupied', 10, false, '-/-'],
  ['none', 10, false, ''],
  ['free', 0, true, ''],
  ['other', 10, true, ''],
  ['other', 10, false, '-/-'],
])('a pin with "%s", %i docks, open %s reads "%s"', (setting, totalPortCount, isOpen, text) => {
  // With 3 of 10 docks available, "free" reads 3/10 and "occupied" 10 - 3 = 7, so 7/10.
  expect(occupationText({ availablePortCount: 3, totalPortCount }, setting, isOpen)).toBe(text);
});

test('of two equally charged vehicles the last is chosen, but the first is listed first', () => {
  // The index becomes the id: vehicles 0 and 2 tie at 90.
  const vehicles = [90, 40, 90].map((stateOfCharge, id) => ({ id, stateOfCharge }) as Vehicle);
  expect(findMostCharged(vehicles)?.id).toBe(2);
  expect(mostChargedFirst(vehicles).map(({ id }) => id)).toEqual([0, 2, 1]);
});
