/*
 * Runs one price record and a null through extensionOptions and compares the resulting lists.
 */
import { connectStore } from '@/core/store/access';
import { freshState } from '@/testing/state';
import { extensionOptions } from './extensionOptions';

test('minutes for sale: whole numbers only, the fewest first, and none without a price', () => {
  const state = freshState();
  connectStore({ getState: () => state, dispatch: (action) => action });
  const offer = {
    currency: 'EUR',
    vehicleId: '7',
    '60': { gross: 3.6, net: 3 },
    free: { gross: 0 },
    '5': {},
    '30': { net: 2 },
    '15': { gross: 1 },
  };
  // For 60 minutes the gross 3.6 wins over the net 3, while 30 minutes has no gross and falls back
  // to its net 2.
  expect(extensionOptions(offer)).toEqual([
    { minutes: 15, price: '€1.00' },
    { minutes: 30, price: '€2.00' },
    { minutes: 60, price: '€3.60' },
  ]);
  expect(extensionOptions(null)).toEqual([]);
});
