import type { Coordinates } from '@/core/records/geometry';
import type { RootState } from '@/core/store/state';
import { getPosition } from '@/core/utils/position';
import { location } from '@/platform/location';

/** The map follows the rider, so a recent position is there. A start waits for no better one. */
const AT_HAND = { enableHighAccuracy: true, timeout: 700, maximumAge: 30_000 };

/** The rider's position, if it is known at once. */
export async function findRider(state: RootState): Promise<Coordinates | undefined> {
  if (!state.map.isEnabledLocation) return undefined;
  const fix = await getPosition(AT_HAND).catch(() => location.latest());
  return fix && [fix.coords.longitude, fix.coords.latitude];
}
