/*
 * Draws the first path of the stored directions as a line on the map. The encoded points are
 * decoded into a single feature, and the layer is built separately, so a change of style or colour
 * does not decode the route again. Without points nothing is drawn.
 */
import { useMemo } from 'react';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { MapSource } from '@/platform/map';
import type { MapFeature, MapLayer } from '@/platform/map/types';
import { decodePolyline } from './features';

interface Props {
  /** A row of dots instead of a line. */
  alternativeStyle?: boolean;
}

/** The walking route. */
export function Directions({ alternativeStyle = false }: Props) {
  const points = useSelector(({ map }) => map.getDirection.direction?.paths?.[0]?.points);
  // `MapLayers` mounts the two styles under separate conditions, so each needs source and layer
  // ids of its own.
  const id = alternativeStyle ? 'dottedRoute' : 'route';
  const color = Colors.colors.PRIMARY;
  const features = useMemo<MapFeature<undefined>[]>(() => {
    if (!points) return [];
    const coordinates = decodePolyline(points);
    return [{ key: 0, item: undefined, geometry: { type: 'LineString', coordinates } }];
  }, [points]);
  const layers = useMemo<readonly MapLayer[]>(
    () => [
      {
        kind: 'line',
        id: `${id} line`,
        place: 'route',
        color,
        width: 5,
        opacity: 0.7,
        ...(alternativeStyle && { dashes: [0, 2] }),
      },
    ],
    [id, color, alternativeStyle],
  );
  return features.length > 0 && <MapSource id={id} features={features} layers={layers} />;
}
