/*
 * Runs the choice of tutorials against the real root reducer and `localStorage`, and counts
 * navigations instead of showing screens. The store is a plain variable that a test can replace to
 * imitate a new start of the app. What was stored outlives such a replacement, which separates
 * "once per start" from "once per device".
 */
import { DONT_SHOW_AGAIN_PREFIX, TUTORIAL_TYPES } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import type { TutorialDefinition, TutorialType } from '@/core/records/tutorial';
import { connectStore } from '@/core/store/access';
import { selectSharingVehicleSuccess } from '@/map/store/actions';
import { rootReducer } from '@/shell/rootReducer';
import { isSignedInSuccess, logoutUser } from '@/signin/store/actions';
import { findRentalTutorial, navigateToCustomTutorial } from './selection';

/**
 * `openTutorial` ends in this call, so the number of calls is the number of tutorials that opened.
 */
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();

const signedIn = () => rootReducer(undefined, isSignedInSuccess());
let state = signedIn();
// `getState` reads the variable anew at each call, so a test that assigns `state` is heard at
// once.
connectStore({
  getState: () => state,
  dispatch: (action) => {
    state = rootReducer(state, action);
    return action;
  },
});

/**
 * Has one slide unless `more` replaces it, because a tutorial without slides is not opened.
 */
const tutorial = (
  id: number,
  trigger: TutorialType,
  more: Partial<TutorialDefinition> = {},
): TutorialDefinition => ({ id, trigger: [trigger], slides: [{ title: `Slide ${id}` }], ...more });

/** Reaches the same trigger twice. Answers with both results and the number of tutorials that opened. */
async function askTwice(list: TutorialDefinition[], type: TutorialType) {
  // The calls must not overlap: the second has to find what the first one stored.
  const first = await navigateToCustomTutorial(list, type, false);
  const second = await navigateToCustomTutorial(list, type, false);
  return [first, second, navigate.mock.calls.length];
}

beforeEach(() => {
  // Seen marks and dismissed ids left by one test would change the answers of the next.
  localStorage.clear();
  navigate.mockClear();
  state = signedIn();
});

const { APP_START, FIRST_RENTAL, MENU, MODE_SWITCH, VEHICLE_SELECTION } = TUTORIAL_TYPES;

// Each row ends with the first answer, the second answer and the number of openings. [true, true,
// 1] means that the second visit found the seen mark and opened nothing, yet answered true. [true,
// false, 1] tells the caller to go on by itself the second time. In the row without slides,
// tutorial 1 is the first match, and the search doesn't move on to tutorial 2.
test.each([
  ['no tutorial', [], MENU, [false, false, 0]],
  [
    'the first one has no slides',
    [tutorial(1, MENU, { slides: [] }), tutorial(2, MENU)],
    MENU,
    [false, false, 0],
  ],
  ['before the first ride', [tutorial(1, FIRST_RENTAL)], FIRST_RENTAL, [true, false, 1]],
  ['the menu', [tutorial(1, MENU, { singleView: true })], MENU, [true, false, 1]],
  ['the start', [tutorial(1, APP_START)], APP_START, [true, false, 1]],
  ['any other trigger', [tutorial(1, MODE_SWITCH)], MODE_SWITCH, [true, true, 2]],
  [
    'any other trigger, once',
    [tutorial(1, MODE_SWITCH, { singleView: true })],
    MODE_SWITCH,
    [true, true, 1],
  ],
  ['a vehicle', [tutorial(1, VEHICLE_SELECTION)], VEHICLE_SELECTION, [true, true, 2]],
  [
    'a vehicle, once',
    [tutorial(1, VEHICLE_SELECTION, { singleView: true })],
    VEHICLE_SELECTION,
    [true, false, 1],
  ],
] as const)('the same trigger twice: %s', async (_, list, type, answers) => {
  expect(await askTwice([...list], type)).toEqual(answers);
});

test('the next start of the app shows its tutorial again, unless that is meant to be seen once', async () => {
  const [often, once] = [tutorial(1, APP_START), tutorial(2, APP_START, { singleView: true })];
  await navigateToCustomTutorial([often], APP_START, false);
  // Drops the mark in the store but keeps the one in storage, as a restart would.
  state = signedIn();
  expect(await navigateToCustomTutorial([often], APP_START, false)).toBe(true);
  expect(navigate).toHaveBeenCalledTimes(2);
  state = signedIn();
  // The stored mark belongs to the trigger, not to the tutorial. Tutorial 2 therefore counts as
  // seen although only tutorial 1 has opened: the answer is true, and the count stays at 2.
  expect(await navigateToCustomTutorial([once], APP_START, false)).toBe(true);
  expect(navigate).toHaveBeenCalledTimes(2);
});

test('the tutorial at the start does not open if the rider has selected a vehicle meanwhile', async () => {
  // Not awaited yet: the call pauses at its read from storage, and the vehicle is selected before
  // it looks at the map's state.
  const opening = navigateToCustomTutorial([tutorial(1, APP_START)], APP_START, false);
  state = rootReducer(state, selectSharingVehicleSuccess({ id: 7 }));
  expect([await opening, navigate.mock.calls]).toEqual([false, []]);
});

test('if the storage can’t be read, a ride ends without a tutorial', async () => {
  const broken = jest.spyOn(Storage.prototype, 'getItem').mockImplementation(() => {
    throw new Error('The database is malformed');
  });
  // With an empty list the result is undefined anyway. What matters is that the call doesn't
  // reject.
  expect(await findRentalTutorial([], 'END_RENTAL', 3)).toBeUndefined();
  broken.mockRestore();
});

test('while signed out, no tutorial opens or counts as seen', async () => {
  state = rootReducer(state, logoutUser());
  expect(await navigateToCustomTutorial([tutorial(1, APP_START)], APP_START, false)).toBe(false);
  expect(localStorage).toHaveLength(0);
  expect(state.auth.tutorials.isAppStartTutorialShown).toBe(false);
});

test('dismissing tutorial 12 does not dismiss tutorial 1', async () => {
  const seven = tutorial(7, VEHICLE_SELECTION, { singleView: true });
  const twelve = tutorial(12, VEHICLE_SELECTION, { singleView: true });
  // The first visit opens 7 and dismisses it, so the second passes over 7 and opens 12.
  expect(await askTwice([seven, twelve], VEHICLE_SELECTION)).toEqual([true, true, 2]);
  expect(localStorage.getItem(DONT_SHOW_AGAIN_PREFIX)).toBe('7, 12');

  const ride = (id: number) => tutorial(id, 'START_RENTAL', { vehicleCategoryIds: [3] });
  // Without slides it would never end, and the ride never begin.
  const empty = { ...ride(3), slides: [] };
  // For category 3 the search passes over 3, which has no slides, and 12, which is dismissed, and
  // stops at 1. Looking for "1" in the stored text instead of among its separate ids would wrongly
  // find it in "12".
  const find = (categoryId: number) =>
    findRentalTutorial([empty, ride(12), ride(1), ride(2)], 'START_RENTAL', categoryId);
  expect((await find(3))?.id).toBe(1);
  expect(await find(4)).toBeUndefined();
});

// Last, because the app remembers what it can't store until it is closed.
test.each([FIRST_RENTAL, VEHICLE_SELECTION])(
  '%s opens once, even if the storage is full',
  async (type) => {
    const full = jest.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new Error('The quota has been exceeded');
    });
    const answers = await askTwice([tutorial(1, type, { singleView: true })], type);
    // Restored before the check, so that a failure here doesn't leave the storage full for the
    // next row.
    full.mockRestore();
    expect(answers).toEqual([true, false, 1]);
  },
);
