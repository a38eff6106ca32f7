/*
 * Keeps the station bookings of one world in memory and applies the rules for making, changing,
 * extending and cancelling them. A request becomes a `Wish`, passes the rules, gets a vehicle from
 * the calendar and is stored at once. The calendar keeps no copy: it reads the same map and counts
 * only bookings whose state holds a vehicle. No timer runs here; `advance` brings states up to
 * date and must run before they are read, which the rider's methods do through `own` or `heldBy`.
 */
import type {
  Booking,
  BookingRequest,
  BookingState,
  ExtendableInfo,
  ExtensionEstimate,
} from '../../src/core/records/booking.ts';
import { createGroups, type Group } from '../business/groups.ts';
import { CURRENCY } from '../city/catalogue.ts';
import { createCity } from '../city/city.ts';
import { createCharges } from '../payments/charges.ts';
import { createRentals } from '../rentals/rentals.ts';
import type { Rider } from '../riders/riders.ts';
import { createTerms } from '../riders/terms.ts';
import { DAY, iso } from '../server/clock.ts';
import { notFound, Refusal, refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { createCalendar, vehiclesAt } from './calendar.ts';
import { chosenAdditions, offerOf, totalOf } from './prices.ts';
import { sampleBookings } from './samples.ts';
import { invalid, nearestStations, stationOf } from './stations.ts';
import { readWish, rulesOf, spanOf, type Wish } from './wish.ts';

export interface HeldBooking extends Wish {
  id: number;
  /** Missing for bookings by other people in the city. */
  rider?: Rider;
  /** The business group that pays, if any. */
  group?: Group;
  state: BookingState;
  /** Set when the booking is made; the rider learns it at check-in. */
  vehicleId: number;
  /**
   * Another booking of the same rider; create() refuses an id that isn't.
   */
  linkedBookingId?: number;
  /** The ride that the pick-up made. */
  rentalId?: number;
  invoiceId?: string;
  /**
   * Stays unset until `sendHome` reports success, so advance() tries again on its next run, and
   * never again after that.
   */
  isReturned?: boolean;
}

/**
 * Not picked up yet. These can be cancelled, and they expire when their end passes.
 */
const WAITING: BookingState[] = ['APPROVED', 'BOOKED', 'DELIVERED'];
/**
 * These block their vehicle in the calendar and can still be changed.
 */
const HOLDING: BookingState[] = [...WAITING, 'SUCCESSFUL'];
/** Share of the price that cancelling costs in the last 24 hours. */
const LATE_FEE = 0.5;

/**
 * Its type `never` lets callers use it as a value, as in `isFree ? span : taken()`.
 */
const taken = (): never =>
  refuse(409, 'B409', 'This vehicle has just been booked for that time. Please choose another.');
export const wrongState = (userMessage: string): never => refuse(409, 'B410', userMessage);

/**
 * The booking serves as its own time span. Prices aren't stored, so a changed time or addition
 * shows in the next answer.
 */
export const priceOfBooking = (booking: Wish) =>
  totalOf(booking.categoryId, booking.additions, booking);

/**
 * Station bookings: none → APPROVED → CANCELED by the rider, or EXPIRED when its end passes. There is
 * no `await` between reading the calendar and writing to it, so bookings of a vehicle never overlap.
 */
export function createBookings(world: World) {
  const { clock } = world;
  const { vehicles } = world.use(createCity);
  const rentals = world.use(createRentals);
  const bookings = new Map<number, HeldBooking>();
  // Ids begin at 7001. clear() leaves the counter alone, so an id isn't used twice in one world.
  let lastId = 7000;

  // Read anew on each call, so setting a state to CANCELED or EXPIRED is all it takes to free the
  // time.
  const calendar = createCalendar(() =>
    [...bookings.values()].filter(({ state }) => HOLDING.includes(state)),
  );

  /** Expires bookings that nobody picked up, and returns the vehicles of those that are over. */
  function advance() {
    for (const booking of bookings.values()) {
      // An end at exactly this moment counts as over, just as the calendar lets the next booking
      // begin then.
      if (booking.end > clock.now()) continue;
      if (WAITING.includes(booking.state)) booking.state = 'EXPIRED';
      if (booking.state === 'SUCCESSFUL')
        booking.isReturned ||= vehicles.sendHome(booking.vehicleId);
    }
  }

  function own(rider: Rider, id: number): HeldBooking {
    advance();
    const booking = bookings.get(id);
    // Gives the same answer for an unknown id, another rider's booking and one without a rider, so
    // ids reveal nothing.
    return booking?.rider === rider ? booking : notFound('booking');
  }

  const rentalOf = ({ rider, rentalId }: HeldBooking) =>
    rider && rentalId ? rentals.get(rider, rentalId) : undefined;
  // A running booking without a rental counts as riding, which lets samples and tests add one by
  // its state alone.
  const isRiding = (booking: HeldBooking) =>
    booking.state === 'SUCCESSFUL' && (rentalOf(booking)?.state ?? 'ACTIVE') === 'ACTIVE';

  function describe(booking: HeldBooking) {
    const { id, state, branchId, pin, userGroupCode, invoiceId, linkedBookingId } = booking;
    const { name, contactInfo } = stationOf(branchId);
    // Before check-in the rider sees only the category, because an edit may still move the booking
    // to another vehicle.
    const isHandedOver = state === 'DELIVERED' || state === 'SUCCESSFUL';
    const record: Booking = {
      id,
      state,
      startTime: iso(booking.start),
      endTime: iso(booking.end),
      branchId,
      branch: { id: branchId, name, contactInfo },
      endBranchId: booking.endBranchId,
      startPosition: pin && { type: 'Point', coordinates: pin },
      vehicleCategoryId: booking.categoryId,
      vehicle: isHandedOver ? vehicles.find(booking.vehicleId) : undefined,
      rental: rentalOf(booking),
      additions: chosenAdditions(booking.additions, booking),
      rentalType: userGroupCode ? 'BUSINESS' : 'PERSONAL',
      group: userGroupCode ? { code: userGroupCode } : undefined,
      reason: booking.reason ?? undefined,
      invoiceId,
    };
    return { ...record, linkedBookingId, price: priceOfBooking(booking), currency: CURRENCY };
  }

  function cancellationOf(booking: HeldBooking) {
    const freeUntil = booking.start - DAY;
    // At exactly 24 hours before the start it is still free; a moment later half the price is due,
    // such as 18 of 36.
    const share = clock.now() > freeUntil ? LATE_FEE : 0;
    const estimatedFee = Math.round(priceOfBooking(booking).priceGross * share * 100) / 100;
    return { freeUntil: iso(freeUntil), estimatedFee };
  }

  function payingGroup(rider: Rider, code: string): Group {
    try {
      return world.use(createGroups).demandPayer(rider, code);
    } catch (error) {
      // G106 means that the group can't pay; the others, that the rider isn't in it.
      if (!(error instanceof Refusal) || error.errorCode === 'G106') throw error;
      return invalid('You do not belong to this business account.');
    }
  }

  /** Checks every rule but the calendar. Returns the business group that pays, if any. */
  function demandRules(rider: Rider, wish: Wish, before?: Wish) {
    const rules = rulesOf(world);
    if (!rules.isOn) invalid('Vehicles can not be booked here.');
    // A start that stays as it was isn't checked again. Otherwise the end of a booking could no
    // longer be edited once its start has passed.
    const objection = wish.start === before?.start ? undefined : rules.objectionTo(wish.start);
    if (objection) invalid(objection);
    const group = wish.userGroupCode ? payingGroup(rider, wish.userGroupCode) : undefined;
    // Only trips that a group pays for need a reason, and spaces alone don't count as one.
    if (group && rules.needsReason && !wish.reason?.trim())
      invalid('Please give a reason for this trip.');
    world.use(createTerms).demand(rider, wish.branchId);
    rentals.demandRequirements(rider, wish.categoryId, group);
    return group;
  }

  /** Picks a free vehicle: the booking's own if possible, at a new pin the nearest. */
  function placeOf(wish: Wish, isNewPin: boolean, before?: HeldBooking) {
    // Without a new pin the search stays at the station of the wish, even if the booking has a pin
    // from before.
    const from = isNewPin && wish.pin ? nearestStations(wish.pin) : [stationOf(wish.branchId)];
    // The booking being changed is left out, or it would block its own vehicle.
    const free = from.flatMap(({ id }) => calendar.free(id, wish.categoryId, wish, before?.id));
    // `free` follows the order of the stations, so the first entry is at the nearest station that
    // has a free one.
    const vehicle = free.find(({ id }) => id === before?.vehicleId) ?? free[0];
    if (vehicle) return { branchId: vehicle.stationId, vehicleId: vehicle.id };
    // Tells "all booked", which is B409 and may pass, from "never kept here", which is B400.
    const isKept = from.some(({ id }) =>
      vehiclesAt(id).some(({ categoryId }) => categoryId === wish.categoryId),
    );
    return isKept ? taken() : invalid('This station has no vehicle of this kind.');
  }

  function store(booking: Omit<HeldBooking, 'id'>): HeldBooking {
    lastId += 1;
    const held = { ...booking, id: lastId };
    bookings.set(held.id, held);
    return held;
  }

  /** The new time of a running booking. Refuses if its vehicle is booked then. */
  function extended(booking: HeldBooking, end: number) {
    if (!isRiding(booking)) wrongState('Only a running ride can be extended.');
    // The same end is let through and changes nothing.
    if (end < booking.end) invalid('A running booking can only be given a later end.');
    const span = spanOf(booking.start, end);
    return calendar.isFree(booking.vehicleId, span, booking.id) ? span : taken();
  }

  const list = {
    calendar,
    advance,
    own,
    describe,
    isRiding,
    /** All bookings of the rider, in the order they were made. */
    heldBy(rider: Rider): HeldBooking[] {
      // Returns the stored objects, not copies, so a change to one changes the booking.
      advance();
      return [...bookings.values()].filter((booking) => booking.rider === rider);
    },

    /** With 'APPROVED' in the order they were made, else the latest start first. */
    of(rider: Rider, states: string[]) {
      // An empty list of states means no filter. It also lacks 'APPROVED', so the result is sorted
      // with the latest start first.
      const found = list
        .heldBy(rider)
        .filter(({ state }) => !states.length || states.includes(state));
      // Equal starts fall back to the higher id, the booking made later. `filter` has made a new
      // array, so sorting leaves the map's order alone.
      if (!states.includes('APPROVED')) found.sort((a, b) => b.start - a.start || b.id - a.id);
      return found.map(describe);
    },

    get(rider: Rider, id: number) {
      const booking = own(rider, id);
      const canCancel = WAITING.includes(booking.state);
      return {
        ...describe(booking),
        cancellationInformation: canCancel ? cancellationOf(booking) : undefined,
      };
    },

    create(rider: Rider, request: Partial<BookingRequest>) {
      advance();
      const wish = readWish(request);
      const linkedBookingId = request.linkedBookingId ?? undefined;
      // Sample bookings have no rider and so can't be linked to either. A null link counts as
      // none.
      if (linkedBookingId !== undefined && bookings.get(linkedBookingId)?.rider !== rider) {
        invalid('There is no such booking of yours to add a vehicle to.');
      }
      const group = demandRules(rider, wish);
      const place = placeOf(wish, true);
      // `place` is spread after `wish` because its station may differ from the requested one, for
      // example when a pin was sent.
      return describe(
        store({ ...wish, ...place, rider, group, linkedBookingId, state: 'APPROVED' }),
      );
    },

    change(rider: Rider, id: number, request: Partial<BookingRequest>) {
      const booking = own(rider, id);
      if (!HOLDING.includes(booking.state)) wrongState('This booking can not be changed any more.');
      // Fields that the request leaves out come from the booking, so sending only an end keeps the
      // group and the reason.
      const wish = readWish(request, booking);
      if (booking.state === 'SUCCESSFUL') {
        // Joins what must stay the same into one text. Additions are sorted first, so a different
        // order alone isn't a change.
        const fixed = ({ start, branchId, categoryId, endBranchId, additions }: Wish) =>
          String([start, branchId, categoryId, endBranchId, additions.toSorted()]);
        if (fixed(wish) !== fixed(booking)) wrongState('A running booking can only be extended.');
        // `extended` returns only a start and an end, so nothing else of the wish reaches a
        // running booking.
        return describe(Object.assign(booking, extended(booking, wish.end)));
      }
      // An end in the past would make the booking expire on the next advance().
      if (wish.end <= clock.now()) invalid('This time has passed. Please choose a later one.');
      const group = demandRules(rider, wish, booking);
      // Only a pin sent with this request starts a search near it; an older pin leaves the booking
      // at its station.
      const place = placeOf(wish, Boolean(request.startPosition), booking);
      // With another vehicle or start, a check-in no longer counts.
      if (place.vehicleId !== booking.vehicleId || wish.start !== booking.start) {
        booking.state = 'APPROVED';
      }
      // All checks are done by now, so a refusal leaves the booking as it was. The group is
      // written even if undefined, which clears a former payer.
      return describe(Object.assign(booking, wish, place, { group }));
    },

    cancel(rider: Rider, id: number) {
      const booking = own(rider, id);
      if (!WAITING.includes(booking.state)) {
        wrongState('This booking can not be canceled any more.');
      }
      const { estimatedFee } = cancellationOf(booking);
      booking.state = 'CANCELED';
      if (estimatedFee > 0) {
        // Rounds again because a product such as 0.29 * 100 comes out just below 29.
        const amountInCents = Math.round(estimatedFee * 100);
        const title = `Cancellation of booking ${id}`;
        const due = { amountInCents, purpose: 'BOOKING', title } as const;
        booking.invoiceId = world.use(createCharges).bill(rider, due, booking.group).invoiceId;
      }
      return describe(booking);
    },

    extendable(rider: Rider, id: number, wanted: number): ExtendableInfo {
      const booking = own(rider, id);
      // Bookings of a vehicle don't overlap, so the first one that ends after this start is the
      // next one.
      const next = calendar.of(booking.vehicleId, id).find(({ end }) => end > booking.start);
      // With a running booking from 8 to 10, the next at 14 and a later wish, the limit is 14. If
      // the next began at 10, nothing would be left to extend.
      const limit = Math.min(wanted, next?.start ?? wanted);
      if (!isRiding(booking) || limit <= booking.end) return { extendable: false };
      return { extendable: true, extendableUpToTime: iso(limit) };
    },

    estimateExtension(rider: Rider, id: number, end: number): ExtensionEstimate {
      const booking = own(rider, id);
      const span = extended(booking, end);
      // Prices the whole time from the original start to the new end. Nothing is stored, so asking
      // has no effect on the booking.
      const { grossPrice, netPrice, pricing, currency } = offerOf(booking.categoryId, span);
      return {
        pricing: { ...pricing, timePrice: { timeTotalGross: grossPrice, timeTotalNet: netPrice } },
        additions: chosenAdditions(booking.additions, span),
        currency,
      };
    },

    /** For samples and tests: any state and time. Only the calendar is checked. */
    add(
      rider: Rider | undefined,
      request: Partial<BookingRequest>,
      state: BookingState = 'APPROVED',
    ) {
      advance();
      const wish = readWish(request);
      // A cancelled or expired booking may overlap others.
      const place = placeOf(HOLDING.includes(state) ? wish : { ...wish, start: 0, end: 0 }, true);
      // For a state that holds no vehicle, the empty span 0 to 0 collides with nothing, so the
      // first vehicle of the category is taken. The times stored are still those of the wish.
      return store({ ...wish, ...place, rider, state });
    },
    /** For tests: forgets every booking, the samples too. */
    clear: () => bookings.clear(),
  };

  // Samples have no rider: they take vehicles out of the calendar but appear in nobody's list.
  if (rulesOf(world).isOn) {
    for (const request of sampleBookings(clock.now())) list.add(undefined, request);
  }
  return list;
}
