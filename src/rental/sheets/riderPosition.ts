import type { Coordinates } from '@/core/records/geometry';
import type { RootState } from '@/core/store/state';
import { location } from '@/platform/location';

/** The rider's position, as far as the app knows it. */
export function selectRiderPlace(state: RootState): Coordinates | undefined {
  const fix = state.map.isEnabledLocation ? location.latest() : undefined;
  return fix && [fix.coords.longitude, fix.coords.latitude];
}
