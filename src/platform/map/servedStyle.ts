import { buildValues } from '../buildValues';

const PROVIDER = 'mapbox://styles/';

/** A build with a style server of its own asks that one: the provider doesn't know the sandbox's city. */
export function servedStyle(styleAddress: string) {
  if (!buildValues.MAP_STYLE_URL || !styleAddress.startsWith(PROVIDER)) return styleAddress;
  const name = styleAddress.slice(PROVIDER.length);
  return `${buildValues.MAP_STYLE_URL}?style=${encodeURIComponent(name)}`;
}
