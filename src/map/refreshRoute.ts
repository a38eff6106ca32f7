import { KILOMETERS_UNIT } from '@/core/constants';
import type { Point } from '@/core/records/geometry';
import { store } from '@/core/store/access';
import { distance } from '@/core/utils/geometry';
import { getDirectionAndDistance, getPosition } from '@/core/utils/position';

/** Kilometres by which the position of a standing rider may vary. */
const STANDING_STILL = 0.01;

interface RouteOptions {
  /** The start of the route; by default the rider. */
  origin?: Point;
  /** Asked once the rider's position is known, because the sheet may have closed meanwhile. */
  isWanted?: () => boolean;
}

/** Loads the walking route to a station, but only if one of its ends has moved: the routing service is metered. */
export async function refreshRoute(
  station: { position?: Point } | undefined,
  { origin, isWanted }: RouteOptions = {},
): Promise<void> {
  const target = station?.position?.coordinates;
  if (!target || !store.getState().map.isEnabledLocation) return;
  const fix = origin
    ? { coords: { longitude: origin.coordinates[0], latitude: origin.coordinates[1] } }
    : await getPosition().catch(() => undefined);
  if (!fix || isWanted?.() === false) return;

  const ends = store.getState().map.routeEnds;
  const { latitude, longitude } = fix.coords;
  const isShown =
    ends?.startLng === target[0] &&
    ends.startLat === target[1] &&
    distance(ends.endLat, ends.endLng, latitude, longitude, KILOMETERS_UNIT) < STANDING_STILL;
  if (!isShown) await getDirectionAndDistance(station, fix);
}
