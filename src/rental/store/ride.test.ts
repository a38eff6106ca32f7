/*
 * Drives the store of the app against a sandbox backend and checks what the rider sees, holds and
 * is charged for when requests are doubled, slow, refused or lost. A test gets a known state from
 * begin, arranges answers for certain paths, dispatches what a press would dispatch, and lets time
 * go by with pass or untilState. It then compares what the sandbox holds, which requests were
 * recorded, and what the store and the alerts show. Arrangements have to follow begin, because it
 * clears them, along with whatever the rider still held.
 */
import { REWARDED } from '@/core/constants';
import { MINUTE } from '@/core/utils/time';
import * as map from '@/map/store/actions';
import { selectPriceSlots } from '@/map/store/selectors';
import * as photo from '@/profile/store/actions';
import * as auth from '@/signin/store/actions';
import { selectTerms } from '@/signin/store/selectors';
import { dismissAlerts, moveTo, pass } from '@/testing/app';
import { untilState } from '@/testing/backend';
import { createCity } from '../../../sandbox/city/city';
import { CENTRE } from '../../../sandbox/city/geometry';
import { createTerms } from '../../../sandbox/riders/terms';
import { buyMinutes, offerMinutes } from './actions';
import {
  agrees,
  begin,
  held,
  isBusy,
  RESERVE,
  rentals,
  rider,
  sandbox,
  sent,
  setUpRide,
  store,
  VEHICLE,
} from './ride.fixture';

setUpRide();

test('a second press of what costs money or ends the ride sends nothing', async () => {
  await begin();
  // Both dispatches happen before anything can be answered, so the second one meets a request that
  // is still in progress. Five seconds leave time for a wrongly queued second request to show up
  // in the record.
  const twice = async (action: { type: string }, path: string) => {
    store.dispatch(action);
    store.dispatch(action);
    await pass(5000);
    expect(sent(path)).toHaveLength(1);
  };
  await twice(map.createReservation(RESERVE), '/rentals');
  const rentalId = held()[0]?.id ?? 0;
  const ofRental = `/rentals/${rentalId}`;
  await twice(map.extendReservationTime({ rentalId, time: 15 }), `${ofRental}/buy-reservation`);
  await twice(map.rentalOperation({ rentalId, state: 'START' }), `${ofRental}/operation`);
  // The start was posted to the same path as the end that follows. Without this the last count
  // would be two.
  sandbox.world.record.clear();
  // Parks in the sandbox directly, so that no request of the app is recorded for it.
  rentals.operate(rider, rentalId, { operationType: 'PARK' });
  // Without a photo to take, a passed check of the requirements leads straight to the end, so this
  // one action results in a POST of the operation.
  await twice(
    map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false }),
    `${ofRental}/operation`,
  );
  expect(store.getState().map.endRentalHistory.rentalHistory).toMatchObject({
    id: rentalId,
    state: 'ENDED',
  });
});

test("damage protection is sent with reservation and start, even before the rider's record has loaded", async () => {
  await begin();
  // Protection is switched on in the backend, while the store gets an empty record. The app has to
  // find out the setting before it sends the reservation.
  rider.customer.customProperties.insurance = true;
  store.dispatch(auth.getCustomerSuccess({}));
  store.dispatch(map.createReservation(RESERVE));
  await pass(5000);
  const rentalId = held()[0]?.id ?? 0;
  store.dispatch(map.rentalOperation({ rentalId, state: 'START' }));
  await pass(3000);
  expect([...sent('/rentals'), ...sent(`/rentals/${rentalId}/operation`)]).toMatchObject([
    { body: { additions: ['INSURANCE'] } },
    { body: { additions: ['INSURANCE'] } },
  ]);
});

test('a ride keeps the protection of its reservation if neither settings nor rider can be loaded', async () => {
  // Sets whether the app's settings offer damage protection.
  const offer = (active: boolean) =>
    store.dispatch(
      auth.getAppSettingsByKeySuccess([{ key: 'additions.insurance', value: { active } }]),
    );
  await begin();
  rider.customer.customProperties.insurance = true;
  store.dispatch(auth.getCustomerSuccess({ ...rider.customer }));
  store.dispatch(map.createReservation(RESERVE));
  await pass(5000);
  // From here on the rider's record cannot be read. With the empty record and the withdrawn offer
  // below, nothing in the app speaks for protection any more, so it has to come from the
  // reservation.
  sandbox.world.answers.arrange({ path: '/customers', method: 'GET', status: 503, times: 0 });
  store.dispatch(auth.getCustomerSuccess({}));
  offer(false);
  store.dispatch(map.rentalOperation({ rentalId: held()[0]?.id ?? 0, state: 'START' }));
  await pass(5000);
  // Puts the offer back for the tests that follow.
  offer(true);
  expect(held()).toMatchObject([{ state: 'ACTIVE', additions: ['INSURANCE'] }]);
});

