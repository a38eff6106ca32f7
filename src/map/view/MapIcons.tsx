import { useMemo } from 'react';
import type { Vehicle } from '@/core/records/vehicle';
import { useSelector } from '@/core/store/hooks';
import { MapSource } from '@/platform/map';
import type { MapFeature, MapLayer } from '@/platform/map/types';
import { iconLayers, PRESS_SIZE } from './icons';
import { selectDotsFrom, selectPinsFrom } from './selectors';
import type { MapPlace } from './stack';
import { useVehiclePress } from './useVehiclePress';

interface Props<Item> {
  /** Unique within the map. */
  name: string;
  /** Made by `iconFeature`. */
  features: readonly MapFeature<Item>[];
  place: MapPlace;
  /** Further layers for the same features, such as counts. Memoised by the caller. */
  layers?: readonly MapLayer[];
  /** Called first. If it returns false, the press counts as one on a vehicle. */
  onPress?(feature: MapFeature<Item>): boolean;
}

const noLayers: readonly MapLayer[] = [];

/** Vehicles and similar features: dots from afar, pins from close by. */
export function MapIcons<Item>(props: Props<Item>) {
  const { name, features, place, layers = noLayers, onPress } = props;
  const pinsFrom = useSelector(selectPinsFrom);
  const dotsFrom = useSelector(selectDotsFrom);
  const pressVehicle = useVehiclePress();
  const allLayers = useMemo<readonly MapLayer[]>(
    () => [...iconLayers({ name, place, dotsFrom, pinsFrom }), ...layers],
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
