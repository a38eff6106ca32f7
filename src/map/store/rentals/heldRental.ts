import type { Rental } from '@/core/records/rental';

type MaybeRental = Partial<Rental> | null;

export const isReserved = (rental?: MaybeRental): rental is Rental =>
  rental?.state === 'RESERVATION';
export const isActive = (rental?: MaybeRental): rental is Rental => rental?.state === 'ACTIVE';

/** Whether the rider has the rental's vehicle: not yet before a booking's pick-up, and no longer after a ride. */
export const isHeld = (rental?: MaybeRental): rental is Rental =>
  isActive(rental) || isReserved(rental);

/** "DRIVING" is unlocked for riding; every other state counts as parked. */
export const isDriving = (rental?: MaybeRental): boolean =>
  (rental?.phaseState || rental?.vehicle?.rentalState) === 'DRIVING';
export const nextPhaseOperation = (rental?: MaybeRental) => (isDriving(rental) ? 'PARK' : 'DRIVE');

/** The rental that the sheets show. A ride comes first: behind a reservation it could not be ended. */
export const heldOf = (rentals: Rental[]): Rental | undefined =>
  rentals.find(isActive) ?? rentals.find(isHeld);

/** Replaces the rental in the list, or adds it. */
export const withRental = (rentals: Rental[], rental: Rental): Rental[] =>
  rentals.some(({ id }) => id === rental.id)
    ? rentals.map((each) => (each.id === rental.id ? rental : each))
    : [...rentals, rental];

export const withoutRental = (rentals: Rental[], rentalId?: number) =>
  rentals.filter(({ id }) => id !== rentalId);