test.each([true, false])(
  'a ride is sent with the damage protection just set to %s, even if another edit is still on its way',
  async (insurance) => {
    await begin();
    // The backend starts with the opposite of what the rider is about to choose, so a request
    // built from the old record would carry the wrong additions.
    rider.customer.customProperties.insurance = !insurance;
    store.dispatch(auth.getCustomerSuccess(rider.customer));
    // Covers both edits below, the newsletter and the protection. Even if they are answered one
    // after the other, that takes 8 seconds, which fits into the 12 that the test waits.
    const late = { delay: 4000, afterEffect: true, times: 2 };
    sandbox.world.answers.arrange({ path: '/customers', method: 'PATCH', ...late });
    store.dispatch(auth.editCustomer({ receiveNewsletter: true }));
    await pass(1000);
    store.dispatch(auth.editCustomerWithoutRedirection({ customProperties: { insurance } }));
    store.dispatch(map.createReservation(RESERVE));
    await pass(12_000);
    // With protection switched off, the field is missing from the request altogether; an empty
    // list would fail here.
    expect(sent('/rentals').map(({ body }) => Object(body).additions)).toEqual([
      insurance ? ['INSURANCE'] : undefined,
    ]);
  },
);

test('a ride does not wait for an edit that does not concern damage protection', async () => {
  await begin();
  // The edit is answered after 15 seconds, but the reservation has to be out after 4, so it cannot
  // have waited for it.
  sandbox.world.answers.arrange({ path: '/customers', method: 'PATCH', delay: 15_000 });
  store.dispatch(auth.editCustomer({ receiveNewsletter: true }));
  await pass(1000);
  store.dispatch(map.createReservation(RESERVE));
  await pass(3000);
  expect(sent('/rentals')).toHaveLength(1);
});

test("a ride does not wait for the rider's record if that has loaded without a referral code", async () => {
  await begin();
  // An empty referral code must still count as a loaded record. If the app took it for a missing
  // one, it would wait for the read below, which takes 15 seconds, and the check after 3 would
  // find no request.
  store.dispatch(auth.getCustomerSuccess({ ...rider.customer, referralCode: '' }));
  sandbox.world.answers.arrange({ path: '/customers', method: 'GET', delay: 15_000 });
  store.dispatch(map.createReservation(RESERVE));
  await pass(3000);
  expect(sent('/rentals')).toHaveLength(1);
});

test('a rider who changes the payer after a try without an answer reads who really pays', async () => {
  await begin();
  // The first try has arrived after all.
  rentals.create(rider, RESERVE);
  // The rider already holds a personal reservation that the store has not heard of. The app has to
  // show that one, and to say that the business account asked for here does not pay.
  store.dispatch(map.createReservation({ ...RESERVE, type: 'BUSINESS', userGroupCode: 'NORTH' }));
  await pass(3000);
  expect(agrees(store.getState())).toBe(true);
  expect(dismissAlerts()).toEqual([expect.stringContaining('You pay for this ride yourself')]);
});

test('a reserved vehicle keeps its reward and its end station, also where they have other names', async () => {
  await begin();
  const { vehicles } = sandbox.world.use(createCity);
  // Looks for a vehicle whose first benefit is the reward, because the assertions below need its
  // reward stations.
  const { id: vehicleId } =
    vehicles
      .near(CENTRE.latitude, CENTRE.longitude, 2)
      .find(({ benefits }) => benefits?.[0] === REWARDED) ?? {};
  const request = { vehicleId, startRentalState: 'RESERVATION' } as const;
  const rental = rentals.create(rider, request);
  // Renames benefits to benefit and turns the end station into an object, the other form in which
  // the app has to understand the same data.
  const { benefits: benefit, ...bare } = rental.vehicle;
  const body = { ...rental, vehicle: { ...bare, benefit, endStation: { id: 801 } } };
  const { answers } = sandbox.world;
  // The creation, the list and the single rental all answer with this body, so that no later
  // refresh can bring the usual names back and hide a failed conversion.
  answers.arrange({ path: '/rentals', method: 'POST', body });
  answers.arrange({ path: '/rentals', body: [body], times: 0 });
  answers.arrange({ path: '/rentals/*', body, times: 0 });
  store.dispatch(map.selectSharingVehicle(rental.vehicle));
  await pass(2000);
  store.dispatch(map.createReservation(request));
  await pass(3000);
  // Whatever form came in, the store holds benefits as a list and the end station as a plain
  // number, 801. The local held hides the imported function in this scope.
  const { getRewardStations, selectedSharingVehicle, rental: held } = store.getState().map;
  expect(getRewardStations.stations.map(({ id }) => id)).toEqual(bare.rewardStationIds);
  expect(selectedSharingVehicle.benefits).toEqual([REWARDED]);
  expect(held?.vehicle?.endStation).toBe(801);
});

test("terms that don't load keep nobody waiting at the vehicle", async () => {
  await begin();
  // The request for the terms gets no answer at all. The ride has to be asked for within 4 seconds
  // nevertheless.
  sandbox.world.answers.arrange({ path: '/termsandconditions', hang: true });
  store.dispatch(map.createReservation({ vehicleCode: '1001', startRentalState: 'ACTIVE' }));
  await pass(4000);
  expect(sent('/rentals')).toHaveLength(1);
});

