/*
 * Starts the sandbox server and checks, mostly over HTTP, how booked and docked vehicles are
 * picked up, returned and paid for, and what the sample history holds. Each test gets a fresh
 * sandbox with a stopped clock, so time passes only where a test advances it. Requests go out as a
 * sample rider chosen by position, while world.use hands the tests the same services that the
 * server works with, to prepare state or to read charges, invoices and docks.
 */
import type { Rental } from '../../src/core/records/rental.ts';
import { addBookings, VAN } from '../bookings/due.fixture.ts';
import { createHandOver } from '../bookings/handOver.ts';
import { createCity } from '../city/city.ts';
import { createCharges } from '../payments/charges.ts';
import { createInvoices } from '../payments/invoices.ts';
import { createRentals } from '../rentals/rentals.ts';
import type { Rider } from '../riders/riders.ts';
import { createTerms } from '../riders/terms.ts';
import { askAs } from '../server/ask.fixture.ts';
import { MINUTE } from '../server/clock.ts';
import { type Sandbox, startSandbox } from '../start.ts';
import { dockingStationsOf } from './docks.ts';
import { RIDER_WITH_HISTORY } from './samples.ts';

let sandbox: Sandbox;
let mia: Rider;
beforeEach(async () => {
  sandbox = await startSandbox({ signingKey: 'a'.repeat(40) });
  sandbox.clock.stop();
  sandbox.world.use(createCity).vehicles.setTraffic(false);
  mia = sandbox.world.riders.find(sandbox.world.sampleRiders[MIA]?.id ?? 0) as Rider;
  mia.balanceInCents = 0;
});
afterEach(() => sandbox.close());

/**
 * Positions in world.sampleRiders. The hook above can use MIA because it runs only after the whole
 * module has been evaluated.
 */
const [MIA, JONAS] = [0, 1];
const LINDMERE = 31;
/**
 * Takes a function, not the sandbox itself, because the variable gets a new value before each
 * test.
 */
const ask = askAs(() => sandbox);
const codeOf = async (...asked: Parameters<typeof ask>) => (await ask(...asked)).body.errorCode;
const activeId = () => sandbox.world.use(createHandOver).active(mia)?.id;
const end = (id: number) => ask(MIA, 'POST', `/rentals/${id}/operation`, { operationType: 'END' });

/**
 * Returns the raw response, so that a test can read its status or its text. The text is the
 * address of the document, not the document itself.
 */
async function download(rider: Rider, invoiceId: unknown) {
  const { accessToken } = sandbox.world.sessions.issue(rider);
  return fetch(`${sandbox.url}/core/velmora/front/invoices/${invoiceId}/download`, {
    headers: { authorization: `Bearer ${accessToken}` },
  });
}

test('a booking is handed over once, to its rider, from 15 minutes before its start', async () => {
  const [{ id, vehicleId }] = addBookings(sandbox.world, mia, { inMinutes: 16 });
  const path = `/bookings/${id}`;
  expect(activeId()).toBeUndefined();
  expect(await codeOf(MIA, 'POST', `${path}/check-in`)).toBe('B410');
  expect(await codeOf(MIA, 'POST', path)).toBe('B410');

  // With 16 minutes to go both calls were refused. Now exactly 15 are left, which already counts.
  sandbox.clock.advance(MINUTE);
  expect(activeId()).toBe(id);
  // Another rider gets 404, as if there were no such booking, and not the B410 of a wrong moment.
  expect((await ask(JONAS, 'POST', `${path}/check-in`)).status).toBe(404);
  expect((await ask(JONAS, 'POST', path)).status).toBe(404);
  expect((await ask(MIA, 'POST', `${path}/check-in`)).body).toMatchObject({
    state: 'DELIVERED',
    vehicle: { id: vehicleId, code: `0${vehicleId}`, stateOfCharge: 100 },
  });
  expect(await codeOf(MIA, 'POST', `${path}/check-in`)).toBe('B410');

  const rental = { state: 'ACTIVE', phaseState: 'DRIVING', bookingId: id };
  expect((await ask(MIA, 'POST', path)).body).toMatchObject({ state: 'SUCCESSFUL', rental });
  expect(await codeOf(MIA, 'POST', path)).toBe('B410');
  expect((await ask(MIA, 'GET', '/bookings?view=ACTIVE')).body).toMatchObject([{ id, rental }]);
});

test('a pick-up demands what any ride does; only bookings may run side by side', async () => {
  const { world } = sandbox;
  const [first, second] = addBookings(world, mia, { count: 2 });
  const street = world
    .use(createRentals)
    .create(mia, { startRentalState: 'ACTIVE', vehicleId: 1001 });
  expect(activeId()).toBeUndefined();
  expect(await codeOf(MIA, 'POST', `/bookings/${first.id}`)).toBe('R301');
  // The running street ride blocks the pick-up with R301, so it has to end before the bookings can
  // start.
  await end(street.id);

  // Neither ride is ended in between, so the second 200 shows that booked rides may overlap.
  for (const booking of [first, second]) {
    expect((await ask(MIA, 'POST', `/bookings/${booking?.id}`)).status).toBe(200);
  }
  const [third] = addBookings(world, mia);
  mia.customer.lastName = '';
  expect(await codeOf(MIA, 'POST', `/bookings/${third.id}`)).toBe('U140');
  world.use(createTerms).publish(third.branchId);
  // The last name is still empty here, yet with new terms published the check-in answers U601 and
  // not U140.
  expect(await codeOf(MIA, 'POST', `/bookings/${third.id}/check-in`)).toBe('U601');
});

