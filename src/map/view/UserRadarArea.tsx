/*
 * Draws the radar as a filled circle with an outline. The radius comes from the store and the
 * centre from `useRadarCenter`; `circleAround` turns both into a closed ring for one polygon
 * feature. Until a centre is known, nothing is drawn.
 */
import { useEffect, useMemo, useState } from 'react';
import type { Coordinates } from '@/core/records/geometry';
import { useSelector } from '@/core/store/hooks';
import { getCoordinates } from '@/core/utils/position';
import { MapSource } from '@/platform/map';
import type { MapFeature, MapLayer } from '@/platform/map/types';
import { useRadarColor } from '../radar/useRadarColor';
import { selectActiveRadar } from '../store/selectors';
import { circleAround } from './features';

const STANDARD_RADIUS = 1000;

/** The radar's circle. */
export function UserRadarArea() {
  const chosen = useSelector(({ map }) => map.radarRadius);
  const color = useRadarColor();
  // Converts metres to the kilometres that `circleAround` expects. A chosen 500 gives 0.5, and -1
  // gives the standard 1; 0 counts as chosen.
  const radius = (chosen > -1 ? chosen : STANDARD_RADIUS) / 1000;
  const center = useRadarCenter();
  const features = useMemo<MapFeature<undefined>[]>(
    () =>
      center
        ? [
            {
              key: 0,
              item: undefined,
              geometry: { type: 'Polygon', coordinates: [circleAround(center, radius)] },
            },
          ]
        : [],
    [center, radius],
  );
  const layers = useMemo<readonly MapLayer[]>(
    () => [
      { kind: 'fill', id: 'circlePolygonFill', place: 'radar', color, opacity: 0.1 },
      { kind: 'line', id: 'circlePolygonLine', place: 'radar', color, width: 2 },
    ],
    [color],
  );
  return center && <MapSource id="circlePolygon" features={features} layers={layers} />;
}

/** The radar's place. Without a radar, the place where the rider was when the circle first showed. */
function useRadarCenter() {
  const [radar] = useSelector(selectActiveRadar);
  const [center, setCenter] = useState<Coordinates | undefined>(radar?.position?.coordinates);
  useEffect(() => {
    // Once there is a centre, the rider's location is not asked for again.
    if (center) return;
    // The cleanup clears this flag, so an answer that arrives after unmount is dropped.
    let wanted = true;
    getCoordinates().then(([latitude, longitude]) => {
      // Coordinates arrive latitude first and are swapped to the map's order. A null in either
      // leaves the centre unset.
      if (wanted && latitude !== null && longitude !== null) setCenter([longitude, latitude]);
    });
    return () => {
      wanted = false;
    };
  }, [center]);
  return center;
}
