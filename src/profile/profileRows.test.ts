/*
 * Checks which account rows appear, in which order and with which arrows, by merging changes into
 * a fresh state's settings and passing them to listProfileRows.
 */
import { mergeSettings } from '@/core/settings/merge';
import { freshState } from '@/testing/state';
import { listProfileRows } from './profileRows';

/**
 * Builds the rows from the defaults plus the given differences, so a test names just what it is
 * about.
 */
function rowsOf(profile: object, navigation = {}, customer = {}) {
  const { auth } = freshState();
  const { getCustomer } = auth;
  const settings = mergeSettings(auth.settings, [
    { key: 'user.requiredFields', value: { profile } },
    { key: 'navigation', value: navigation },
  ]);
  return listProfileRows(settings, { ...getCustomer.customer, ...customer });
}

const visible = { visible: true };

test.each<[string, object, Record<string, boolean>]>([
  ['nothing by default', {}, {}],
  ['half a name is no row', { firstName: visible }, {}],
  [
    'the row’s own default, if its rule doesn’t say',
    { firstName: visible, lastName: visible, email: visible, city: visible, helmetSize: visible },
    { fullName: true, email: false, city: true, helmetsize: false },
  ],
  [
    'what the rule says',
    {
      firstName: { ...visible, editable: false },
      lastName: visible,
      phone: { ...visible, editable: true },
    },
    { fullName: false, phone: true },
  ],
])('what can be edited: %s', (_, rules, editable) => {
  // Object.entries keeps the insertion order of these keys, so the comparison also fixes the order
  // of the rows, and a row too many or too few fails it.
  expect(rowsOf(rules).map(({ field, icon }) => [field, icon])).toEqual(Object.entries(editable));
});

test('each kind of identity check has its row, which is empty without a state, and plain for a new one', () => {
  const on = { verification: true, manualVerification: true };
  // toMatchObject also compares the length of an array, so this fails if a licence row appears
  // without `veriff`.
  expect(rowsOf({}, on)).toMatchObject([{ field: 'manualVerification', value: '' }]);
  const licence = (licenseVerificationState?: string) =>
    rowsOf({}, { ...on, veriff: true }, { licenseVerificationState })[0];
  expect(licence()).toMatchObject({ field: 'drivingLicence', value: '' });
  expect(licence('ON_HOLD')?.value).toBe('On hold');
});
