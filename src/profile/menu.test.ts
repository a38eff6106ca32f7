/*
 * Checks which menu entries appear, in what order and with which icons, and how the ride
 * statistics are rounded. Each case names only the settings that differ from the initial state;
 * settingsWith merges them in before listMenu or listStatistics is called.
 */
import { staticColors } from '@/core/palette';
import type { SettingsDocument } from '@/core/settings/types';
import { initialState } from '@/signin/store/state';
import { listMenu } from './menu';
import { listStatistics } from './rideStatistics';

type Changes = { [Key in keyof SettingsDocument]?: object };

/**
 * Merges one level deep: fields that a case leaves out keep their initial value, while a given
 * array such as navigationElements replaces the former one entirely.
 */
function settingsWith(changes: Changes) {
  const { settings } = initialState();
  for (const [key, fields] of Object.entries(changes)) {
    Object.assign(settings[key as keyof Changes] as object, fields);
  }
  return settings;
}

const color = staticColors.PRIMARY;
const elements = (changes: Changes) => {
  // The override for the support address comes before the spread, so a case can replace it. The
  // first case does so with {} and thereby keeps the default address.
  const settings = settingsWith({ 'support.methods': { email: '' }, ...changes });
  return listMenu(settings, color).map(({ element }) => element);
};

const everything = { faq: true, promotions: true, referral: true, rides: true, tutorial: true };
const drawer = (...navigationElements: object[]) => ({ drawer: { navigationElements } });

test.each<[string, Changes, string[]]>([
  ['the support address alone by default', { 'support.methods': {} }, ['settings-email']],
  [
    'promotions and referral need the wallet; packages alone are enough for the wallet’s entry',
    { navigation: { ...everything, packages: true } },
    ['bookings', 'wallet', 'faq', 'tutorial'],
  ],
  [
    'the package list has a switch of its own',
    { navigation: { wallet: true }, wallet: { showPackages: true } },
    ['wallet', 'packages'],
  ],
  ['ride passes need no wallet', { navigation: { ridePasses: true } }, ['ride-passes']],
  [
    'the tenant moves entries but hides none, and adds dividers between them',
    {
      navigation: everything,
      ...drawer(
        { element: 'faq', index: -1, display: false },
        { element: 'divider-line', index: 5.5, display: true },
        { element: 'divider-space', index: 0 },
      ),
    },
    ['faq', 'bookings', 'divider-line', 'tutorial'],
  ],
])('menu: %s', (_, changes, expected) => {
  expect(elements(changes)).toEqual(expected);
});

// Taking the first element is enough: faq keeps its built-in index 6, ahead of the support address
// at 12. The colour is expected back without its surrounding spaces.
test('icons take the tenant’s name and colour, unless the colour is invalid', () => {
  const faq = (iconColor: string) =>
    listMenu(
      settingsWith({
        navigation: { faq: true },
        ...drawer({ element: 'faq', iconName: 'info', iconColor }),
      }),
      color,
    )[0];
  expect(faq(' #0f0 ')).toMatchObject({ iconName: 'info', iconColor: '#0f0' });
  expect(faq('green')).toMatchObject({ iconColor: color });
});

// The expected values are rounded up, not to the nearest: 0.2 km becomes 1, 999.2 g becomes 1000g,
// and 1000.5 km becomes 2k because it is just over the thousand.
test.each([
  [1000, 1000, ['1000', '7', '1000g']],
  [1000.5, 999.2, ['2k', '7', '1000g']],
  [0.2, 2500, ['1', '7', '3kg']],
])('%d km and %d g are shown as %j', (ridesKilometers, co2SavedInG, values) => {
  const customer = {
    ...initialState().getCustomer.customer,
    ridesKilometers,
    co2SavedInG,
    rides: 7,
  };
  const statistics = listStatistics(customer, settingsWith({}), color);
  expect(statistics.map(({ value }) => value)).toEqual(values);
});
