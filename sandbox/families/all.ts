import type { Family } from '../world.ts';
import { auth } from './auth.ts';
import { bookings } from './bookings.ts';
import { configuration } from './configuration.ts';
import { customers } from './customers.ts';
import { files } from './files.ts';
import { map } from './map.ts';
import { mapStyle } from './mapStyle.ts';
import { pages } from './pages.ts';
import { radars } from './radars.ts';
import { rentals } from './rentals.ts';
import { route } from './route.ts';
import { stations } from './stations.ts';
import { terms } from './terms.ts';
import { wallet } from './wallet.ts';

/** The tenant's core service. */
export const coreFamilies: readonly Family[] = [
  configuration,
  customers,
  terms,
  files,
  pages,
  map,
  radars,
  rentals,
  bookings,
  wallet,
];

export const authFamilies: readonly Family[] = [auth];

/** Below "/smart-stations" of the core service. */
export const stationFamilies: readonly Family[] = [stations];

/** At the server's own address, for services that no tenant owns. */
export const openFamilies: readonly Family[] = [mapStyle, route];
