/*
 * Checks how amounts become text, which of two prices is shown, and how discounts and the default
 * balance are found. Much of this depends on the tenant's settings and the branch's currency,
 * which money.ts reads from the store, so `tenantShows` connects a new state holding the wanted
 * values. It runs with its defaults before each test and again wherever a test needs another
 * tenant.
 */
import { freshState } from '@/testing/state';
import operatorTexts from '../../../operator/texts.json';
import { connectStore } from '../store/access';
import { addTexts, getLocaleActiveCode } from '../texts/strings';
import {
  getDefaultBalance,
  getDiscountPercentage,
  getGrossNetPrice,
  getPriceWithCurrency,
  priceText,
  rateText,
  shownPrice,
} from './money';

/**
 * Whatever is left out falls back to symbols, net prices and a branch without a currency. Each
 * call replaces the whole state, so settings from an earlier call don't carry over.
 */
function tenantShows({ showCode = false, showGrossPrice = false, currency = '' }) {
  const state = freshState();
  const { settings, checkIfUserIsInHomeCountry } = state.auth;
  settings.currency.showCode = showCode;
  settings.booking.showGrossPrice = showGrossPrice;
  checkIfUserIsInHomeCountry.closestBranch = { id: 1, currency } as never;
  connectStore({ getState: () => state, dispatch: jest.fn() });
}

beforeEach(() => tenantShows({}));

// A prefix gives way to the minus of a negative amount. "rate" keeps 0.275 whole because two
// decimals would change it, but writes 2 as 2.00. "asSent" rounds 0.1 + 0.2 to twelve digits,
// which gives 0.3.
test.each([
  [[12.5, 'EUR'], '€12.50'],
  [[3, 'usd'], '$3.00'],
  [[0, 'EUR'], '€0.00'],
  [[-3, 'EUR'], '-€3.00'],
  [[-0.5, 'EUR', 'all', '+'], '-€0.50'],
  [[0.5, 'EUR', 'all', '+'], '+€0.50'],
  [[12.5, 'EUR', 'asSent'], '€12.5'],
  [[0.1 + 0.2, 'EUR', 'asSent'], '€0.3'],
  [[2, 'EUR', 'unlessWhole'], '€2'],
  [[0.5, 'EUR', 'unlessWhole'], '€0.50'],
  [[2, 'EUR', 'rate'], '€2.00'],
  [[0.275, 'EUR', 'rate'], '€0.275'],
  [[1200, 'JPY'], '¥1200'],
  [[15.5, 'jpy', 'rate'], '¥15.5'],
  [[1.5, 'KWD'], 'KD1.500'],
  [[3, 'XQQ'], 'XQQ 3.00'],
  [[3], `${operatorTexts.Currency}3.00`],
  [[null, 'EUR'], ''],
  [[undefined, 'EUR'], ''],
  [[Number.NaN, 'EUR'], ''],
] as [Parameters<typeof getPriceWithCurrency>, string][])('%j is shown as "%s"', (given, text) => {
  expect(getPriceWithCurrency(...given)).toBe(text);
});

test('a tenant can ask for codes instead of symbols', () => {
  tenantShows({ showCode: true });
  expect(getPriceWithCurrency(12.5, 'EUR')).toBe('EUR 12.50');
  // With no currency given and none at the branch there is no code to show, so the operator's own
  // sign appears.
  expect(getPriceWithCurrency(1)).toBe(`${operatorTexts.Currency}1.00`);
});

test('a language has its own decimal sign and its own order', () => {
  const speak = (DecimalSign: string, PriceCurrencyFormat: string) =>
    addTexts(getLocaleActiveCode(), { DecimalSign, PriceCurrencyFormat });
  speak(',', '{{price}} {{currency}}');
  expect(getPriceWithCurrency(12.5, 'EUR')).toBe('12,50 €');
  // A rate follows the decimal sign but not the order, because it carries no currency.
  expect(rateText(0.25, 'min')).toBe('0,25/min');
  // An empty decimal sign must not turn 12.00 into 1200.
  speak('', '{{currency}}{{price}}');
  // The tests below also expect the currency in front and a point in the figure, the form that
  // these last texts give.
  expect(getPriceWithCurrency(12, 'EUR')).toBe('€12.00');
});

test('an amount without a currency is in that of the branch', () => {
  tenantShows({ currency: 'JPY' });
  expect(getPriceWithCurrency(300)).toBe('¥300');
  expect(getPriceWithCurrency(300, 'EUR')).toBe('€300.00');
  // The branch's currency is not named in a rate but still sets its decimals: 15 has none in yen,
  // where euros would give 15.00.
  expect(rateText(15, 'min')).toBe('15/min');
});

test('a currency code in a text is separated from the figure, and a missing amount empties the text', () => {
  const inText = (value?: number, currency?: string) => [
    priceText('Membership.balanceValue', { value }, currency),
    priceText('Packages.forOnly', { price: value }, currency),
  ];
  // A code comes with a blank on each side; priceText merges double blanks and trims the end, so
  // "2.00 CHF" has no trailing one.
  expect(inText(2, 'EUR')).toEqual(['2.00€', 'for only €2.00']);
  expect(inText(2, 'CHF')).toEqual(['2.00 CHF', 'for only CHF 2.00']);
  expect(inText(undefined, 'EUR')).toEqual(['', '']);
});

// A gross price of 0 is a price and must not fall back to net. A plain number counts as both.
test.each([
  [{ gross: 12, net: 10 }, 12, 10],
  [{ priceGross: 12, priceNet: 10 }, 12, 10],
  [{ gross: 0, net: 10 }, 0, 10],
  [{ net: 10 }, 10, 10],
  [{ grossPrice: 12 }, 12, 12],
  [7, 7, 7],
  [{}, undefined, undefined],
  [undefined, undefined, undefined],
])('%j is %d gross and %d net', (price, gross, net) => {
  tenantShows({ showGrossPrice: true });
  expect(getGrossNetPrice(price)).toBe(gross);
  tenantShows({ showGrossPrice: false });
  expect(getGrossNetPrice(price)).toBe(net);
});

test('if only gross or only net has come, it is shown under its own name', () => {
  tenantShows({ showGrossPrice: true });
  // The flag tells which price was found, not which one the tenant asked for, so a label can match
  // the amount.
  expect(shownPrice({ net: 10 })).toEqual({ amount: 10, isGross: false });
  tenantShows({ showGrossPrice: false });
  expect(shownPrice({ gross: 12 })).toEqual({ amount: 12, isGross: true });
});

// 7.5 of 10 leaves 25 percent off; a higher second price gives a negative discount. Zero counts as
// a missing price.
test.each([
  [10, 7.5, '25'],
  [10, 12, '-20'],
  [0, 5, null],
  [10, 0, null],
])('from %d to %d is a discount of %s percent', (price, discounted, expected) => {
  expect(getDiscountPercentage(price, discounted)).toBe(expected);
});

test('the default balance is the marked one, else the one of that name', () => {
  const balance = (id: number, name: string, defaultBalance = false) => ({
    id,
    name,
    defaultBalance,
    value: 1,
    currency: 'EUR',
  });
  const named = balance(1, 'default');
  const marked = balance(2, 'Vienna', true);
  // The mark wins although the balance named "default" stands first in the list.
  expect(getDefaultBalance([named, marked])).toBe(marked);
  expect(getDefaultBalance([balance(3, 'Graz'), named])).toBe(named);
  expect(getDefaultBalance([balance(3, 'Graz')])).toBeUndefined();
});
