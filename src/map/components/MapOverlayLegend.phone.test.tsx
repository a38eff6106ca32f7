import { explainZone } from './MapOverlayLegend';

test.each([
  [0.29, /\b29 ?%/],
  [0.12345, /\b12\.35 ?%/],
  [undefined, /^$/],
])('a discount of %p is told with two decimals at most', (discount, figure) => {
  expect(explainZone({ type: 'mapOverlayDiscount', discount }).text).toMatch(figure);
});