const vehicleCode = String(VEHICLE);
test.each([
  ['scanned', () => map.createReservation({ vehicleCode, startRentalState: 'ACTIVE' })],
  [
    'reserved',
    (rentalId: number) => map.rentalOperation({ rentalId, state: 'START', vehicleCode }),
  ],
])(
  'a %s vehicle starts no ride if its rider comes back to the app much later',
  async (what, press) => {
    // A start needs a reservation, a scan needs none. Without operations begin returns 0, so for
    // the scan the operation path checked below is that of rental 0.
    const rentalId = await (what === 'reserved' ? begin('reserve') : begin());
    dismissAlerts();
    sandbox.world.answers.arrange({ path: '/termsandconditions', hang: true });
    store.dispatch(press(rentalId));
    // Moves the clock by 20 minutes without running the timers in between, as when a phone wakes
    // up. The inner Date.now still reads the unmoved time, because a spy calls through until it is
    // given a value.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 20 * MINUTE);
    await pass(4000);
    clock.mockRestore();
    // The press is too old by the time the wait for the terms is over: neither path may be called,
    // and the rider gets one alert instead of a ride that they no longer expect.
    expect([...sent('/rentals'), ...sent(`/rentals/${rentalId}/operation`)]).toEqual([]);
    expect(dismissAlerts()).toHaveLength(1);
    expect(isBusy(store.getState())).toBe(false);
  },
);

test('a "Park" counts as failed even if only the record of the vehicle says that it still drives', async () => {
  const id = await begin('reserve', 'START');
  sandbox.world.answers.arrange({ method: 'POST', path: `/rentals/${id}/operation`, status: 500 });
  // The rental has no phase of its own here, so that it still drives can be seen only from its
  // vehicle. The app has to look there before it takes the unanswered "Park" for a success.
  const body = { id, state: 'ACTIVE', vehicle: { id: VEHICLE, rentalState: 'DRIVING' } };
  sandbox.world.answers.arrange({ method: 'GET', path: `/rentals/${id}`, body, times: 0 });
  store.dispatch(map.rentalOperation({ rentalId: id, state: 'PARK' }));
  await pass(5000);
  expect(dismissAlerts()).toHaveLength(1);
});

test('the alert about a "Park" without an answer stays until the rider has read it', async () => {
  const rentalId = await begin('reserve', 'START');
  await pass(1000);
  dismissAlerts();
  // The operation stays without an answer, while the polls go on being answered. That clears the
  // notice about the connection, but must not take the alert along.
  sandbox.world.answers.arrange({ path: '/rentals/*/operation', hang: true });
  store.dispatch(map.rentalOperation({ rentalId, state: 'PARK' }));
  await pass(90_000);
  // The notice about the connection is gone, because the next refresh was answered.
  expect(store.getState().auth.networkRequestError.error).toBe(false);
  expect(dismissAlerts()).toEqual([expect.stringContaining("We're unable to connect")]);
});

test('"Stop Rental" leads to the summary of a ride that is over already', async () => {
  const rentalId = await begin('reserve', 'START', 'PARK');
  // Ends the ride behind the app's back, as another phone would. The press below then concerns a
  // ride that is over, and the summary opens although a photo was asked for.
  rentals.operate(rider, rentalId, { operationType: 'END' });
  store.dispatch(map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: true }));
  await pass(2000);
  expect(store.getState().rental.endedRentalId).toBe(rentalId);
  expect(dismissAlerts()).toEqual([expect.stringContaining('This ride is already over.')]);
});

const stop = (rentalId: number) =>
  map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false });

// Each row holds the name of the press, the last part of the path that gets no proper answer, the
// operations that lead up to it, and the action itself.
test.each<[string, string, Parameters<typeof begin>, (rentalId: number) => { type: string }]>([
  [
    '"Park"',
    'operation',
    ['reserve', 'START'],
    (rentalId) => map.rentalOperation({ rentalId, state: 'PARK' }),
  ],
  [
    '"Drive"',
    'operation',
    ['reserve', 'START', 'PARK'],
    (rentalId) => map.rentalOperation({ rentalId, state: 'DRIVE' }),
  ],
  ['"Stop Rental"', 'requirements/end', ['reserve', 'START'], stop],
])(
  'the ride can be ended after a %s whose outcome is unknown',
  async (_, request, before, press) => {
    const rentalId = await begin(...before);
    const silence = { status: 503, body: '' };
    sandbox.world.answers.arrange({ path: `/rentals/*/${request}`, ...silence });
    // The reads of the single rental fail as well, so the app cannot find out whether the press
    // had an effect. It must not keep the rider from ending the ride for that reason.
    sandbox.world.answers.arrange({ method: 'GET', path: '/rentals/*', ...silence, times: 0 });
    store.dispatch(press(rentalId));
    await pass(3000);
    store.dispatch(stop(rentalId));
    await pass(3000);
    // The backend has ended the ride, so the second press was neither blocked as busy nor refused
    // because of the open question.
    expect(held()).toEqual([]);
    dismissAlerts();
  },
);

test('a list without the ride opens the summary before the end is answered', async () => {
  const rentalId = await begin('reserve', 'START', 'PARK');
  // The ride ends at once in the backend, but the answer takes 18 seconds. In the meantime a poll
  // returns a list without the ride.
  sandbox.world.answers.arrange({
    path: '/rentals/*/operation',
    delay: 18_000,
    afterEffect: true,
  });
  store.dispatch(map.rentalOperation({ rentalId, state: 'END' }));
  await pass(8000);
  expect(store.getState().rental.endedRentalId).toBe(rentalId);
  // The app is free again although the request for the end is still open, because the list has
  // settled its outcome.
  expect(isBusy(store.getState())).toBe(false);
  // Goes to second 23, past the answer at 18, which must not put the ended ride back into the
  // list.
  await pass(15_000);
  expect(store.getState().map.allRentals).toEqual([]);
});

