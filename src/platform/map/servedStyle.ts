import { buildValues } from '../buildValues';

const PROVIDER = 'mapbox://styles/';

/**
 * The address from which a style is loaded. The sandbox serves its own styles, because the provider doesn't know its
 * city.
 */
export function servedStyle(styleAddress: string) {
  if (!buildValues.MAP_STYLE_URL || !styleAddress.startsWith(PROVIDER)) return styleAddress;
  const name = styleAddress.slice(PROVIDER.length);
  return `${buildValues.MAP_STYLE_URL}?style=${encodeURIComponent(name)}`;
}
