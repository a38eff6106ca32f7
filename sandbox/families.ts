/*
 * Sorts the sandbox's endpoints and page sections into lists, one for each address or place where
 * they belong. Nothing is registered here: a list only names its entries, and whoever takes it
 * decides on which server and below which prefix they run. A new family has to be put into the
 * list that fits its address, or it is not reached through any of them. Two families in one list
 * must not declare the same method and path, since Fastify refuses a duplicate route when it is
 * added. Importing the lists loads every module named here.
 */
import { analytics, analyticsControl } from './analytics/events.ts';
import { bookingsControl } from './bookings/control.ts';
import { bookings } from './bookings/endpoints.ts';
import { placeSearch } from './bookings/placeSearch.ts';
import { business } from './business/endpoints.ts';
import { cityControl } from './city/control.ts';
import { directions } from './map/directions.ts';
import { map } from './map/endpoints.ts';
import { mapStyle } from './map/mapStyle.ts';
import { radars } from './map/radars.ts';
import { route } from './map/route.ts';
import { paymentsControl, testCardsSection } from './payments/control.ts';
import { invoiceDownloads } from './payments/downloads.ts';
import { payments } from './payments/endpoints.ts';
import { rentalsControl } from './rentals/control.ts';
import { damages, damagesControl, damagesSection } from './rentals/damages.ts';
import { rentals } from './rentals/endpoints.ts';
import { stickersControl, stickersSection } from './rentals/stickers.ts';
import { ridersControl } from './riders/control.ts';
import { customers } from './riders/customers.ts';
import { files } from './riders/files.ts';
import { terms } from './riders/terms.ts';
import {
  verification,
  verificationControl,
  verificationFinish,
} from './riders/verificationEndpoints.ts';
import { signInControl } from './signin/control.ts';
import { auth } from './signin/endpoints.ts';
import { chargersControl } from './stations/chargers.ts';
import { stations } from './stations/endpoints.ts';
import { history } from './stations/history.ts';
import { configuration } from './tenants/configuration.ts';
import { tenantsControl } from './tenants/control.ts';
import { pages } from './tenants/pages.ts';
import { tenantsSection } from './tenants/section.ts';
import { wallet } from './wallet/endpoints.ts';
import { codesSection } from './wallet/section.ts';
import type { Control, Family, PageSection } from './world.ts';

/** The tenant's core service. */
export const coreFamilies: readonly Family[] = [
  configuration,
  customers,
  terms,
  files,
  verification,
  pages,
  map,
  radars,
  rentals,
  damages,
  bookings,
  history,
  invoiceDownloads,
  payments,
  wallet,
  business,
];

/**
 * A list of one, so that it has the same type as the others and can be registered in the same way.
 * It stands apart from the core families, which lets signing in be served at an address of its
 * own.
 */
export const authFamilies: readonly Family[] = [auth];

/** Below "/smart-stations" of the core service. */
export const stationFamilies: readonly Family[] = [stations];

/** At the server's own address, for services that no tenant owns. */
export const openFamilies: readonly Family[] = [
  mapStyle,
  route,
  directions,
  analytics,
  verificationFinish,
  placeSearch,
];

/** Below "/sandbox". */
export const controls: readonly Control[] = [
  tenantsControl,
  ridersControl,
  verificationControl,
  signInControl,
  cityControl,
  analyticsControl,
  rentalsControl,
  bookingsControl,
  chargersControl,
  stickersControl,
  damagesControl,
  paymentsControl,
];

/** On the page "/sandbox", between the riders and their mail. */
export const pageSections: readonly PageSection[] = [
  tenantsSection,
  stickersSection,
  damagesSection,
  testCardsSection,
  codesSection,
];
