/** What the build carries; see app.config.ts. */
export interface BuildValues {
  /** The middle of the sandbox's city: the rider is placed there. */
  SANDBOX_CITY: { latitude: number; longitude: number } | undefined;
  TENANT: string;
  PRODUCTION: string;
  DEEP_LINK_URL: string;
  AWS_PUBLIC_ASSETS_BASE_URL: string;
  MAPBOX_PUBLIC_ACCESS_TOKEN: string;
  TENANT_SWITCHER_ENABLED: string;
  /** 40 letters and digits shared with the backend. */
  REQUEST_SIGNING_KEY: string;
  /** Addresses of the services that no tenant answer names. */
  TENANT_DIRECTORY_URL: string;
  TENANT_DIRECTORY_STAGING_URL: string;
  AUTH_SERVICE_URL: string;
  AUTH_SERVICE_STAGING_URL: string;
  /** A host; the tenant's uuid becomes its first label. */
  CORE_SERVICE_DOMAIN: string;
  ROUTE_SERVICE_URL: string;
  /** The map provider's place search. */
  PLACE_SEARCH_URL: string;
  MAPS_SERVICE_URL: string;
  /** Where the identity check's web flow ends. */
  LINK_SERVICE_URL: string;
  /** Without a key nothing is sent. */
  ANALYTICS_KEY: string;
  ANALYTICS_HOST: string;
  /** Serves the map's styles in place of the provider. */
  MAP_STYLE_URL: string;
}
