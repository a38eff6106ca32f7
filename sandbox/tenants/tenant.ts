/** From settings key ("rental", "theme.colors.main") to its fields. */
export type SettingsDocument = Record<string, object>;

/** One fictional company with riders, settings and vehicles of its own. */
export interface Tenant {
  uuid: string;
  /** What a rider types to switch to this tenant. */
  code: string;
  /** Names the tenant in addresses. */
  slug: string;
  name: string;
  /** What there is to see, for lists of tenants. */
  about: string;
  /**
   * Sends no settings, texts or pictures, and only the fields that the app needs. Demands nothing
   * of its riders.
   */
  isPlain?: boolean;
  /** What this tenant sets differently from the sample settings. */
  settings: SettingsDocument;
}

/** Where the tenant's core service answers, below the server's own address. */
export const coreBase = (tenant: Tenant) => `/core/${tenant.slug}`;

/** A page that the tenant shows inside the app. */
export const pageAddress = (tenant: Tenant, page: string) =>
  `{origin}${coreBase(tenant)}/front/pages/${page}`;
