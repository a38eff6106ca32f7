import { useMemo } from 'react';
import { MapSource } from '@/platform/map';
import type { MapFeature, PictureLayer } from '@/platform/map/types';
import type { MapPlace } from './stack';

interface PicturedFeature<Item> {
  feature: MapFeature<Item>;
  /** An address, or a name known to the map. Without it the item is not drawn. */
  picture: string | undefined;
  /** For items of different sizes. */
  size?: PictureLayer['size'];
}

interface Props<Item> {
  /** Unique within the map. */
  name: string;
  place: MapPlace;
  items: readonly PicturedFeature<Item>[];
  /** Memoised by the caller. */
  look: Omit<PictureLayer, 'kind' | 'id' | 'place' | 'picture'>;
  onPress?(feature: MapFeature<Item>): void;
  pressSize?: number;
}

/** Draws a picture for each item. Items with the same picture and size share a source. */
export function Pictures<Item>({ name, place, items, look, onPress, pressSize }: Props<Item>) {
  const groups = useMemo(() => {
    const byLook = new Map<string, { features: MapFeature<Item>[]; layers: PictureLayer[] }>();
    for (const { feature, picture, size = look.size } of items) {
      if (!picture) continue;
      const id = `${name} ${picture} ${JSON.stringify(size)}`;
      const group = byLook.get(id);
      if (group) group.features.push(feature);
      else
        byLook.set(id, {
          features: [feature],
          layers: [{ ...look, size, kind: 'picture', id: `${id} symbols`, place, picture }],
        });
    }
    return [...byLook];
  }, [name, place, items, look]);

  return groups.map(([id, { features, layers }]) => (
    <MapSource
      key={id}
      id={id}
      features={features}
      layers={layers}
      onPress={onPress}
      pressSize={pressSize}
    />
  ));
}
