import { outdateReads } from '@/core/client/reads';
import type { RootState } from '@/core/store/state';
import * as map from '@/map/store/actions';
import { type App, setUpApp } from '@/testing/app';
import { untilState } from '@/testing/backend';
import { createCity } from '../../../sandbox/city/city';
import { createRentals } from '../../../sandbox/rentals/rentals';
import type { Rider } from '../../../sandbox/riders/riders';
import type { Sandbox } from '../../../sandbox/start';

const CENTRE = [16.3701653, 48.2067034] as const;
export const VEHICLE = 1001;

export let sandbox: Sandbox;
export let rentals: ReturnType<typeof createRentals>;
export let rider: Rider;
export let store: App['store'];

/** A signed-in rider whose rides are polled, and a clock that the test moves. */
export function setUpRide() {
  const app = setUpApp();
  beforeAll(() => {
    ({ sandbox, rider, store } = app);
    rentals = app.world.use(createRentals);
  });
  beforeEach(() => {
    store.dispatch(map.getRentalFor6sec());
  });
  return app;
}

export const held = () => rentals.of(rider, ['ACTIVE', 'RESERVATION']);
export const sent = (path: string) => sandbox.world.record.list({ method: 'POST', path });

/** Ends whatever the rider holds, runs these operations, and waits until the app shows the result. Returns its id. */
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
  // A read that is still on its way would answer with the state from before.
  outdateReads();
  store.dispatch(map.getActiveRental());
  await untilState(store, agrees);
  sandbox.world.record.clear();
  return held()[0]?.id ?? 0;
}

/** The app shows what the backend has. */
export function agrees({ map: { rental, getActiveRental, allRentals } }: RootState) {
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

export const isBusy = ({ map: slice, verification }: RootState) =>
  slice.createReservation.inProgress ||
  slice.cancelReservation.inProgress ||
  slice.rentalOperation.inProgress ||
  slice.reservationExtension.inProgress ||
  verification.takePhoto.inProgress;

export const RESERVE = { vehicleId: VEHICLE, startRentalState: 'RESERVATION' } as const;
