import type { Coordinates } from '../../src/core/records/geometry.ts';
import type { Rental, RentalState } from '../../src/core/records/rental.ts';
import type { Group } from '../business/groups.ts';
import type { Rider } from '../riders/riders.ts';
import type { ReturnPlace } from '../stations/docks.ts';
import type { Phase } from './price.ts';

/** A rental as the sandbox keeps it; `record.ts` makes of it what the app gets. */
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
  /** Until when it is reserved, then when the ride ended. */
  endTime: number;
  /** Since when free reservation time runs; nothing while it doesn't. */
  freeSince?: number;
  /** Until when it is free of charge: paid minutes follow. */
  freeUntil: number;
  paidMinutes: number;
  phases: Phase[];
  startPosition?: Coordinates;
  fileId?: string;
  createdAt: number;
  /** It ends there and nowhere else. */
  returnTo?: ReturnPlace;
  /** The station booking that it came from, and whose price it costs. */
  booking?: { id: number; price(kilometers: number): number };
  /** What stays of a ride that is over. */
  final?: Partial<Rental> & Pick<Rental, 'vehicle'>;
  feedback?: { rating: number | null; ratingDescription: string };
}

export const isDriving = ({ phases }: Held) => phases.at(-1)?.isDriving === true;
