/*
 * Exercises station bookings end to end: prices, overlaps, rules, late fees, extensions, free
 * windows per day and the place search. A fresh sandbox with a stopped clock starts before each
 * test and closes after it. Requests go through `ask` as one of the sample riders, while
 * `bookings()` reaches the same store directly for what a rider can't set, such as a running state
 * or a booking without a rider. Times come from `at`, which counts from the sandbox clock, so
 * tests that move the clock build their requests first.
 */
import type { AvailableCategory, DayAvailability } from '../../src/core/records/booking.ts';
import { createGroups } from '../business/groups.ts';
import { GROUP_MEMBER, sampleGroup, sampleGroupCard } from '../business/samples.ts';
import { createCity } from '../city/city.ts';
import { CENTRE, createRandom, pick } from '../city/geometry.ts';
import { stationVehicles } from '../city/stationVehicles.ts';
import { createCharges } from '../payments/charges.ts';
import type { Rider } from '../riders/riders.ts';
import { createTerms } from '../riders/terms.ts';
import { askAs } from '../server/ask.fixture.ts';
import { DAY, HOUR, iso } from '../server/clock.ts';
import { Refusal } from '../server/refusal.ts';
import { type Sandbox, startSandbox } from '../start.ts';
import { createBookings } from './bookings.ts';
import { createOffers } from './offers.ts';
import { cityZone, dayOf, startOfDay } from './zones.ts';

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await startSandbox({ signingKey: 'a'.repeat(40) });
  sandbox.clock.stop();
  sandbox.world.use(createCity).vehicles.setTraffic(false);
});
afterEach(() => sandbox.close());

const ask = askAs(() => sandbox);
const [MIA, JONAS, ELLA] = [0, 1, 2];
const [CAR, VAN] = [15, 16];
const [LANTERN, CENTRAL, GUILD, UNIVERSITY, BOTANIC, ORCHARD] = [21, 22, 23, 24, 27, 28];

const bookings = () => sandbox.world.use(createBookings);
/**
 * Takes the same index that `ask` takes, so a test can mix direct calls and requests for one
 * rider.
 */
const riderAt = (index: number) =>
  sandbox.world.riders.find(sandbox.world.sampleRiders[index]?.id ?? 0) as Rider;
const charged = () =>
  sandbox.world
    .use(createCharges)
    .list()
    .filter(({ purpose }) => purpose === 'BOOKING');
/** Hours after the UTC midnight that begins the day after tomorrow. */
const at = (hours: number) => iso((Math.floor(sandbox.clock.now() / DAY) + 2) * DAY + hours * HOUR);
/**
 * `more` is spread last, so it can replace the default station, category and times as well as add
 * fields.
 */
const wish = (from: number, to: number, more: object = {}) => ({
  branchId: LANTERN,
  vehicleCategoryId: VAN,
  startTime: at(from),
  endTime: at(to),
  ...more,
});
const book = (rider: number, request: object) => ask(rider, 'POST', '/bookings', request);
const get = async (path: string, query: object) =>
  (await ask(MIA, 'GET', `${path}?${new URLSearchParams({ ...query })}`)).body;
const offers = (query: object): Promise<AvailableCategory[]> =>
  get('/bookings/available-categories', { startTime: at(8), endTime: at(10), ...query });

test('a vehicle is booked once for a time; the next may begin at its end', async () => {
  const { body: first } = await book(MIA, wish(8, 11.5, { additions: ['CHILD_SEAT'] }));
  expect(first).toMatchObject({ state: 'APPROVED', price: { priceGross: 36, priceNet: 30 } });
  // The vehicle is already chosen, but describe() shows it only from check-in on.
  expect(first.vehicle).toBeUndefined();
  // LANTERN has one van, so half an hour of overlap (11 to 11.5) is enough for a refusal.
  expect((await book(JONAS, wish(11, 12))).body.errorCode).toBe('B409');
  const { body: next } = await book(JONAS, wish(11.5, 12));
  expect(next.startTime).toBe(first.endTime);

  // JONAS now holds the van from 11.5, so an end at 12 would overlap his booking.
  const moved = await ask(MIA, 'PATCH', `/bookings/${first.id}`, { endTime: at(12) });
  expect(moved.body.errorCode).toBe('B409');
  // The refusal comes before anything is assigned, so the booking must read exactly as it did when
  // it was made.
  expect((await ask(MIA, 'GET', `/bookings/${first.id}`)).body).toMatchObject(first);
  // A booking of another rider answers like one that doesn't exist.
  for (const method of ['GET', 'PATCH', 'DELETE']) {
    expect((await ask(JONAS, method, `/bookings/${first.id}`)).status).toBe(404);
  }
});

