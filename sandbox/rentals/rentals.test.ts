/*
 * Plays whole rentals through the sandbox's requests and checks the answers, the rider's balance
 * and the vehicles on the map. Before each test a new sandbox starts with a stopped clock, so time
 * passes only where a test calls `advance`, and minutes and prices can be compared exactly. Where
 * a request can't set up a case, such as a vehicle in another town, the test changes the sandbox's
 * world directly. The last test calls the price functions without any request.
 */
import { createCity } from '../city/city.ts';
import { CENTRE } from '../city/geometry.ts';
import { createTerms } from '../riders/terms.ts';
import { askAs } from '../server/ask.fixture.ts';
import { MINUTE } from '../server/clock.ts';
import { type Sandbox, startSandbox } from '../start.ts';
import { priceOf, settle } from './price.ts';
import { createRentals } from './rentals.ts';

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await startSandbox({ signingKey: 'a'.repeat(40) });
  sandbox.clock.stop();
  sandbox.world.use(createCity).vehicles.setTraffic(false);
});
afterEach(() => sandbox.close());

/**
 * These are the numbers that `ask` takes for a rider, not account ids. The account charged for the
 * rides of `MIA` is 1001, which is also the id of the vehicle used in many tests.
 */
const [MIA, JONAS, ELLA] = [0, 1, 2];

/**
 * `askAs` gets a function because `sandbox` is still unset here and is replaced before each test.
 */
const ask = askAs(() => sandbox);

const reserve = (rider: number, vehicleId: number, more: object = {}) =>
  ask(rider, 'POST', '/rentals', { startRentalState: 'RESERVATION', vehicleId, ...more });
const rent = (rider: number, vehicleId: number) =>
  ask(rider, 'POST', '/rentals', { startRentalState: 'ACTIVE', vehicleId });
/**
 * Operations are sent as `MIA`, so the rental has to be hers.
 */
const operate = (id: number, operationType: string, more: object = {}) =>
  ask(MIA, 'POST', `/rentals/${id}/operation`, { operationType, ...more });
const held = async (rider: number) =>
  (await ask(rider, 'GET', '/rentals?state=ACTIVE&state=RESERVATION')).body;
/**
 * Looks as `JONAS`, a rider other than the one who holds the vehicle in these tests.
 */
const isSeen = async (id: number) => {
  const { latitude, longitude } = CENTRE;
  const { body } = await ask(JONAS, 'GET', `/vehicles?lat=${latitude}&lng=${longitude}&rad=5`);
  return body.some((vehicle: { id: number }) => vehicle.id === id);
};

test('a ride from reservation to bill', async () => {
  const { body: reservation } = await reserve(MIA, 1001);
  expect(reservation).toMatchObject({ state: 'RESERVATION', vehicle: { id: 1001 } });
  // The clock stands still between the request and this line, so the free reservation is 15
  // minutes to the millisecond.
  expect(Date.parse(reservation.endTime) - sandbox.clock.now()).toBe(15 * MINUTE);
  expect(await isSeen(1001)).toBe(false);

  const { id } = reservation;
  const { body: started } = await operate(id, 'START');
  expect(started).toMatchObject({ id, rentalId: id, state: 'ACTIVE', phaseState: 'DRIVING' });
  sandbox.clock.advance(10 * MINUTE);
  const { body: parked } = await operate(id, 'PARK');
  expect(parked).toMatchObject({ phaseState: 'PARKING', vehicle: { rentalState: 'PARKING' } });
  expect(parked.distance).toBeGreaterThan(1);
  expect(parked.vehicle.stateOfCharge).toBeLessThan(86);
  sandbox.clock.advance(5 * MINUTE);
  const [riding] = await held(MIA);
  // Five minutes went by while parked, and a parked vehicle must not move.
  expect(riding.vehicle.position).toEqual(parked.vehicle.position);

  const { vehicles } = sandbox.world.use(createCity);
  // The ride has moved the vehicle, so it is put at the centre, where a ride may end.
  vehicles.place(1001, [CENTRE.longitude, CENTRE.latitude]);
  expect((await ask(MIA, 'POST', `/rentals/${id}/requirements/end`)).body.fulfilled).toBe(true);
  const { body: ended } = await operate(id, 'END');
  // 10 minutes of 0.27 and 5 of 0.09, after unlocking for 1.
  expect(ended).toMatchObject({
    state: 'ENDED',
    price: {
      priceGross: 4.15,
      priceForDrivingGross: 3.7,
      priceForParkingGross: 0.45,
      priceForReservationGross: 0,
    },
  });
  // 1 + 10 × 0.27 gives 3.70 for driving and 5 × 0.09 gives 0.45 for parking: 4.15 in all, or 415
  // cents off the balance.
  expect(sandbox.world.riders.find(1001)?.balanceInCents).toBe(1250 - 415);
  expect((await fetch(ended.imageOfRouteUrl)).headers.get('content-type')).toBe('image/png');
  expect(await held(MIA)).toEqual([]);
  expect(await isSeen(1001)).toBe(true);
  // A second END is refused, and the unchanged balance below shows that the ride was charged once.
  expect((await operate(id, 'END')).status).toBe(409);
  expect(sandbox.world.riders.find(1001)?.balanceInCents).toBe(1250 - 415);
});

