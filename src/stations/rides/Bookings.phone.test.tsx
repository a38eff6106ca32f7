import { act, screen } from '@testing-library/react-native';
import * as actions from '@/booking/store/actions';
import type { ScreenProps } from '@/core/navigation';
import type { Booking } from '@/core/records/booking';
import type { Rental } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { Bookings } from './Bookings';
import { CanceledRides, PastRides, UpcomingRides } from './lists';

jest.mock('@/core/navigation', () => ({
  ...jest.requireActual('@/core/navigation'),
  useLink() {},
}));

const navigation: Partial<ScreenProps<'Bookings'>['navigation']> = { setOptions() {} };
const screenOf = (params?: ScreenProps<'Bookings'>['route']['params']) => (
  <Bookings {...({ navigation, route: { params } } as ScreenProps<'Bookings'>)} />
);

test('a booking that the menu has not heard of is in front', async () => {
  const store = await show(screenOf({ hasActiveBookings: false }));
  const late = { id: 1, vehicleCategoryId: 15 } as Booking;
  const answers = [actions.getRentalHistorySuccess([]), actions.getBookingsSuccess([late])];
  for (const answer of answers) await act(async () => void store.dispatch(answer));
  expect(screen.getByTestId('booking 1')).toBeTruthy();
});

test('cards stay while their list is asked for anew, and one near its start can be checked in', async () => {
  const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();
  const bookings = [10, 60].map(
    (minutes) => ({ id: minutes, state: 'APPROVED', startTime: inMinutes(minutes) }) as Booking,
  );
  const answers = [actions.getRentalHistorySuccess([]), actions.getBookingsSuccess(bookings)];
  const store = await show(screenOf({ hasActiveBookings: true }));
  for (const answer of answers) await act(async () => void store.dispatch(answer));
  await act(async () => void store.dispatch(actions.getBookings()));
  expect(screen.getByTestId('booking 60')).toBeTruthy();
  expect(screen.getAllByRole('button', { name: 'Check in' })).toHaveLength(1);
});

test('pages that were left behind are not listed beside the new first ones', async () => {
  const pages = [
    actions.getRentalHistorySuccess([{ id: 1 } as Rental]),
    actions.getCanceledBookingsSuccess([{ id: 2 } as Booking]),
  ];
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
  const none = /^There are no|haven't tried/;
  const store = await show(view, { actions: [fail({ status: 500 })] });
  expect(screen.queryByText(none)).toBeNull();
  await press('Try again');
  expect(isAsked(store.getState())).toBe(true);
  await act(async () => void store.dispatch(answer));
  expect(screen.getByText(none)).toBeTruthy();
});
