/*
 * Checks distances, the point-in-polygon test and circle containment against figures worked out
 * beforehand. Distances take latitude before longitude, while `inside` takes plain x and y pairs.
 */
import { distance, getCircleContainsOtherCircle, inside } from './geometry';

test.each([
  ['one degree of latitude in miles', [48, 16, 49, 16], undefined, 69.09],
  ['the same in kilometres', [48, 16, 49, 16], 'K', 111.19],
  ['the same in nautical miles', [48, 16, 49, 16], 'N', 59.998],
  ['miles for a unit it does not know', [48, 16, 49, 16], 'km', 69.09],
  ['nothing between a point and itself', [48.2067034, 16.3701653, 48.2067034, 16.3701653], 'K', 0],
  ['half the earth between opposite points', [34.1, 20, -34.1, -160], 'K', 20014.1],
  ['half the earth between the poles', [90, 0, -90, 0], 'K', 20014.1],
] as const)('distance gives %s', (_, [lat1, lng1, lat2, lng2], unit, expected) => {
  // One decimal means a tolerance of 0.05, in whichever unit the row asks for.
  expect(distance(lat1, lng1, lat2, lng2, unit)).toBeCloseTo(expected, 1);
});

// A "U": the notch between its arms lies outside.
const zone = [
  [0, 0],
  [6, 0],
  [6, 6],
  [4, 6],
  [4, 2],
  [2, 2],
  [2, 6],
  [0, 6],
] as const;

// From the notch at x = 3, y = 5, the ray towards larger x crosses the edges at 4 and 6: an even
// number, so outside. From x = 1 it also crosses the one at 2, which makes three.
test.each([
  ['in an arm', [1, 5], zone, true],
  ['in the base', [3, 1], zone, true],
  ['in the notch', [3, 5], zone, false],
  ['beside it', [7, 1], zone, false],
  ['of a zone without corners', [1, 1], [], false],
] as const)('a point %s', (_, point, polygon, expected) => {
  expect(inside(point, polygon)).toBe(expected);
});

test.each([
  [2, 2, true],
  [2, 2.01, false],
])('circles of %d and %d km around one centre', (radius1, radius2, expected) => {
  // The centres coincide, so only the radii count, and equal ones still fit.
  expect(getCircleContainsOtherCircle(48, 16, 48, 16, radius1, radius2)).toBe(expected);
});