test('if the token cannot be renewed before "Park", the rider is told, and nothing is sent', async () => {
  const rentalId = await begin('reserve', 'START');
  await pass(1000);
  dismissAlerts();
  // A time of expiry long past makes the app renew the token before its next request, and the
  // arrangement below lets each renewal fail.
  localStorage.setItem('secure:EXPIRES', '1');
  sandbox.world.answers.arrange({ path: '/refresh-token', status: 500, times: 0 });
  store.dispatch(map.rentalOperation({ rentalId, state: 'PARK' }));
  await pass(3000);
  expect(dismissAlerts()).toEqual(['Error\nOops, something went wrong!']);
  expect(sent(`/rentals/${rentalId}/operation`)).toHaveLength(0);
  // The failed renewal has to release the operation too, or the buttons would stay blocked.
  expect(isBusy(store.getState())).toBe(false);
});

test('a lost poll keeps the ride; if the rider holds nothing, the polls end after the first answers', async () => {
  const id = await begin('reserve', 'START', 'PARK');
  const polls = () => sandbox.world.record.list({ method: 'GET', path: '/rentals' }).length;
  // An error, an unreadable body, a broken connection and an object in place of the list. The last
  // one comes with status 200, yet must not be read as a rider without rides.
  for (const fault of [
    { status: 500 },
    { garbled: true },
    { drop: true },
    { status: 200, body: {} },
  ]) {
    sandbox.world.answers.arrange({ path: '/rentals', method: 'GET', ...fault });
    // Counted anew for each fault, since the record keeps growing. Without a further poll the
    // unchanged ride below would prove nothing.
    const before = polls();
    await pass(7000);
    expect(polls()).toBeGreaterThan(before);
    expect(store.getState().map.rental?.id).toBe(id);
  }
  // The notice about the lost connection disappears by itself.
  await pass(7000);
  expect(store.getState().auth.networkRequestError.error).toBe(false);

  await begin();
  await pass(30_000);
  // The first 30 seconds give the polls time to find that nothing is held. The count starts after
  // that and has to stay at 0 for 20 seconds.
  sandbox.world.record.clear();
  await pass(20_000);
  expect(polls()).toBe(0);
  // Bookings are still asked for, so the silence above concerns the rentals and not a timer that
  // has stopped altogether.
  expect(sandbox.world.record.list({ path: '/bookings' }).length).toBeGreaterThan(1);

  // It also disappears without a ride: the end of one may get no answer after a list has already shown it.
  store.dispatch(auth.setNetworkRequestError(true));
  await pass(7000);
  expect(store.getState().auth.networkRequestError.error).toBe(false);
});

test.each([
  ['that the backend will not name are asked for once in a ride', { status: 404, times: 0 }, 1],
  ['that are none, in an answer without a body, are asked for once', { status: 200, times: 0 }, 1],
  ['whose answer got lost are asked for again', { status: 500, times: 1 }, 2],
])('areas %s', async (_, answer, count) => {
  const path = '/branches/2/intersectable';
  await begin();
  // The ride is created in the backend, so the app has to discover it by a poll before it asks for
  // the areas.
  rentals.create(rider, { vehicleId: VEHICLE, startRentalState: 'ACTIVE' });
  sandbox.world.answers.arrange({ path, body: '', ...answer });
  // Several polls fit into this time. A 404 and an empty 200 are final, which makes one request;
  // after a single 500 the app asks once more, which makes two.
  await pass(30_000);
  expect(sandbox.world.record.list({ path })).toHaveLength(count);
});

test('a list that was asked for before the reservation does not hide it', async () => {
  await begin();
  // The list is put together when it is asked for, before the reservation, and arrives 3 seconds
  // later without it.
  sandbox.world.answers.arrange({
    path: '/rentals',
    method: 'GET',
    delay: 3000,
    afterEffect: true,
  });
  store.dispatch(map.getActiveRental());
  // Makes sure that the old list has been asked for before the reservation is sent; otherwise it
  // could contain it.
  await sandbox.world.record.until({ method: 'GET', path: '/rentals' });
  store.dispatch(map.createReservation(RESERVE));
  await untilState(store, (state) => state.map.rental?.state === 'RESERVATION');
  const seen: unknown[] = [];
  // Notes the state at each change of the store, because a reservation that vanishes for a moment
  // and returns would go unnoticed in a check at the end.
  const stop = store.subscribe(() => seen.push(store.getState().map.rental?.state));
  await pass(8000);
  stop();
  expect(new Set(seen)).toEqual(new Set(['RESERVATION']));
});

const rental = () => store.getState().map.rental;

test('an ended ride does not come back when its record from before is lost', async () => {
  const rentalId = await begin('reserve', 'START');
  // Waits for the prices of the ride, because they come with the same record.
  await pass(3000);
  // The read that follows "Park" hangs. It belongs to the time before the end, so when it is given
  // up or repeated later it must not revive the ride.
  sandbox.world.answers.arrange({ method: 'GET', path: `/rentals/${rentalId}`, hang: true });
  store.dispatch(map.rentalOperation({ rentalId, state: 'PARK' }));
  await pass(7000);
  store.dispatch(map.rentalOperation({ rentalId, state: 'END' }));
  await pass(2000);
  // Starts with the present value, since a subscription reports nothing until the next change.
  const seen = [rental()?.id];
  const stop = store.subscribe(() => seen.push(rental()?.id));
  await pass(30_000);
  stop();
  expect(seen.filter(Boolean)).toEqual([]);
  dismissAlerts();
});

