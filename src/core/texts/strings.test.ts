/*
 * Checks how a text is looked up, filled and merged, using backend answers nested in the same way
 * as the loader does it. Installed texts and remembered lookups are shared by the whole module and
 * are not reset between tests, so the tests use different keys where an earlier result would get
 * in the way.
 */
import { nestTexts } from './loader';
import { addTexts, strings } from './strings';

const locales = jest.spyOn(navigator, 'languages', 'get');
beforeEach(() => locales.mockReturnValue(['de-AT']));

// The first lookup remembers the English 'Yes'. Adding texts drops all remembered results, without
// which 'Ja' would not appear.
test('backend texts of the device’s locale win, also over texts looked up before', () => {
  expect(strings('Modal.yes')).toBe('Yes');
  addTexts('de-AT', nestTexts({ 'Modal.yes': { value: 'Ja' }, 'Modal.cancel': { value: 'Nein' } }));
  expect(strings('Modal.yes')).toBe('Ja');
  locales.mockReturnValue(['de-DE']);
  // Takes a key not looked up before, because results are remembered by key alone and not by
  // locale. No texts were added for de-DE, so the English wording is found.
  expect(strings('Modal.cancel')).toBe('Cancel');
});

test('if no text is new, the same object is returned, so that nothing redraws', () => {
  const install = () => addTexts('de-AT', nestTexts({ 'Modal.no': { value: 'Nein' } }));
  // The second call merges equal content and gets back the object already held.
  expect(install()).toBe(install());
});

test('a key without a text, or of a group, is shown as it is', () => {
  expect(strings('Membership.valueOne')).toBe('Membership.valueOne');
  expect(strings('Modal')).toBe('Modal');
  // Only a group's own entries count, so the inherited `toString` is not taken for a text.
  expect(strings('Modal.toString')).toBe('Modal.toString');
});

test('placeholders take values as they are; without one they vanish', () => {
  addTexts('de-AT', nestTexts({ 'Test.a': { value: '{{ name }} & {{-end}}{{none}}!' } }));
  // `$&` has a special meaning in a replacement string; it stays literal because a function
  // supplies the values.
  expect(strings('Test.a', { name: "O'Neil <b>", end: '$&' })).toBe("O'Neil <b> & $&!");
  // The option's name must match exactly: 'name,end' fills neither `name` nor `end`, so only the
  // characters between the braces remain.
  expect(strings('Test.a', { 'name,end': '1,2' })).toBe(' & !');
});

test('keys from outside reach no prototype', () => {
  // Each of these entries is skipped whole. Walking into `__proto__` would otherwise reach the
  // prototype that all plain objects share and write `polluted` there.
  nestTexts({ '__proto__.polluted': { value: 'x' }, 'a.constructor.b': { value: 'x' } });
  expect({}).not.toHaveProperty('polluted');
});
