import type { Rental } from '@/core/records/rental';

type MaybeRental = Partial<Rental> | null;

export const isReserved = (rental?: MaybeRental): rental is Rental =>
  rental?.state === 'RESERVATION';
export const isActive = (rental?: MaybeRental): rental is Rental => rental?.state === 'ACTIVE';

/** The rider has its vehicle: not yet with a booking, and no more once a ride is over. */
export const isHeld = (rental?: MaybeRental): rental is Rental =>
  isActive(rental) || isReserved(rental);

/** "DRIVING" is unlocked for riding; anything else counts as parked. */
export const isDriving = (rental?: MaybeRental): boolean =>
  (rental?.phaseState || rental?.vehicle?.rentalState) === 'DRIVING';
export const nextPhaseOperation = (rental?: MaybeRental) => (isDriving(rental) ? 'PARK' : 'DRIVE');

/**
 * Of several rentals the sheets show the first ride: behind a reservation it could not be ended. Of
 * reservations alone they show the newest.
 */
export const heldOf = (rentals: Rental[]): Rental | undefined =>
  rentals.find(isActive) ?? rentals.filter(isHeld).sort((one, other) => other.id - one.id)[0];

/** The list with this record in its rental's place, or at the end. */
export const withRental = (rentals: Rental[], rental: Rental): Rental[] =>
  rentals.some(({ id }) => id === rental.id)
    ? rentals.map((each) => (each.id === rental.id ? rental : each))
    : [...rentals, rental];

export const withoutRental = (rentals: Rental[], rentalId?: number) =>
  rentals.filter(({ id }) => id !== rentalId);
