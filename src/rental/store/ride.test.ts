import type { ArrangedAnswer } from '../../../sandbox/answers';
import { createCity } from '../../../sandbox/city/city';
import { createTerms } from '../../../sandbox/families/terms';
import { createRentals } from '../../../sandbox/rentals/rentals';
import type { Rider } from '../../../sandbox/riders';
import type { Sandbox } from '../../../sandbox/start';
import { startBackend, untilState } from '../../testing/backend';

type Actions = typeof import('../../map/store/actions');
type Store = ReturnType<typeof import('../../shell/store').configureStore>;
type State = ReturnType<Store['getState']>;

const CENTRE = [16.3701653, 48.2067034] as const;
const VEHICLE = 1001;

let sandbox: Sandbox;
let rentals: ReturnType<typeof createRentals>;
let rider: Rider;
let store: Store;
let map: Actions;
let auth: typeof import('../../signin/store/actions');
let photo: typeof import('../../profile/store/actions');
const realTimeout = setTimeout;

/**
 * Lets minutes go by in moments: every waiting of app and sandbox is over when it is its turn. Both
 * live in this process, so each round also gives their sockets time for an exchange.
 */
async function pass(milliseconds: number) {
  for (let passed = 0; passed < milliseconds; passed += 500) {
    jest.advanceTimersByTime(500);
    for (let turn = 0; turn < 10; turn++) await new Promise((resolve) => setImmediate(resolve));
    await new Promise((resolve) => realTimeout(resolve, 1));
  }
}

beforeAll(async () => {
  sandbox = await startBackend();
  const { world } = sandbox;
  rentals = world.use(createRentals);
  world.use(createCity).vehicles.setTraffic(false);
  const { configureStore } = require('../../shell/store') as typeof import('../../shell/store');
  auth = require('../../signin/store/actions');
  map = require('../../map/store/actions');
  photo = require('../../profile/store/actions');
  jest.spyOn(console, 'log').mockImplementation();
  const [{ id = 0, email = '', password = '' } = {}] = world.sampleRiders;
  rider = world.riders.find(id) as Rider;
  store = configureStore();
  store.dispatch(auth.isSignedIn({ firstOpen: true }));
  await untilState(store, (state) => state.auth.appLoaded);
  store.dispatch(auth.loginUser({ email, password }));
  await untilState(
    store,
    ({ rental, auth }) => rental.isListCurrent && !auth.getCustomer.inProgress,
  );
});
afterAll(() => sandbox.close());

beforeEach(() => {
  jest.useFakeTimers({
    doNotFake: [
      'Date',
      'nextTick',
      'queueMicrotask',
      'setImmediate',
      'setInterval',
      'clearInterval',
    ],
  });
  store.dispatch(map.getRentalFor6sec());
});
afterEach(() => jest.useRealTimers());

const held = () => rentals.of(rider, ['ACTIVE', 'RESERVATION']);
const sent = (path: string) => sandbox.world.record.list({ method: 'POST', path });

/** Puts an end to whatever the rider holds, and shows the app a fresh start. */
async function begin(...operations: ('reserve' | 'START' | 'PARK')[]) {
  sandbox.world.answers.clear();
  const { vehicles } = sandbox.world.use(createCity);
  for (const { id, state } of held()) {
    vehicles.place(VEHICLE, [...CENTRE]);
    if (state === 'ACTIVE') rentals.operate(rider, id, { operationType: 'END' });
    else rentals.cancel(rider, id);
  }
  rentals.setFreeMinutes(rider.id, 60);
  for (const operationType of operations) {
    if (operationType === 'reserve') {
      rentals.create(rider, { vehicleId: VEHICLE, startRentalState: 'RESERVATION' });
    } else rentals.operate(rider, held()[0]?.id ?? 0, { operationType });
  }
  store.dispatch(map.getActiveRental());
  await untilState(store, agrees);
  sandbox.world.record.clear();
  return held()[0]?.id ?? 0;
}

/** The app shows what the backend has. */
function agrees({ map: { rental, getActiveRental, allRentals } }: State) {
  const [truth] = held();
  return (
    rental?.id === truth?.id &&
    getActiveRental.rental?.id === truth?.id &&
    allRentals.length === held().length &&
    rental?.state === truth?.state &&
    rental?.phaseState === truth?.phaseState &&
    rental?.endTime === truth?.endTime
  );
}

const isBusy = ({ map: slice, verification }: State) =>
  slice.createReservation.inProgress ||
  slice.cancelReservation.inProgress ||
  slice.rentalOperation.inProgress ||
  slice.reservationExtension.inProgress ||
  verification.takePhoto.inProgress;

const RESERVE = { vehicleId: VEHICLE, startRentalState: 'RESERVATION' } as const;

