import { createGroups } from '../business/groups.ts';
import { cents } from '../city/catalogue.ts';
import { createCity } from '../city/city.ts';
import { createRentals } from '../rentals/rentals.ts';
import type { Rider } from '../riders/riders.ts';
import { createTerms } from '../riders/terms.ts';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { createBookings, type HeldBooking, priceOfBooking, wrongState } from './bookings.ts';
import { distancePrice } from './prices.ts';
import { stationOf } from './stations.ts';

/** How long before its booking a vehicle may be picked up. */
const EARLY = 15 * 60_000;

/** APPROVED → DELIVERED by the check-in; either → SUCCESSFUL by the pick-up, which starts the ride. */
export function createHandOver(world: World) {
  const bookings = world.use(createBookings);
  const rentals = world.use(createRentals);
  const { vehicles } = world.use(createCity);

  const isWaiting = ({ state }: HeldBooking) => state === 'APPROVED' || state === 'DELIVERED';
  /** The end needs no check: a booking that is over has expired. */
  const isDue = ({ start }: HeldBooking) => world.clock.now() >= start - EARLY;

  /** Checks everything that a ride demands. Returns the business group that pays, if any. */
  function demandReadiness(rider: Rider, booking: HeldBooking) {
    if (!isDue(booking))
      wrongState('You can pick this vehicle up from 15 minutes before its time.');
    world.use(createTerms).demand(rider, booking.branchId);
    const { userGroupCode } = booking;
    const group = userGroupCode
      ? world.use(createGroups).demandPayer(rider, userGroupCode)
      : undefined;
    rentals.demandRequirements(rider, booking.categoryId, group);
    return group;
  }

  /** Puts the vehicle where the booking begins, as the operator's staff would. */
  function makeReady({ vehicleId, pin }: HeldBooking) {
    if (!vehicles.sendHome(vehicleId)) {
      refuse(409, 'R302', 'This vehicle has not come back yet. Please try again in a moment.');
    }
    if (pin) vehicles.place(vehicleId, pin);
  }

  return {
    /** The earliest booking that can be picked up now; none while a ride runs. */
    active(rider: Rider) {
      if (rentals.of(rider, ['ACTIVE']).length > 0) return undefined;
      const [first] = bookings
        .heldBy(rider)
        .filter((booking) => isWaiting(booking) && isDue(booking))
        .sort((one, other) => one.start - other.start);
      return first && bookings.describe(first);
    },

    riding: (rider: Rider) =>
      bookings.heldBy(rider).filter(bookings.isRiding).map(bookings.describe),

    checkIn(rider: Rider, id: number) {
      const booking = bookings.own(rider, id);
      if (booking.state !== 'APPROVED') wrongState('This booking can not be checked in any more.');
      demandReadiness(rider, booking);
      makeReady(booking);
      booking.state = 'DELIVERED';
      return bookings.describe(booking);
    },

    pickUp(rider: Rider, id: number) {
      const booking = bookings.own(rider, id);
      if (!isWaiting(booking)) wrongState('This booking can not be picked up any more.');
      const group = demandReadiness(rider, booking);
      makeReady(booking);
      const { branchId, endBranchId, pin } = booking;
      const { name, position } = stationOf(endBranchId ?? branchId);
      booking.rentalId = rentals.startBooked(rider, {
        vehicleId: booking.vehicleId,
        group,
        additions: booking.additions,
        returnTo:
          pin && !endBranchId
            ? { name: 'the place where you picked it up', coordinates: pin }
            : { name, coordinates: position.coordinates },
        // Worked out when the ride ends: an extension changes it.
        booking: {
          id,
          price: (kilometers) =>
            cents(
              priceOfBooking(booking).priceGross + distancePrice(booking.categoryId, kilometers),
            ),
        },
      });
      booking.state = 'SUCCESSFUL';
      return bookings.describe(booking);
    },
  };
}
