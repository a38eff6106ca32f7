/*
 * Checks a rider with several rentals at once: which one is the main one, and that answers,
 * photos, minutes and summaries reach the rental they belong to. Each test starts with hold, which
 * gives backend and store the same short list and returns its ids. The test then dispatches
 * actions, lets time pass, and compares the store with held or counts requests with sent. Answers
 * arranged in the sandbox replace the backend's own, mostly to make the store manage without a
 * fresh list.
 */
import { outdateReads } from '@/core/client/reads';
import type { Rental } from '@/core/records/rental';
import * as map from '@/map/store/actions';
import { selectRide } from '@/map/store/selectors';
import { takePhoto } from '@/profile/store/actions';
import { dismissAlerts, pass } from '@/testing/app';
import { untilState } from '@/testing/backend';
import { type Step, testFaults } from '@/testing/faults';
import { createCity } from '../../../sandbox/city/city';
import { CENTRE } from '../../../sandbox/city/geometry';
import { buyMinutes, checkOut, offerMinutes } from './actions';
import { held, rentals, rider, sandbox, sent, setUpRide, store } from './ride.fixture';
import { selectRideSheet } from './rideSheet';

const app = setUpRide();
const KICK_SCOOTER = 12;
const fleet = () => sandbox.world.use(createCity).vehicles;
/**
 * Gives an empty code if no kick scooter is near. hold puts the vehicles it frees at the centre,
 * where this search looks.
 */
const freeCode = () =>
  fleet().near(CENTRE.latitude, CENTRE.longitude, 2, [KICK_SCOOTER])[0]?.code ?? '';

/**
 * Order counts, as the lists are compared as text. Differences in other fields, such as the
 * vehicle, go unnoticed.
 */
const facts = (list: ReturnType<typeof held>) =>
  JSON.stringify(list.map(({ id, state, phaseState }) => [id, state, phaseState]));
/**
 * The main rental has to be the first active one, else the first of the list: with reservation 5
 * and ride 6 it is 6. Without rentals both sides are undefined and agree. Called without an
 * argument, it looks at the store as it is now.
 */
const agrees = ({ map: slice } = store.getState()) =>
  facts(slice.allRentals) === facts(held()) &&
  slice.rental?.id === (held().find(({ state }) => state === 'ACTIVE') ?? held()[0])?.id;

/** Gives the rider just these rentals, the oldest first, and returns their ids. */
async function hold(...kinds: ('reserved' | 'driving' | 'parked')[]) {
  // A failure left by failRefreshes would also hit the load below, and untilState would wait in
  // vain.
  sandbox.world.answers.clear();
  for (const { id, state, vehicle } of held()) {
    fleet().place(vehicle.id, [CENTRE.longitude, CENTRE.latitude]);
    // A ride is ended by an operation, a reservation is cancelled.
    if (state === 'ACTIVE') rentals.operate(rider, id, { operationType: 'END' });
    else rentals.cancel(rider, id);
  }
  // Rentals are created one after the other, so the ids have the order of kinds and the first is
  // the oldest. A parked one starts as a ride and is parked afterwards.
  const ids = kinds.map((kind) => {
    const { id, vehicle } = rentals.create(rider, {
      vehicleCode: freeCode(),
      startRentalState: kind === 'reserved' ? 'RESERVATION' : 'ACTIVE',
    });
    if (kind === 'parked') rentals.operate(rider, id, { operationType: 'PARK' });
    fleet().place(vehicle.id, [CENTRE.longitude, CENTRE.latitude]);
    return id;
  });
  // The changes above went to the backend without the app. Earlier reads are therefore outdated
  // before the list is loaded again, and the test goes on once the store agrees.
  outdateReads();
  store.dispatch(map.getActiveRental());
  await untilState(store, agrees);
  await pass(2000);
  return ids;
}

/**
 * With times at 0 the failure stays for later requests too, until hold clears it. What the store
 * then learns about a rental has to come from the operation's own answer.
 */
