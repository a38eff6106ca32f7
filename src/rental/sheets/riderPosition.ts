import type { Coordinates } from '@/core/records/geometry';
import type { RootState } from '@/core/store/state';
import { getPosition } from '@/core/utils/position';
import { location } from '@/platform/location';

/** The map follows the rider, so a fresh place is at hand. Nobody waits for the satellites here. */
const AT_HAND = { enableHighAccuracy: true, timeout: 700, maximumAge: 30_000 };

/** Where the rider stands, as far as the app may know and knows at once. */
export async function findRider(state: RootState): Promise<Coordinates | undefined> {
  if (!state.map.isEnabledLocation) return undefined;
  const fix = await getPosition(AT_HAND).catch(() => location.latest());
  return fix && [fix.coords.longitude, fix.coords.latitude];
}