test('twenty requests at once for three cars make three bookings', async () => {
  const request = wish(8, 10, { branchId: CENTRAL, vehicleCategoryId: CAR });
  // MIA and JONAS take turns. One rider may hold several bookings for the same time, so only the
  // three cars limit the result: 3 succeed and 17 get B409.
  const answers = await Promise.all(Array.from({ length: 20 }, (_, i) => book(i % 2, request)));
  expect(answers.filter(({ status }) => status === 200)).toHaveLength(3);
  expect(answers.filter(({ body }) => body.errorCode === 'B409')).toHaveLength(17);
});

test('after 1,000 random writes nothing overlaps, and what is offered is what is accepted', () => {
  const random = createRandom(11);
  const { create, change, cancel, calendar, heldBy } = bookings();
  const rider = riderAt(MIA);
  const worked = { create: 0, edit: 0, extend: 0, cancel: 0, refused: 0 };
  // Runs a write and tells whether it was accepted. Only a Refusal counts as a "no"; another error
  // is a real failure and ends the test.
  const accepts = (kind: keyof typeof worked, write: () => unknown) => {
    try {
      write();
      worked[kind] += 1;
      return true;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      worked.refused += 1;
      return false;
    }
  };
  for (let i = 0; i < 1000; i++) {
    // Starts fall on half hours from 0 to 99.5, and lengths run from 0.5 to 12 hours, so bookings
    // often collide and often just touch.
    const from = Math.floor(random() * 200) / 2;
    const request = wish(from, from + 0.5 + Math.floor(random() * 24) / 2, {
      branchId: pick(random, [LANTERN, CENTRAL, ORCHARD]),
      vehicleCategoryId: pick(random, [CAR, VAN]),
    });
    // For an edit, the booking's own time is left out of the calendar, or it would block itself
    // and the offer would differ from what change() accepts.
    const isOffered = (excludeBookingId?: string) =>
      sandbox.world
        .use(createOffers)
        .categories(rider, {
          ...request,
          vehicleCategoryId: '',
          branchId: `${request.branchId}`,
          excludeBookingId,
        })
        .some((offer) => offer.categoryId === request.vehicleCategoryId && !offer.notAvailable);
    const open = heldBy(rider).filter(({ state }) => state === 'APPROVED');
    // With nothing open to change, 0 forces a create. Otherwise half of the draws create, a
    // quarter edit, a tenth extend and the rest cancel.
    const draw = open.length ? random() : 0;
    if (draw < 0.5) {
      // The offer is read first, as the argument of `expect`, and the write runs after it. The
      // other way round, the new booking could already have used up the offer.
      expect(isOffered()).toBe(accepts('create', () => create(rider, request)));
      continue;
    }
    const held = pick(random, open);
    if (draw < 0.75) {
      expect(isOffered(`${held.id}`)).toBe(accepts('edit', () => change(rider, held.id, request)));
    } else if (draw < 0.85) {
      // `held` is the stored object itself, so this makes the booking a running one. It keeps its
      // time in the calendar but is no longer drawn, because `open` takes only APPROVED ones.
      held.state = 'SUCCESSFUL';
      // An extension needs this very vehicle, while an offer speaks for the whole category, so the
      // two aren't compared here.
      accepts('extend', () => change(rider, held.id, { endTime: iso(held.end + 2 * HOUR) }));
    } else accepts('cancel', () => cancel(rider, held.id));
  }
  // Guards against a run that proves little: each kind of write must have succeeded, and refusals
  // happened, more than 20 times.
  expect(Math.min(...Object.values(worked))).toBeGreaterThan(20);
  for (const { id } of stationVehicles()) {
    const entries = calendar.of(id);
    // Entries are sorted by start, so comparing neighbours is enough. The first has no predecessor
    // and is compared with 0.
    expect(entries.filter(({ start }, i) => start < (entries[i - 1]?.end ?? 0))).toEqual([]);
  }
});