const failRefreshes = () =>
  sandbox.world.answers.arrange({ method: 'GET', path: '/rentals', status: 500, times: 0 });

test('a ride comes before an older reservation, and can be ended', async () => {
  const [reservation, rentalId = 0] = await hold('reserved', 'parked');
  expect(selectRide(store.getState())?.id).toBe(rentalId);
  store.dispatch(map.rentalOperation({ rentalId, state: 'END' }));
  await pass(3000);
  // With the ride gone, the reservation moves up to be the main rental.
  expect(store.getState().map.rental).toMatchObject({ id: reservation, state: 'RESERVATION' });
});

test('minutes are bought for the reservation that they were opened for, at its own prices', async () => {
  const [first = 0, other = 0] = await hold('reserved', 'reserved');
  const [{ vehicle }] = held() as [Rental];
  store.dispatch(offerMinutes(first));
  await pass(2000);
  // Something else loads prices meanwhile.
  store.dispatch(map.getPricingInfo());
  await pass(2000);
  // The general load of prices in between must not leave those of another vehicle here. The
  // pricing has the vehicle's id as text, hence the String.
  expect(store.getState().map.reservationPricing?.vehicleId).toBe(String(vehicle.id));
  // Counts the purchases per reservation: [1, 0] is one for the first and none for the other.
  const bought = () => [first, other].map((id) => sent(`/rentals/${id}/buy-reservation`).length);
  store.dispatch(buyMinutes(15));
  await pass(2000);
  expect(bought()).toEqual([1, 0]);
});

test('the first ride stays the main one while a further one is added and parked, even without a refresh', async () => {
  const [first] = await hold('driving');
  // Set before the second ride starts, so that it has to join the list through the answer to its
  // creation.
  failRefreshes();
  store.dispatch(map.createReservation({ vehicleCode: freeCode(), startRentalState: 'ACTIVE' }));
  await pass(2000);
  expect(selectRideSheet(store.getState())).toBe('group');
  store.dispatch(map.rentalOperation({ rentalId: held()[1]?.id ?? 0, state: 'PARK' }));
  await pass(2000);
  expect(store.getState().map.allRentals[1]?.phaseState).toBe('PARKING');
  // Parking the further ride must change neither the choice of the main one nor its phase.
  expect(selectRide(store.getState())).toMatchObject({ id: first, phaseState: 'DRIVING' });
  dismissAlerts();
});

test('a rider who already locks the next vehicle is still told that locking the first one was refused', async () => {
  const [first = 0, other = 0] = await hold('driving', 'driving');
  // Alerts from before would otherwise turn up in the exact list that is checked at the end.
  dismissAlerts();
  const refusal = { status: 409, body: { errorCode: 'X1', userMessage: 'Not here.' } };
  sandbox.world.answers.arrange({ path: `/rentals/${first}/operation`, ...refusal });
  // A read of the first rental takes 1500 ms, but the second vehicle is locked after 500 ms. The
  // first refusal can thus still be in the works when the other operation begins.
  sandbox.world.answers.arrange({
    method: 'GET',
    path: `/rentals/${first}`,
    delay: 1500,
    times: 0,
  });
  store.dispatch(map.rentalOperation({ rentalId: first, state: 'PARK' }));
  await pass(500);
  store.dispatch(map.rentalOperation({ rentalId: other, state: 'PARK' }));
  await pass(5000);
  expect(dismissAlerts()).toEqual([expect.stringContaining('Not here.')]);
  expect(held().map(({ phaseState }) => phaseState)).toEqual(['DRIVING', 'PARKING']);
});

