/*
 * Scans the branches once for the station nearest to the centre of the map's bounds and returns
 * its coordinates, or undefined if none qualifies.
 */
import { KILOMETERS_UNIT } from '@/core/constants';
import type { Branch } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import { distance } from '@/core/utils/geometry';
import type { MapBounds } from '@/platform/map/types';
import { hasPosition } from './features';

/** The station closest to the middle of the visible map, unless it is farther than `limit` kilometres. */
export function findNearestStation(
  branches: readonly Branch[],
  { northEast, southWest }: MapBounds,
  limit: number,
): Coordinates | undefined {
  const longitude = (northEast[0] + southWest[0]) / 2;
  const latitude = (northEast[1] + southWest[1]) / 2;
  let nearest: { coordinates: Coordinates; away: number } | undefined;
  for (const branch of branches) {
    // The position check guards the destructuring below.
    if (!branch.types?.includes('STATION_BASED') || !hasPosition(branch)) continue;
    const { coordinates } = branch.position;
    const away = distance(latitude, longitude, coordinates[1], coordinates[0], KILOMETERS_UNIT);
    // On a tie the earlier branch stays.
    if (!nearest || away < nearest.away) nearest = { coordinates, away };
  }
  // The limit is inclusive: with 5, a station exactly 5 kilometres away is still returned.
  return nearest && nearest.away <= limit ? nearest.coordinates : undefined;
}
