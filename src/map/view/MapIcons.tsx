import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { Colors } from '../../core/palette';
import type { Vehicle } from '../../core/records/vehicle';
import { getIconSize } from '../../core/utils/mapPins';
import { MapSource } from '../../platform/map';
import type { MapFeature, MapLayer } from '../../platform/map/types';
import { selectDotsFrom, selectPinsFrom } from './selectors';
import type { MapPlace } from './stack';
import { useVehiclePress } from './useVehiclePress';

const PRESS_SIZE = 9;
const DOT_RADIUS = [
  [9, 1],
  [14, 6],
] as const;

interface Props<Item> {
  /** Unique within the map. */
  name: string;
  features: readonly MapFeature<Item>[];
  /** The pin's address. */
  image: string;
  mapIconSize?: number;
  circleColor?: string | null;
  circleStrokeColor?: string | null;
  place?: MapPlace;
  /** Further layers on the same features, such as counts. Memoised by the caller. */
  layers?: readonly MapLayer[];
  /** Comes before everything else; true ends the press. */
  onPress?(feature: MapFeature<Item>): Promise<boolean>;
}

const noLayers: readonly MapLayer[] = [];

/** Features that share a pin: dots from afar, the picture from close by. */
export function MapIcons<Item>(props: Props<Item>) {
  const { name, features, image, mapIconSize = 1.5, place = 'vehicles', layers = noLayers } = props;
  const { onPress } = props;
  const pinsFrom = useSelector(selectPinsFrom);
  const dotsFrom = useSelector(selectDotsFrom);
  const color = props.circleColor || Colors.colors.PRIMARY;
  const outlineColor = props.circleStrokeColor || Colors.colors.WHITE;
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
        color,
        outlineColor,
        outlineWidth: 1,
      },
      {
        kind: 'picture',
        id: `${name} icon`,
        place,
        minZoom: pinsFrom,
        picture: image,
        size: getIconSize(0.2 * mapIconSize, 0.5 * mapIconSize),
        anchor: 'bottom',
      },
      ...layers,
    ],
    [name, place, dotsFrom, pinsFrom, color, outlineColor, image, mapIconSize, layers],
  );

  async function press(feature: MapFeature<Item>) {
    if (await onPress?.(feature)) return;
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
