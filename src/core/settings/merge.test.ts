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
    { key: 'map', value: JSON.parse('{"__proto__": {"polluted": 1}}') },
  ]);
  expect(merged.inProgress).toBe(true);
  expect({}).not.toHaveProperty('polluted');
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