test('a ride shows even if a slow backend begins it after the rider has read that it failed', async () => {
  await begin();
  // The ride begins in the backend after 35 seconds. The rider has read the alert by second 34,
  // and by second 49 the app has to show the ride all the same.
  sandbox.world.answers.arrange({ method: 'POST', path: '/rentals', delay: 35_000 });
  const vehicleCode = String(VEHICLE);
  store.dispatch(map.createReservation({ vehicleCode, startRentalState: 'ACTIVE' }));
  await pass(34_000);
  expect(dismissAlerts()).toHaveLength(1);
  await pass(15_000);
  expect(held()).toHaveLength(1);
  expect(agrees(store.getState())).toBe(true);
});

test('after a sign-out during a request the next rider sees nothing of it, and the first still has it', async () => {
  await begin();
  // The list counts as unknown again after a sign-out, so waiting for it means waiting for the
  // first list of the new rider.
  const signIn = async (index: number) => {
    const { email = '', password = '' } = sandbox.world.sampleRiders[index] ?? {};
    store.dispatch(auth.loginUser({ email, password }));
    await untilState(store, ({ rental }) => rental.isListKnown);
  };
  sandbox.world.answers.arrange({
    path: '/rentals',
    method: 'POST',
    delay: 2000,
    afterEffect: true,
  });
  store.dispatch(map.createReservation(RESERVE));
  // Signs out once the reservation has reached the backend but before its answer, which takes 2
  // seconds more.
  await sandbox.world.record.until({ method: 'POST', path: '/rentals' });
  store.dispatch(auth.logoutUser());
  await signIn(1);
  await pass(10_000);
  // The 10 seconds before this include the late answer. It belongs to the first rider and must
  // leave the second with an empty rental.
  expect(store.getState().map.rental).toEqual({});
  store.dispatch(auth.logoutUser());
  await signIn(0);
  expect(agrees(store.getState())).toBe(true);
  expect(held()).toHaveLength(1);
});

test.each([
  ['a reservation', () => map.createReservation(RESERVE)],
  [
    'a scan',
    () => map.createReservation({ vehicleCode: String(VEHICLE), startRentalState: 'ACTIVE' }),
  ],
  ['a start', (rentalId: number) => map.rentalOperation({ rentalId, state: 'START' })],
])('%s that is refused for new terms asks for those of its own vehicle', async (what, press) => {
  const rentalId = await (what === 'a start' ? begin('reserve') : begin());
  // Terms of another branch are already in the store. If the app showed what it has instead of
  // asking again, the branch below would be 9 and not 2.
  const others = { branchId: 9, termsAndConditions: {} };
  store.dispatch(auth.getTermsAndConditionsSuccess(others));
  sandbox.world.use(createTerms).publish(2);
  // The terms that a scan loads beforehand come too late.
  if (what === 'a scan')
    sandbox.world.answers.arrange({ path: '/termsandconditions', delay: 9000 });
  store.dispatch(press(rentalId));
  await pass(5000);
  expect(selectTerms(store.getState()).branchId).toBe(2);
  // Accepts the terms in the backend and closes the sheet, so that the following tests are not
  // refused for them.
  sandbox.world.use(createTerms).accept(rider, 2);
  store.dispatch(map.setModalTermsAndCond(false));
});

test('consent goes to the branch of the vehicle, even if the answer does not name it', async () => {
  await begin('reserve');
  // Empties the vehicles on the map, so that the branch of the reserved vehicle has to be found
  // without them.
  store.dispatch(map.getAllVehiclesSuccess([]));
  // If an earlier request got no answer, this list also makes the app load the closest branch again.
  await pass(2000);
  store.dispatch(moveTo(9));
  // The answer names no branch, so the app has to add it by itself.
  const body = { termsAndConditions: {} };
  sandbox.world.answers.arrange({ path: '/termsandconditions', status: 200, body, times: 0 });
  async function branchFor(vehicle: { vehicleId: number } | { vehicleCode: string }) {
    store.dispatch(auth.getTermsAndConditionsByVehicle(vehicle));
    await pass(1000);
    return selectTerms(store.getState()).branchId;
  }
  expect(await branchFor({ vehicleId: VEHICLE })).toBe(2);
  // No known vehicle has this code, so the branch that the rider was moved to is the one left to
  // go by.
  expect(await branchFor({ vehicleCode: 'hidden by the filter' })).toBe(9);
});

test('new terms open without an alert; once they are accepted, the next press works', async () => {
  await begin();
  dismissAlerts();
  sandbox.world.use(createTerms).publish(2);
  store.dispatch(map.createReservation(RESERVE));
  // The sheet is the whole message. An alert on top of it would fail the check after the next 5
  // seconds.
  await untilState(store, (state) => state.map.isModalTermsAndCond);
  await pass(5000);
  expect(dismissAlerts()).toEqual([]);
  store.dispatch(auth.acceptTermsAndConditions({ branchId: 2 }));
  await pass(5000);
  // Repeats the same request as above; the consent is what makes it succeed now.
  store.dispatch(map.createReservation(RESERVE));
  await untilState(store, (state) => state.map.rental?.state === 'RESERVATION');
  await pass(1000);
});

