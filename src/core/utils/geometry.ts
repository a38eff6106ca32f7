import { KILOMETERS_UNIT } from '../constants';

const KILOMETRES_PER_MILE = 1.609344;
const NAUTICAL_MILES_PER_MILE = 0.8684;

export const milesToKm = (miles: number) => miles * KILOMETRES_PER_MILE;

/**
 * Great-circle distance in statute miles, in kilometres for "K" and nautical miles for "N".
 * Latitude first, unlike the positions that the backend sends.
 */
export function distance(
  latitude1: number,
  longitude1: number,
  latitude2: number,
  longitude2: number,
  unit?: string,
): number {
  if (latitude1 === latitude2 && longitude1 === longitude2) return 0;
  const radians = (degrees: number) => (Math.PI * degrees) / 180;
  const [from, to] = [radians(latitude1), radians(latitude2)];
  const cosine =
    Math.sin(from) * Math.sin(to) +
    Math.cos(from) * Math.cos(to) * Math.cos(radians(longitude1 - longitude2));
  // Rounding can carry it past 1, where there is no angle.
  const angle = Math.acos(Math.min(1, cosine));
  const miles = ((angle * 180) / Math.PI) * 60 * 1.1515;
  if (unit === KILOMETERS_UNIT) return milesToKm(miles);
  return unit === 'N' ? miles * NAUTICAL_MILES_PER_MILE : miles;
}

/** How many points wide the whole world is at zoom level 0. */
const WORLD_WIDTH = 512;

/** From corner to corner of a map that fills the screen, in statute miles. */
export function visibleDiagonal(
  screen: { width: number; height: number },
  latitude: number,
  zoom: number,
): number {
  const degrees = (Math.hypot(screen.width, screen.height) * 360) / (WORLD_WIDTH * 2 ** zoom);
  return distance(0, 0, 0, degrees) * Math.cos((latitude * Math.PI) / 180);
}

type Place = readonly [x: number, y: number];

/** Whether the polygon (a zone's outer ring) holds the point: a ray crosses its edges an odd number of times. */
export function inside([x, y]: Place, polygon: readonly Place[]): boolean {
  let isInside = false;
  let previous = polygon.at(-1);
  for (const vertex of polygon) {
    const [xi, yi] = vertex;
    const [xj, yj] = previous ?? vertex;
    if (yi > y !== yj > y && x < ((xj - xi) * (y - yi)) / (yj - yi) + xi) isInside = !isInside;
    previous = vertex;
  }
  return isInside;
}

/** Whether the first circle holds the second one whole; radii in kilometres. */
export const getCircleContainsOtherCircle = (
  latitude1: number,
  longitude1: number,
  latitude2: number,
  longitude2: number,
  radius1: number,
  radius2: number,
) => radius1 >= distance(latitude1, longitude1, latitude2, longitude2, KILOMETERS_UNIT) + radius2;
