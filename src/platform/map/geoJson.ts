import { indexFeatures } from './changes';
import type { MapFeature } from './types';

export function toGeoJson({ key, geometry, values }: MapFeature) {
  return {
    type: 'Feature',
    geometry,
    properties: { ...values, key },
  } as unknown as GeoJSON.Feature;
}

/** If several features have the same key, only the last one counts. */
export function collection(features: readonly MapFeature[]): GeoJSON.FeatureCollection {
  return {
    type: 'FeatureCollection',
    features: [...indexFeatures(features).values()].map(toGeoJson),
  };
}
