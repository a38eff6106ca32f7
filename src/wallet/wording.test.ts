/*
 * Pins the exact wording that the wallet's helpers give for vouchers, passes, memberships and
 * movements. Tables pair small partial records with the texts expected from them. Spaces count
 * too: a line without a trip count keeps its leading space, and a change that trims it fails here.
 */
import type { Voucher } from '@/core/records/wallet';
import { benefitRows, intervalName } from './memberships';
import { movementLabel } from './movements';
import { remainingTimeText } from './passes';
import { promotionLine, voucherDetails, voucherLine } from './vouchers';

// Jest hoists this above the imports, so the helpers load with a store that holds nothing but an
// empty currency setting.
jest.mock('@/core/store/access', () => ({
  store: { getState: () => ({ auth: { settings: { currency: {} } } }) },
}));

/**
 * A euro voucher without an end, amounts or trips. The row's fields are spread last, so they
 * override these.
 */
const voucher = (fields: Partial<Voucher>): Voucher => ({
  voucherableCode: 'A',
  validFrom: '2020-01-01T00:00Z',
  status: 'ACTIVE',
  currency: 'EUR',
  ...fields,
});
const trips = { numberOfRentals: 10, remainingNumberOfRentals: 3 };

// The columns are the fields, the purchase line, the code line and the sheet's value. A rebate of
// 2 reads €2 in the lines but €2.00 in the sheet, as only the lines shorten whole amounts. The row
// with just one of the two counts shows that it isn't treated as a voucher for trips.
test.each<[Partial<Voucher>, string, string, string]>([
  [{ remainingValueGross: 8.8 }, '€8.80 remaining', '€8.80 remaining', '€8.80'],
  [{ rentalRebate: 2 }, '€2 off each trip', ' €2 off each rental', '€2.00'],
  [
    { ...trips, rentalRebate: 0.5 },
    '3/10 trips, €0.50 off each trip',
    '3/10 trips €0.50 off each rental',
    '€0.50',
  ],
  [{ ...trips, discount: 0.29 }, '3/10 trips, discount 29%', '3/10 trips discount 29%', '29%'],
  [{ remainingNumberOfRentals: 3, discount: 0.2 }, 'discount 20%', ' discount 20%', '20%'],
  [{ discount: 1 / 3, remainingValueGross: 0 }, 'discount 33.33%', ' discount 33.33%', '33.33%'],
  [{ status: 'USED_UP', valueGross: 5 }, '', '', '€0.00'],
])('a voucher with %j as a purchase, as a promotion and in its sheet', (fields, ...expected) => {
  const held = voucher(fields);
  expect([voucherLine(held), promotionLine(held), voucherDetails(held).value]).toEqual(expected);
});

test.each<[Partial<Voucher>, object]>([
  [{ validUntil: '2020-02-01T00:00Z' }, { status: 'EXPIRED', description: '' }],
  [{ valueGross: 12 }, { status: 'ACTIVE', description: 'Initial value €12.00' }],
  [trips, { description: 'Discount on each rental', remainingRides: '3 of 10' }],
])('the sheet of a voucher with %j', (fields, expected) => {
  // Compares only the fields that the row names.
  expect(voucherDetails(voucher(fields))).toMatchObject(expected);
});

// Minutes are cut and not rounded: 12.9 reads as 12. A unit of zero loses its text but keeps its
// space, and a negative time leaves only the spaces.
test.each([
  [(45 * 24 + 5) * 60 + 12.9, '45 days 5h 12minutes'],
  [24 * 60 + 5, '1 days  5minutes'],
  [60, ' 1h '],
  [-90, '  '],
])('%d minutes of a pass read "%s"', (minutes, text) => {
  expect(remainingTimeText(minutes * 60_000)).toBe(text);
});

const plan = { code: 'A', price: 1, currency: 'EUR', interval: 'FIRST_OF_MONTH' } as const;

// A balance of 0 still has its row, whereas 0 trips left leaves the value of the discount row
// empty.
test.each([
  [{ value: 30 }, { remainingValueGross: 26.8 }, ['Membership balance: 26.80€']],
  [{ discount: 0.07 }, { remainingValueGross: 0 }, ['Membership balance: 0€', 'Discount 7%: ']],
  [
    { rentalRebate: 1, numberOfRentals: 10 },
    { remainingNumberOfRentals: 3 },
    ['Discount 1€: 3/10'],
  ],
  [{ rentalRebate: 1, numberOfRentals: 10 }, { remainingNumberOfRentals: 0 }, ['Discount 1€: ']],
])(
  'the benefits of a membership with %j, of which the rider has %j left',
  (benefits, left, rows) => {
    const subscription = { ...plan, ...benefits };
    const membership = { subscription, autoRenewal: 'ACTIVE', validUntil: '', ...left };
    // Label and value are joined here, so a row with an empty value ends in a colon and a space.
    expect(benefitRows(membership).map((row) => row.join(': '))).toEqual(rows);
    expect(intervalName(subscription)).toBe('First of month');
  },
);

// Without a vehicle type, both the glyph and the title come from the movement's type.
test('a movement is named after its vehicle type, else after its own type', () => {
  const movement = { type: 'RENTAL', value: -1, createdAt: '' } as const;
  expect(movementLabel(movement, 'SCOOTER')).toEqual({ glyph: 'scooter', title: 'Scooter' });
  expect(movementLabel(movement)).toEqual({ glyph: 'approach', title: 'Rental' });
});