test('minutes whose prices cannot be loaded are not offered, and the rider is told', async () => {
  await begin();
  dismissAlerts();
  store.dispatch(map.selectSharingVehicleSuccess({ id: VEHICLE }));
  // The prices come with the record of the vehicle, whose read fails here.
  sandbox.world.answers.arrange({ method: 'GET', path: `/vehicles/${VEHICLE}`, status: 500 });
  store.dispatch(map.buyTime());
  await pass(3000);
  expect(dismissAlerts()).toEqual(['Error\nOops, something went wrong!']);
  expect(store.getState().map.isOpenReservationExtensionModal).toBe(false);
});

test('minutes are never offered at the prices of a vehicle that the rider has looked at since', async () => {
  const rentalId = await begin('reserve');
  store.dispatch(map.selectSharingVehicleSuccess({ id: 1002 }));
  store.dispatch(map.buyTime());
  const vehicleId = () => store.getState().map.reservationPricing?.vehicleId;
  await untilState(store, () => vehicleId() === '1002');
  // Slows down the prices of the reservation, so that there is a gap in which those of 1002 could
  // still be on show.
  sandbox.world.answers.arrange({ method: 'GET', path: '/rentals/*', delay: 4000 });
  store.dispatch(offerMinutes(rentalId));
  // Checked without any wait: the old prices have to go in the same step as the request, not when
  // the new ones arrive.
  expect(vehicleId()).toBeUndefined();
  await pass(6000);
  expect(vehicleId()).toBe(String(VEHICLE));
});

test('the open sheet of minutes stays with its vehicle, even if prices of another one come late', async () => {
  const rentalId = await begin('reserve');
  store.dispatch(map.closeReservationExtensionModal());
  const vehicleId = () => store.getState().map.reservationPricing?.vehicleId;
  store.dispatch(map.selectSharingVehicleSuccess({ id: 1002 }));
  // The prices of the reservation are asked for first but arrive after the sheet has opened for
  // 1002. They must not replace what the rider is about to buy.
  sandbox.world.answers.arrange({ method: 'GET', path: '/rentals/*', delay: 4000 });
  store.dispatch(map.getPricingInfo());
  store.dispatch(map.buyTime());
  await untilState(store, ({ map }) => map.isOpenReservationExtensionModal);
  await pass(6000);
  // A new request made while the sheet is open must not change its vehicle either.
  store.dispatch(map.getPricingInfo());
  await pass(2000);
  expect(vehicleId()).toBe('1002');

  store.dispatch(map.closeReservationExtensionModal());
  // Now the other way round: the prices of 1002 are the slow ones, and the later request for the
  // reservation has to win.
  sandbox.world.answers.arrange({ method: 'GET', path: '/vehicles/1002', delay: 4000 });
  store.dispatch(map.buyTime());
  store.dispatch(offerMinutes(rentalId));
  await pass(6000);
  expect(vehicleId()).toBe(String(VEHICLE));
});

test('the sheet of minutes closes when the rider deselects its vehicle, whose payer is then forgotten', async () => {
  await begin();
  store.dispatch(map.selectSharingVehicle({ id: 1002 }));
  await pass(2000);
  store.dispatch(map.buyTime());
  await untilState(store, ({ map }) => map.isOpenReservationExtensionModal);
  // An empty vehicle means that nothing is selected any more.
  store.dispatch(map.selectSharingVehicle({}));
  expect(store.getState().map.isOpenReservationExtensionModal).toBe(false);

  // Also while the prices are still loading.
  store.dispatch(map.selectSharingVehicle({ id: 1002 }));
  store.dispatch(map.buyTime());
  // The prices of 1002 are still on their way. When they arrive, another vehicle is selected, and
  // the sheet must stay closed.
  store.dispatch(map.selectSharingVehicle({ id: 1003 }));
  await pass(2000);
  expect(store.getState().map.isOpenReservationExtensionModal).toBe(false);
});

test('minutes of a vehicle that the rider looks at are not bought for the one that they have reserved', async () => {
  const rentalId = await begin('reserve');
  store.dispatch(map.selectSharingVehicleSuccess({ id: 1002 }));
  store.dispatch(map.buyTime());
  await untilState(store, ({ map }) => map.reservationPricing?.vehicleId === '1002');
  // The action carries just the number of minutes. What they are bought for follows from the
  // vehicle whose prices are shown, here 1002, so they go into a new reservation and not into the
  // one the rider has.
  store.dispatch(buyMinutes(15));
  await pass(3000);
  expect(sent(`/rentals/${rentalId}/buy-reservation`)).toEqual([]);
  expect(sent('/rentals')).toMatchObject([
    { body: { vehicleId: 1002, paidReservationMinutes: 15, type: 'PERSONAL' } },
  ]);
  dismissAlerts();
});