// The requests are functions because this table is built before `beforeEach` has started a
// sandbox, and `at` needs its clock. Hour 0 lies at most 48 hours ahead, so -80 is in the past at
// whatever time of day the test runs.
test.each<[string, () => object, string?]>([
  ['an end at the start', () => wish(8, 8)],
  ['a start that has passed', () => wish(-80, 8)],
  ['a start beyond the range', () => wish(14 * 24, 15 * 24)],
  ['an unknown station', () => wish(8, 9, { branchId: 2 })],
  ['an unknown return station', () => wish(8, 9, { endBranchId: 99 })],
  ['a street category', () => wish(8, 9, { vehicleCategoryId: 11 })],
  ['a category that the station lacks', () => wish(8, 9, { branchId: GUILD })],
  ['an internal addition', () => wish(8, 9, { additions: ['CLEANING'] })],
  ['a pin in the open land', () => wish(8, 9, { startPosition: { coordinates: [17, 49] } })],
  ["somebody else's group", () => wish(8, 9, { userGroupCode: 'ABC123' })],
  ["a link to somebody else's booking", () => wish(8, 9, { linkedBookingId: 7001 })],
])('%s is refused', async (_, request) => {
  const { status, body } = await book(MIA, request());
  expect([status, body.errorCode]).toEqual([400, 'B400']);
  expect(body.userMessage).not.toBe('');
  // Sample bookings have no rider, so an empty list shows that the refused request stored nothing.
  expect(bookings().heldBy(riderAt(MIA))).toEqual([]);
});

test('requirements and terms hold as for rides', async () => {
  expect((await book(ELLA, wish(8, 9))).body.errorCode).toBe('U140');
  // Terms are checked before requirements. ELLA's U140 above therefore shows that LANTERN asked
  // for no terms until now.
  sandbox.world.use(createTerms).publish(LANTERN);
  expect((await book(MIA, wish(8, 9))).body.errorCode).toBe('U601');
  const range = { branchId: LANTERN, startDate: at(0), endDate: at(24) };
  expect((await get('/bookings/availability', range)).errorCode).toBe('U602');
});

test('cancelling is free until a day before, then charged once; it and expiry free the time', async () => {
  // Built once, before the clock moves, so all three bookings below are for the same four hours.
  const request = wish(8, 12);
  const { body: early } = await book(MIA, request);
  await ask(MIA, 'DELETE', `/bookings/${early.id}`);
  expect(charged()).toEqual([]);

  const { body: late } = await book(MIA, request);
  // Stops 23 hours before the start, one hour into the paid period. Half of the price of 36 is 18.
  sandbox.clock.advance(Date.parse(late.startTime) - sandbox.clock.now() - 23 * HOUR);
  const { body } = await ask(MIA, 'GET', `/bookings/${late.id}`);
  expect(body.cancellationInformation.estimatedFee).toBe(18);
  expect((await ask(MIA, 'DELETE', `/bookings/${late.id}`)).body.state).toBe('CANCELED');
  expect((await ask(MIA, 'DELETE', `/bookings/${late.id}`)).body.errorCode).toBe('B410');
  expect(charged()).toMatchObject([{ amountInCents: 1800 }]);

  // The cancelled booking has freed the van, so the same time can be booked again.
  await book(MIA, request);
  sandbox.clock.advance(2 * DAY);
  const over = await ask(MIA, 'GET', '/bookings/?page=0&size=2&state=CANCELED&state=EXPIRED');
  // All three bookings start at the same time, so the higher id comes first: the expired one, then
  // the late cancellation. The page size of 2 cuts off the early one.
  expect(over.body).toMatchObject([{ state: 'EXPIRED' }, { state: 'CANCELED' }]);
});