test('asking again for the same vehicle gives the same rental, a second vehicle is refused', async () => {
  const first = await reserve(MIA, 1001);
  expect((await reserve(MIA, 1001)).body.id).toBe(first.body.id);
  // Asking for a ride on the reserved vehicle starts that reservation under the same id instead of
  // making a second rental.
  expect((await rent(MIA, 1001)).body).toMatchObject({ id: first.body.id, state: 'ACTIVE' });
  expect((await rent(MIA, 1001)).body.id).toBe(first.body.id);
  expect((await reserve(MIA, 1002)).status).toBe(409);
  expect(await held(MIA)).toHaveLength(1);
});

const freeOf = (categoryId: number) =>
  sandbox.world
    .use(createCity)
    .vehicles.near(CENTRE.latitude, CENTRE.longitude, 1, [categoryId])
    .map(({ id }) => id);

test('four light vehicles at once, reservations counted, each with its own phase and bill', async () => {
  // The fourth vehicle held is the bike from the other category, so the last one of this list is
  // the fifth.
  const [first = 0, second = 0, third = 0, fifth = 0] = freeOf(12);
  const [bike = 0] = freeOf(14);
  await reserve(MIA, first);
  const { id: parked } = (await rent(MIA, second)).body;
  // A moped goes with no other vehicle.
  expect((await rent(MIA, 1001)).body.errorCode).toBe('R301');
  const { id: ended } = (await rent(MIA, third)).body;
  await rent(MIA, bike);
  // One reservation and three rides make four, so the fifth vehicle is refused. Asking for one
  // that is already held still works at the limit, as the next line shows.
  expect((await rent(MIA, fifth)).body.errorCode).toBe('R301');
  expect((await rent(MIA, third)).body.id).toBe(ended);

  await operate(parked, 'PARK');
  // No time has passed since this ride began, so the bill is the unlocking price of 1 alone.
  expect((await operate(ended, 'END')).body.price.priceGross).toBe(1);
  // The list runs from the oldest to the newest rental, and the ended one has left it.
  expect(await held(MIA)).toMatchObject([
    { state: 'RESERVATION', vehicle: { id: first } },
    { phaseState: 'PARKING', vehicle: { id: second } },
    { phaseState: 'DRIVING', vehicle: { id: bike } },
  ]);
});

test('a reservation starts by the code of its own vehicle only', async () => {
  const { id } = (await reserve(MIA, 1001)).body;
  // The refusal must leave the reservation as it was, so that the right code can still start it
  // below.
  expect((await operate(id, 'START', { vehicleCode: '1002' })).body.errorCode).toBe('R306');
  expect((await held(MIA))[0].state).toBe('RESERVATION');
  expect((await operate(id, 'START', { vehicleCode: '1001' })).body.state).toBe('ACTIVE');
});

