/*
 * Checks the discount text of explainZone, including the empty text for a missing discount.
 */
import { explainZone } from './MapOverlayLegend';

test.each([
  [0.29, /\b29 ?%/],
  [0.12345, /\b12\.35 ?%/],
  [undefined, /^$/],
])('a discount of %p is shown with at most two decimals', (discount, figure) => {
  expect(explainZone({ type: 'mapOverlayDiscount', discount }).text).toMatch(figure);
});
