/*
 * Checks how zones get their colour and opacity, and which branches and promotions get a zone. The
 * tenant's colours are the defaults with three plain names put in, so an expected value shows at
 * once where it came from.
 */
import type { Branch, PromotionArea } from '@/core/records/branch';
import { settingsDefaults } from '@/core/settings/defaults';
import { branchZones, promotionZones } from './zones';

/**
 * A single point is enough, as the shape is passed on without being measured.
 */
const shape = { coordinates: [[[[16, 48]]]] } as unknown as Branch['businessArea'];
/**
 * The order of `types` matters: the first one decides whether a branch has zones.
 */
const branch = (id: number, types: string[], appProperties: Branch['appProperties'] = {}) =>
  ({ id, types, appProperties, mapOverlayProhibited: shape }) as Branch;

const colors = {
  ...settingsDefaults()['theme.colors.map'],
  mapOverlayProhibited: 'red',
  mapOverlayDiscount: 'green',
  mapOverlaySurcharge: 'orange',
};

test('branches may colour their zones; an empty colour and an opacity of 0 are ignored', () => {
  const zones = branchZones(
    [
      branch(1, ['FREE_FLOATING', 'STATION_BASED']),
      branch(2, ['STATION_BASED']),
      branch(3, ['FREE_FLOATING'], { prohibitedAreaColor: '', prohibitedAreaOpacity: 0 }),
      branch(4, ['FREE_FLOATING'], { prohibitedAreaColor: 'blue', prohibitedAreaOpacity: 0.5 }),
      { ...branch(5, ['FREE_FLOATING']), mapOverlayProhibited: undefined },
    ],
    'mapOverlayProhibited',
    colors,
  );
  // Branch 1 stays because STATION_BASED is only its second type, while 2 has it first. Branch 5
  // has no shape. The opacity of 0.15 is the tenant's default, which also replaces the 0 of branch
  // 3.
  expect(zones.map(({ key, values }) => [key, values])).toEqual([
    ['mapOverlayProhibited 1', { color: 'red', opacity: 0.15 }],
    ['mapOverlayProhibited 3', { color: 'red', opacity: 0.15 }],
    ['mapOverlayProhibited 4', { color: 'blue', opacity: 0.5 }],
  ]);
});

test('every promotion that is no discount is a surcharge', () => {
  const areas = ['GeoFencePromotion', 'GeoFenceSurcharge', 'Other'].map(
    (type) => ({ type, geoFence: shape }) as PromotionArea,
  );
  // The unknown type "Other" falls to the surcharge's colour.
  expect(promotionZones(areas, colors).map(({ values }) => values?.color)).toEqual([
    'green',
    'orange',
    'orange',
  ]);
});
