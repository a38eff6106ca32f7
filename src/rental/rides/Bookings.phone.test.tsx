/*
 * Renders the rides screen, its lists and the add-vehicle control with `show`, which resolves to
 * the store, then drives them with store actions and button presses. Server replies come as
 * dispatched actions or from spies on the endpoint module. Whole-screen tests send their answers
 * after mounting, because `Bookings` empties its paged lists and starts loading as it mounts;
 * tests of a single list hand their records to `show` instead. Tests that replace the clock or the
 * timers put them back.
 */
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import * as actions from '@/booking/store/actions';
import * as endpoints from '@/core/endpoints/bookings';
import type { ScreenProps } from '@/core/navigation';
import type { Booking } from '@/core/records/booking';
import type { Rental } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { AddMoreVehicles } from './BookingControls';
import { Bookings } from './Bookings';
import { CanceledRides, PastRides, UpcomingRides } from './lists';

// The other exports stay real. With `useLink` a no-op, the first list is picked through route
// params alone.
jest.mock('@/core/navigation', () => ({
  ...jest.requireActual('@/core/navigation'),
  useLink() {},
  useReload() {},
}));

/**
 * `setOptions` is the one navigation method called while the screen mounts; `goBack` is merely
 * handed on.
 */
const navigation: Partial<ScreenProps<'Bookings'>['navigation']> = { setOptions() {} };
const screenOf = (params?: ScreenProps<'Bookings'>['route']['params']) => (
  <Bookings {...({ navigation, route: { params } } as ScreenProps<'Bookings'>)} />
);

