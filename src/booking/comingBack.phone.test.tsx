/*
 * Plays one long ride through the app against a test backend and sends the app to the background
 * and back at several points. After each return the prices or offers have to be fetched again, and
 * a failed fetch must leave no old price to confirm. The scenario books a vehicle after clearing a
 * filter, then takes an alternative at another station and goes back, and finally extends a
 * booking. The parts share one mounted app, one store and one backend, so each starts from the
 * state that the part before has left.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { press, settle } from '@/testing/press';
import { signIn } from '@/testing/signIn';
import { createBookings } from '../../sandbox/bookings/bookings';
import { roofRack } from './filters/roofRack.fixture';
import {
  chooseDay,
  dayAhead,
  inCard,
  pressDay,
  pressStation,
  takeAlternative,
} from './phone.fixture';

/**
 * The app's own listeners for its state, caught by the spy below so that the test can call them.
 */
const listeners = new Set<(state: AppStateStatus) => void>();
jest.mock('@/platform/map', () => require('@/platform/map/mock'));

const GUILD = 23;

/**
 * Reports "background" and then "active", each in its own `act`, so that React has handled the
 * leaving before the return begins. The set is copied before the loop because a listener may add
 * or remove entries while it runs.
 */
async function leaveAndComeBack() {
  for (const state of ['background', 'active'] as const) {
    await act(async () => {
      for (const listener of [...listeners]) listener(state);
    });
  }
}

test('an old search hides no vehicle for good, and the summary has the price of today', async () => {
  // Has to be in place before `mountApp`: a listener registered earlier would go to the real
  // `AppState` and never reach the set.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener as (state: AppStateStatus) => void);
    return { remove: () => listeners.delete(listener as (state: AppStateStatus) => void) };
  });
  const { world, close } = await startBackend();
  await mountApp();
  const rider = await signIn(world);
  // Lets the request that follows a return fail with 503. The summary must then offer a retry,
  // keep "Confirm" disabled and show no total.
  const comeBackToNoPrice = async (request: { path: string }) => {
    world.answers.arrange({ ...request, status: 503 });
    await leaveAndComeBack();
    await screen.findByText('Try again');
    await settle();
    expect(screen.getByRole('button', { name: 'Confirm' })).toBeDisabled();
    expect(screen.queryByText('Total:')).toBeNull();
  };
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const { navigationRef } = require('@/core/navigation') as typeof import('@/core/navigation');
  const { changeBooking } = require('./store/flows') as typeof import('./store/flows');
  const { setBookingFilters } =
    require('@/map/store/actions') as typeof import('@/map/store/actions');
  await press('Book at a station');
  await press('Get Started');
  await act(async () =>
    store.dispatch(setBookingFilters({ map: {}, calendar: {}, additionalFilters: roofRack })),
  );
  // An empty answer to the filtered search brings up the message with "Clear filters", which the
  // next steps need.
  world.answers.arrange({ path: '/bookings/available-categories', body: [] });
  await pressStation(21);
  await chooseDay(1);
  await screen.findByText(/match/);
  await press('Clear filters');
  await inCard('City car', 'Select');
  await screen.findByText('Total:');
  const offers = store.getState().bookings.availableCategories.categories;
  // The same offers at another price: 777 on the screen proves that the summary took the new
  // answer and not the one it had.
  const body = offers.map((offer: object) => ({ ...offer, grossPrice: 777, netPrice: 777 }));
  await comeBackToNoPrice({ path: '/bookings/available-categories' });
  world.answers.arrange({ path: '/bookings/available-categories', body });
  await press('Try again');
  await screen.findAllByText(/777/);
  await press('Confirm');
  await screen.findByText('You have successfully booked');
  await press('OK');
  await act(async () => navigationRef.goBack());

  // The fresh offers are those of the other station's van: going back, the rider sees their own.
  await pressStation(GUILD);
  await chooseDay(2);
  await takeAlternative();
  await leaveAndComeBack();
  // Going back before the repeated search has finished would test the old offers, so the test
  // waits until the store calls them current.
  await waitFor(() => expect(store.getState().bookings.availableCategories.isCurrent).toBe(true));
  await act(async () => navigationRef.goBack());
  await inCard('City car', 'Select');
  await screen.findByText('Total:');
  // The alternative taken before belongs to another station. After going back, the chosen vehicle
  // has to be one of the station that was searched.
  expect(store.getState().map.bookingData.vehicle?.branchId).toBe(GUILD);

  const bookings = world.use(createBookings);
  const [startTime, endTime] = [dayAhead(0), dayAhead(1)].map((day) => day.toISOString());
  const car = { branchId: GUILD, vehicleCategoryId: 15, startTime, endTime };
  const ride = bookings.describe(bookings.add(rider, car, 'SUCCESSFUL'));
  // The extension may end between the ride's own end and nine days ahead, so the press on day 2
  // below lies inside the limits.
  const limits = {
    minProlongationDate: ride.endTime,
    maxProlongationDate: dayAhead(9).toISOString(),
  };
  await act(async () => store.dispatch(changeBooking(ride, { id: GUILD }, limits)));
  await pressDay(2);
  await press('Next step');
  await screen.findByText('Total:');
  const pricing = { timePrice: { timeTotalGross: 888, timeTotalNet: 888 } };
  // The delay keeps the new estimate open long enough to see that "Confirm" is busy meanwhile. The
  // price 888 then tells the new estimate from the first one.
  world.answers.arrange({ path: '/bookings/*/estimate-extension', body: { pricing }, delay: 500 });
  await leaveAndComeBack();
  expect(screen.getByRole('button', { name: 'Confirm' })).toBeBusy();
  await screen.findAllByText(/888/);
  await comeBackToNoPrice({ path: '/bookings/*/estimate-extension' });
  await press('Try again');
  await screen.findByText('Total:');
  await close();
});
