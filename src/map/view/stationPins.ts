/*
 * Works out how a station's pin looks: its size by zoom level, and its picture by the station's
 * state. A branch's own pictures go before the built-in ones. Whether a station matches the
 * filters is decided by isAvailable, apart from the choice of picture.
 */
import type { Branch } from '@/core/records/branch';
import { getMapPinIcons } from '@/core/utils/mapPins';
import type { ByZoom } from '@/platform/map/types';
import type { AvailableStation } from './selectors';

/**
 * Pairs of zoom level and size, in ascending order of zoom.
 */
const GROWTH = [
  [12, 0.32],
  [13, 0.34],
  [14, 0.37],
  [15, 0.4],
  [16, 0.43],
  [17, 0.46],
  [18, 0.5],
] as const;

/** Stations can be found from afar, so their pins grow differently. */
export function markerSize(factor: unknown = 1): ByZoom {
  // A factor that is missing, 0 or not a number counts as 1, so that no pin shrinks to nothing. A
  // factor of "2" turns 0.4 at zoom 15 into 0.8.
  const times = Number(factor) || 1;
  return GROWTH.map(([zoom, size]) => [zoom, size * times] as const);
}

export const STATION_LOOK = { size: markerSize(), shift: [1, -4], standIn: 'stationPin' } as const;

/** When no station matches the filters, all are shown as usual. */
export function isAvailable({ id }: Pick<Branch, 'id'>, matches: readonly AvailableStation[]) {
  if (matches.length === 0) return true;
  // A match with an empty list of categories doesn't count.
  return matches.some(
    ({ branch, availableCategories }) => branch?.id === id && availableCategories?.length,
  );
}

interface StationState {
  /** The station of the rental. */
  active: boolean;
  selected: boolean;
  available: boolean;
}

/**
 * The first state that holds wins: active before selected before available. A station that is both
 * active and selected therefore shows its active picture.
 */
export function stationPicture(
  { appProperties }: Pick<Branch, 'appProperties'>,
  { active, selected, available }: StationState,
): string {
  const own = (key: string) => appProperties?.[key] as string | undefined;
  const builtIn = (kind: string) => getMapPinIcons({ type: 'BOOKING' }, kind).icon;
  if (active) return own('stationImage.active') ?? builtIn('active');
  if (selected) return own('stationImage.selected') ?? builtIn('active');
  if (available) return own('stationImage') ?? builtIn('default');
  // No built-in picture exists for this case, so only the branch's own can show the station.
  return own('stationImage.noFilterMatch') ?? '';
}
