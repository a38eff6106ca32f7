import type { Rental } from '@/core/records/rental';

/**
 * Of several rentals the sheets show the first ride: behind a reservation it could not be ended. Of
 * reservations alone they stay with the one that they show, which the rider has made last.
 */
export const heldOf = (rentals: Rental[], shownId?: number): Rental | undefined =>
  rentals.find(({ state }) => state === 'ACTIVE') ??
  rentals.find(({ id }) => id === shownId) ??
  rentals[0];

/** The list with this record in its rental's place, or at the end. */
export const withRental = (rentals: Rental[], rental: Rental): Rental[] =>
  rentals.some(({ id }) => id === rental.id)
    ? rentals.map((each) => (each.id === rental.id ? rental : each))
    : [...rentals, rental];

export const withoutRental = (rentals: Rental[], rentalId?: number) =>
  rentals.filter(({ id }) => id !== rentalId);
