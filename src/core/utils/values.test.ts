/*
 * Checks the comparison of versions and values, the removal of repeated records, and the label a
 * vehicle gets.
 */
import { deepEqual, generateArrayWithUniqueObjectsByKey, isEmpty } from './values';
import { getVehicleIndicator } from './vehicles';
import { compareVersion } from './versions';

// Parts compare as numbers, so 10 is above 9, and a longer version wins if the rest is equal. A
// part that is no number decides nothing, and anything but two texts gives false.
test.each([
  ['2.0', '10.0', -1],
  ['1.10', '1.9', 1],
  ['1.2', '1.2.0', -1],
  ['1.2.0', '1.2', 1],
  ['1.0', '1.0', 0],
  ['1.a', '1.0', 0],
  ['1.2.0-beta', '1.2.0', 0],
  ['1.0', 1, false],
  [undefined, '1.0', false],
])('version %j against %j is %j', (a, b, expected) => {
  expect(compareVersion(a, b)).toBe(expected);
});

// The order of keys does not matter, that of a list does. NaN differs even from itself.
test.each([
  [{ a: 1, b: [{ c: 2 }] }, { b: [{ c: 2 }], a: 1 }, true],
  [[1, 2], [2, 1], false],
  [{ a: undefined }, { b: undefined }, false],
  [{ a: 1 }, { a: 1, b: 2 }, false],
  [{}, null, false],
  [Number.NaN, Number.NaN, false],
  ['a', 'a', true],
])('%j equals %j: %j', (a, b, expected) => {
  expect(deepEqual(a, b)).toBe(expected);
  // The reverse order catches a comparison that looks at the keys of one side only.
  expect(deepEqual(b, a)).toBe(expected);
});

// A number counts as empty, but a key holding undefined makes an object non-empty.
test.each([
  [[], true],
  [{}, true],
  [null, true],
  [undefined, true],
  [5, true],
  ['', true],
  ['a', false],
  [[0], false],
  [{ a: undefined }, false],
])('%j is empty: %j', (value, expected) => {
  expect(isEmpty(value)).toBe(expected);
});

test('the first record of each value stays', () => {
  const list = [
    { id: 1, name: 'a' },
    { id: 2, name: 'b' },
    { id: 1, name: 'c' },
  ];
  expect(generateArrayWithUniqueObjectsByKey(list, 'id').map(({ name }) => name)).toEqual([
    'a',
    'b',
  ]);
});

const vehicle = { code: '4711', name: 'Eva', licensePlate: 'W-123' };
// An empty code or mode falls back to the licence plate. Joined modes skip a missing part, so no
// comma is left over.
test.each([
  ['CODE', vehicle, '4711'],
  ['CODE', { ...vehicle, code: '' }, 'W-123'],
  ['NAME', vehicle, 'Eva'],
  ['TYPE', vehicle, 'Scooter'],
  ['NAME+LICENSE_PLATE', vehicle, 'Eva, W-123'],
  ['NAME+LICENSE_PLATE', { licensePlate: 'W-123' }, 'W-123'],
  ['', vehicle, 'W-123'],
  ['NAME', undefined, undefined],
])('mode "%s" labels %j as %j', (mode, given, expected) => {
  expect(getVehicleIndicator(mode, given, { name: 'Scooter' })).toBe(expected);
});