test('minutes of the reservation are not bought for a vehicle that the rider looks at', async () => {
  const rentalId = await begin('reserve');
  store.dispatch(map.selectSharingVehicleSuccess({ id: 1002 }));
  store.dispatch(offerMinutes(rentalId));
  const shown = String(VEHICLE);
  // The purchase has to wait for these prices, because they decide that the minutes go to the
  // reservation although 1002 is selected.
  await untilState(store, ({ map }) => map.reservationPricing?.vehicleId === shown);
  sandbox.world.record.clear();
  store.dispatch(buyMinutes(15));
  await pass(3000);
  expect(sent('/rentals')).toEqual([]);
  expect(sent(`/rentals/${rentalId}/buy-reservation`)).toHaveLength(1);
});

test('locating a vehicle does not bring back a reservation that has run out meanwhile', async () => {
  const rentalId = await begin('reserve');
  const path = `/vehicles/${VEHICLE}/locate`;
  sandbox.world.answers.arrange({ path, delay: 3000, status: 200, body: '' });
  store.dispatch(map.locateVehicle({ vehicleId: VEHICLE }));
  // The reservation has to end after the request is under way and before its answer, which takes 3
  // seconds.
  await sandbox.world.record.until({ path });
  rentals.cancel(rider, rentalId);
  // Lets the app learn that the reservation is gone before the answer arrives. That answer ends
  // the progress, but must not write back the rental from when it was asked for.
  store.dispatch(map.getActiveRental());
  await pass(6000);
  expect(store.getState().map.locateVehicle.inProgress).toBe(false);
  expect(dismissAlerts()).toEqual([]);
  expect(store.getState().map.rental).toEqual({});
});

test('where a ride may not end, the rider reads why and rides on', async () => {
  const rentalId = await begin('reserve', 'START', 'PARK');
  dismissAlerts();
  rentals.refuseEnds('The vehicle is in a no-ride zone.');
  store.dispatch(map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false }));
  await pass(5000);
  // Lifted before the assertions, so that a failing one does not leave the ends of later tests
  // refused.
  rentals.refuseEnds();
  expect(document.body.textContent).toContain(
    'Failed Requirements:\nThe vehicle is in a no-ride zone.',
  );
  // The refused check stops the process before the operation, and the app goes on showing the ride
  // as the backend has it.
  expect(sent(`/rentals/${rentalId}/operation`)).toHaveLength(0);
  expect(isBusy(store.getState())).toBe(false);
  expect(agrees(store.getState())).toBe(true);
});

describe('the parking photo', () => {
  const picture = {
    photoName: 'parking.jpg',
    type: 'image/jpg',
    uri: 'data:image/jpeg;base64,/9j/',
  };
  // With a photo required, this stops after the check and waits for the picture, so the ride is
  // still held afterwards.
  const end = async (rentalId: number) => {
    store.dispatch(map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: true }));
    await pass(2000);
  };

  test.each([
    ['in time', {}, true],
    ['slower than 5 seconds', { delay: 8000 }, false],
    ['refused', { status: 500, body: {} }, false],
    ['answered without an id', { status: 200, body: {} }, false],
  ])('%s: the ride ends, with the photo if there is one', async (_, fault, isKept) => {
    const rentalId = await begin('reserve', 'START', 'PARK');
    await end(rentalId);
    expect(held()).toHaveLength(1);
    // The first row has no fault, so nothing is arranged for it and the upload is answered as
    // usual.
    if (Object.keys(fault).length) sandbox.world.answers.arrange({ path: '/files/', ...fault });
    store.dispatch(photo.takePhoto(picture));
    await pass(15_000);
    expect(held()).toHaveLength(0);
    expect(Boolean(rentals.photoOf(rentalId))).toBe(isKept);
    // In the second row the app gives up waiting after 5 seconds and ends the ride. The upload
    // that is answered at 8 must not end it a second time.
    expect(sent(`/rentals/${rentalId}/operation`)).toHaveLength(1);
    expect(isBusy(store.getState())).toBe(false);
  });

  test('putting the phone away during a slow upload ends the ride', async () => {
    const rentalId = await begin('reserve', 'START', 'PARK');
    await end(rentalId);
    sandbox.world.answers.arrange({ path: '/files/', hang: true });
    store.dispatch(photo.takePhoto(picture));
    await pass(1000);
    // On an iPhone the app is also "inactive" while a notice covers it.
    store.dispatch(auth.setAppState('inactive'));
    // Three seconds have gone by since the photo, fewer than the 5 that an upload is given, so an
    // end sent by now could come only from the change to inactive.
    await pass(2000);
    expect(sent(`/rentals/${rentalId}/operation`)).toHaveLength(0);
    // In the background the app may not get to run again, so the ride ends at once, without
    // waiting for the photo.
    store.dispatch(auth.setAppState('background'));
    await pass(1000);
    expect(held()).toHaveLength(0);
    store.dispatch(auth.setAppState('active'));
  });

  test('leaving the screen keeps the ride, a failed end keeps the photo', async () => {
    const rentalId = await begin('reserve', 'START', 'PARK');
    await end(rentalId);
    sandbox.world.answers.arrange({ path: '/files/', delay: 2000 });
    store.dispatch(photo.takePhoto(picture));
    await pass(1000);
    store.dispatch(photo.cancelTakePhoto());
    expect(isBusy(store.getState())).toBe(false);
    // The upload is answered one second after the rider has left. It must not go on to end the
    // ride.
    await pass(10_000);
    expect(held()).toHaveLength(1);

    await end(rentalId);
    sandbox.world.answers.arrange({ path: '/rentals/*/operation', status: 500, body: {} });
    store.dispatch(photo.takePhoto(picture));
    await pass(3000);
    expect(held()).toHaveLength(1);
    // No new photo is taken here. The one from the failed attempt is used again, which is why this
    // call ends the ride by itself.
    await end(rentalId);
    expect(held()).toHaveLength(0);
    expect(rentals.photoOf(rentalId)).toBeTruthy();
  });

  test.each<[string, object, (rentalId: number) => void]>([
    ['was refused', { status: 409, body: { userMessage: 'Not on the pavement.' } }, () => {}],
    [
      'got no answer, by a vehicle that has moved on',
      { status: 500, body: {} },
      () => sandbox.world.use(createCity).vehicles.place(VEHICLE, [16.3715, 48.2067]),
    ],
    [
      'got no answer, where the check now says no',
      { status: 500, body: {} },
      (rentalId) => {
        // Makes the next check fail, so that the app learns that the place of the photo no longer
        // suits.
        rentals.refuseEnds('Not here.');
        store.dispatch(map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: true }));
      },
    ],
  ])('the next end needs a new photo when the last %s', async (_, fault, moveOn) => {
    const rentalId = await begin('reserve', 'START', 'PARK');
    await end(rentalId);
    sandbox.world.answers.arrange({ path: '/rentals/*/operation', ...fault });
    store.dispatch(photo.takePhoto(picture));
    await pass(3000);
    moveOn(rentalId);
    await pass(8000);
    rentals.refuseEnds();
    await end(rentalId);
    // The one operation is the failed attempt. The last end has stopped to wait for a new photo;
    // had the old one been used again, there would be two.
    expect(sent(`/rentals/${rentalId}/operation`)).toHaveLength(1);
    dismissAlerts();
  });
});

