/*
 * Finds stations and checks places that a request names. The lookups start from the STATION_BASED
 * branches of areas(), and input that fits nothing ends in `invalid`, a refusal with status 400.
 */
import type { Branch } from '../../src/core/records/branch.ts';
import type { Coordinates } from '../../src/core/records/geometry.ts';
import { areas, groundAt } from '../city/areas.ts';
import { gap, toPoint } from '../city/geometry.ts';
import { refuse } from '../server/refusal.ts';

export const invalid = (userMessage: string): never => refuse(400, 'B400', userMessage);

export const stations = () =>
  areas().branches.filter(({ types }) => types.includes('STATION_BASED'));

/**
 * Takes ids from a query as well as from a body: "21" and 21 find the same station. A missing id
 * becomes NaN and is refused.
 */
export const stationOf = (id: unknown): Branch =>
  stations().find((station) => station.id === Number(id)) ??
  invalid('We do not know this station.');

export function nearestStations(place: Coordinates): Branch[] {
  const away = ({ position }: Branch) => gap(toPoint(...place), toPoint(...position.coordinates));
  // Sorting in place is fine here, because stations() filters a new array on each call.
  return stations().sort((one, other) => away(one) - away(other));
}

/** Refuses a place to which no vehicle can be brought. */
export function pinOf(coordinates: unknown): Coordinates {
  const isPlace = Array.isArray(coordinates) && coordinates.every(Number.isFinite);
  if (!isPlace || coordinates.length < 2) return invalid('We do not know this place.');
  // Only the first two numbers are kept; anything after them is dropped.
  const pin: Coordinates = [coordinates[0], coordinates[1]];
  const { branchId, isProhibited } = groundAt(toPoint(...pin));
  if (branchId === undefined) invalid('This place lies outside the business area.');
  if (isProhibited) invalid('This place lies in a no-ride zone.');
  return pin;
}
