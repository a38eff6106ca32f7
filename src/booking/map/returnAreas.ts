/*
 * Derives the areas where a vehicle can be returned from the branches, and formats walking times.
 */
import { BRANCH_STATES, BRANCH_TYPES } from '@/core/constants';
import type { Branch } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import { hoursAndMinutes } from '@/core/utils/time';
import { generateArrayWithUniqueObjectsByKey } from '@/core/utils/values';

/** A city or street with stations, and the place of the first one. */
export interface ReturnArea {
  name: string;
  coordinates: Coordinates;
}

const STATES: string[] = [BRANCH_STATES.OPERATIONAL, BRANCH_STATES.HIBERNATION];
const TYPES: string[] = [BRANCH_TYPES.BOOKING_TIMESLOT, BRANCH_TYPES.STATION_BASED];

export function listReturnAreas(branches: readonly Branch[], searchField: string): ReturnArea[] {
  // Any setting other than 'street' falls back to the city.
  const field = searchField === 'street' ? 'street' : 'city';
  const areas = branches.flatMap(({ state, types, position, contactInfo }) => {
    const address = contactInfo?.address ?? {};
    const isStation = STATES.includes(state) && types?.some((type) => TYPES.includes(type));
    // The test is for the key, not its value: an address whose city is present but undefined stays
    // in the list with an empty name.
    if (!isStation || !(field in address) || !position) return [];
    return { name: address[field] ?? '', coordinates: position.coordinates };
  });
  return generateArrayWithUniqueObjectsByKey(areas, 'name');
}

/** "1:16'" for 75.2 minutes. */
export function walkingTimeText(minutes: number): string {
  // The `|| 0` turns NaN into 0, and the maximum does the same for negative durations.
  const whole = Math.max(0, Math.ceil(minutes) || 0);
  return `${hoursAndMinutes(whole)}'`;
}
