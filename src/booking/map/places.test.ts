/*
 * Checks the rules for places on the booking map: when a pin is refused, which return areas are
 * listed and how walking times are written. Small builders supply squares and branches, so a case
 * names just the values it depends on.
 */
import type { Branch } from '@/core/records/branch';
import type { Coordinates, MultiPolygon } from '@/core/records/geometry';
import { objectionToPin } from './ownPin';
import { listReturnAreas, walkingTimeText } from './returnAreas';

const square = (from: number, to: number): Coordinates[] => [
  [from, from],
  [to, from],
  [to, to],
  [from, to],
];
const area = (...rings: Coordinates[][]): MultiPolygon => ({
  type: 'MultiPolygon',
  coordinates: [rings],
});
const branch = (more: Partial<Branch>, longitude = 0): Branch => ({
  id: 1,
  name: '',
  state: 'OPERATIONAL',
  types: ['STATION_BASED'],
  position: { type: 'Point', coordinates: [longitude, 0] },
  ...more,
});

// The city covers 0 to 10 with a hole from 1 to 3, and its prohibited zone runs from 8 to 12. A
// pin at 9 is in both; one at 11 is in the zone alone, and the missing business area is reported
// first.
test.each([
  ['in a hole of the business area', 2, undefined],
  ['in a no-ride zone', 9, 'Alert.insideProhibitedArea'],
  ['in a no-ride zone outside', 11, 'Alert.insideBusinessArea'],
])('a pin %s', (_, place, objection) => {
  const city = branch({
    businessArea: area(square(0, 10), square(1, 3)),
    mapOverlayProhibited: area(square(8, 12)),
  });
  expect(objectionToPin([place, place], [branch({}), city])).toBe(objection);
});

test('a return area is listed once, at its first station that can be booked', () => {
  const inCity = (city: string) => ({ contactInfo: { address: { city } } });
  // The first two fail on state and type, so the third supplies the coordinates.
  const branches = [
    branch({ ...inCity('Lindmere'), state: 'MAINTENANCE' }, 1),
    branch({ ...inCity('Lindmere'), types: ['FREE_FLOATING'] }, 2),
    branch(inCity('Lindmere'), 3),
    branch(inCity('Lindmere'), 4),
    branch({ contactInfo: { address: { street: 'Quay 1' } } }, 5),
  ];
  expect(listReturnAreas(branches, 'anything')).toEqual([
    { name: 'Lindmere', coordinates: [3, 0] },
  ]);
  expect(listReturnAreas(branches, 'street')).toEqual([{ name: 'Quay 1', coordinates: [5, 0] }]);
});

test('walking times are rounded up', () => {
  expect([0, 5, 59.01, 125].map(walkingTimeText)).toEqual(["0:00'", "0:05'", "1:00'", "2:05'"]);
});
