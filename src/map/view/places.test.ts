/*
 * Checks the map's pure helpers with small literal inputs: decoding a route, drawing a circle,
 * finding the nearest station and choosing a station's picture. Positions are longitude first, as
 * in the map's records, while the distance helper takes latitude first. No store or map is needed,
 * as each helper gets what it needs as arguments.
 */
import type { Branch } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import { distance } from '@/core/utils/geometry';
import { circleAround, decodePolyline } from './features';
import { findNearestStation } from './nearestStation';
import { isAvailable, stationPicture } from './stationPins';

// The encoded text stores latitude before longitude, so the decoder has to swap each pair.
test('an encoded route becomes a line, longitude first', () => {
  expect(decodePolyline('_p~iF~ps|U_ulLnnqC_mqNvxq`@')).toEqual([
    [-120.2, 38.5],
    [-120.95, 40.7],
    [-126.453, 43.252],
  ]);
});

test('a circle is closed and everywhere as far from its centre as asked', () => {
  const center: Coordinates = [16.37, 48.2];
  const ring = circleAround(center, 0.25);
  // Fifty distinct points, and the first one again to close the ring.
  expect(ring).toHaveLength(51);
  expect(ring[50]).toEqual(ring[0]);
  // Three decimals allow an error of less than 0.0005 km, half a metre.
  for (const [longitude, latitude] of ring)
    expect(distance(center[1], center[0], latitude, longitude, 'K')).toBeCloseTo(0.25, 3);
});

/**
 * All stations share latitude 48, so only the longitude decides which is nearer.
 */
const station = (id: number, longitude: number, ...types: string[]) =>
  ({ id, types, position: { coordinates: [longitude, 48] } }) as Branch;

test('the nearest station may have other types, too; the first of equals wins, and the limit holds', () => {
  const bounds = { southWest: [15.9, 47.9], northEast: [16.1, 48.1] } as const;
  const branches = [
    station(1, 16, 'FREE_FLOATING'),
    station(2, 16.1, 'FREE_FLOATING', 'STATION_BASED'),
    station(3, 15.9, 'STATION_BASED'),
  ];
  // Station 1 stands right in the middle of the bounds but lacks the type STATION_BASED. Stations
  // 2 and 3 are both 0.1 degrees away, and 2 comes first in the list.
  expect(findNearestStation(branches, bounds, 20)).toEqual([16.1, 48]);
  // At this latitude 0.1 degrees of longitude are about 7.4 km: within a limit of 20, beyond one
  // of 5.
  expect(findNearestStation(branches, bounds, 5)).toBeUndefined();
  expect(findNearestStation([], bounds, 20)).toBeUndefined();
});

test('a station that does not match the filters has a picture only if the branch has one for that', () => {
  const matches = [{ branch: { id: 1 }, availableCategories: [{}] }, { branch: { id: 2 } }];
  // Branch 2 is among the matches but without categories, and branch 3 is not among them at all;
  // neither counts as available.
  expect([1, 2, 3].map((id) => isAvailable({ id }, matches))).toEqual([true, false, false]);
  expect(isAvailable({ id: 3 }, [])).toBe(true);

  const state = { active: false, selected: false, available: false };
  expect(stationPicture({}, state)).toBe('');
  expect(stationPicture({}, { ...state, available: true })).toMatch(/Station\/default\.png$/);
  // A selected station without a picture of its own borrows the built-in active one.
  expect(stationPicture({}, { ...state, selected: true })).toMatch(/Station\/active\.png$/);
  const appProperties = { 'stationImage.active': 'own.png' };
  expect(stationPicture({ appProperties }, { ...state, active: true })).toBe('own.png');
});
