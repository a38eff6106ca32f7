/*
 * Checks the page of bookings and its lists: which card is in front, what a card offers, how lists
 * survive reloads and failures, and how a cancellation is confirmed. Answers reach the components
 * in two ways, as success or failure actions dispatched to the store and as mocked endpoints for
 * what is fetched directly. Several tests also replace the clock or the timers, and have to put
 * the real ones back before the next test.
 */
import { act, screen, userEvent, waitFor, within } from '@testing-library/react-native';
import { Alert } from 'react-native';
import * as actions from '@/booking/store/actions';
import * as endpoints from '@/core/endpoints/bookings';
import type { ScreenProps } from '@/core/navigation';
import type { Booking } from '@/core/records/booking';
import type { Rental } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { getActiveRentalSuccess, removeActiveRental } from '@/map/store/actions';
import { press, settle } from '@/testing/press';
import { show } from '@/testing/show';
import { AddMoreVehicles } from './BookingControls';
import { Bookings } from './Bookings';
import { BookingsViewList, CanceledRides, PastRides, UpcomingRides } from './lists';

// The page gets a bare object as its navigation, so these two hooks are switched off while the
// rest of the module stays real.
jest.mock('@/core/navigation', () => ({
  ...jest.requireActual('@/core/navigation'),
  useLink() {},
  useReload() {},
}));

const navigation: Partial<ScreenProps<'Bookings'>['navigation']> = { setOptions() {} };
const screenOf = (params?: ScreenProps<'Bookings'>['route']['params']) => (
  <Bookings {...({ navigation, route: { params } } as ScreenProps<'Bookings'>)} />
);

test('a booking that the menu has not heard of is in front', async () => {
  const store = await show(screenOf({ hasActiveBookings: false }));
  const late = { id: 1, vehicleCategoryId: 15 } as Booking;
  // The empty history arrives first, so the page knows of no ride at all before the booking turns
  // up and has to come to the front.
  const answers = [actions.getRentalHistorySuccess([]), actions.getBookingsSuccess([late])];
  for (const answer of answers) await act(async () => void store.dispatch(answer));
  expect(screen.getByTestId('booking 1')).toBeTruthy();
});

test('whoever rides a booked vehicle finds it in front; nothing else takes its place', async () => {
  const [booking, late] = [9, 10].map((id) => ({ id, state: 'SUCCESSFUL' }) as Booking);
  jest
    .spyOn(endpoints, 'getBookingsViewByState')
    .mockResolvedValue({ data: [booking] } as Awaited<
      ReturnType<typeof endpoints.getBookingsViewByState>
    >);
  // bookingId ties the ride to booking 9, which the mocked endpoint returns.
  const ride = { id: 1, state: 'ACTIVE', bookingId: 9 } as Rental;
  const given = [getActiveRentalSuccess([ride])];
  const store = await show(screenOf({ hasActiveBookings: false }), { actions: given });
  expect(await screen.findByTestId('booking 9')).toBeTruthy();
  // First another booking arrives, then the ride ends. Neither may push booking 9 from its place.
  const news = [actions.getBookingsSuccess([late as Booking]), removeActiveRental(1)];
  for (const each of news) await act(async () => void store.dispatch(each));
  expect(screen.getByTestId('booking 9')).toBeTruthy();
});

test('cards wait for no past rides, stay while their list is asked for anew, and one near its start can be checked in', async () => {
  const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();
  // The id doubles as the number of minutes until the start.
  const bookings = [10, 60].map(
    (minutes) => ({ id: minutes, state: 'APPROVED', startTime: inMinutes(minutes) }) as Booking,
  );
  const store = await show(screenOf({ hasActiveBookings: true }));
  await act(async () => void store.dispatch(actions.getBookingsSuccess(bookings)));
  // Puts the list back into loading, and the cards must stay. No answer about past rides is
  // dispatched in this test, so the cards can't depend on one.
  await act(async () => void store.dispatch(actions.getBookings()));
  expect(screen.getByTestId('booking 60')).toBeTruthy();
  // Of the starts in 10 and in 60 minutes, one is near enough for a check-in.
  expect(screen.getAllByRole('button', { name: 'Check in' })).toHaveLength(1);
});

test('each card names the car that was handed over', async () => {
  const [first, second] = [901, 902].map(
    (id) => ({ id, state: 'DELIVERED', vehicle: { licensePlate: `AV ${id}` } }) as Booking,
  );
  // Details are known for the first booking alone. The second card must still show its own AV 902,
  // not the car from those details.
  const known = [
    actions.getBookingsSuccess([first, second] as Booking[]),
    actions.getDetailedActiveBookingSuccess(first as Booking),
  ];
  await show(<UpcomingRides onCancel={() => {}} />, { actions: known });
  expect(screen.getByText('AV 901')).toBeTruthy();
  expect(screen.getByText('AV 902')).toBeTruthy();
});

