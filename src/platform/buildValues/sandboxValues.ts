import type { BuildValues } from './types';

/**
 * Values for the sandbox, which simulates every service at one address (see sandbox/), or for a backend in its place.
 */
export const sandboxValues = (origin: string, signingKey: string): BuildValues => ({
  SANDBOX_CITY:
    process.env.EXPO_PUBLIC_OWN_SERVICE === 'true'
      ? undefined
      : { latitude: 48.2067034, longitude: 16.3701653 },
  TENANT: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e01',
  PRODUCTION: 'true',
  DEEP_LINK_URL: `${origin}/`,
  AWS_PUBLIC_ASSETS_BASE_URL: `${origin}/public/`,
  MAPBOX_PUBLIC_ACCESS_TOKEN: 'sandbox',
  TENANT_SWITCHER_ENABLED: 'true',
  REQUEST_SIGNING_KEY: signingKey,
  TENANT_DIRECTORY_URL: origin,
  TENANT_DIRECTORY_STAGING_URL: origin,
  AUTH_SERVICE_URL: `${origin}/auth`,
  AUTH_SERVICE_STAGING_URL: `${origin}/auth`,
  CORE_SERVICE_DOMAIN: new URL(origin).host,
  ROUTE_SERVICE_URL: origin,
  PLACE_SEARCH_URL: origin,
  MAPS_SERVICE_URL: origin,
  LINK_SERVICE_URL: origin,
  ANALYTICS_KEY: 'sandbox',
  ANALYTICS_HOST: origin,
  MAP_STYLE_URL: `${origin}/map/style.json`,
});
