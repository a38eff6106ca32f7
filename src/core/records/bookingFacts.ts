import { APPROVED, DELIVERED } from '../constants';
import { strings } from '../texts/strings';
import type { Booking } from './booking';
import type { Branch } from './branch';
import type { Point } from './geometry';
import type { VehicleCategory } from './vehicle';

/** A station from the map's list, a booking's short form of one, or the rider's own pin. */
export type Station = Partial<Branch>;

function placeOfPin(position: Point): Station {
  const name = strings('Map.customLocation');
  return { name, position, contactInfo: { address: { street: name } } };
}

/** Whether a booking in this state has a vehicle that can be picked up. */
export const isWaiting = (state?: string) => state === APPROVED || state === DELIVERED;

/** Where a booking begins, and where its vehicle has to go when it is done. */
export function stationsOf(booking: Partial<Booking>, branches: readonly Station[]) {
  const { branch, branchId, endBranchId, startPosition } = booking;
  const find = (wanted?: number) => branches.find(({ id }) => id === wanted);
  const station: Station = find(branch?.id ?? branchId) ?? branch ?? { id: branchId };
  return {
    pickUp: startPosition ? placeOfPin(startPosition) : station,
    /** Missing if the vehicle has to go back to where the booking begins. */
    end: find(endBranchId),
  };
}

/** Where and when the vehicles have to be returned, without repetitions: bookings that begin together may end apart. */
export function returnsOf(bookings: readonly Booking[], branches: readonly Station[]) {
  const returns = new Map<string, { station: Station; time: string }>();
  for (const booking of bookings) {
    const { pickUp, end: station = pickUp } = stationsOf(booking, branches);
    returns.set(`${station.id} ${booking.endTime}`, { station, time: booking.endTime });
  }
  return [...returns.values()];
}

export const streetOf = (station?: Station) => station?.contactInfo?.address?.street ?? '';

export const categoryName = (category?: VehicleCategory) => category?.appProperties?.name;

/** "2 × City car, Van". */
export function vehiclesText(bookings: readonly Booking[], categories: readonly VehicleCategory[]) {
  const names = bookings.map(({ vehicleCategoryId }) =>
    categoryName(categories.find(({ id }) => id === vehicleCategoryId)),
  );
  const countOf = (name?: string) => names.filter((each) => each === name).length;
  return [...new Set(names)]
    .filter(Boolean)
    .map((name) => (countOf(name) > 1 ? `${countOf(name)} × ${name}` : name))
    .join(', ');
}
