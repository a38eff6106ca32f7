/** The values that are fixed when the app is built; see app.config.ts. */
export interface BuildValues {
  /** The centre of the sandbox's city, where riders who are far away are placed. Undefined with any other backend. */
  SANDBOX_CITY: { latitude: number; longitude: number } | undefined;
  TENANT: string;
  PRODUCTION: string;
  DEEP_LINK_URL: string;
  AWS_PUBLIC_ASSETS_BASE_URL: string;
  MAPBOX_PUBLIC_ACCESS_TOKEN: string;
  TENANT_SWITCHER_ENABLED: string;
  /** 40 letters and digits shared with the backend. */
  REQUEST_SIGNING_KEY: string;
  /** The addresses that the backend doesn't tell the app. */
  TENANT_DIRECTORY_URL: string;
  TENANT_DIRECTORY_STAGING_URL: string;
  AUTH_SERVICE_URL: string;
  AUTH_SERVICE_STAGING_URL: string;
  /** A host name. The tenant's uuid is put before it, as in "uuid.host". */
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
  /** If set, the map's styles come from here and not from the provider. */
  MAP_STYLE_URL: string;
}
