/*
 * Keeps the rentals in memory and moves them from state to state for the riders' requests. A
 * request first lets `advance` expire what is overdue, then finds the rental through `own` or
 * `heldOf`, checks whether the step is allowed, and changes the rental together with its vehicle.
 * Refusals do not return, so checks stand before the changes they guard. Billing and free time are
 * told when a reservation or ride is over, and `describe` builds the answer from what is then
 * stored.
 */
import type { Rental, RentalRequest } from '../../src/core/records/rental.ts';
import type { Vehicle } from '../../src/core/records/vehicle.ts';
import { createGroups, type Group } from '../business/groups.ts';
import { concurrentRentalsOf } from '../city/catalogue.ts';
import { createCity, positionOf } from '../city/city.ts';
import type { Ride } from '../city/fleet.ts';
import { gap, toPoint } from '../city/geometry.ts';
import { paymentRefusals, paymentRequirementsOf } from '../payments/requirements.ts';
import { createFiles } from '../riders/files.ts';
import type { Rider } from '../riders/riders.ts';
import { createTerms } from '../riders/terms.ts';
import { MINUTE } from '../server/clock.ts';
import { notFound, refuse } from '../server/refusal.ts';
import { homeDockOf } from '../stations/docks.ts';
import { walletRequirementsOf } from '../wallet/requirements.ts';
import type { World } from '../world.ts';
import { createBilling } from './billing.ts';
import { placeObstacles } from './endPlace.ts';
import { createFreeTime } from './freeTime.ts';
import { type Held, isDriving } from './held.ts';
import { createRecords } from './record.ts';
import { accountRequirementsOf } from './requirements.ts';
import { traceOf } from './trace.ts';

/**
 * The values come straight from a request, so they stay `unknown` until `operate` has checked or
 * converted them.
 */
type Operation = Partial<Record<'operationType' | 'vehicleCode' | 'fileId' | 'additions', unknown>>;

/**
 * Reservations and rides: none → RESERVATION → ACTIVE → ENDED, a reservation also ends by
 * cancelling or by the clock. A vehicle has one rider; its category says how many vehicles that
 * rider may hold at once.
 */
