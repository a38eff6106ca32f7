/*
 * Checks the price texts of cards, the summary and the extras against a tenant setting that
 * chooses between net and gross prices. The functions under test find that setting through the
 * connected store rather than an argument, so it is put in place before they are called.
 */
import type { RentalAddition } from '@/core/records/rental';
import { connectStore } from '@/core/store/access';
import { freshState } from '@/testing/state';
import { getAdditionPrice, offerTexts, summaryTexts } from './prices';

function tenantShows(showGrossPrice: boolean) {
  const state = freshState();
  state.auth.settings.booking.showGrossPrice = showGrossPrice;
  connectStore({ getState: () => state, dispatch: (action) => action });
}
// Starts each test with net prices, whatever the one before switched to.
beforeEach(() => tenantShows(false));

const offer = (rate?: object) => ({
  currency: 'EUR',
  netPrice: 20.5,
  grossPrice: 24.6,
  pricing: rate && { distancePrice: { rate } },
});

test("a card's price line", () => {
  // An included distance of 0 counts as none, so the rate stands in the line itself; with 100 km
  // it moves to the note.
  expect(offerTexts(offer({ rate: 0.25, included: 0 })).line).toBe('€20.5 excl. VAT + €0.25/km');
  expect(offerTexts(offer({ rate: 0.25, included: 100 }))).toEqual({
    line: '€20.5 excl. VAT included distance 100 km',
    note: 'After included distance of 100km, rate applies 0.25€ per km.',
  });
  tenantShows(true);
  expect(offerTexts(offer())).toEqual({ line: '€24.6 incl. VAT' });
});

test('without a net price the gross one is shown, and labelled as such; without any, there is no note about VAT', () => {
  expect(offerTexts({ currency: 'EUR', grossPrice: 24.6 }).line).toBe('€24.6 incl. VAT');
  expect([offerTexts({}).line, summaryTexts({}, []).total]).toEqual(['', '']);
});

test('the summary rounds each line and the total separately, and says when VAT is not included; an estimate of 0 counts', () => {
  // B's estimated net price of 0 wins over its price of 9, and C, which has no price, counts as 0.
  const additions: RentalAddition[] = [
    { code: 'A', price: 1.004 },
    { code: 'C' },
    { code: 'B', name: 'Seat', price: 9, pricingInformation: { estimation: { net: 0, gross: 5 } } },
  ];
  const { lines, total } = summaryTexts({ ...offer(), netPrice: 1.004 }, additions);
  expect(lines.map(({ label, text }) => `${label} ${text}`)).toEqual([
    'Booking Price €1.00',
    'A €1.00',
    'C €0.00',
    'Seat €0.00',
  ]);
  expect(total).toBe('€2.01 excl. VAT');
  tenantShows(true);
  // Gross amounts: 24.6 + 1.004 + 0 + 5 = 30.604, shown without a VAT label.
  expect(summaryTexts(offer(), additions).total).toBe('€30.60');
});

test.each<[RentalAddition['pricingInformation'], string[]]>([
  [
    { unlock: { net: 1 }, driving: { net: 0.25, timeUnit: 'MINUTES' } },
    ['Rental: €1.00', 'Driving: €0.25 / minute'],
  ],
  [{ unlock: { net: 0 }, parking: { gross: 0 }, estimation: { net: 12 } }, ['€12.00']],
])("an addition's prices", (pricingInformation, rows) => {
  // In the second case the two zero parts drop out, and the one that remains needs no label.
  expect(getAdditionPrice({ code: 'A', pricingInformation }, '€')).toEqual(rows);
  const withoutSign = rows.map((row) => row.replace('€', ''));
  expect(getAdditionPrice({ code: 'A', pricingInformation }, '')).toEqual(withoutSign);
});
