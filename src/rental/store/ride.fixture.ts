import { startBackend, untilState } from '@/testing/backend';
import { createCity } from '../../../sandbox/city/city';
import { createRentals } from '../../../sandbox/rentals/rentals';
import type { Rider } from '../../../sandbox/riders/riders';
import type { Sandbox } from '../../../sandbox/start';

type Actions = typeof import('@/map/store/actions');
type Store = ReturnType<typeof import('@/shell/store').configureStore>;
type State = ReturnType<Store['getState']>;

const CENTRE = [16.3701653, 48.2067034] as const;
export const VEHICLE = 1001;

export let sandbox: Sandbox;
export let rentals: ReturnType<typeof createRentals>;
export let rider: Rider;
export let store: Store;
export let map: Actions;
export let auth: typeof import('@/signin/store/actions');
export let photo: typeof import('@/profile/store/actions');
const realTimeout = setTimeout;

/**
 * Lets minutes go by in moments: every waiting of app and sandbox is over when it is its turn. Both
 * live in this process, so each round also gives their sockets time for an exchange.
 */
export async function pass(milliseconds: number) {
  for (let passed = 0; passed < milliseconds; passed += 1000) {
    jest.advanceTimersByTime(1000);
    for (let turn = 0; turn < 10; turn++) await new Promise((resolve) => setImmediate(resolve));
    await new Promise((resolve) => realTimeout(resolve, 1));
  }
}

/** A signed-in rider, a backend of their own, and a clock that the test moves. */
export function setUpRide() {
  beforeAll(async () => {
    sandbox = await startBackend();
    const { world } = sandbox;
    rentals = world.use(createRentals);
    world.use(createCity).vehicles.setTraffic(false);
    const { configureStore } = require('@/shell/store') as typeof import('@/shell/store');
    auth = require('@/signin/store/actions');
    map = require('@/map/store/actions');
    photo = require('@/profile/store/actions');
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
}

export const held = () => rentals.of(rider, ['ACTIVE', 'RESERVATION']);
export const sent = (path: string) => sandbox.world.record.list({ method: 'POST', path });

/** Puts an end to whatever the rider holds, and shows the app a fresh start. */
export async function begin(...operations: ('reserve' | 'START' | 'PARK')[]) {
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
export function agrees({ map: { rental, getActiveRental, allRentals } }: State) {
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

export const isBusy = ({ map: slice, verification }: State) =>
  slice.createReservation.inProgress ||
  slice.cancelReservation.inProgress ||
  slice.rentalOperation.inProgress ||
  slice.reservationExtension.inProgress ||
  verification.takePhoto.inProgress;

export const RESERVE = { vehicleId: VEHICLE, startRentalState: 'RESERVATION' } as const;
