import type { Coordinates } from '../../src/core/records/geometry.ts';
import type { Rental, RentalState } from '../../src/core/records/rental.ts';
import type { Group } from '../business/groups.ts';
import type { Rider } from '../riders/riders.ts';
import type { ReturnPlace } from '../stations/docks.ts';
import type { Phase } from './price.ts';

/** A rental as the sandbox keeps it. `record.ts` turns it into what the app gets. */
export interface Held {
  id: number;
  rider: Rider;
  state: RentalState;
  vehicleId: number;
  branchId: number;
  categoryId: number;
  type: 'PERSONAL' | 'BUSINESS';
  /** Who pays for a business ride. */
  group?: Group;
  additions: string[];
  /** The end of the reservation, later that of the ride. */
  endTime: number;
  /** When free reservation time began to run; undefined while none does. */
  freeSince?: number;
  /** The end of the free reservation time. Paid minutes follow. */
  freeUntil: number;
  paidMinutes: number;
  phases: Phase[];
  startPosition?: Coordinates;
  fileId?: string;
  createdAt: number;
  /** The only place where the ride may end. */
  returnTo?: ReturnPlace;
  /** The station booking that it began with, which sets its price. */
  booking?: { id: number; price(kilometers: number): number };
  /** What stays of a ride that is over. */
  final?: Partial<Rental> & Pick<Rental, 'vehicle'>;
  feedback?: { rating: number | null; ratingDescription: string };
}

export const isDriving = ({ phases }: Held) => phases.at(-1)?.isDriving === true;
