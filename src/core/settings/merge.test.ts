import { settingsDefaults } from './defaults';
import { mergeSettings } from './merge';
import type { SettingsDocument } from './types';

const held = (): SettingsDocument => ({ inProgress: true, errors: 'old', ...settingsDefaults() });

test('fields that the answer does not name stay, at any depth; lists are replaced', () => {
  const before = held();
  const merged = mergeSettings(before, [
    { key: 'booking', value: { properties: { customLocation: true } } },
    { key: 'map', value: { mapSearchSettings: { country: ['at'] } } },
    { key: 'user.feedback', value: { tags: [] } },
    { key: 'radar', value: null },
    { key: 'zendesk', value: { key: 'k' } },
  ]);
  expect(merged.booking.properties).toEqual({
    ...before.booking.properties,
    customLocation: true,
  });
  expect(merged.map.mapSearchSettings).toEqual({
    types: 'region,postcode,locality,place,address,poi',
    country: ['at'],
    limit: 10,
  });
  expect(merged['user.feedback'].tags).toEqual([]);
  expect(merged.radar).toEqual(before.radar);
  expect(merged.zendesk).toEqual({ key: 'k' });
  expect(before).toEqual(held());
});

test('an answer reaches neither the loader’s own fields nor any prototype', () => {
  const merged = mergeSettings(held(), [
    { key: 'inProgress', value: { a: 1 } },
    { key: '__proto__', value: { polluted: 1 } },
    { key: 'map', value: JSON.parse('{"__proto__": {"polluted": 1}, "mapLogo": false}') },
  ]);
  expect(merged.inProgress).toBe(true);
  for (const object of [merged, merged.map, {}]) expect('polluted' in object).toBe(false);
});

test.each([
  ['a text for a list', 'user.feedback', { tags: 'Dirty' }],
  ['null for a list', 'user.feedback', { tags: null }],
  ['an object for a list', 'map', { mapSearchSettings: { country: { at: true } } }],
  ['a list for an object', 'booking', { properties: [] }],
  ['null for an object', 'booking', { properties: null }],
  ['an object for a text', 'app.main', { name: { en: 'Velmora' } }],
  ['a list for a number', 'rental', { minYears: [21] }],
  ['an object for a switch', 'theme', { darkMode: {} }],
])('%s is ignored', (_, key, value) => {
  expect(mergeSettings(held(), [{ key, value }])).toEqual(held());
});

test('every other value replaces, and the default says what kind is due, not the last answer', () => {
  const value = { minYears: '21', qr: 0, qrVehicleIcon: null, unheardOf: [1] };
  const first = mergeSettings(held(), [{ key: 'rental', value }]);
  expect(first.rental).toMatchObject(value);
  const next = { qrVehicleIcon: ['car'], unheardOf: 'text' };
  expect(mergeSettings(first, [{ key: 'rental', value: next }]).rental).toMatchObject({
    qrVehicleIcon: null,
    unheardOf: 'text',
  });
});

test('of two entries with one key the later counts', () => {
  const merged = mergeSettings(held(), [
    { key: 'theme', value: { darkMode: true } },
    { key: 'theme', value: {} },
  ]);
  expect(merged.theme.darkMode).toBe(false);
});

test('an answer that changes nothing leaves nothing to redraw', () => {
  const before = held();
  const merged = mergeSettings(before, [{ key: 'map', value: { mapLogo: true } }]);
  expect(merged.map).toBe(before.map);
});
