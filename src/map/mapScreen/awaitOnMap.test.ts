/*
 * Plays short stories against a waiting link and checks which of the three endings it reports.
 * Each case runs on a fresh store with the app's real reducer, while the clock and the current
 * route are faked. The wait starts first, then the steps change the store or the screen second by
 * second, and the promise is read only after the clock has run on.
 */
import { configureStore, type UnknownAction } from '@reduxjs/toolkit';
import { navigationRef } from '@/core/navigation';
import type { Vehicle } from '@/core/records/vehicle';
import { rootReducer } from '@/shell/rootReducer';
import { getAllVehiclesSuccess, selectSharingVehicleSuccess } from '../store/actions';
import { selectVehicleList } from '../store/selectors';
import { awaitOnMap } from './awaitOnMap';

const vehicle = { id: 7 } as Vehicle;
const comes = getAllVehiclesSuccess([vehicle]);
const chooses = selectSharingVehicleSuccess({ id: 8 });

let screen = 'Map';
beforeEach(() => {
  screen = 'Map';
  jest.useFakeTimers();
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest
    .spyOn(navigationRef, 'getCurrentRoute')
    .mockImplementation(() => ({ key: '', name: screen }) as never);
});

/**
 * Eleven steps are eleven seconds on one page. Two such pages take 22 seconds, so that case ends
 * well only if the deadline moves on while they are open.
 */
const stayOn = (page: string) => Array<string>(11).fill(page);

interface Case {
  when: string;
  before?: UnknownAction;
  /** What happens while the link waits, one step a second: an action, or the name of the screen that opens. */
  steps: (UnknownAction | string)[];
  ends: string;
}

test.each<Case>([
  { when: 'its vehicle comes', steps: [comes], ends: 'there' },
  { when: 'its vehicle does not come', steps: [], ends: 'late' },
  { when: 'a sheet was open before', before: chooses, steps: [comes], ends: 'there' },
  { when: 'the rider has chosen another one', steps: [chooses, comes], ends: 'left' },
  { when: 'the rider has chosen, and it does not come', steps: [chooses], ends: 'left' },
  { when: 'the rider is back in time', steps: ['Payment', comes, 'Map'], ends: 'there' },
  {
    when: 'the rider has first allowed the location and read the tutorial',
    steps: [...stayOn('PermissionManagement'), ...stayOn('Tutorial'), 'Map', comes],
    ends: 'there',
  },
  { when: 'a page lies over the map', steps: ['Payment', comes], ends: 'left' },
])('when $when, a waiting link ends as "$ends"', async ({ before, steps, ends }) => {
  const store = configureStore({ reducer: rootReducer });
  if (before) store.dispatch(before);
  // Has to follow the `before` action: the call notes at once what is open, and only later choices
  // count as the rider's.
  const waited = awaitOnMap(store.getState, (state) => selectVehicleList(state).length > 0);
  for (const step of steps) {
    if (typeof step === 'string') screen = step;
    else store.dispatch(step);
    // The async variant also lets promises settle between timers, which the polling loop needs to
    // get from one pause to the next.
    await jest.advanceTimersByTimeAsync(1000);
  }
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await waited).toBe(ends);
});
