import { settingsDefaults } from '../settings/defaults';
import { connectStore } from '../store/access';
import type { RootState } from '../store/state';
import {
  convertValueToDecimalNumber,
  getDefaultBalance,
  getDiscountPercentage,
  getGrossNetPrice,
  getPriceWithCurrency,
} from './money';

function tenantShows({ showCode = false, showGrossPrice = false }) {
  const defaults = settingsDefaults();
  const settings = {
    ...defaults,
    currency: { showCode },
    booking: { ...defaults.booking, showGrossPrice },
  };
  const state = { auth: { settings } } as unknown as RootState;
  connectStore({ getState: () => state, dispatch: jest.fn() });
}

beforeEach(() => tenantShows({}));

test.each([
  [[12.5, 'EUR', 2], '€12.50'],
  [[12.5, 'EUR'], '€12.5'],
  [[3, 'usd'], '$3'],
  [[0, 'EUR'], '€0'],
  [[0.1 + 0.2, 'EUR'], '€0.3'],
  [[-3, 'EUR'], '-€3'],
  [[-0.5, 'EUR', 2, '+'], '-€0.50'],
  [[0.5, 'EUR', 2, '+'], '+€0.50'],
  [[2, 'EUR', 'unlessWhole'], '€2'],
  [[0.5, 'EUR', 'unlessWhole'], '€0.50'],
  [[2, 'EUR', 'atLeastTwo'], '€2.00'],
  [[0.275, 'EUR', 'atLeastTwo'], '€0.275'],
  [[3, 'no such currency'], '€3'],
  [[3], '€3'],
  [[null, 'EUR'], ''],
  [[undefined, 'EUR'], ''],
  [[Number.NaN, 'EUR'], ''],
] as [Parameters<typeof getPriceWithCurrency>, string][])('%j is shown as "%s"', (given, text) => {
  expect(getPriceWithCurrency(...given)).toBe(text);
});

test('a tenant can ask for codes instead of symbols', () => {
  tenantShows({ showCode: true });
  expect(getPriceWithCurrency(12.5, 'EUR', 2)).toBe('EUR 12.50');
  expect(getPriceWithCurrency(1, 'XQQ')).toBe('XQQ 1');
  expect(getPriceWithCurrency(1)).toBe('€1');
});

test.each([
  [{ gross: 12, net: 10 }, 12, 10],
  [{ priceGross: 12, priceNet: 10 }, 12, 10],
  [{ gross: 0, net: 10 }, 0, 10],
  [{ net: 10 }, 10, 10],
  [{ gross: 12 }, 12, 0],
  [7, 7, 7],
  [undefined, 0, 0],
])('%j is %d gross and %d net', (price, gross, net) => {
  tenantShows({ showGrossPrice: true });
  expect(getGrossNetPrice(price)).toBe(gross);
  tenantShows({ showGrossPrice: false });
  expect(getGrossNetPrice(price)).toBe(net);
});

test.each([
  [10, 7.5, '25'],
  [10, 12, '-20'],
  [0, 5, null],
  [10, 0, null],
])('from %d to %d is a discount of %s percent', (price, discounted, expected) => {
  expect(getDiscountPercentage(price, discounted)).toBe(expected);
});

test.each([
  ['3.456', 2, '3.46'],
  ['12 km', 1, '12.0'],
  [0, 2, 0],
  ['', 2, ''],
])('%j with %d decimals is %j', (value, decimals, expected) => {
  expect(convertValueToDecimalNumber(value, decimals)).toBe(expected);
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
  expect(getDefaultBalance([named, marked])).toBe(marked);
  expect(getDefaultBalance([balance(3, 'Graz'), named])).toBe(named);
  expect(getDefaultBalance([balance(3, 'Graz')])).toBeUndefined();
});
