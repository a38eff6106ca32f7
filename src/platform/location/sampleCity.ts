import { buildValues } from '../buildValues';
import type { Fix } from './types';

/** Kilometres. Both of the sandbox's towns are closer than this. */
const REACH = 50;
const KILOMETRES_PER_DEGREE = 111.2;

/**
 * The sandbox has vehicles only around one city. A rider who is far from it is placed in its centre, because their map
 * would be empty.
 */
export function inSampleCity(fix: Fix): Fix {
  const centre = buildValues.SANDBOX_CITY;
  if (!centre) return fix;
  const north = fix.coords.latitude - centre.latitude;
  const east =
    (fix.coords.longitude - centre.longitude) * Math.cos((centre.latitude * Math.PI) / 180);
  const isNear = Math.hypot(north, east) * KILOMETRES_PER_DEGREE <= REACH;
  return isNear ? fix : { ...fix, coords: { ...fix.coords, ...centre } };
}
