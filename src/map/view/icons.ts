import { Colors } from '@/core/palette';
import type { RootState } from '@/core/store/state';
import { getIconSize } from '@/core/utils/mapPins';
import type { MapFeature, MapLayer } from '@/platform/map/types';
import { featureOf, type Placed } from './features';
import { type PinGroup, pinOf, pinSize } from './pins';
import type { MapPlace } from './stack';

const DOT_RADIUS = [
  [9, 1],
  [14, 6],
] as const;

/** For pins. Small, or a pin on top would take the presses on its neighbours. */
export const PRESS_SIZE = 9;

/** The source of all free vehicles, and its place. */
export const VEHICLES = 'vehicles';

/** The look of one feature. All features share the same layers. */
interface IconLook {
  /** The pin's address. */
  image: string;
  mapIconSize?: number;
  circleColor?: string;
  circleStrokeColor?: string;
}

type Values = NonNullable<MapFeature['values']>;

const knownValues = new Map<string, Values>();

/** Returns the same object for the same look. `further` values are for the caller's own layers. */
export function iconValues(look: IconLook, further?: Values): Values {
  const values = {
    ...further,
    image: look.image,
    size: look.mapIconSize ?? pinSize(),
    color: look.circleColor || Colors.colors.PRIMARY,
    outline: look.circleStrokeColor || Colors.colors.WHITE,
  };
  const name = JSON.stringify(values);
  const known = knownValues.get(name);
  if (!known) knownValues.set(name, values);
  return known ?? values;
}

const features = new WeakMap<object, MapFeature<never>>();

/** The same feature object for a record that looks the same: unchanged features cost the map nothing. */
export function iconFeature<Item extends Placed>(item: Item, values: Values): MapFeature<Item> {
  const known = features.get(item) as MapFeature<Item> | undefined;
  if (known?.values === values) return known;
  const feature: MapFeature<Item> = { ...featureOf(item), values };
  features.set(item, feature as MapFeature<never>);
  return feature;
}

type DotColors = Pick<
  RootState['auth']['settings']['theme.colors.map'],
  'vehicleCircleColor' | 'vehicleCircleStrokeColor'
>;

function lookOf(group: PinGroup, colors: DotColors): IconLook {
  const properties = group.category?.appProperties;
  const { icon, defaultIcon } = pinOf(group);
  return {
    image: icon,
    mapIconSize: pinSize(defaultIcon ? undefined : properties),
    circleColor: (properties?.vehicleCircleColor as string) || colors.vehicleCircleColor,
    circleStrokeColor:
      (properties?.vehicleCircleStrokeColor as string) || colors.vehicleCircleStrokeColor,
  };
}

/** All free vehicles, for one source. */
export const vehicleFeatures = (groups: readonly PinGroup[], colors: DotColors) =>
  groups.flatMap((group) => {
    const values = iconValues(lookOf(group, colors));
    return group.vehicles.map((vehicle) => iconFeature(vehicle, values));
  });

interface IconLayers {
  /** Unique within the map. */
  name: string;
  place: MapPlace;
  dotsFrom: number;
  pinsFrom: number;
}

/** Dots from afar, pins from close by. */
export const iconLayers = ({ name, place, dotsFrom, pinsFrom }: IconLayers): MapLayer[] => [
  {
    kind: 'circle',
    id: `${name} dot`,
    place,
    minZoom: dotsFrom,
    maxZoom: pinsFrom,
    radius: DOT_RADIUS,
    color: { value: 'color' },
    outlineColor: { value: 'outline' },
    outlineWidth: 1,
  },
  {
    kind: 'picture',
    id: `${name} icon`,
    place,
    minZoom: pinsFrom,
    picture: { value: 'image' },
    standIn: 'vehiclePin',
    size: getIconSize(0.2, 0.5),
    scale: { value: 'size' },
    anchor: 'bottom',
  },
];
