/** Longitude first. */
export type Coordinates = [longitude: number, latitude: number];

export interface Point {
  type?: 'Point';
  coordinates: Coordinates;
}

/** Zones, each a list of rings; the first ring is the outline. */
export interface MultiPolygon {
  type?: 'MultiPolygon';
  coordinates: Coordinates[][][];
}
