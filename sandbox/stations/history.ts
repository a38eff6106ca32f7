/*
 * Gives two sample riders a past, so that their lists have something to show. A hook ahead of the
 * route handlers looks at the signed-in rider's e-mail and builds either past rides with bookings,
 * or the rides behind the balance entries. Both take their routes from the same helper and rely on
 * world.use running a factory once per world; otherwise each request would add everything again.
 */
import { createBookings } from '../bookings/bookings.ts';
import { rulesOf } from '../bookings/wish.ts';
import { createCity } from '../city/city.ts';
import { at, CENTRE, toLngLat } from '../city/geometry.ts';
import { network } from '../city/network.ts';
import { pointsOfInterest } from '../city/places.ts';
import { createRentals } from '../rentals/rentals.ts';
import type { Rider } from '../riders/riders.ts';
import { DAY, HOUR, iso, MINUTE } from '../server/clock.ts';
import { createAccounts } from '../wallet/accounts.ts';
import { RIDER_WITH_WALLET } from '../wallet/sampleAccount.ts';
import type { Family, World } from '../world.ts';
import { RIDER_WITH_HISTORY } from './samples.ts';

const RIDES = 23;
const LAPSED_BOOKINGS = 14;
const [CAR, VAN] = [15, 16];
/** Each has cars and vans. */
const STATIONS = [21, 22, 25, 26];

/** A way from one sight to another. */
function wayOf(number: number) {
  const places = pointsOfInterest().map(({ place }) => place);
  // Start and goal lie five numbers apart. Kilometres are rounded to two decimals: 2846 metres
  // give 285 / 100 = 2.85. Without a way the falsy result is handed on, and the callers skip that
  // ride.
  const way = network().way(at(places, number), at(places, number + 5), true);
  return (
    way && {
      metres: way.metres,
      kilometers: Math.round(way.metres / 10) / 100,
      track: way.points.map(toLngLat),
    }
  );
}

export function addPastRides(world: World, rider: Rider) {
  const { vehicles } = world.use(createCity);
  const chance = world.random('history');
  for (let ago = RIDES; ago > 0; ago--) {
    const vehicle = vehicles.find(1001 + ago) ?? vehicles.find(1001);
    const way = wayOf(ago);
    if (!vehicle || !way) continue;
    // Rides lie two days apart and shift by five hours at most, so counting down adds them oldest
    // first. A way of 2800 metres takes 3 + 10 = 13 minutes.
    const from = world.clock.now() - 2 * ago * DAY + chance.whole(-300, 300) * MINUTE;
    world.use(createRentals).addPast(rider, vehicle, {
      ...way,
      from,
      to: from + Math.round(3 + way.metres / 280) * MINUTE,
    });
  }
}

function addBookings(world: World, rider: Rider) {
  const { add } = world.use(createBookings);
  const now = world.clock.now();
  const request = (start: number, branchId: number, vehicleCategoryId: number) => ({
    branchId,
    vehicleCategoryId,
    startTime: iso(start),
    endTime: iso(start + 3 * HOUR),
  });
  for (let ago = LAPSED_BOOKINGS; ago > 0; ago--) {
    const start = now - (now % HOUR) - 3 * ago * DAY;
    // Numbers 12, 9, 6 and 3 ask for the van. Numbers 12, 8 and 4 expire, the other eleven are
    // cancelled.
    const wish = request(start, at(STATIONS, ago), ago % 3 ? CAR : VAN);
    add(rider, wish, ago % 4 ? 'CANCELED' : 'EXPIRED');
  }
  // Rounded down to a quarter hour first: at 10:07 the booking starts at 13:00. It is left out if
  // no station has a free car for the whole span.
  const start = now - (now % (15 * MINUTE)) + 3 * HOUR;
  const { calendar } = world.use(createBookings);
  const span = { start, end: start + 3 * HOUR };
  const station = STATIONS.find((id) => calendar.free(id, CAR, span).length > 0);
  if (station) add(rider, request(start, station, CAR));
}

/** Made at the rider's first request, so that the next booking begins three hours later. */
function createHistory(world: World) {
  const rider = world.riders.findByEmail(RIDER_WITH_HISTORY);
  if (!rider) return;
  addPastRides(world, rider);
  if (rulesOf(world).isOn) addBookings(world, rider);
}

/** Adds a ride for each one in the sample balance history, so that its row can open it. */
function createPaidRides(world: World) {
  const rider = world.riders.findByEmail(RIDER_WITH_WALLET);
  if (!rider) return;
  const fleet = world.use(createCity).vehicles.near(CENTRE.latitude, CENTRE.longitude, 3);
  const { movements } = world.use(createAccounts).of(rider);
  for (const [number, movement] of movements.entries()) {
    const { rental, rentalId, vehicleCategoryId, cents, time } = movement;
    // Skips movements without a ride's start, with a ride already linked, or without an amount.
    if (!rental?.driveStartTime || rentalId || !cents) continue;
    const vehicle = fleet.find(({ categoryId }) => categoryId === vehicleCategoryId);
    const way = wayOf(number);
    if (!vehicle || !way) continue;
    // A charge has negative cents, so -350 becomes a gross price of 3.5. The movement's own time
    // is the end of the ride.
    const ride = { ...way, from: Date.parse(rental.driveStartTime), to: time, gross: -cents / 100 };
    movement.rentalId = world.use(createRentals).addPast(rider, vehicle, ride);
  }
}

export const history: Family = (app, world) => {
  app.addHook('preHandler', async ({ rider }) => {
    if (rider?.customer.email === RIDER_WITH_HISTORY) world.use(createHistory);
    if (rider?.customer.email === RIDER_WITH_WALLET) world.use(createPaidRides);
  });
};