test('a business booking needs its reason, and its late fee falls to the group', async () => {
  const { world, clock } = sandbox;
  world.settings.set('booking', { reason: { businessUser: 'required' } });
  const member = world.sampleRiders.findIndex(({ email }) => email === GROUP_MEMBER);
  const group = world.use(createGroups).withCode(sampleGroup.code);
  const request = wish(8, 12, { userGroupCode: group.code, reason: 'Trade fair' });
  // MIA gives a reason but isn't in the group; the member on the next line is, but gives only a
  // blank reason.
  expect((await book(MIA, request)).body.errorCode).toBe('B400');
  expect((await book(member, { ...request, reason: ' ' })).body.errorCode).toBe('B400');

  const { body: made } = await book(member, request);
  // An edit that names no group keeps the one that pays.
  const { body: edited } = await ask(member, 'PATCH', `/bookings/${made.id}`, { endTime: at(10) });
  expect(edited).toMatchObject({ rentalType: 'BUSINESS', reason: 'Trade fair' });
  // One hour before the start, half the price is due. The edit left two hours at 18, so the fee is
  // 9, or 900 cents.
  clock.advance(Date.parse(made.startTime) - clock.now() - HOUR);
  await ask(member, 'DELETE', `/bookings/${made.id}`);
  expect(charged()).toMatchObject([
    { amountInCents: 900, userGroupId: group.id, paidBy: sampleGroupCard.id },
  ]);
});

test("a running booking takes only a later end, up to its vehicle's next booking", async () => {
  // Only the state makes a booking a running one; the clock is still before its start. JONAS then
  // gets the same van, as the station has no other.
  const { id } = bookings().add(riderAt(MIA), wish(8, 10), 'SUCCESSFUL');
  await book(JONAS, wish(14, 15));
  expect(await get(`/bookings/${id}/extendable`, { endDate: at(999) })).toEqual({
    extendable: true,
    extendableUpToTime: at(14),
  });
  // The estimate covers the whole time from 8 to 14, not just the four added hours.
  const { pricing } = await get(`/bookings/${id}/estimate-extension`, { endTime: at(14) });
  expect(pricing.timePrice).toEqual({ timeTotalGross: 54, timeTotalNet: 45 });
  const patch = async (request: object) =>
    (await ask(MIA, 'PATCH', `/bookings/${id}`, request)).body;
  // Three different refusals: an end before the current one, a changed start, and an overlap with
  // the booking at 14. An end at exactly 14 is accepted.
  expect((await patch(wish(8, 9))).errorCode).toBe('B400');
  expect((await patch(wish(7, 11))).errorCode).toBe('B410');
  expect((await patch(wish(8, 14.5))).errorCode).toBe('B409');
  expect(await patch(wish(8, 14))).toMatchObject({ endTime: at(14), price: { priceGross: 54 } });
});

test('sold out, offered elsewhere, and brought to a pin from the nearest station', async () => {
  const van = async (query: object) => (await offers(query)).find((o) => o.categoryId === VAN);
  expect(await van({ branchId: BOTANIC })).toMatchObject({
    alternative: false,
    notAvailable: true,
  });
  // GUILD has no van at all, so the offer names another station. BOTANIC above has the category
  // but no free van, which gives `notAvailable` instead.
  expect(await van({ branchId: GUILD })).toMatchObject({ alternative: true, branchId: UNIVERSITY });
  const pin = { lng: CENTRE.longitude, lat: CENTRE.latitude };
  expect(await van(pin)).toMatchObject({ alternative: false, branchId: LANTERN });
  await book(JONAS, wish(8, 10));
  const { body } = await book(
    MIA,
    wish(8, 10, { startPosition: { coordinates: [pin.lng, pin.lat, 171] } }),
  );
  // This is 24, UNIVERSITY. The pin overrides the requested LANTERN, whose van JONAS holds, and
  // GUILD has none.
  expect(body.branchId).toBe(GUILD + 1);
});

test('station vehicles are not on the street, and outlast a new street fleet', async () => {
  const { vehicles } = sandbox.world.use(createCity);
  vehicles.fill(40);
  // 901 must survive the new fleet, yet it must not show up among the 40 vehicles near the centre.
  expect(vehicles.find(901)).toMatchObject({ branchId: LANTERN });
  expect(vehicles.near(CENTRE.latitude, CENTRE.longitude, 50)).toHaveLength(40);
  const rented = await ask(MIA, 'POST', '/rentals', { startRentalState: 'ACTIVE', vehicleId: 901 });
  expect(rented.status).toBe(409);
});

