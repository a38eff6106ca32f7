/*
 * Checks what a link that waits for its vehicle tells its caller, and how often. A signed-in
 * rider's store receives the steps of a case in turn, with faked time and a faked current route.
 * The callbacks write into one list, so an outcome told twice fails just as a wrong one does. An
 * empty list means that the link is still waiting or has stayed silent.
 */
import { configureStore, type UnknownAction } from '@reduxjs/toolkit';
import { navigationRef } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import type { Vehicle } from '@/core/records/vehicle';
import { rootReducer } from '@/shell/rootReducer';
import { getCustomerSuccess, isSignedInSuccess } from '@/signin/store/actions';
import {
  getActiveRentalSuccess,
  getAllVehiclesSuccess,
  selectSharingVehicleSuccess,
} from '../store/actions';
import { awaitVehicle } from './awaitVehicle';

const vehicle = { id: 7, code: 'AB12' } as Vehicle;
const comes = getAllVehiclesSuccess([vehicle]);
const isKnown = getCustomerSuccess({ email: 'mia@velmora.example' });
/**
 * Both id and code differ, so the link to AB12 can't match this vehicle by either.
 */
const other = { ...vehicle, id: 8, code: 'CD34' };
const ride = { id: 1, state: 'ACTIVE', vehicle: other } as Rental;

let screen = 'Map';
beforeEach(() => {
  screen = 'Map';
  jest.useFakeTimers();
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest
    .spyOn(navigationRef, 'getCurrentRoute')
    .mockImplementation(() => ({ key: '', name: screen }) as never);
});

interface Case {
  when: string;
  before?: UnknownAction;
  /** What happens while the link waits; a number lets milliseconds pass, a text opens a screen. */
  steps: (UnknownAction | number | string)[];
  ends: string[];
}

test.each<Case>([
  { when: 'its vehicle comes', steps: [isKnown, 5000, comes], ends: ['goesOn'] },
  { when: 'the rider is not known yet', steps: [comes], ends: [] },
  { when: 'the rider comes last', steps: [comes, isKnown, comes], ends: ['goesOn'] },
  { when: 'ten seconds have passed', steps: [isKnown, 10_000, comes], ends: ['givenUp'] },
  {
    when: 'the rider chooses another vehicle',
    steps: [isKnown, selectSharingVehicleSuccess(other), comes],
    ends: ['givenUp'],
  },
  {
    when: 'the rider rides already',
    steps: [isKnown, getActiveRentalSuccess([ride])],
    ends: ['goesOn'],
  },
  {
    when: 'another vehicle is reserved already',
    steps: [isKnown, getActiveRentalSuccess([{ ...ride, state: 'RESERVATION' }]), comes],
    ends: ['goesOn'],
  },
  {
    when: 'a sheet was open before',
    before: selectSharingVehicleSuccess(other),
    steps: [isKnown, comes],
    ends: ['goesOn'],
  },
  {
    when: 'the rider comes back to the sheet that was open before',
    before: selectSharingVehicleSuccess(other),
    steps: [isKnown, selectSharingVehicleSuccess({}), selectSharingVehicleSuccess(other), comes],
    ends: ['givenUp'],
  },
  { when: 'the rider looks at another screen', steps: [isKnown, 'Payment', comes], ends: [] },
  {
    when: 'the rider is back in time',
    steps: [isKnown, 'Payment', comes, 'Map', comes],
    ends: ['goesOn'],
  },
])('a link that waits, when $when: $ends', ({ before, steps, ends }) => {
  // The rider is signed in from the start, but their customer data comes only with `isKnown`. That
  // gap is what the case of the unknown rider is about.
  const store = configureStore({ reducer: rootReducer });
  store.dispatch(isSignedInSuccess());
  if (before) store.dispatch(before);
  const told: string[] = [];
  // The test never awaits, so an answer from the backend search can't arrive before the check.
  // Only what the steps put into the store can bring the vehicle.
  awaitVehicle(
    store,
    { vehicleCode: 'AB12' },
    {
      goOn: () => {
        // Recorded before the dispatch, because this choice changes the store while the link is
        // still being handled. It must not count as the rider choosing something else, which would
        // add "givenUp" to the list.
        told.push('goesOn');
        // As the map does, in the same moment.
        store.dispatch(selectSharingVehicleSuccess(vehicle));
      },
      givenUp: () => told.push('givenUp'),
    },
  );
  for (const step of steps) {
    if (typeof step === 'number') jest.advanceTimersByTime(step);
    else if (typeof step === 'string') screen = step;
    else store.dispatch(step);
  }
  expect(told).toEqual(ends);
});