test('the answer to an operation changes its rental, even if the answer has an id of its own', async () => {
  const [rentalId = 0] = await hold('driving');
  failRefreshes();
  // Here id belongs to the answer and rentalId to the ride. Taking 77 for the ride would leave the
  // real one in its old phase. The expected list has one entry, so an added rental 77 would fail
  // as well.
  sandbox.world.answers.arrange({
    path: '/rentals/*/operation',
    status: 200,
    body: { id: 77, rentalId, phaseState: 'PARKING' },
  });
  store.dispatch(map.rentalOperation({ rentalId, state: 'PARK' }));
  await pass(2000);
  expect(store.getState().map.allRentals).toMatchObject([
    { id: rentalId, state: 'ACTIVE', phaseState: 'PARKING' },
  ]);
  dismissAlerts();
});

test.each([
  ['START', 'reserved', 'DRIVING'],
  ['PARK', 'driving', 'PARKING'],
  ['DRIVE', 'parked', 'DRIVING'],
  ['OPEN_TAILBOX', 'parked', 'PARKING'],
] as const)(
  'after %s, answered with hardly more than ids, a %s vehicle is %s and the other one as it was',
  async (operation, kind, phaseState) => {
    const [, rentalId = 0] = await hold('parked', kind);
    // Kept from before the operation, as the measure for what must not change.
    const [first, second] = store.getState().map.allRentals;
    failRefreshes();
    const id = second?.vehicle.id;
    // Only the vehicle says that the lock has not moved.
    const rentalState = phaseState === 'DRIVING' ? 'PARKING' : 'DRIVING';
    // The answers tell more each time: no vehicle, just its id, then a rentalState that
    // contradicts the operation. The phase follows from the operation until the vehicle states its
    // own: for PARK it is PARKING, PARKING and then DRIVING.
    for (const vehicle of [undefined, { id }, { id, rentalState }]) {
      const body = { id: rentalId, vehicle };
      sandbox.world.answers.arrange({ path: '/rentals/*/operation', status: 200, body });
      store.dispatch(map.rentalOperation({ rentalId, state: operation }));
      await pass(2000);
      const { allRentals } = store.getState().map;
      const shown = vehicle?.rentalState ?? phaseState;
      expect(allRentals).toMatchObject([first, { state: 'ACTIVE', phaseState: shown }]);
      // The answer's fields are laid over the known vehicle, so a sparse answer must not wipe out
      // the rest.
      expect(allRentals[1]?.vehicle).toEqual({ ...second?.vehicle, ...vehicle });
    }
    dismissAlerts();
  },
);

test('after the end of the first ride the other keeps its sheet, price and station, even without a refresh', async () => {
  const [rentalId = 0, other] = await hold('parked', 'parked');
  // Only the store's copy gets the stations 801 and 802; the sandbox's rentals stay without them.
  const docked = held().map((each, place) => ({
    ...each,
    vehicle: { ...each.vehicle, endStation: 801 + place },
  }));
  store.dispatch(map.getActiveRentalSuccess(docked));
  // The backend's list doesn't name the stations.
  await pass(8000);
  failRefreshes();
  store.dispatch(map.rentalOperation({ rentalId, state: 'END' }));
  await pass(3000);
  // Station 802 can only come from what the store already had, since the lists lack it and now
  // fail.
  expect(store.getState().map).toMatchObject({
    rental: { id: other, vehicle: { endStation: 802 } },
    allRentals: [{ id: other }],
    isOpenActiveBookingDialog: true,
    rentalPricing: { driving: { gross: 0.22 } },
  });
  store.dispatch(map.setMultipleRentalProcess(false, null, ''));
  dismissAlerts();
});

test("one vehicle is never returned with the other one's photo, and a photo ends only its own ride", async () => {
  const [first = 0, other = 0] = await hold('parked', 'parked');
  const picture = {
    photoName: 'parking.jpg',
    type: 'image/jpg',
    uri: 'data:image/jpeg;base64,/9j/',
  };
  const ends = () => [first, other].map((id) => sent(`/rentals/${id}/operation`).length);
  sandbox.world.record.clear();
  // The first end fails, so that ride goes on although its photo has been taken.
  sandbox.world.answers.arrange({ path: '/rentals/*/operation', status: 500, body: {} });
  store.dispatch(checkOut(first));
  store.dispatch(takePhoto(picture));
  await pass(3000);
  store.dispatch(checkOut(other));
  await pass(2000);
  // Checking out the other ride sends nothing yet: the photo from the first must not serve for it.
  expect(ends()).toEqual([1, 0]);
  // As from the page about the camera's permission, which doesn't pass on the ride.
  store.dispatch(takePhoto(picture));
  await pass(3000);
  // The new photo goes to the ride checked out last. The first one gets no second request and is
  // still held.
  expect(ends()).toEqual([1, 1]);
  expect(held().map(({ id }) => id)).toEqual([first]);
  store.dispatch(map.setMultipleRentalProcess(false, null, ''));
  dismissAlerts();
});