test('a ride that began on another phone shows its prices, even if their first request fails', async () => {
  await begin();
  const { id } = rentals.create(rider, { vehicleId: VEHICLE, startRentalState: 'ACTIVE' });
  // The prices come with this record. After the failed first read the app has to ask again by
  // itself, since nobody presses anything.
  sandbox.world.answers.arrange({ method: 'GET', path: `/rentals/${id}`, status: 500 });
  store.dispatch(map.getActiveRental());
  await pass(8000);
  await untilState(store, (state) => Boolean(state.map.rentalPricing?.driving));
  expect(store.getState().map.rentalPricing?.isBooking).toBe(false);
});

test('a scanned code starts the ride and tells its screen once how it went', async () => {
  await begin();
  const heard: string[] = [];
  const scan = (vehicleCode: string) =>
    map.createReservation({
      vehicleCode,
      startRentalState: 'ACTIVE',
      onStartHandle: () => heard.push('started'),
      onErrorHandle: () => heard.push('failed'),
    });
  store.dispatch(scan('0000'));
  await pass(5000);
  store.dispatch(scan(String(VEHICLE)));
  await pass(5000);
  // The exact list shows both things: each scan reports its own outcome, and none of them reports
  // twice.
  expect(heard).toEqual(['failed', 'started']);
  expect(agrees(store.getState())).toBe(true);
  expect(held()[0]?.state).toBe('ACTIVE');
});

test('the prices of a category at a branch are loaded once', async () => {
  // Returns how many requests for prices there have been so far, not how many this call has
  // caused, so two results have to be compared.
  const open = async (...branchIds: number[]) => {
    for (const branchId of branchIds) store.dispatch(map.getRentalPriceTimeSlots(branchId, 11));
    await pass(3000);
    return sandbox.world.record.list({ path: '/pricing-details' }).length;
  };
  const isKnown = (branchId: number) =>
    selectPriceSlots(store.getState(), branchId, 11) !== undefined;
  // Two sheets may ask at the same time.
  const before = await open(2, 3);
  // Branch 4 was not asked for and stays unknown, which shows that the other two were really
  // loaded.
  expect([2, 3, 4].map(isKnown)).toEqual([true, true, false]);
  expect(await open(3)).toBe(before);
  expect(store.getState().map.rentalPriceTimeSlots.inProgress).toBe(false);
});

test("a partner's link changes the account only when the rider says yes", async () => {
  const link = map.handleTavikDeeplink({ token: 'partner', vehicleId: '1001' });
  const path = '/customers/add-tavik-sign-in-method';
  const press = async (word: string) => {
    // Looks the buttons up anew at each press, since alerts come and go. The result tells whether
    // there was one, which also ends the loop that closes earlier alerts.
    const buttons = [...document.querySelectorAll<HTMLElement>('button, [role="button"]')];
    const button = buttons.find(({ textContent }) => textContent === word);
    button?.click();
    await pass(1000);
    return button !== undefined;
  };
  // Earlier alerts are still open.
  while (await press('OK'));
  const answer = async (word: string) => {
    store.dispatch(link);
    await pass(1000);
    // Fails if the question did not appear; otherwise a "No" without a dialog would look like a
    // success.
    expect(await press(word)).toBe(true);
    await pass(8000);
    expect(store.getState().map.isTavikInProgress).toBe(false);
  };
  // "No" has to come first, because the record is not cleared in between and the count after "Yes"
  // includes both.
  await answer('No');
  expect(sent(path)).toHaveLength(0);
  await answer('Yes');
  expect(sent(path)).toHaveLength(1);
});