export function createRentals(world: World) {
  const { clock } = world;
  const { vehicles } = world.use(createCity);
  const billing = world.use(createBilling);
  const freeTime = world.use(createFreeTime);
  const { describe, vehicleOf } = world.use(createRecords);
  // A map keeps the order of insertion, and `of` and `running` rely on that for oldest first.
  const rentals = new Map<number, Held>();
  let lastId = 5000;
  let endRefusal: string | undefined;
  let isNearnessDemanded = false;

  // Closes a reservation that never became a ride. `now` is the moment it counts as over, which
  // for an expired one may lie before the present.
  const giveUp = (rental: Held, state: 'CANCELLED' | 'EXPIRED', now: number) => {
    freeTime.stop(rental, now);
    // Stored before the vehicle is put back, so the record shows it as it was during the
    // reservation.
    rental.final = { vehicle: vehicleOf(rental) };
    rental.state = state;
    rental.endTime = now;
    vehicles.putBack(rental.vehicleId);
    billing.reservation(rental, now);
  };

  /** Ends the reservations whose time is over. */
  const advance = () => {
    // Nothing here runs on a timer: methods that depend on the state call this first. A
    // reservation is over at its end time exactly, not a moment later.
    const now = clock.now();
    for (const rental of rentals.values()) {
      if (rental.state === 'RESERVATION' && rental.endTime <= now) {
        // Passes the planned end and not the present time. If the end was 12:15 and the next
        // request comes at 12:40, the reservation still counts as over at 12:15.
        giveUp(rental, 'EXPIRED', rental.endTime);
      }
    }
  };

  // Gives the same refusal for an unknown id and for another rider's rental, so the answer does
  // not tell whether the id exists.
  const own = (rider: Rider, id: number): Held => {
    advance();
    const rental = rentals.get(id);
    return rental?.rider === rider ? rental : notFound('rental');
  };

  // Does not call `advance` itself, so callers do that first; otherwise an overdue reservation
  // would still count.
  const running = (rider: Rider) =>
    [...rentals.values()].filter(
      (rental) =>
        rental.rider === rider && (rental.state === 'RESERVATION' || rental.state === 'ACTIVE'),
    );

  // Needs a rental in RESERVATION, even for a ride without one, because it replaces the phases and
  // the start position. The vehicle must already be taken.
  const start = (rental: Held) => {
    const now = clock.now();
    freeTime.stop(rental, now);
    rental.state = 'ACTIVE';
    rental.phases = [{ isDriving: true, from: now }];
    rental.startPosition = vehicles.find(rental.vehicleId)?.position.coordinates;
    // A return place that came with a booking is kept; otherwise the vehicle's home dock is used,
    // if it has one.
    rental.returnTo ??= homeDockOf(world, rental.vehicleId);
    if (rental.returnTo) vehicles.guide(rental.vehicleId, rental.returnTo.coordinates);
    vehicles.drive(rental.vehicleId, true);
  };

  const turn = (rental: Held, driving: boolean) => {
    // Repeating PARK or DRIVE adds no phase. A phase has no end of its own: it lasts until the
    // next one begins or the ride ends.
    if (isDriving(rental) === driving) return;
    rental.phases.push({ isDriving: driving, from: clock.now() });
    vehicles.drive(rental.vehicleId, driving);
  };

  // Shared by `checkEnd` and `end`, so both judge by the same rules. `end` names the first
  // obstacle, `checkEnd` lists them all.
  const endObstacles = (rental: Held) => [
    ...(endRefusal ? [endRefusal] : []),
    ...placeObstacles(world, rental),
  ];

  const end = (rental: Held, fileId: unknown) => {
    const [obstacle] = endObstacles(rental);
    if (obstacle) refuse(409, 'R410', obstacle);
    const { rider, vehicleId } = rental;
    // The photo is optional. A missing file has no `riderId`, so it fails the same comparison as
    // another rider's file, and the ride goes on.
    if (fileId !== undefined) {
      const file = world.use(createFiles).find(String(fileId));
      if (file?.riderId !== rider.id) refuse(400, 'F004', '', 'There is no such file');
      rental.fileId = file?.id;
    }
    const now = clock.now();
    // The ride's distance and track are read while the vehicle is still out, before `putBack`.
    const { kilometers, track } = vehicles.ride(vehicleId);
    const vehicle = vehicles.find(vehicleId) ?? notFound('vehicle');
    // Billed before the state changes: if billing refuses, the ride is still ACTIVE.
    const bill = billing.ride(rental, vehicle, now, kilometers);
    rental.endTime = now;
    rental.state = 'ENDED';
    // At its home dock, the vehicle goes back into the dock.
    vehicles.putBack(vehicleId, rental.booking ? undefined : rental.returnTo?.coordinates);
    // The vehicle is looked up again after `putBack`, so the record shows where it was left. The
    // earlier one stands in if it can't be found.
    rental.final = {
      ...bill,
      ...traceOf(track, kilometers),
      vehicle: vehicles.find(vehicleId) ?? vehicle,
    };
    const { customer } = rider;
    // The totals are rounded ride by ride: 2.5 km adds 3 to the kilometres, but 300 g of CO2,
    // since that uses the exact distance.
    customer.rides += 1;
    customer.ridesKilometers += Math.round(kilometers);
    customer.co2SavedInG += Math.round(kilometers * 120);
  };

  /** The running rental, for a retry after a lost answer. Refuses one vehicle too many. */
  const heldOf = (rider: Rider, vehicle: Vehicle): Held | undefined => {
    const all = running(rider);
    const held = all.find(({ vehicleId }) => vehicleId === vehicle.id);
    // The strictest category decides, counting the wanted vehicle as well as those held. With a
    // limit of 4 for scooters and 1 for a moped, a rider with one scooter gets no moped, because
    // the smaller limit is 1 and one vehicle is already held.
    const most = Math.min(...[vehicle, ...all].map((one) => concurrentRentalsOf(one.categoryId)));
    // A vehicle that the rider already holds passes even at the limit, since it adds none.
    if (!held && all.length >= most) {
      const reason =
        most === 1
          ? 'You already have a vehicle. Please give it back first.'
          : `You can have up to ${most} vehicles at once. Please give one back first.`;
      refuse(409, 'R301', reason);
    }
    return held;
  };

  const demandRequirements = (rider: Rider, categoryId: number, group?: Group) => {
    // Names the first gap only, so the order in `requirements` decides what the rider is told
    // first. A gap without a code of its own is refused with `U140`.
    const [missing] = list.requirements(rider, categoryId, group);
    if (!missing) return;
    refuse(403, paymentRefusals[missing.rentalRequirement ?? ''] ?? 'U140', missing.message);
  };

  /** A personal rental without reservation time, unless `terms` say otherwise. */
  const add = (rider: Rider, vehicle: Vehicle, now: number, terms?: Partial<Held>): Held => {
    // The first rental gets id 5001.
    lastId += 1;
    // `endTime` starts as `now`, so a reservation needs a later one in `terms` or the next
    // `advance` would expire it. A ride is not affected, because `advance` looks at reservations
    // alone.
    const rental: Held = {
      id: lastId,
      rider,
      createdAt: now,
      state: 'RESERVATION',
      vehicleId: vehicle.id,
      branchId: vehicle.branchId,
      categoryId: vehicle.categoryId,
      type: 'PERSONAL',
      additions: [],
      paidMinutes: 0,
      phases: [],
      endTime: now,
      freeUntil: now,
      ...terms,
    };
    rentals.set(rental.id, rental);
    return rental;
  };

  const list = {
    advance,
    demandRequirements,
    requirements(rider: Rider, categoryId: number, group?: Group) {
      if (world.tenant.isPlain) return [];
      return accountRequirementsOf(world, rider, categoryId).concat(
        paymentRequirementsOf(world, rider, group),
        walletRequirementsOf(world, rider, categoryId),
      );
    },

    /** The rider's rentals in these states: the running ones oldest first, others newest first. */
    of(rider: Rider, states: string[]): Rental[] {
      // No states means all of them. If ACTIVE is among several states, the whole list is oldest
      // first.
      advance();
      const found = [...rentals.values()].filter(
        (rental) => rental.rider === rider && (!states.length || states.includes(rental.state)),
      );
      return (states.includes('ACTIVE') ? found : found.reverse()).map(describe);
    },
    get: (rider: Rider, id: number) => describe(own(rider, id)),

    create(rider: Rider, request: Partial<RentalRequest>): Rental {
      advance();
      const { startRentalState, vehicleId, vehicleCode, paidReservationMinutes = 0 } = request;
      const isRide = startRentalState === 'ACTIVE';
      if (!isRide && startRentalState !== 'RESERVATION') {
        refuse(400, 'R400', '', 'startRentalState is RESERVATION or ACTIVE');
      }
      // A code wins over an id when the request has both.
      const vehicle =
        (vehicleCode === undefined
          ? vehicles.find(Number(vehicleId))
          : vehicles.findByCode(String(vehicleCode))) ??
        refuse(404, 'V404', 'We do not know this vehicle. Please check its code.');
      // Comes before terms and requirements, so a retry for a vehicle already held gets its rental
      // back even if the account would now be refused. Asking to reserve a vehicle that is being
      // ridden changes nothing.
      const held = heldOf(rider, vehicle);
      if (held) {
        if (isRide && held.state === 'RESERVATION') start(held);
        return describe(held);
      }
      world.use(createTerms).demand(rider, vehicle.branchId);
      const isForBusiness = request.type === 'BUSINESS' || Boolean(request.userGroupCode);
      const group = isForBusiness
        ? world.use(createGroups).demandPayer(rider, request.userGroupCode)
        : undefined;
      demandRequirements(rider, vehicle.categoryId, group);
      if (paidReservationMinutes) demandOffer(vehicle, paidReservationMinutes);
      const now = clock.now();
      const times = isRide ? {} : freeTime.reserveUntil(rider, paidReservationMinutes, now);
      // Taking the vehicle comes after the other checks, so a request refused by one of them
      // leaves it free. No `await` stands between this and `add`, so no other request gets in
      // between.
      if (!vehicles.take(vehicle.id)) {
        refuse(409, 'R302', 'Somebody else has just taken this vehicle.');
      }
      const rental = add(rider, vehicle, now, {
        type: group ? 'BUSINESS' : 'PERSONAL',
        group,
        additions: additionsOf(request.additions),
        paidMinutes: isRide ? 0 : paidReservationMinutes,
        ...times,
      });
      if (isRide) start(rental);
      return describe(rental);
    },

    /** Starts a booking's ride. The rider has been checked; many such rides may run together. */
    startBooked(
      rider: Rider,
      booked: Pick<Held, 'vehicleId' | 'group' | 'additions' | 'returnTo' | 'booking'>,
    ): number {
      advance();
      // Other booked rides are no obstacle, but one running rental without a booking is.
      if (running(rider).some(({ booking }) => !booking)) {
        refuse(409, 'R301', 'You already have a vehicle. Please give it back first.');
      }
      const vehicle = vehicles.find(booked.vehicleId) ?? notFound('vehicle');
      if (!vehicles.take(vehicle.id, true)) refuse(409, 'R302', 'This vehicle is not back yet.');
      const type = booked.group ? 'BUSINESS' : 'PERSONAL';
      const rental = add(rider, vehicle, clock.now(), { ...booked, type });
      start(rental);
      return rental.id;
    },

    /** For samples: a ride that is over and paid. Add the oldest first: lists keep that order. */
    addPast(
      rider: Rider,
      vehicle: Vehicle,
      ride: Ride & { from: number; to: number; gross?: number },
    ) {
      // `add` makes a reservation that is already overdue. It is set to ENDED before any other
      // call can reach `advance`, so it does not expire. The vehicle is not taken, and the rider's
      // totals stay as they are.
      const rental = add(rider, vehicle, ride.from);
      rental.phases = [{ isDriving: true, from: ride.from }];
      const bill = billing.pastRide(rental, ride.to, ride.kilometers, ride.gross);
      rental.state = 'ENDED';
      rental.endTime = ride.to;
      rental.startPosition = ride.track[0];
      rental.final = { ...traceOf(ride.track, ride.kilometers), ...bill, vehicle };
      return rental.id;
    },

    cancel(rider: Rider, id: number): Rental {
      const rental = own(rider, id);
      // Cancelling again answers with the same record. An expired reservation, a ride and an ended
      // ride are refused.
      if (rental.state === 'RESERVATION') giveUp(rental, 'CANCELLED', clock.now());
      else if (rental.state !== 'CANCELLED') {
        refuse(409, 'R303', 'This reservation can not be canceled any more.');
      }
      return describe(rental);
    },

    extend(rider: Rider, id: number, minutes: number): Rental {
      // `own` has already expired an overdue reservation, so minutes can't bring it back.
      const rental = own(rider, id);
      if (rental.state !== 'RESERVATION') refuse(409, 'R304', 'This reservation is over.');
      demandOffer(vehicleOf(rental), minutes);
      // Bought minutes are added to the present end, not counted from now: a reservation until
      // 12:15 with 30 more runs until 12:45.
      rental.paidMinutes += minutes;
      rental.endTime += minutes * MINUTE;
      return describe(rental);
    },

    checkEnd(rider: Rider, id: number) {
      const rental = own(rider, id);
      if (rental.state !== 'ACTIVE') refuse(409, 'R305', 'This ride is already over.');
      const failedRequirements = endObstacles(rental).map((message) => ({ message }));
      return { fulfilled: failedRequirements.length === 0, failedRequirements };
    },

    operate(
      rider: Rider,
      id: number,
      { operationType, vehicleCode, fileId, additions }: Operation,
    ) {
      const rental = own(rider, id);
      const isRiding = rental.state === 'ACTIVE';
      // START is handled first because it is the one operation allowed on a reservation. On a ride
      // already running it changes nothing and answers with the record, unless a wrong code comes
      // with it.
      if (operationType === 'START') {
        // The code may be left out; one that is sent has to match before the state is looked at.
        if (vehicleCode !== undefined && vehicleCode !== vehicleOf(rental).code) {
          refuse(409, 'R306', 'This is not the code of the vehicle that you have reserved.');
        }
        if (rental.state === 'RESERVATION') {
          world.use(createTerms).demand(rider, rental.branchId);
          if (additions) rental.additions = additionsOf(additions);
          start(rental);
        } else if (!isRiding) refuse(409, 'R304', 'This reservation is over.');
      } else if (rental.state === 'RESERVATION') {
        refuse(409, 'R305', 'This vehicle is only reserved. Scan its code to ride it.');
      } else if (!isRiding) refuse(409, 'R305', 'This ride is already over.');
      else if (operationType === 'PARK' || operationType === 'DRIVE') {
        turn(rental, operationType === 'DRIVE');
      } else if (operationType === 'END') end(rental, fileId);
      else if (operationType !== 'OPEN_TAILBOX') refuse(400, 'R401', '', 'Unknown operation');
      return { ...describe(rental), rentalId: rental.id };
    },

    rate(rider: Rider, id: number, rating: unknown, ratingDescription: unknown) {
      // The state does not matter here, and a later rating replaces the earlier one. Null is
      // accepted as no rating, but leaving the rating out is refused.
      const rental = own(rider, id);
      const isRating = rating === null || [1, 2, 3, 4, 5].includes(rating as number);
      if (!isRating) refuse(400, 'R402', '', 'A rating is 1 to 5, or null');
      const feedback = {
        rating: rating as number | null,
        ratingDescription: String(ratingDescription ?? '').slice(0, 2000),
      };
      rental.feedback = feedback;
      return { rentalId: id, ...feedback };
    },
    /** Whether the group pays for a running rental of this rider; without a rider, of anybody. */
    runsOn(group: Group, rider?: Rider) {
      advance();
      // Without a rider, the owner and all members are searched. A rental counts if it holds this
      // very group object, so their personal rentals do not.
      const riders = rider ? [rider] : [group.owner, ...group.members];
      return riders.flatMap(running).some((rental) => rental.group === group);
    },
    feedbackOf: (id: number) => rentals.get(id)?.feedback,
    photoOf: (id: number) => rentals.get(id)?.fileId,

    /** For tests: how many free minutes of reservation this rider has left today. */
    setFreeMinutes(riderId: number, minutes: number) {
      freeTime.setLeft(world.riders.find(riderId) ?? notFound('rider'), minutes);
    },
    /** For tests: no ride may end, for this reason. Without a reason, rides may end again. */
    refuseEnds(reason?: string) {
      endRefusal = reason || undefined;
    },

    /** For tests. Off by default: people who try the app at a desk can't walk to a vehicle. */
    rentNearbyOnly(isOn: boolean) {
      isNearnessDemanded = isOn;
    },

    /** A code may come from a photo, so the rider has to be near the vehicle. */
    demandNearness(code: unknown, devicePosition: unknown) {
      const vehicle = vehicles.findByCode(String(code));
      // Without the setting, a known vehicle or a position from the device, there is nothing to
      // compare, and the request goes on.
      if (!isNearnessDemanded || !vehicle || !devicePosition) return;
      const [rider, place] = [positionOf(devicePosition), vehicle.position.coordinates];
      if (gap(toPoint(...rider), toPoint(...place)) > 100) {
        refuse(403, 'R307', 'Please go to the vehicle first.');
      }
    },
  };
  return list;
}

/**
 * The vehicle's own price list decides which lengths can be bought. Its keys are text, so 15 is
 * looked up as '15'.
 */
function demandOffer({ pricing }: Vehicle, minutes: number) {
  if (!pricing?.reservation?.interval?.[String(minutes)]) {
    refuse(400, 'R403', '', 'This length of time is not for sale');
  }
}

/**
 * Keeps the one known code and drops the rest: ['INSURANCE', 'OTHER'] becomes ['INSURANCE'], and
 * anything but a list becomes [].
 */
const additionsOf = (codes: unknown) =>
  Array.isArray(codes) && codes.includes('INSURANCE') ? ['INSURANCE'] : [];
