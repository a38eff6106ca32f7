import { buildValues } from '../buildValues';
import type { Fix } from './types';

/** Of the sandbox's city (sandbox/city/geometry.ts). */
const CENTRE = { latitude: 48.2067034, longitude: 16.3701653 };
/** Kilometres; its two towns lie closer. */
const REACH = 50;
const KILOMETRES_PER_DEGREE = 111.2;

/** The sandbox knows one city: a position far from it becomes its middle, not an empty map. */
export function inSampleCity(fix: Fix): Fix {
  if (!buildValues.IS_SANDBOX) return fix;
  const north = fix.coords.latitude - CENTRE.latitude;
  const east =
    (fix.coords.longitude - CENTRE.longitude) * Math.cos((CENTRE.latitude * Math.PI) / 180);
  const isNear = Math.hypot(north, east) * KILOMETRES_PER_DEGREE <= REACH;
  return isNear ? fix : { ...fix, coords: { ...fix.coords, ...CENTRE } };
}