test('two riders at once: one gets the vehicle, the other nothing to see or touch', async () => {
  // Either rider may win, so the rest of the test works out who did from the first answer.
  const answers = await Promise.all([reserve(MIA, 1001), reserve(JONAS, 1001)]);
  expect(answers.map(({ status }) => status).sort()).toEqual([200, 409]);
  const isMias = answers[0]?.status === 200;
  const { id } = answers[isMias ? 0 : 1]?.body ?? {};
  const other = isMias ? JONAS : MIA;
  // The other rider gets 404 on each of these paths, the same answer as for a rental that does not
  // exist.
  for (const [method, path] of [
    ['GET', ''],
    ['DELETE', ''],
    ['POST', '/operation'],
    ['POST', '/buy-reservation?minutes=15'],
    ['POST', '/requirements/end'],
    ['POST', '/feedback'],
  ] as const) {
    expect((await ask(other, method, `/rentals/${id}${path}`)).status).toBe(404);
  }
});

type Step = 'START' | 'PARK' | 'DRIVE' | 'END' | 'cancel' | 'extend';
/**
 * A row lists the steps taken after reserving, the step under test, its status and the state that
 * must remain. Repeating a step that has already taken effect answers 200, so a retry does no
 * harm; a step that does not fit the state answers 409.
 */
const transitions: [from: Step[], step: Step, status: number, state: string][] = [
  [[], 'PARK', 409, 'RESERVATION'],
  [[], 'END', 409, 'RESERVATION'],
  [[], 'extend', 200, 'RESERVATION'],
  [[], 'cancel', 200, 'CANCELLED'],
  [['cancel'], 'cancel', 200, 'CANCELLED'],
  [['cancel'], 'START', 409, 'CANCELLED'],
  [['cancel'], 'extend', 409, 'CANCELLED'],
  [['START'], 'START', 200, 'ACTIVE'],
  [['START'], 'cancel', 409, 'ACTIVE'],
  [['START'], 'extend', 409, 'ACTIVE'],
  [['START', 'PARK'], 'PARK', 200, 'ACTIVE'],
  [['START', 'PARK'], 'END', 200, 'ENDED'],
  [['START', 'END'], 'DRIVE', 409, 'ENDED'],
];
test.each(transitions)(
  'after %j, %s answers %i and leaves it %s',
  async (from, step, status, state) => {
    const { id } = (await reserve(MIA, 1001)).body;
    const take = (next: Step) => {
      if (next === 'cancel') return ask(MIA, 'DELETE', `/rentals/${id}`);
      if (next === 'extend') return ask(MIA, 'POST', `/rentals/${id}/buy-reservation?minutes=15`);
      return operate(id, next);
    };
    // The steps run one after the other because each needs the state left by the one before.
    for (const before of from) await take(before);
    expect((await take(step)).status).toBe(status);
    // The state is read with a new request, since a refused step does not answer with the rental.
    expect((await ask(MIA, 'GET', `/rentals/${id}`)).body.state).toBe(state);
  },
);

test('the clock ends a reservation; minutes can be bought before and after free time is spent', async () => {
  const { id, endTime } = (await reserve(MIA, 1001)).body;
  const extended = await ask(MIA, 'POST', `/rentals/${id}/buy-reservation?minutes=30`);
  expect(Date.parse(extended.body.endTime) - Date.parse(endTime)).toBe(30 * MINUTE);
  // Minutes are sold in fixed lengths, and 7 is not one of them.
  expect((await ask(MIA, 'POST', `/rentals/${id}/buy-reservation?minutes=7`)).status).toBe(400);
  // 15 free and 30 bought minutes make 45. At 44 the reservation still stands, and at exactly 45
  // it is over.
  sandbox.clock.advance(44 * MINUTE);
  expect(await held(MIA)).toHaveLength(1);
  sandbox.clock.advance(MINUTE);
  expect(await isSeen(1001)).toBe(true);
  expect((await ask(MIA, 'GET', `/rentals/${id}`)).body.state).toBe('EXPIRED');

  // 15 of the day's 60 free minutes are gone.
  sandbox.world.use(createRentals).setFreeMinutes(1001, 0);
  // Without free minutes a reservation needs bought ones. The 15 paid minutes below are then its
  // whole length.
  expect((await reserve(MIA, 1001)).body.errorCode).toBe('R240');
  const paid = await reserve(MIA, 1001, { paidReservationMinutes: 15 });
  expect(Date.parse(paid.body.endTime) - sandbox.clock.now()).toBe(15 * MINUTE);
});