test('the end of a ride removes the sheet of its vehicle and the way back from the map', async () => {
  const [rentalId = 0] = await hold('parked');
  // As after "Rent" without a reservation.
  store.dispatch(map.selectSharingVehicle(held()[0]?.vehicle ?? {}));
  store.dispatch(map.openSharingModal(true));
  store.dispatch(map.setNavigateToStart(true));
  store.dispatch(map.rentalOperation({ rentalId, state: 'END' }));
  await pass(3000);
  const { selectedSharingVehicle, isOpenSharingModal, navigateToStart } = store.getState().map;
  // An empty object, not null, stands for no selected vehicle.
  expect([selectedSharingVehicle, isOpenSharingModal, navigateToStart]).toEqual([{}, false, false]);
});

describe('a code', () => {
  let opened: string[];
  const unlock: Step<string> = {
    async before() {
      // onStartHandle adds to this shared list, so each run has to begin with a new one.
      opened = [];
      await hold('parked');
      return freeCode();
    },
    request: { path: '/rentals', method: 'POST' },
    press: (vehicleCode) =>
      map.createReservation({
        vehicleCode,
        startRentalState: 'ACTIVE',
        onStartHandle: () => opened.push(vehicleCode),
      }),
    // The parked ride from before has another code and is not counted. It is the one that agrees
    // subtracts from the held rentals.
    count: (code) => held().filter(({ vehicle }) => vehicle.code === code).length,
    // The padlock has opened exactly when there is a ride.
    agrees: (state) => agrees(state) && opened.length === held().length - 1,
  };
  testFaults(app, { unlocks: unlock });
});

describe('one of several', () => {
  // The rental in question is the middle one of three, so an operation that went to the main or
  // the last one would show.
  const second = (kind: 'driving' | 'parked', state: 'PARK' | 'DRIVE' | 'END') => ({
    before: async () => (await hold('parked', kind, 'parked'))[1] ?? 0,
    request: { path: '/rentals/*/operation' },
    press: (rentalId: number) => map.rentalOperation({ rentalId, state }),
    agrees,
  });
  // Asks the sandbox, not the store, so count tells what really happened to the rental.
  const phaseOf = (id: number) => rentals.get(rider, id).phaseState;

  // Does what the summary does when it closes, because there is no screen here.
  let stopClosing: () => void;
  // The dispatch inside the listener calls the listener again; the check of inProgress keeps that
  // from going on without end.
  beforeEach(() => {
    stopClosing = store.subscribe(() => {
      const { map: slice, rental } = store.getState();
      const { inProgress, rentalId } = slice.multipleRentalProcess;
      if (inProgress && rentalId === rental.endedRentalId) {
        store.dispatch(map.setMultipleRentalProcess(false, null, ''));
      }
    });
  });
  afterEach(() => stopClosing());

  testFaults<number>(app, {
    parks: { ...second('driving', 'PARK'), count: (id) => phaseOf(id) === 'PARKING' },
    'drives on': { ...second('parked', 'DRIVE'), count: (id) => phaseOf(id) === 'DRIVING' },
    ends: {
      ...second('parked', 'END'),
      // Two of the three rentals remain, and the summary has to be that of the ride just ended.
      count: (id) => held().length === 2 && store.getState().rental.endedRentalId === id,
    },
  });
});