test('a second press sends nothing, whatever costs money or ends the ride', async () => {
  await begin();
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
  sandbox.world.record.clear();
  rentals.operate(rider, rentalId, { operationType: 'PARK' });
  await twice(
    map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false }),
    `${ofRental}/operation`,
  );
  expect(store.getState().map.endRentalHistory.rentalHistory).toMatchObject({
    id: rentalId,
    state: 'ENDED',
  });
});

test('a lost poll keeps the ride; with nothing held one good answer ends the asking', async () => {
  const id = await begin('reserve', 'START', 'PARK');
  const polls = () => sandbox.world.record.list({ method: 'GET', path: '/rentals' }).length;
  for (const fault of [
    { status: 500 },
    { garbled: true },
    { drop: true },
    { status: 200, body: {} },
  ]) {
    sandbox.world.answers.arrange({ path: '/rentals', method: 'GET', ...fault });
    const before = polls();
    await pass(7000);
    expect(polls()).toBeGreaterThan(before);
    expect(store.getState().map.rental?.id).toBe(id);
  }

  await begin();
  await pass(20_000);
  expect(polls()).toBe(0);
  expect(sandbox.world.record.list({ path: '/bookings' }).length).toBeGreaterThan(1);
});

test('a list that was asked for before the reservation does not hide it', async () => {
  await begin();
  sandbox.world.answers.arrange({
    path: '/rentals',
    method: 'GET',
    delay: 3000,
    afterEffect: true,
  });
  store.dispatch(map.getActiveRental());
  await sandbox.world.record.until({ method: 'GET', path: '/rentals' });
  store.dispatch(map.createReservation(RESERVE));
  await untilState(store, (state) => state.map.rental?.state === 'RESERVATION');
  const seen: unknown[] = [];
  const stop = store.subscribe(() => seen.push(store.getState().map.rental?.state));
  await pass(8000);
  stop();
  expect(new Set(seen)).toEqual(new Set(['RESERVATION']));
});

test('signing out in the middle: nothing reaches the next rider, the own ride waits', async () => {
  await begin();
  const signIn = async (index: number) => {
    const { email = '', password = '' } = sandbox.world.sampleRiders[index] ?? {};
    store.dispatch(auth.loginUser({ email, password }));
    await untilState(store, ({ rental }) => rental.isListCurrent);
  };
  sandbox.world.answers.arrange({
    path: '/rentals',
    method: 'POST',
    delay: 2000,
    afterEffect: true,
  });
  store.dispatch(map.createReservation(RESERVE));
  await sandbox.world.record.until({ method: 'POST', path: '/rentals' });
  store.dispatch(auth.logoutUser());
  await signIn(1);
  await pass(10_000);
  expect(store.getState().map.rental).toEqual({});
  store.dispatch(auth.logoutUser());
  await signIn(0);
  expect(agrees(store.getState())).toBe(true);
  expect(held()).toHaveLength(1);
});

test('new terms are asked for without an alert; accepted, the next press goes through', async () => {
  await begin();
  const { textContent } = document.body;
  sandbox.world.use(createTerms).publish(2);
  store.dispatch(map.createReservation(RESERVE));
  await untilState(store, (state) => state.map.isModalTermsAndCond);
  await pass(5000);
  expect(document.body.textContent).toBe(textContent);
  store.dispatch(auth.acceptTermsAndConditions({ branchId: 2 }));
  await pass(5000);
  store.dispatch(map.createReservation(RESERVE));
  await untilState(store, (state) => state.map.rental?.state === 'RESERVATION');
});

test('where a ride may not end, the rider reads why and rides on', async () => {
  const rentalId = await begin('reserve', 'START', 'PARK');
  rentals.refuseEnds('The vehicle is in a no-ride zone.');
  store.dispatch(map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false }));
  await pass(5000);
  rentals.refuseEnds();
  expect(document.body.textContent).toContain(
    'Failed Requirements:\nThe vehicle is in a no-ride zone.',
  );
  expect(sent(`/rentals/${rentalId}/operation`)).toHaveLength(0);
  expect(isBusy(store.getState())).toBe(false);
  expect(agrees(store.getState())).toBe(true);
});

