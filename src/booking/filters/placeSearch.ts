/*
 * Looks up places by name and returns the features of the answer. The types, countries and limit
 * come from the map settings, and the language is that of the device's first locale. Failures are
 * left to the caller.
 */
import { searchPlacesApi } from '@/core/endpoints/map';
import type { PlaceResult } from '@/core/records/booking';
import { selectMapSettings } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { selectUserPosition } from '@/map/store/selectors';
import { buildValues } from '@/platform/buildValues';
import { device } from '@/platform/device';

/** Places with this name; those near the rider come first. */
export async function geocodingService(state: RootState, text: string): Promise<PlaceResult[]> {
  const { types, country, limit } = selectMapSettings(state).mapSearchSettings;
  // The stored position has its parts in the opposite order to the request: "52.5;13.4" becomes
  // "13.4,52.5". An empty position gives an empty text, so "ip" is sent instead.
  const { data } = await searchPlacesApi(text, {
    proximity: selectUserPosition(state).split(';').reverse().join(',') || 'ip',
    types,
    country: country.join(','),
    limit,
    access_token: buildValues.MAPBOX_PUBLIC_ACCESS_TOKEN,
    language: device.locales()[0]?.languageCode,
  });
  return data.features;
}
