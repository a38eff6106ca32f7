/*
 * Runs the unlock hook inside an empty component with a store, and checks which requests it sends
 * and where its alerts lead. A test prepares the state, shows the component, then types or reads a
 * code through the hook's latest result. Alerts and navigation are spied on where a test needs
 * them, and buttons are pressed by calling their handlers.
 */
import { act } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { NavigationService } from '@/core/navigation';
import type { Booking } from '@/core/records/booking';
import type { Rental } from '@/core/records/rental';
import { createReservation, createReservationFail } from '@/map/store/actions';
import { show } from '@/testing/show';
import { freshState, hold } from '@/testing/state';
import { useUnlock } from './useUnlock';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // No navigator surrounds the component, and the hook takes codes only while its screen is
  // focused.
  useIsFocused: () => true,
}));

let unlock: ReturnType<typeof useUnlock> | undefined;
/**
 * Each render replaces `unlock`. Tests must read it afresh for each call, because an older result
 * still holds the state of its own render. The camera counts as off, so time alone never frees a
 * refused code here.
 */
function Screen() {
  unlock = useUnlock(undefined, false);
  return null;
}

const [BIKE, CAR, SECOND_CAR] = ['1001', '2002', '2003'];

// The last column is the screen that the alert's button opens, or undefined if the reservation
// starts without an alert. Holding the bike means there is no pick-up sheet, so a booked car leads
// to 'Bookings'.
test.each([
  ['a reserved bike starts', true, BIKE, undefined],
  ['so it does when an Arabic keypad types its code', true, '١٠٠١', undefined],
  ['the booked car is picked up from its card', true, CAR, 'Bookings'],
  ["so is its group's second one", true, SECOND_CAR, 'Bookings'],
  ['to a rider who holds nothing it is the wrong bike', false, BIKE, 'Map'],
])('with a car due, %s', async (_, isReserved, code, leadsTo) => {
  const alert = jest.spyOn(Alert, 'alert').mockReset().mockImplementation();
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReset().mockImplementation();
  const state = freshState();
  state.auth.settings.rental.qrUnlock = true;
  Object.assign(state.auth.settings['qr.code'], { numberOfDigits: 4 });
  const booking = { id: 1, state: 'APPROVED', vehicle: { code: CAR } } as Booking;
  Object.assign(state.map.activeBooking, { booking });
  const second = { id: 2, state: 'DELIVERED', vehicle: { code: SECOND_CAR } } as Booking;
  // The second car is only in the list of bookings, not in the active one, so its code has to be
  // looked up there.
  state.bookings.getBookings.bookings = [second];
  if (isReserved) hold(state, { id: 7, state: 'RESERVATION', vehicle: { code: BIKE } } as Rental);

  const store = await show(<Screen />, { state });
  await act(async () => void unlock?.onType(code));
  expect(store.getState().map.rentalOperation.inProgress).toBe(!leadsTo);
  // Presses the first button of the last alert. In the rows without an alert the optional calls do
  // nothing, and no navigation is recorded.
  await act(async () => alert.mock.lastCall?.[2]?.[0]?.onPress?.());
  expect(navigate.mock.lastCall?.[0]).toBe(leadsTo);
});

// The first outage frees the code, so the second read sends another request. The second outage
// finds the same code already freed and leaves it refused, so the third read is ignored and the
// count stays at 2.
test('a code that stays in sight during an outage is tried twice, not again and again', async () => {
  const state = freshState();
  Object.assign(state.auth.settings['qr.code'], { numberOfDigits: 4 });
  const store = await show(<Screen />, { state });
  const dispatch = jest.spyOn(store, 'dispatch');
  // Picks the new rentals out of everything dispatched. The payloads also carry the hook's error
  // handlers, which are called below.
  const tries = () =>
    dispatch.mock.calls.flatMap(([action]) =>
      createReservation.match(action) ? action.payload : [],
    );
  jest.useFakeTimers();
  for (const expected of [1, 2, 2]) {
    await act(async () => unlock?.onRead(BIKE));
    // Longer than the 1500 ms between a read and its request: 1000 for the pause and 500 for the
    // tick.
    await act(async () => jest.advanceTimersByTime(5000));
    expect(tries()).toHaveLength(expected);
    await act(async () => {
      // Plays the part of the failed request. The handler decides whether the code is freed, and
      // the fail action ends the request so that the hook reads again.
      tries().at(-1)?.onErrorHandle?.({ status: 503 });
      store.dispatch(createReservationFail({}));
    });
  }
  jest.useRealTimers();
});

test('an unlock waits for neither the list of companies nor that of bookings', async () => {
  const state = freshState();
  state.auth.isAuthorized = true;
  state.auth.settings['user.accounts'].businessAccounts.active = true;
  Object.assign(state.auth.settings['qr.code'], { numberOfDigits: 4 });
  const store = await show(<Screen />, { state });
  // A typed code has no pause for an animation, so the request must be under way without moving
  // any timer.
  await act(async () => void unlock?.onType(BIKE));
  expect(store.getState().map.createReservation.inProgress).toBe(true);
});

test('a rider who starts their own reservation is not asked again who pays', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockReset().mockImplementation();
  const state = freshState();
  state.auth.settings.rental.qrUnlock = true;
  state.auth.settings['user.accounts'].businessAccounts.active = true;
  Object.assign(state.auth.settings['qr.code'], { numberOfDigits: 4 });
  Object.assign(state.business.getAllBusinesses, { businesses: [{ code: 'OWN' }], isKnown: true });
  // This rental names no type, so it counts as personal. Just one of the rider's two accounts is
  // personal, which settles the payer without a question.
  hold(state, { id: 7, state: 'RESERVATION', vehicle: { code: BIKE } } as Rental);
  const store = await show(<Screen />, { state });
  await act(async () => void unlock?.onType(BIKE));
  expect(alert).not.toHaveBeenCalled();
  expect(store.getState().map.rentalOperation.inProgress).toBe(true);
});
