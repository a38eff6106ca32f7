import type { ByZoom, MapCamera } from '@/platform/map/types';
import { profileConfig } from '../config';
import type { Coordinates } from '../records/geometry';
import type { CategoryAppProperties } from '../records/vehicle';

const FOLDERS = new Map([
  ['SCOOTER', 'Scooter'],
  ['KICKSCOOTER', 'Kickscooter'],
  ['CAR', 'Car'],
  ['BIKE', 'Bike'],
  ['BOOKING', 'Station'],
  ['DOCKING', 'Docking'],
]);

/** Pin states that have a built-in picture, with the names of their files. */
const FILES = new Map([
  ['default', 'default'],
  ['active', 'active'],
  ['reserved', 'reserved'],
  ['selected', 'selected'],
  ['closed', 'closed'],
  ['reward', 'reward'],
  ['reward.active', 'reward-active'],
  ['promotion', 'promotion'],
  ['promotion.active', 'promotion-active'],
  ['startLocation', 'startLocation'],
]);

/** `name` may hold folders. */
export const getMapPinImageUrl = (name: string) =>
  `${profileConfig.awsPublicAssetsBaseUrl}map_pins/${name}.png`;

/**
 * The category's own pin for a state, even if it is empty; otherwise the built-in pin of its type. No pin until the
 * properties have loaded.
 */
export function getMapPinIcons(
  properties: CategoryAppProperties | undefined,
  state: string,
): { icon: string; defaultIcon: boolean } {
  const own = `icon.map.${state}`;
  if (properties && Object.hasOwn(properties, own)) {
    return { icon: properties[own] as string, defaultIcon: false };
  }
  // An unknown type gets a car's pin, because nobody can find a vehicle without one.
  const folder = properties && (FOLDERS.get(properties.type ?? '') ?? 'Car');
  const file = FILES.get(state);
  if (!folder || !file) return { icon: '', defaultIcon: false };
  return { icon: getMapPinImageUrl(`${folder}/${file}`), defaultIcon: true };
}

/** A pin that grows from `small` to `large` between street and house level. */
export const getIconSize = (small: number, large: number): ByZoom => [
  [14, small],
  [22, large],
];

/** Degrees around a pressed place that the camera then shows. */
const SURROUNDINGS = 0.03;

export function cameraZoom(
  feature: { geometry: { coordinates: Readonly<Coordinates> } },
  camera: Pick<MapCamera, 'fit'>,
): void {
  const [longitude, latitude] = feature.geometry.coordinates;
  camera.fit(
    {
      southWest: [longitude - SURROUNDINGS, latitude - SURROUNDINGS],
      northEast: [longitude + SURROUNDINGS, latitude + SURROUNDINGS],
    },
    { padding: 0, duration: 1000 },
  );
}
