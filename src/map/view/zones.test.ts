import type { Branch, PromotionArea } from '../../core/records/branch';
import { branchZones, promotionZones } from './zones';

const shape = { coordinates: [[[[16, 48]]]] } as unknown as Branch['businessArea'];
const branch = (id: number, types: string[], appProperties: Branch['appProperties'] = {}) =>
  ({ id, types, appProperties, mapOverlayProhibited: shape }) as Branch;

const look = {
  name: 'mapOverlayProhibited',
  areaColorName: 'prohibitedArea',
  fillColor: 'red',
  opacity: 0.15,
} as const;

test('branches may colour their zones; an empty colour and an opacity of 0 are no wish', () => {
  const zones = branchZones(
    [
      branch(1, ['FREE_FLOATING', 'STATION_BASED']),
      branch(2, ['STATION_BASED']),
      branch(3, ['FREE_FLOATING'], { prohibitedAreaColor: '', prohibitedAreaOpacity: 0 }),
      branch(4, ['FREE_FLOATING'], { prohibitedAreaColor: 'blue', prohibitedAreaOpacity: 0.5 }),
      { ...branch(5, ['FREE_FLOATING']), mapOverlayProhibited: null },
    ],
    look,
  );
  expect(
    zones.map(({ features, layers: [fill, outline] }) => [
      features.map(({ key }) => key),
      fill?.kind === 'fill' && [fill.color, fill.opacity],
      outline?.kind === 'line' && [outline.color, outline.opacity],
    ]),
  ).toEqual([
    [
      [1, 3],
      ['red', 0.15],
      ['red', undefined],
    ],
    [[4], ['blue', 0.5], ['blue', undefined]],
  ]);
});

test('every promotion that is no discount is a surcharge', () => {
  const areas = ['GeoFencePromotion', 'GeoFenceSurcharge', 'Other'].map(
    (type) => ({ type, geoFence: shape }) as PromotionArea,
  );
  const zones = promotionZones(areas, {
    fillColorDiscount: 'green',
    fillColorSurcharge: 'orange',
    opacityDiscount: 0.1,
    opacitySurcharge: 0.2,
  });
  expect(zones.map(({ id, features }) => [id, features.length])).toEqual([
    ['promotion green 0.1', 1],
    ['promotion orange 0.2', 2],
  ]);
});