describe('the parking photo', () => {
  const picture = {
    photoName: 'parking.jpg',
    type: 'image/jpeg',
    uri: 'data:image/jpeg;base64,/9j/',
  };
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
    if (Object.keys(fault).length) sandbox.world.answers.arrange({ path: '/files/', ...fault });
    store.dispatch(photo.takePhoto(picture));
    await pass(15_000);
    expect(held()).toHaveLength(0);
    expect(Boolean(rentals.photoOf(rentalId))).toBe(isKept);
    expect(sent(`/rentals/${rentalId}/operation`)).toHaveLength(1);
    expect(isBusy(store.getState())).toBe(false);
  });

  test('leaving the screen keeps the ride, a failed end keeps the photo', async () => {
    const rentalId = await begin('reserve', 'START', 'PARK');
    await end(rentalId);
    sandbox.world.answers.arrange({ path: '/files/', delay: 2000 });
    store.dispatch(photo.takePhoto(picture));
    await pass(500);
    store.dispatch(photo.cancelTakePhoto());
    expect(isBusy(store.getState())).toBe(false);
    await pass(10_000);
    expect(held()).toHaveLength(1);

    await end(rentalId);
    sandbox.world.answers.arrange({ path: '/rentals/*/operation', status: 500, body: {} });
    store.dispatch(photo.takePhoto(picture));
    await pass(3000);
    expect(held()).toHaveLength(1);
    await end(rentalId);
    expect(held()).toHaveLength(0);
    expect(rentals.photoOf(rentalId)).toBeTruthy();
  });
});

describe('with one request of the ride failed', () => {
  interface Step {
    before: Parameters<typeof begin>;
    request: Pick<ArrangedAnswer, 'path' | 'method'>;
    press(id: number): { type: string };
    isDone(id: number): boolean;
  }
  const operation = { path: '/rentals/*/operation' };
  const truth = () => held()[0];
  const endTimes: Record<number, string | undefined> = {};
  const steps: Record<string, Step> = {
    reserve: {
      before: [],
      request: { path: '/rentals', method: 'POST' },
      press: () => map.createReservation({ vehicleId: VEHICLE, startRentalState: 'RESERVATION' }),
      isDone: () => truth()?.state === 'RESERVATION',
    },
    rent: {
      before: [],
      request: { path: '/rentals', method: 'POST' },
      press: () => map.createReservation({ vehicleId: VEHICLE, startRentalState: 'ACTIVE' }),
      isDone: () => truth()?.state === 'ACTIVE',
    },
    extend: {
      before: ['reserve'],
      request: { path: '/rentals/*/buy-reservation' },
      press: (rentalId) => {
        endTimes[rentalId] ??= truth()?.endTime;
        return map.extendReservationTime({ rentalId, time: 15 });
      },
      isDone: (id) => truth()?.endTime !== endTimes[id],
    },
    cancel: {
      before: ['reserve'],
      request: { path: '/rentals/*', method: 'DELETE' },
      press: (rentalId) => map.cancelReservation({ rentalId }),
      isDone: () => !truth(),
    },
    start: {
      before: ['reserve'],
      request: operation,
      press: (rentalId) => map.rentalOperation({ rentalId, state: 'START' }),
      isDone: () => truth()?.state === 'ACTIVE',
    },
    park: {
      before: ['reserve', 'START'],
      request: operation,
      press: (rentalId) => map.rentalOperation({ rentalId, state: 'PARK' }),
      isDone: () => truth()?.phaseState === 'PARKING',
    },
    check: {
      before: ['reserve', 'START', 'PARK'],
      request: { path: '/rentals/*/requirements/end' },
      press: (rentalId) => map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false }),
      isDone: (id) => !truth() && store.getState().rental.endedRentalId === id,
    },
    end: {
      before: ['reserve', 'START', 'PARK'],
      request: operation,
      press: (rentalId) => map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false }),
      isDone: (id) => !truth() && store.getState().rental.endedRentalId === id,
    },
  };
  const faults: Record<string, Partial<ArrangedAnswer>> = {
    refused: { status: 409, body: { errorCode: 'X1', userMessage: 'Not now.' } },
    'broken off': { status: 503, body: '' },
    'garbled after it worked': { garbled: true, afterEffect: true },
    'silent, nothing done': { hang: true },
    'silent after it worked': { hang: true, afterEffect: true },
    'slower than the app waits': { delay: 21_000 },
    'lost with the connection': { drop: true, afterEffect: true },
  };
  const cases = Object.keys(steps).flatMap((step) =>
    Object.keys(faults).map((fault) => [step, fault] as const),
  );

  test.each(cases)(
    '%s, %s: app and backend agree, and the rider gets there',
    async (name, fault) => {
      const step = steps[name] as Step;
      const id = await begin(...step.before);
      sandbox.world.answers.arrange({ ...step.request, ...faults[fault] });
      store.dispatch(step.press(id));
      await pass(60_000);
      expect(isBusy(store.getState())).toBe(false);
      expect(agrees(store.getState())).toBe(true);

      if (!step.isDone(id)) {
        store.dispatch(step.press(id));
        await pass(10_000);
      }
      expect(step.isDone(id)).toBe(true);
      expect(isBusy(store.getState())).toBe(false);
      expect(agrees(store.getState())).toBe(true);
    },
  );
});