describe('days', () => {
  // Writes a day as "00:00-15:30,18:00-23:59", or as its state when it has no slots, since joining
  // nothing gives a falsy text.
  const windows = ({ availableState, availableSlots = [] }: DayAvailability) =>
    availableSlots.map(({ startTime, endTime }) => `${startTime}-${endTime}`).join() ||
    availableState;
  const days = async (branchId: number, startDate: string, endDate: string) =>
    ((await get('/bookings/availability', { branchId, startDate, endDate })) as []).map(windows);
  // Books a car and a van together, because a time counts as free while one vehicle of the station
  // is free.
  const fill = (startTime: string, endTime: string) => {
    for (const vehicleCategoryId of [CAR, VAN]) {
      bookings().add(undefined, { branchId: ORCHARD, vehicleCategoryId, startTime, endTime });
    }
  };

  test('the samples close one day and split another', async () => {
    const today = dayOf(cityZone, sandbox.clock.now());
    const local = (day: number) => {
      // The offset is taken at the start of that very day, so a clock change between today and
      // then does no harm.
      const hours = cityZone(startOfDay(cityZone, today + day)) / HOUR;
      return `${iso((today + day) * DAY).slice(0, 19)}+0${hours}:00`;
    };
    // The range begins two days ahead, so the second entry is the third day from today and the
    // fourth is the fifth.
    const [, closed, , split] = await days(UNIVERSITY, local(2), local(6));
    expect([closed, split]).toEqual(['UNAVAILABLE', expect.stringMatching(/^00:00-.*,.*-23:59$/)]);
  });

  // Only the two offsets are sent, never the name of the zone. In Kathmandu the booking runs from
  // 15:45 to 17:45, and half-hour steps shrink the free windows to 15:30 and 18:00.
  test.each([
    ['Kathmandu', '2031-01-10', '+05:45', '2031-01-10', '+05:45', '00:00-15:30,18:00-23:59'],
    ['Berlin, spring', '2031-03-29', '+01:00', '2031-03-31', '+02:00', '00:00-12:00,14:00-23:59'],
    ['Berlin, autumn', '2031-10-25', '+02:00', '2031-10-27', '+01:00', '00:00-11:00,13:00-23:59'],
    ['Los Angeles', '2031-03-08', '-08:00', '2031-03-10', '-07:00', '00:00-03:00,05:00-23:59'],
  ])('10:00 to 12:00 UTC in %s', async (_, first, offset, last, lastOffset, expected) => {
    fill(`${last}T10:00Z`, `${last}T12:00Z`);
    const found = await days(
      ORCHARD,
      `${first}T00:00:00${offset}`,
      `${last}T23:59:00${lastOffset}`,
    );
    // pop() also removes the last day, so the next line looks at the earlier ones only.
    expect(found.pop()).toBe(expected);
    expect(found.filter((day) => day !== 'AVAILABLE')).toEqual([]);
  });

  test('a window that opens in the repeated hour is not offered for its first pass', async () => {
    fill('2031-10-25T22:00Z', '2031-10-26T01:30Z');
    // The booking ends at 01:30Z, which is 02:30 on the second pass. The choice "02:30" means the
    // first pass, an hour earlier and still booked, so the window opens at 03:00.
    const found = await days(ORCHARD, '2031-10-26T00:00:00+02:00', '2031-10-26T23:59:00+01:00');
    expect(found).toEqual(['03:00-23:59']);
  });
});

test("the place search knows the city's towns, stations and streets", async () => {
  const search = async (text: string) =>
    (await (await fetch(`${sandbox.url}/geocoding/v5/mapbox.places/${text}.json`)).json()).features;
  const [town, station, street] = await search('lindm');
  expect(town).toMatchObject({ place_name: 'Lindmere', bbox: expect.any(Array) });
  expect([station.id, street.id]).toEqual(['poi.31', expect.stringMatching(/^address/)]);
});
