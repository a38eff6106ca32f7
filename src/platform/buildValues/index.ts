/*
 * Chooses the values once, when the module loads, so they stay the same while the app runs. With a
 * sandbox address they come from `sandboxValues`, otherwise from the build's environment. A
 * missing variable raises no error here: most become an empty string, and the deep link falls back
 * to the operator's scheme.
 */
import operator from '../../../operator/operator.json';
import { sandboxValues } from './sandboxValues';
import type { BuildValues } from './types';

/**
 * Read outside `fromEnvironment`, because the sandbox's values need the key and the map token as
 * well.
 */
const signingKey = process.env.EXPO_PUBLIC_REQUEST_SIGNING_KEY ?? '';
const mapToken = process.env.EXPO_PUBLIC_MAPBOX_PUBLIC_ACCESS_TOKEN ?? '';

/** Each name is written out, because the build replaces it with its value. */
const fromEnvironment = (): BuildValues => ({
  SANDBOX_CITY: undefined,
  TENANT: process.env.EXPO_PUBLIC_TENANT ?? '',
  PRODUCTION: process.env.EXPO_PUBLIC_PRODUCTION ?? '',
  DEEP_LINK_URL: process.env.EXPO_PUBLIC_DEEP_LINK_URL || `${operator.scheme}://`,
  AWS_PUBLIC_ASSETS_BASE_URL: process.env.EXPO_PUBLIC_AWS_PUBLIC_ASSETS_BASE_URL ?? '',
  MAPBOX_PUBLIC_ACCESS_TOKEN: mapToken,
  TENANT_SWITCHER_ENABLED: process.env.EXPO_PUBLIC_TENANT_SWITCHER_ENABLED ?? '',
  REQUEST_SIGNING_KEY: signingKey,
  TENANT_DIRECTORY_URL: process.env.EXPO_PUBLIC_TENANT_DIRECTORY_URL ?? '',
  TENANT_DIRECTORY_STAGING_URL: process.env.EXPO_PUBLIC_TENANT_DIRECTORY_STAGING_URL ?? '',
  AUTH_SERVICE_URL: process.env.EXPO_PUBLIC_AUTH_SERVICE_URL ?? '',
  AUTH_SERVICE_STAGING_URL: process.env.EXPO_PUBLIC_AUTH_SERVICE_STAGING_URL ?? '',
  CORE_SERVICE_DOMAIN: process.env.EXPO_PUBLIC_CORE_SERVICE_DOMAIN ?? '',
  ROUTE_SERVICE_URL: process.env.EXPO_PUBLIC_ROUTE_SERVICE_URL ?? '',
  PLACE_SEARCH_URL: process.env.EXPO_PUBLIC_PLACE_SEARCH_URL ?? '',
  MAPS_SERVICE_URL: process.env.EXPO_PUBLIC_MAPS_SERVICE_URL ?? '',
  LINK_SERVICE_URL: `https://${process.env.EXPO_PUBLIC_LINK_SERVICE_HOST ?? ''}`,
  ANALYTICS_KEY: process.env.EXPO_PUBLIC_ANALYTICS_KEY ?? '',
  ANALYTICS_HOST: process.env.EXPO_PUBLIC_ANALYTICS_HOST ?? '',
  // Phones draw the provider's own styles.
  MAP_STYLE_URL: '',
});

const sandboxUrl = process.env.EXPO_PUBLIC_SANDBOX_URL;

/**
 * The order of the spreads matters: a map token from the environment replaces the sandbox's own.
 * Without one, the empty string spreads to nothing and the value 'sandbox' stays. `MAP_STYLE_URL`
 * is the sandbox's in both cases.
 */
export const buildValues: BuildValues = sandboxUrl
  ? {
      ...sandboxValues(sandboxUrl, signingKey),
      ...(mapToken && { MAPBOX_PUBLIC_ACCESS_TOKEN: mapToken }),
    }
  : fromEnvironment();