test('"Extend" asks again after a lost answer, until one has come; without a limit it is open, too', async () => {
  const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
  const running = { id: 1, state: 'SUCCESSFUL', startTime: inHours(-1), endTime: inHours(2) };
  // Extendable, with no limit given: this alone must be enough to enable the button.
  const data = { extendable: true };
  // The one-time rejection is used up first, although it is set last: call 1 fails and later calls
  // succeed.
  const ask = jest
    .spyOn(endpoints, 'getProlongationData')
    .mockResolvedValue({ data } as Awaited<ReturnType<typeof endpoints.getProlongationData>>)
    .mockRejectedValueOnce({ status: 500 });
  // Set before rendering, so that the timers started on mount are fake ones and can be advanced by
  // hand.
  jest.useFakeTimers();
  const given = [actions.getBookingsSuccess([running as Booking])];
  await show(<UpcomingRides onCancel={() => {}} />, { actions: given });
  const pause = () => act(async () => void jest.advanceTimersByTime(6000));
  const extend = () => screen.getByRole('button', { name: 'Extend' });
  // Nothing is known yet about an extension, so the button is there but disabled.
  expect(extend()).toBeDisabled();
  await pause();
  expect(extend()).toBeEnabled();
  await pause();
  // The lost answer and the good one make two calls. The second pause adds none, because asking
  // stops once an answer has come.
  expect(ask).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('running rides keep their places until they end', async () => {
  const times = { startTime: '2039-06-09T12:00:00Z', endTime: '2039-06-10T12:00:00Z' };
  const [one, other, third] = [1, 2, 3].map(
    (id) => ({ id, state: 'SUCCESSFUL', ...times }) as Booking,
  ) as [Booking, Booking, Booking];
  const answer = (data: Booking[]) =>
    ({ data }) as Awaited<ReturnType<typeof endpoints.getBookingsViewByState>>;
  // The first answer lists 1, 2, 3. Later ones list 3 before 1 and leave out 2, as if that ride
  // had ended.
  jest
    .spyOn(endpoints, 'getBookingsViewByState')
    .mockResolvedValue(answer([third, one]))
    .mockResolvedValueOnce(answer([one, other, third]));
  const shown = () => screen.getAllByTestId(/^booking/).map(({ props }) => props.testID);
  jest.useFakeTimers();
  await show(<BookingsViewList onCancel={() => {}} />);
  expect(shown()).toEqual(['booking 1', 'booking 2', 'booking 3']);
  await act(async () => void jest.advanceTimersByTime(6000));
  // Booking 2 is gone, and 1 stays ahead of 3 despite the reversed order in the answer.
  expect(shown()).toEqual(['booking 1', 'booking 3']);
  jest.useRealTimers();
});

// A coming ride hands on its own start, 14:00. For a running one 09:00 has passed, so 13:00 is
// offered. A ride that ends at 12:45 is over before 13:00, and there is no button.
test.each([
  ['coming', '14:00', '16:00', '14:00'],
  ['running', '09:00', '16:00', '13:00'],
  ['nearly over', '09:00', '12:45', undefined],
])('at 12:20 a further vehicle joins a ride that is %s (%s to %s) at %s', async (...row) => {
  const [, start, end, expected] = row;
  // A time without a zone is read as local time, so the rows hold wherever the test runs.
  const at = (time: string) => new Date(`2026-06-10T${time}`).toISOString();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.parse(at('12:20')));
  const booking = { id: 1, startTime: at(start), endTime: at(end) } as Booking;
  const store = await show(<AddMoreVehicles booking={booking} station={{ id: 23 }} />);
  if (expected) await press('Add more vehicles');
  else expect(screen.queryByRole('button')).toBeNull();
  clock.mockRestore();
  const { startTime } = store.getState().map.bookingData;
  // Both sides are brought to the same ISO form, so the moment is compared and not the way it is
  // written.
  expect(startTime && new Date(startTime).toISOString()).toBe(expected ? at(expected) : '');
});

describe('cancelling', () => {
  const HOUR = 3_600_000;
  // The real function is kept before it is mocked; otherwise the mock in turnTo would call itself
  // without end.
  const { now } = Date;
  // One hour from the start, so turnTo(0, …) lies within the free period and turnTo(2, …) after
  // it.
  const freeUntil = new Date(now() + HOUR).toISOString();
  const bookings = [1, 2].map((id) => ({ id, state: 'APPROVED' }) as Booking);
  const alert = jest.spyOn(Alert, 'alert');
  /** So many hours later cancelling costs this. */
  function turnTo(hours: number, estimatedFee: number) {
    // Moves the clock and, below, the fee that the endpoint reports, so that both change together.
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
  const question = () => alert.mock.lastCall?.[1];
  // Presses the last button of the latest alert. Settling first lets an answer that is still
  // pending open its alert, so that an outdated question isn't confirmed.
  const confirm = async () => {
    await settle();
    await act(async () => alert.mock.lastCall?.[2]?.at(-1)?.onPress?.());
  };
  // Without the reset, lastCall could still hold the question of the test before.
  beforeEach(() => {
    alert.mockReset();
    turnTo(0, 0);
  });
  // Spying on a function that is already mocked returns the existing mock, so this puts the real
  // clock back.
  afterAll(() => jest.spyOn(Date, 'now').mockRestore());

  test('a question that was open until it cost something, or more, is asked anew, with the fee', async () => {
    const onCancel = jest.fn();
    const given = [actions.getBookingsSuccess(bookings.slice(0, 1))];
    await show(<UpcomingRides onCancel={onCancel} />, { actions: given });
    await press('Cancel');
    expect(question()).toMatch(/ID 1: .*Free cancellation until/s);
    // The free question is confirmed when the fee is 18, and the question about 18 when it is 36.
    // Each time the answer no longer fits, so a new question replaces the cancellation.
    for (const [hours, fee] of [
      [2, 18],
      [3, 36],
    ] as const) {
      turnTo(hours, fee);
      await confirm();
      expect(onCancel).not.toHaveBeenCalled();
      expect(question()).toContain(`${fee}.00`);
    }
    // The fee is still the 36 that the rider was shown, so this confirmation goes through.
    await confirm();
    expect(onCancel).toHaveBeenCalledTimes(1);
  });

  test('"Try again" is about the booking that was refused, and asks first once it costs something', async () => {
    const store = await show(screenOf({ hasActiveBookings: true }));
    await act(async () => void store.dispatch(actions.getBookingsSuccess(bookings)));
    const isCancelling = () => store.getState().bookings.cancelBooking.inProgressCancelBooking;
    // The refusal names booking 1 and ends the running cancellation, which makes "Try again"
    // available.
    async function tryAgain() {
      const refusal = actions.cancelBookingFail({ status: 503, bookingId: 1 });
      await act(async () => void store.dispatch(refusal));
      expect(isCancelling()).toBe(false);
      await press('Try again');
    }
    // "Cancel" is pressed on booking 1 and then on booking 2, so a retry that went by the latest
    // press would pick the wrong one. Looking for an enabled button waits until the card is ready.
    for (const { id } of bookings) {
      const card = within(screen.getByTestId(`booking ${id}`));
      await userEvent.press(await card.findByRole('button', { name: 'Cancel', disabled: false }));
    }
    for (const _ of bookings) await confirm();
    await tryAgain();
    // Cancelling is still free, so the retry starts at once without a question.
    await waitFor(() => expect(isCancelling()).toBe(true));

    // Two hours later the free period is over: the same retry has to ask about the 18.00 first,
    // and nothing is cancelled until the rider confirms.
    turnTo(2, 18);
    await tryAgain();
    await waitFor(() => expect(question()).toMatch(/ID 1: .*18\.00/s));
    expect(isCancelling()).toBe(false);
    await confirm();
    await waitFor(() => expect(isCancelling()).toBe(true));
  });
});

test('pages that were left behind are not listed beside the new first ones', async () => {
  const pages = [
    actions.getRentalHistorySuccess([{ id: 1 } as Rental]),
    actions.getCanceledBookingsSuccess([{ id: 2 } as Booking]),
  ];
  // The pages are in the store before the page mounts, as if left from an earlier visit. Opening
  // it must empty both lists and ask for them anew.
  const store = await show(screenOf(), { actions: pages });
  expect(store.getState().bookings).toMatchObject({
    getRentals: { rentals: [], inProgress: true },
    getCanceledBookings: { canceledBookings: [], inProgressCanceledBookings: true },
  });
});

// One scenario for three lists: after a failure the view must not claim that there is nothing,
// "Try again" must send a new request, and an empty answer may then say so.
test.each([
  {
    name: 'past rides',
    view: <PastRides />,
    fail: actions.getRentalHistoryFail,
    answer: actions.getRentalHistorySuccess([]),
    // The lists keep their loading flags under different names, so each row brings its own way to
    // read it.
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
  // Covers the different wordings that the lists use when they are empty.
  const none = /^There are no|haven't tried/;
  const store = await show(view, { actions: [fail({ status: 500 })] });
  expect(screen.queryByText(none)).toBeNull();
  await press('Try again');
  expect(isAsked(store.getState())).toBe(true);
  await act(async () => void store.dispatch(answer));
  expect(screen.getByText(none)).toBeTruthy();
});
