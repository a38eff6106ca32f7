/*
 * Converts between records and map geometry: points with a position become features, a centre and
 * radius become a ring, and encoded text becomes a line. Coordinates leave here longitude first.
 */
import type { Coordinates, Point } from '@/core/records/geometry';
import type { MapFeature } from '@/platform/map/types';

export interface Placed {
  id: number;
  position: Point;
}

/**
 * Keyed weakly by the record object, so an entry can go when its record does. Records must be
 * replaced rather than mutated, or a new position would not reach the cached feature.
 */
const features = new WeakMap<object, MapFeature<never>>();

/** The same feature object for the same record: unchanged features cost the map nothing. */
export function featureOf<Item extends Placed>(item: Item): MapFeature<Item> {
  const known = features.get(item);
  if (known) return known as MapFeature<Item>;
  const feature: MapFeature<Item> = { key: item.id, geometry: pointAt(item.position), item };
  features.set(item, feature as MapFeature<never>);
  return feature;
}

export const pointAt = ({ coordinates }: Point) => ({ type: 'Point' as const, coordinates });

/** GeoJSON allows a third number, the height. */
export const hasPosition = (item: { position?: Point } | undefined): boolean =>
  (item?.position?.coordinates?.length ?? 0) >= 2;

const MEAN_EARTH_RADIUS = 6371.0088;
const CIRCLE_VERTICES = 50;

/** A ring around the centre at this distance in kilometres. */
export function circleAround([longitude, latitude]: Readonly<Coordinates>, radius: number) {
  const radians = Math.PI / 180;
  const angle = radius / MEAN_EARTH_RADIUS;
  const north = latitude * radians;
  const ring = Array.from({ length: CIRCLE_VERTICES }, (_, index): Coordinates => {
    // The minus makes the ring run counterclockwise, as GeoJSON asks of outer rings. Neighbouring
    // vertices are 7.2 degrees apart.
    const bearing = (-index * 2 * Math.PI) / CIRCLE_VERTICES;
    const sine =
      Math.sin(north) * Math.cos(angle) + Math.cos(north) * Math.sin(angle) * Math.cos(bearing);
    const east = Math.atan2(
      Math.sin(bearing) * Math.sin(angle) * Math.cos(north),
      Math.cos(angle) - Math.sin(north) * sine,
    );
    return [longitude + east / radians, Math.asin(sine) / radians];
  });
  // A polygon ring has to end on its first position, which makes 51 entries.
  return [...ring, ring[0] as Coordinates];
}

/** Decodes the routing service's polyline: five decimals, each point relative to the last. */
export function decodePolyline(text: string): Coordinates[] {
  const line: Coordinates[] = [];
  let position = 0;
  // Each character carries five bits, lowest group first, and 32 marks that more follow. The last
  // bit of the result holds the sign: `A` gives 2 and so 1, `B` gives 3 and so -2.
  const next = () => {
    let value = 0;
    let shift = 0;
    let chunk: number;
    do {
      chunk = text.charCodeAt(position++) - 63;
      value |= (chunk & 31) << shift;
      shift += 5;
    } while (chunk >= 32);
    return value & 1 ? ~(value >> 1) : value >> 1;
  };
  let latitude = 0;
  let longitude = 0;
  while (position < text.length) {
    // Latitude comes first in the text. The sums stay whole numbers until the division, so
    // rounding errors do not build up along the line.
    latitude += next();
    longitude += next();
    line.push([longitude / 1e5, latitude / 1e5]);
  }
  return line;
}
