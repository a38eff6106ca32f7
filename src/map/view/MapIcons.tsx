import { useMemo } from 'react';
import { Colors } from '@/core/palette';
import type { Vehicle } from '@/core/records/vehicle';
import { useSelector } from '@/core/store/hooks';
import { getIconSize } from '@/core/utils/mapPins';
import { MapSource } from '@/platform/map';
import type { MapFeature, MapLayer } from '@/platform/map/types';
import { featureOf, type Placed } from './features';
import { pinSize } from './pins';
import { selectDotsFrom, selectPinsFrom } from './selectors';
import type { MapPlace } from './stack';
import { useVehiclePress } from './useVehiclePress';

const PRESS_SIZE = 9;
const DOT_RADIUS = [
  [9, 1],
  [14, 6],
] as const;

/** How one feature looks; all of them share their layers. */
export interface IconLook {
  /** The pin's address. */
  image: string;
  mapIconSize?: number;
  circleColor?: string;
  circleStrokeColor?: string;
}

type Values = NonNullable<MapFeature['values']>;

const knownValues = new Map<string, Values>();

/** One object for each look, however often it is asked for. Further values are for the caller's own layers. */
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

/** The same feature for a record that looks the same: what a poll left alone costs the map nothing. */
export function iconFeature<Item extends Placed>(item: Item, values: Values): MapFeature<Item> {
  const known = features.get(item) as MapFeature<Item> | undefined;
  if (known?.values === values) return known;
  const feature: MapFeature<Item> = { ...featureOf(item), values };
  features.set(item, feature as MapFeature<never>);
  return feature;
}

interface Props<Item> {
  /** Unique within the map. */
  name: string;
  /** Made by `iconFeature`. */
  features: readonly MapFeature<Item>[];
  place: MapPlace;
  /** Further layers on the same features, such as counts. Memoised by the caller. */
  layers?: readonly MapLayer[];
  /** Comes before everything else; true ends the press. */
  onPress?(feature: MapFeature<Item>): boolean;
}

const noLayers: readonly MapLayer[] = [];

/** Vehicles and what else is pressed like one: dots from afar, pins from close by. */
export function MapIcons<Item>(props: Props<Item>) {
  const { name, features, place, layers = noLayers, onPress } = props;
  const pinsFrom = useSelector(selectPinsFrom);
  const dotsFrom = useSelector(selectDotsFrom);
  const pressVehicle = useVehiclePress();
  const allLayers = useMemo<readonly MapLayer[]>(
    () => [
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
        size: getIconSize(0.2, 0.5),
        scale: { value: 'size' },
        anchor: 'bottom',
      },
      ...layers,
    ],
    [name, place, dotsFrom, pinsFrom, layers],
  );

  async function press(feature: MapFeature<Item>) {
    if (onPress?.(feature)) return;
    await pressVehicle(feature.item as Vehicle);
  }

  return (
    <MapSource
      id={name}
      features={features}
      layers={allLayers}
      pressSize={PRESS_SIZE}
      onPress={press}
    />
  );
}
