import type { Rental } from '@/core/records/rental';

/** The rider has its vehicle: not yet with a booking, and no more once a ride is over. */
export const isHeld = (rental?: Partial<Rental> | null): rental is Rental =>
  rental?.state === 'ACTIVE' || rental?.state === 'RESERVATION';

/**
 * Of several rentals the sheets show the first ride: behind a reservation it could not be ended. Of
 * reservations alone they show the newest.
 */
export const heldOf = (rentals: Rental[]): Rental | undefined =>
  rentals.find(({ state }) => state === 'ACTIVE') ??
  rentals.filter(isHeld).sort((one, other) => other.id - one.id)[0];

/** The list with this record in its rental's place, or at the end. */
export const withRental = (rentals: Rental[], rental: Rental): Rental[] =>
  rentals.some(({ id }) => id === rental.id)
    ? rentals.map((each) => (each.id === rental.id ? rental : each))
    : [...rentals, rental];

export const withoutRental = (rentals: Rental[], rentalId?: number) =>
  rentals.filter(({ id }) => id !== rentalId);
