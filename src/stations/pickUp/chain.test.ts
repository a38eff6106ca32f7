/*
 * Plays the chain of pick-up steps without screens: `walk` starts it, records each navigation and
 * each sent pick-up as a word, and performs the step of each screen it reaches. The tests compare
 * the resulting story. The mocked navigation and the connected store remain after `walk`, so a
 * test can go on from there.
 */
import { NavigationService } from '@/core/navigation';
import { connectStore, type store } from '@/core/store/access';
import { pickUpVehicle } from '@/map/store/actions';
import { freshState } from '@/testing/state';
import { handOn, openNextStep, type PickUpStepChain, sendPickUp, startChain } from './chain';

/** What each screen does once its step is done. */
const screens: Record<string, (chain: PickUpStepChain) => unknown> = {
  Camera: handOn,
  BookingDeposit: handOn,
  FaceTouchId: (chain) => [sendPickUp(chain), handOn(chain)],
  // Uses `openNextStep` where the others use `handOn`: as the last step it leaves the story at
  // "sent", without "Map".
  BookingUnplugCharger: (chain) => [sendPickUp(chain), openNextStep(chain)],
};

function walk(codes: string[] | undefined, vehicleCode?: string, works = true) {
  const state = freshState();
  const story: string[] = [];
  const steps: (() => unknown)[] = [];
  jest.spyOn(NavigationService, 'navigate').mockImplementation((name, ...[chain]) => {
    story.push(name);
    const step = screens[name];
    if (step) steps.push(() => step(chain as PickUpStepChain));
  });
  // An action other than the pick-up of booking 7 fails the test right here.
  const dispatch: typeof store.dispatch = (action) => {
    expect(action).toEqual(pickUpVehicle({ bookingId: 7 }));
    story.push('sent');
    // A success leaves the rental in the state, which is how the chain can tell that nothing more
    // needs sending. With `works` false it stays as in a fresh state.
    if (works) state.map.pickUp.rental = { id: 7 };
    return action;
  };
  connectStore({ getState: () => state, dispatch });
  startChain(7, codes, vehicleCode);
  // The array grows while it is walked: a step that navigates adds the next one, and `for...of`
  // reaches it too. "Map" has no entry in `screens`, so the walk ends there.
  for (const step of steps) step();
  return { story, steps };
}

test.each([
  [undefined, '0901', 'sent'],
  [['qrScan'], undefined, 'sent'],
  [['qrScan', 'deposit'], undefined, 'BookingDeposit sent Map'],
  [['deposit', 'qrScan'], '0901', 'BookingDeposit Camera sent Map'],
  [['faceTouchId', 'deposit'], '0901', 'FaceTouchId sent BookingDeposit Map'],
  [['unplugCharger', 'faceTouchId'], '0901', 'BookingUnplugCharger sent FaceTouchId Map'],
  [['unplugCharger'], '0901', 'BookingUnplugCharger sent'],
  [['deposit', 'toString', 'qrScan'], '0901', 'BookingDeposit sent Map'],
  [['selfie', 'deposit'], '0901', ''],
])('the steps %j and the vehicle code %s lead to: %s', (codes, vehicleCode, expected) => {
  expect(walk(codes, vehicleCode).story.join(' ')).toBe(expected);
});

test.each([
  ['no second pick-up', true, 'Camera Map'],
  ['another one after a failure', false, 'sent Camera sent Map'],
])('going back and passing a step again sends %s', (_, works, expected) => {
  const { story, steps } = walk(['faceTouchId', 'qrScan'], '0901', works);
  // Emptied in place, because the mock keeps writing to this same array. Then `steps[0]` repeats
  // FaceTouchId, which opens Camera and adds a new step, and `steps.at(-1)` is that new one.
  story.length = 0;
  steps[0]?.();
  steps.at(-1)?.();
  expect(story.join(' ')).toBe(expected);
});

test('a booking that was given back is picked up again', () => {
  const { story } = walk(['deposit'], '0901');
  // The state still holds rental 7 from the walk, yet a new chain sends again.
  startChain(7, undefined, '0901');
  expect(story.join(' ')).toBe('BookingDeposit sent Map sent');
});