test('the list that opens first stays open after loading; a booking near its start can be checked in', async () => {
  const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();
  const bookings = [10, 60].map(
    (minutes) => ({ id: minutes, state: 'APPROVED', startTime: inMinutes(minutes) }) as Booking,
  );
  // Rentals and bookings both have to answer before the waiting view gives way to a list. The
  // loading state doesn't depend on cancelled bookings, so they need no answer.
  const answers = [actions.getRentalHistorySuccess([]), actions.getBookingsSuccess(bookings)];
  const open = async (hasActiveBookings: boolean) => {
    const store = await show(screenOf({ hasActiveBookings }));
    for (const answer of answers) await act(async () => void store.dispatch(answer));
  };
  await open(false);
  expect(screen.getByText(/haven't tried/)).toBeTruthy();
  await open(true);
  expect(screen.getByTestId('booking 60')).toBeTruthy();
  expect(screen.getAllByRole('button', { name: 'Check in' })).toHaveLength(1);
});

test('each card names the car that was handed over', async () => {
  const [first, second] = [901, 902].map(
    (id) => ({ id, state: 'DELIVERED', vehicle: { licensePlate: `AV ${id}` } }) as Booking,
  );
  // Booking 901 gets a detailed record and 902 does not, so the second card has to read its
  // vehicle from the list's own record.
  const known = [
    actions.getBookingsSuccess([first, second] as Booking[]),
    actions.getDetailedActiveBookingSuccess(first as Booking),
  ];
  await show(<UpcomingRides onCancel={() => {}} />, { actions: known });
  expect(screen.getByText('AV 901')).toBeTruthy();
  expect(screen.getByText('AV 902')).toBeTruthy();
});

test('the backend is asked once whether a booking can be extended, and a yes enables "Extend"', async () => {
  const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
  const running = { id: 1, state: 'SUCCESSFUL', startTime: inHours(-1), endTime: inHours(2) };
  const data = { extendable: true, extendableUpToTime: inHours(24) };
  // The first request fails and later ones succeed. `mockClear` in the loop erases the recorded
  // calls but keeps this queue, so the first round gets the 500 and the second the yes.
  const ask = jest
    .spyOn(endpoints, 'getProlongationData')
    .mockResolvedValue({ data } as Awaited<ReturnType<typeof endpoints.getProlongationData>>)
    .mockRejectedValueOnce({ status: 500 });
  jest.useFakeTimers();
  const given = [actions.getBookingsSuccess([running as Booking])];
  const extend = () => screen.getByRole('button', { name: 'Extend' });
  for (const isOpen of [false, true]) {
    ask.mockClear();
    await show(<UpcomingRides onCancel={() => {}} />, { actions: given });
    // Gives a poll or an automatic retry twenty seconds to show up in the count below, after the
    // failure as well as after the yes.
    await act(async () => void jest.advanceTimersByTime(20_000));
    expect({ isOpen: !extend().props.accessibilityState.disabled }).toEqual({ isOpen });
    expect(ask).toHaveBeenCalledTimes(1);
  }
  jest.useRealTimers();
});

test.each([
  ['coming', '14:00', '16:00', '14:00'],
  ['running', '09:00', '16:00', '13:00'],
  ['nearly over', '09:00', '12:45', undefined],
])('at 12:20 a further vehicle joins a ride that is %s (%s to %s) at %s', async (...row) => {
  // The first column serves the title alone. At 12:20 a ride from 14:00 passes on its own start,
  // one from 09:00 to 16:00 gives 13:00, and one that ends at 12:45 offers no button: 13:00 would
  // lie past its end.
  const [, start, end, expected] = row;
  // Without a zone suffix the text is read as local time, so the cases hold in whatever time zone
  // the tests run.
  const at = (time: string) => new Date(`2026-06-10T${time}`).toISOString();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.parse(at('12:20')));
  const booking = { id: 1, startTime: at(start), endTime: at(end) } as Booking;
  const store = await show(<AddMoreVehicles booking={booking} station={{ id: 23 }} />);
  if (expected) await press('Add more vehicles');
  else expect(screen.queryByRole('button')).toBeNull();
  clock.mockRestore();
  const { startTime } = store.getState().map.bookingData;
  // A start time that was not set is falsy and skips the conversion, which would throw on an
  // invalid date.
  expect(startTime && new Date(startTime).toISOString()).toBe(expected ? at(expected) : '');
});

describe('cancelling', () => {
  const HOUR = 3_600_000;
  // Kept before the first spy, since a mock that called `Date.now` would call itself. `freeUntil`
  // is fixed from this real clock: zero hours later cancelling is still free, two hours later the
  // limit is an hour past.
  const { now } = Date;
  const freeUntil = new Date(now() + HOUR).toISOString();
  const bookings = [1, 2].map((id) => ({ id, state: 'APPROVED' }) as Booking);
  const alert = jest.spyOn(Alert, 'alert');
  /** Sets the clock to so many hours later, when cancelling costs this fee. */
  function turnTo(hours: number, estimatedFee: number) {
    jest.spyOn(Date, 'now').mockImplementation(() => now() + hours * HOUR);
    const answer = (id: number) => ({
      data: { id, cancellationInformation: { freeUntil, estimatedFee } },
    });
    jest
      .spyOn(endpoints, 'getBookingByIdApi')
      .mockImplementation(
        async (id) => answer(id) as Awaited<ReturnType<typeof endpoints.getBookingByIdApi>>,
      );
  }
  // `Alert.alert` takes title, message and buttons, so index 1 is the question; the last button of
  // index 2 confirms it.
  const question = () => alert.mock.lastCall?.[1];
  const confirm = async () => {
    await act(async () => alert.mock.lastCall?.[2]?.at(-1)?.onPress?.());
  };
  beforeEach(() => {
    alert.mockReset();
    turnTo(0, 0);
  });
  // Spying on a method that is already mocked returns the existing mock, so this restores the real
  // clock.
  afterAll(() => jest.spyOn(Date, 'now').mockRestore());

  test('if cancelling is no longer free when the rider confirms, they are asked again, with the fee', async () => {
    const onCancel = jest.fn();
    const given = [actions.getBookingsSuccess(bookings.slice(0, 1))];
    await show(<UpcomingRides onCancel={onCancel} />, { actions: given });
    await press('Cancel');
    expect(question()).toMatch(/^Would you like.*\n\nFree cancellation until/);
    // The open question still promises a free cancellation. The first confirmation must therefore
    // lead to a new question, and the second to the cancellation.
    turnTo(2, 18);
    await confirm();
    expect(onCancel).not.toHaveBeenCalled();
    expect(question()).toContain('18.00');
    await confirm();
    expect(onCancel).toHaveBeenCalledTimes(1);
  });

  test('"Try again" cancels the booking that was refused, at once', async () => {
    const store = await show(screenOf({ hasActiveBookings: true }));
    for (const answer of [
      actions.getRentalHistorySuccess([]),
      actions.getBookingsSuccess(bookings),
    ])
      await act(async () => void store.dispatch(answer));
    const isCancelling = () => store.getState().bookings.cancelBooking.inProgressCancelBooking;
    const sent = jest.spyOn(actions, 'cancelBooking');
    // While a cancellation runs, the waiting view replaces the cards, so the second call has to
    // wait for enabled buttons to return.
    const cancel = async (place: number) => {
      const cards = await screen.findAllByRole('button', { name: 'Cancel', disabled: false });
      await userEvent.press(cards[place] as NonNullable<(typeof cards)[0]>);
      await confirm();
      expect(isCancelling()).toBe(true);
    };
    // One cancellation succeeds before another is refused, to show that the retry takes the latest
    // booking and not the first.
    await cancel(0);
    await act(async () => void store.dispatch(actions.cancelBookingSuccess()));
    await cancel(1);
    const refusal = actions.cancelBookingFail({ status: 503 });
    await act(async () => void store.dispatch(refusal));
    expect(isCancelling()).toBe(false);
    alert.mockClear();
    await press('Try again');
    await waitFor(() => expect(isCancelling()).toBe(true));
    expect(alert).not.toHaveBeenCalled();
    expect(sent.mock.calls).toEqual([1, 2, 2].map((bookingId) => [{ bookingId }]));
  });
});

test('pages that an earlier visit has loaded are not listed beside the new first ones', async () => {
  const pages = [
    actions.getRentalHistorySuccess([{ id: 1 } as Rental]),
    actions.getCanceledBookingsSuccess([{ id: 2 } as Booking]),
  ];
  // The pages are in the store before the screen mounts, as an earlier visit would leave them.
  const store = await show(screenOf(), { actions: pages });
  expect(store.getState().bookings).toMatchObject({
    getRentals: { rentals: [], inProgress: true },
    getCanceledBookings: { canceledBookings: [], inProgressCanceledBookings: true },
  });
});

test.each([
  {
    name: 'past rides',
    view: <PastRides />,
    fail: actions.getRentalHistoryFail,
    answer: actions.getRentalHistorySuccess([]),
    isAsked: ({ bookings }: RootState) => bookings.getRentals.inProgress,
  },
  {
    name: 'upcoming rides',
    view: <UpcomingRides onCancel={() => {}} />,
    fail: actions.getBookingsFail,
    answer: actions.getBookingsSuccess([]),
    isAsked: ({ bookings }: RootState) => bookings.getBookings.inProgressBookings,
  },
  {
    name: 'cancelled rides',
    view: <CanceledRides />,
    fail: actions.getCanceledBookingsFail,
    answer: actions.getCanceledBookingsSuccess([]),
    isAsked: ({ bookings }: RootState) => bookings.getCanceledBookings.inProgressCanceledBookings,
  },
])('$name that did not arrive are not said to be none', async ({ view, fail, answer, isAsked }) => {
  // The wording of an empty list, which may appear once an empty answer has arrived but not after
  // a failure.
  const none = /^There are no|haven't tried/;
  const store = await show(view, { actions: [fail({ status: 500 })] });
  expect(screen.queryByText(none)).toBeNull();
  await press('Try again');
  expect(isAsked(store.getState())).toBe(true);
  await act(async () => void store.dispatch(answer));
  expect(screen.getByText(none)).toBeTruthy();
});
