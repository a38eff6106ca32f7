import type { Family } from '../world.ts';
import { map } from './map.ts';
import { rentals } from './rentals.ts';
import { stations } from './stations.ts';

/** By the base address under which the families answer; see README.md. */
export const coreFamilies: readonly Family[] = [map, rentals];

export const authFamilies: readonly Family[] = [];

export const stationFamilies: readonly Family[] = [stations];

/** At the server's own address, for services that no tenant owns. */
export const openFamilies: readonly Family[] = [];
