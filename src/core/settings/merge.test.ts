/*
 * Pins down how a tenant's answer is merged into the held settings: which fields it may change,
 * how a sent value takes the type of its default, and when the held value stays. Each test builds
 * its state with `held` and passes it to `mergeSettings` with a list of keyed entries. That state
 * starts out equal to the defaults, so a rejected value shows up as an unchanged default.
 */
import { settingsDefaults } from './defaults';
import { mergeSettings } from './merge';
import type { SettingsDocument } from './types';

/**
 * Builds a new object at each call, so a second call can serve as the untouched copy to compare
 * with.
 */
const held = (): SettingsDocument => ({ inProgress: true, errors: 'old', ...settingsDefaults() });

test('fields that the answer does not name stay, at any depth; lists are replaced', () => {
  const before = held();
  // The radar entry is skipped whole because its value is no object. The wallet colours have no
  // default to be converted to, so they are taken as sent.
  const merged = mergeSettings(before, [
    { key: 'booking', value: { properties: { customLocation: true } } },
    { key: 'map', value: { mapSearchSettings: { country: ['at'] } } },
    { key: 'user.feedback', value: { tags: [] } },
    { key: 'radar', value: null },
    { key: 'theme.colors.wallet', value: { BALANCE_VALUE: '#123' } },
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
  // An empty list counts as a sent value and clears the default tag.
  expect(merged['user.feedback'].tags).toEqual([]);
  expect(merged.radar).toEqual(before.radar);
  expect(merged['theme.colors.wallet']).toEqual({ BALANCE_VALUE: '#123' });
  // Merging has to copy at each level it changes, or the nested entries above would have altered
  // the state passed in.
  expect(before).toEqual(held());
});

test('an answer reaches neither the loader’s own fields nor any prototype', () => {
  // JSON.parse makes "__proto__" an ordinary own field that the merge gets to see. Written in an
  // object literal, it would set the prototype instead.
  const merged = mergeSettings(held(), [
    { key: 'inProgress', value: { a: 1 } },
    { key: '__proto__', value: { polluted: 1 } },
    { key: 'map', value: JSON.parse('{"__proto__": {"polluted": 1}, "mapLogo": false}') },
  ]);
  expect(merged.inProgress).toBe(true);
  // The bare {} would reveal a write that had reached the prototype shared by plain objects.
  for (const object of [merged, merged.map, {}]) expect('polluted' in object).toBe(false);
});

// Each row has a title, a settings key, the value sent and the fields expected. The text '21'
// meets the default 18, a number, and becomes 21. `custom_links` is empty by default, so
// `entryKinds` supplies the shape of an entry: null and 'x' drop out, and the name 24 becomes
// '24'.
test.each<[string, keyof SettingsDocument, object, object]>([
  ['a number for a text', 'support.methods', { phone: 4315550100 }, { phone: '4315550100' }],
  ['a text for a number', 'rental', { minYears: '21' }, { minYears: 21 }],
  [
    '"false" and 1 for switches',
    'rental',
    { qr: 'false', qrUnlock: 1 },
    { qr: false, qrUnlock: true },
  ],
  ['null for a switch that is on by default', 'rental', { qr: null }, { qr: false }],
  ['null for the youngest age: none', 'rental', { minYears: null }, { minYears: 0 }],
  [
    'null for the order of the menu: one gap in it',
    'drawer',
    { navigationElements: null },
    { navigationElements: [{ element: 'divider-space', index: 3, height: 30, display: true }] },
  ],
  [
    'a text for a switch deep down',
    'areas',
    { areas: { discount: { visible: 'False' } } },
    { areas: { discount: { visible: false } } },
  ],
  [
    'entries of a list that is empty by default',
    'navigation',
    { custom_links: [null, 'x', { name: 24, active: 'false' }] },
    { custom_links: [{ name: '24', active: false }] },
  ],
  [
    'entries of a list of texts',
    'user.feedback',
    { tags: [null, 7, {}, 'Dirty'] },
    { tags: ['7', 'Dirty'] },
  ],
  [
    'entries of a free map',
    'user.newsletter.options',
    { news: { enabled: '1' }, offers: null },
    { news: { enabled: true } },
  ],
  ['a setting that nobody knows', 'rental', { unheardOf: [1] }, { unheardOf: [1] }],
])('has the kind of its default: %s', (_, key, value, expected) => {
  // Fields that a row doesn't name are ignored here, but lists must still match in length.
  expect(mergeSettings(held(), [{ key, value }])[key]).toMatchObject(expected);
});

test.each([null, false])(
  "%s for the rules of the rider's record demands the usual ones",
  (profile) => {
    // Both values are exchanged for the rules in `switchedOff` before conversion; as they are,
    // neither could replace an object.
    const merged = mergeSettings(held(), [{ key: 'user.requiredFields', value: { profile } }]);
    const rules = Object.entries(merged['user.requiredFields'].profile);
    expect(rules.flatMap(([field, { required }]) => (required ? field : [])).sort()).toEqual([
      'birthdate',
      'email',
      'firstName',
      'lastName',
    ]);
  },
);

// In the first row null does become false, which `darkMode` already holds. The other values have
// no counterpart in the default's type, and the last entry is skipped because it is no object.
// Blank text has its own row because Number(' ') would be 0.
test.each([
  ['null', 'theme', { darkMode: null }],
  ['a text for a list', 'user.feedback', { tags: 'Dirty' }],
  ['an object for a list', 'map', { mapSearchSettings: { country: { at: true } } }],
  ['a list for an object', 'booking', { properties: [] }],
  ['null for an object', 'booking', { properties: null }],
  ['an object for a text', 'app.main', { name: { en: 'Velmora' } }],
  ['a switch for a text', 'support.methods', { phone: false }],
  ['a list for a number', 'rental', { minYears: [21] }],
  ['no number', 'rental', { minYears: 'abc' }],
  ['an empty text for a number', 'qr.code', { numberOfDigits: ' ' }],
  ['an object for a switch', 'theme', { darkMode: {} }],
  ['a key that holds no settings', 'theme.colors.wallet', 'blue'],
])('%s leaves what is held', (_, key, value) => {
  expect(mergeSettings(held(), [{ key, value }])).toEqual(held());
});

test('if two entries have the same key, the later one counts', () => {
  // Entries are gathered by key before any merging, so the empty object displaces the first entry
  // and `darkMode` keeps its default.
  const merged = mergeSettings(held(), [
    { key: 'theme', value: { darkMode: true } },
    { key: 'theme', value: {} },
  ]);
  expect(merged.theme.darkMode).toBe(false);
});

test('a setting that has not changed stays the same object, so that nothing redraws', () => {
  const before = held();
  const merged = mergeSettings(before, [{ key: 'map', value: { mapLogo: true } }]);
  // Checks identity, since an equal copy would pass `toEqual`. `mapLogo` is already true, so the
  // merged content equals the held one.
  expect(merged.map).toBe(before.map);
});