test('a ride ends only where the vehicle may stay', async () => {
  const { id } = (await rent(MIA, 1001)).body;
  const { vehicles, areas } = sandbox.world.use(createCity);
  // Skips the first town and takes the second, where this vehicle may not be left.
  const [, otherTown] = areas.free;
  if (!otherTown) throw new Error('There is one town only');
  vehicles.place(1001, otherTown.branch.position.coordinates);
  const check = () => ask(MIA, 'POST', `/rentals/${id}/requirements/end`);
  expect((await check()).body).toMatchObject({
    fulfilled: false,
    failedRequirements: [{ message: 'The vehicle has to stay in the business area of Arvenholm.' }],
  });
  expect((await operate(id, 'END')).status).toBe(409);
  // A refused END leaves the ride running.
  expect((await held(MIA))[0].state).toBe('ACTIVE');

  vehicles.place(1001, [CENTRE.longitude, CENTRE.latitude]);
  // The vehicle now stands where it may stay, so this reason is the one obstacle left.
  sandbox.world.use(createRentals).refuseEnds('Not now.');
  expect((await check()).body.failedRequirements).toEqual([{ message: 'Not now.' }]);
  sandbox.world.use(createRentals).refuseEnds();
  // An unknown photo is refused before the ride changes, which is why the END after it succeeds.
  expect((await operate(id, 'END', { fileId: 'someone-elses' })).status).toBe(400);
  expect((await operate(id, 'END')).body.state).toBe('ENDED');
});

test('requirements follow the account, open terms are none of them', async () => {
  const requirements = async (rider: number) =>
    (await ask(rider, 'GET', '/rentals/requirements?branchId=2&vehicleCategoryId=11')).body.map(
      (entry: { rentalRequirement: string }) => entry.rentalRequirement,
    );
  // New terms block a reservation with a code of their own, while the list of requirements stays
  // empty.
  sandbox.world.use(createTerms).publish(2);
  expect(await requirements(MIA)).toEqual([]);
  expect((await reserve(MIA, 1001)).body.errorCode).toBe('U601');
  await ask(MIA, 'POST', '/termsandconditions?branchId=2');
  expect((await reserve(MIA, 1001)).status).toBe(200);

  expect(await requirements(ELLA)).toContain('LAST_NAME');
  // Terms are checked before the account. Without this step the refusal would be about the terms
  // and not the 403 for missing details.
  await ask(ELLA, 'POST', '/termsandconditions?branchId=2');
  expect((await reserve(ELLA, 1002)).status).toBe(403);
});

test('longer rides get cheaper by the minute, places and vehicles change the total', () => {
  // Driving lasts from 0 to 50 and from 70 to 80, 60 minutes in all, with 20 minutes of parking
  // between. Parking costs 1.6 / 20 = 0.08 a minute here, against 0.09 in the short ride above.
  // The total is 16.7 + 1.6 + 1.8 = 20.1.
  const parts = priceOf({
    categoryId: 11,
    kilometers: 20,
    reservationMinutes: 30,
    phases: [
      { isDriving: true, from: 0 },
      { isDriving: false, from: 50 * MINUTE },
      { isDriving: true, from: 70 * MINUTE },
    ],
    end: 80 * MINUTE,
  });
  expect(parts).toEqual({
    priceGross: 20.1,
    priceForDrivingGross: 16.7,
    priceForParkingGross: 1.6,
    priceForReservationGross: 1.8,
  });
  const ground = {
    isProhibited: false,
    isSlow: false,
    promotions: [
      { type: 'GeoFencePromotion', discount: 0.2 },
      { type: 'GeoFenceSurcharge', value: 3 },
    ],
  } as Parameters<typeof settle>[1];
  // Both rates apply to the full 10: 20 % is 2 and 25 % is 2.5. With the surcharge of 3 the price
  // is 10 − 2 + 3 − 2.5 = 8.5. The list below gives the surcharge as a positive amount too.
  const { price, appliedRebates } = settle({ ...parts, priceGross: 10 }, ground, 0.25);
  expect(price.priceGross).toBe(8.5);
  expect(appliedRebates.map(({ amountGross }) => amountGross)).toEqual([2, 3, 2.5]);
});
