import type { SettingsDocument } from './settings.ts';

/** One fictional company with riders, settings and vehicles of its own. */
export interface Tenant {
  uuid: string;
  /** What a rider types to switch to this tenant. */
  code: string;
  /** Names the tenant in addresses. */
  slug: string;
  name: string;
  /** What this tenant sets differently from the sample settings. */
  settings: SettingsDocument;
}

/** The first one is the tenant of the build. */
export const tenants: readonly Tenant[] = [
  {
    uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e01',
    code: '2101',
    slug: 'velmora',
    name: 'Velmora',
    settings: {},
  },
  {
    uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e02',
    code: '2102',
    slug: 'harbour',
    name: 'Harbour Wheels',
    settings: {
      rental: {
        cancelReservationConfirmation: true,
        cancelReservationFeedback: true,
        endRentalConfirmation: true,
      },
      'theme.colors.main': { primary: '#1F4E79', active: '#2E86C1', activeButton: '#1F4E79' },
    },
  },
  {
    uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e03',
    code: '1103',
    slug: 'nightline',
    name: 'Nightline',
    settings: {
      rental: { takePhotoAfterRental: false },
      theme: { darkMode: true },
    },
  },
];

/** Where the tenant's core service answers, below the server's own address. */
export const coreBase = (tenant: Tenant) => `/core/${tenant.slug}`;

/** A page that the tenant shows inside the app. */
export const pageAddress = (tenant: Tenant, page: string) =>
  `{origin}${coreBase(tenant)}/front/pages/${page}`;