test('a one-way ride ends at its return station, costs its booking once, and has its invoice', async () => {
  const { world, clock } = sandbox;
  const [{ id }] = addBookings(world, mia, { vehicleCategoryId: VAN, endBranchId: LINDMERE });
  const { rental, price } = (await ask(MIA, 'POST', `/bookings/${id}`)).body;
  // The clock hasn't moved since the pick-up, so the ride can't end yet, and the refusal names the
  // return station. Two minutes later the same request succeeds.
  expect((await end(rental.id)).body.userMessage).toMatch(/Lindmere/);

  clock.advance(2 * MINUTE);
  const ride: Rental = (await end(rental.id)).body;
  expect(ride).toMatchObject({ state: 'ENDED', price: { priceGross: price.priceGross } });
  expect(ride.endAddress).toMatch(/, Lindmere$/);
  // toMatchObject compares the length of arrays too, so a second charge would fail here. The
  // rounding is needed because 19.99 * 100 is 1998.9999999999998 in floating point.
  expect(world.use(createCharges).list(mia.id)).toMatchObject([
    { amountInCents: Math.round(price.priceGross * 100) },
  ]);
  expect(world.use(createInvoices).of(mia)).toMatchObject([
    { invoiceId: ride.invoiceId, isPaid: true },
  ]);
  expect((await ask(MIA, 'GET', '/bookings?view=ACTIVE')).body).toEqual([]);

  const jonas = world.riders.find(world.sampleRiders[JONAS]?.id ?? 0) as Rider;
  expect((await download(jonas, ride.invoiceId)).status).toBe(404);
  const address = await (await download(mia, ride.invoiceId)).text();
  const document = await (await fetch(address)).text();
  expect(document).toMatch(/^%PDF-/);
  expect(document).toContain(`${ride.distance} km`);
  expect(document).toContain(price.priceGross.toFixed(2));
  // The address opened without a token a moment ago; six minutes later it has expired.
  clock.advance(6 * MINUTE);
  expect((await fetch(address)).status).toBe(404);
});

test('a booked ride pays the kilometres beyond those that its offer includes', async () => {
  const { world, clock } = sandbox;
  const [{ id }] = addBookings(world, mia, { vehicleCategoryId: VAN });
  const { rental, price } = (await ask(MIA, 'POST', `/bookings/${id}`)).body;
  clock.advance(2 * MINUTE);
  const { vehicles } = world.use(createCity);
  const driven = vehicles.ride(rental.vehicle.id);
  // Only the distance is replaced, the other values of the real ride stay. Of the 60 kilometres,
  // 10 are charged at 35 cents each, which adds 350 cents to the booking's price.
  jest.spyOn(vehicles, 'ride').mockReturnValue({ ...driven, kilometers: 60 });
  await end(rental.id);
  expect(world.use(createCharges).list(mia.id)).toMatchObject([
    { amountInCents: Math.round(price.priceGross * 100) + 10 * 35 },
  ]);
});

test('a docked vehicle leaves its dock with the reservation and ends only there', async () => {
  const { world, clock } = sandbox;
  const rentals = world.use(createRentals);
  const { vehicles } = world.use(createCity);
  // Reads the station anew on each call, so that `before` stays a snapshot to compare with.
  const dock = () => dockingStationsOf(world)[0];
  const before = dock();
  const vehicleId = Number(before?.connectedVehicleExternalIds[0]);
  const { id } = rentals.create(mia, { startRentalState: 'RESERVATION', vehicleId });
  expect(dock()?.availablePortCount).toBe((before?.availablePortCount ?? 0) + 1);

  rentals.operate(mia, id, { operationType: 'START' });
  // Moves the vehicle away from its dock, so ending is refused with R410. After two minutes the
  // ride ends, and the dock equals its snapshot again, with the port taken.
  vehicles.place(vehicleId, [16.39, 48.2]);
  expect((await end(id)).body.errorCode).toBe('R410');
  clock.advance(2 * MINUTE);
  expect((await end(id)).body.state).toBe('ENDED');
  expect(dock()).toEqual(before);

  world.settings.set('rental', { dockingStations: false });
  expect(dockingStationsOf(world)).toEqual([]);
});

test('the rider with a history has 23 rides, the newest first, and her bookings', async () => {
  const hanna = sandbox.world.sampleRiders.findIndex(({ email }) => email === RIDER_WITH_HISTORY);
  const get = async (path: string) => (await ask(hanna, 'GET', path)).body;
  // This first request as the rider also creates the history. The counts below follow RIDES and
  // LAPSED_BOOKINGS in history.ts and have to change with them.
  const starts = (await get('/rentals?state=ENDED')).map(({ startTime }: Rental) => startTime);
  expect(starts).toHaveLength(23);
  // Compares with a sorted copy, since sort and reverse change an array in place. ISO times in one
  // format sort as text in order of time.
  expect(starts).toEqual([...starts].sort().reverse());
  expect(await get('/bookings/?state=CANCELED&state=EXPIRED')).toHaveLength(14);
  expect(await get('/bookings/?state=APPROVED')).toHaveLength(1);
});
