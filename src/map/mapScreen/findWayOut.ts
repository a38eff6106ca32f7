import { height } from '@/core/config';
import type { MapPlacement } from '@/platform/map/types';

/**
 * Degrees that bring a place out from under a sheet of that many points, into the middle of what
 * stays free; nothing for a place that the sheet leaves in sight.
 */
export function findWayOut({ bounds }: MapPlacement, latitude: number, sheet: number) {
  const [, north] = bounds.northEast;
  const [, south] = bounds.southWest;
  const covered = ((north - south) * sheet) / height;
  return latitude < south + covered ? covered / 2 : undefined;
}
