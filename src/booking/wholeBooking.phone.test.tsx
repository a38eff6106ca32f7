import { act, screen, waitFor, within } from '@testing-library/react-native';
import type { Booking } from '@/core/records/booking';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { answerAlerts, press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { createBookings } from '../../sandbox/bookings/bookings';
import { createTerms } from '../../sandbox/riders/terms';
import { roofRack } from './filters/roofRack.fixture';
import {
  chooseDay,
  dayAhead,
  inCard,
  pressDay,
  pressRole,
  pressStation,
  takeAlternative,
  turn,
} from './phone.fixture';

jest.mock('@/platform/map', () => require('@/platform/map/mock'));

const [LANTERN, GUILD, UNIVERSITY] = [21, 23, 24];

test('from a station to the success sheet, with the detours and failures on the way', async () => {
  const { world, close } = await startBackend();
  await mountApp();
  const rider = await signIn(world);
  const { navigationRef } = require('@/core/navigation') as typeof import('@/core/navigation');
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const { bookAnotherVehicle } = require('./store/flows') as typeof import('./store/flows');
  const { setBookingFilters, clearBookingFilters } =
    require('@/map/store/actions') as typeof import('@/map/store/actions');
  answerAlerts();
  const untilOn = (name: string) =>
    waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe(name));
  const backKey = () => act(async () => navigationRef.goBack());
  await press('Book at a station');
  await press('Get Started');

  // The back key ends a flow as its close control does.
  await pressStation(LANTERN);
  await screen.findByText('Schedule your booking');
  await backKey();
  await waitFor(() => expect(store.getState().map.openBookingDialog).toBe(false));

  const bookOnDay2 = async (category: string) => {
    await pressStation(LANTERN);
    await pressDay(2);
    await pressDay(2);
    await turn('Pick-up time', 15);
    await turn('Return time', -25);
    await press('Next step');
    await pressRole('radio', /Personal trip/);
    await press('Next step');
    await inCard(category, 'Select');
  };
  await bookOnDay2('Van');
  // Somebody else books the van first. The rider is told on the map, and starts again.
  const [startDate, endDate] = ['07:30', '11:00'].map((time) =>
    new Date(`${dayAhead(2).format('YYYY-MM-DD')}T${time}`).toISOString(),
  );
  const wish = { branchId: LANTERN, startTime: startDate, endTime: endDate };
  world.use(createBookings).add(undefined, { ...wish, vehicleCategoryId: 16 });
  await press('Confirm');
  await untilOn('Map');
  await hands.until(() => !store.getState().map.bookingVehicle.inProgress);
  await bookOnDay2('City car');
  await press('Confirm');
  await screen.findByText('You have successfully booked');
  expect(world.use(createBookings).of(rider, [])).toMatchObject([
    { startTime: startDate, endTime: endDate },
  ]);
  await press('Add to My Calendar');
  const { calendar, requestCalendarPermissions } = jest.requireMock('expo-calendar');
  await waitFor(() =>
    expect(calendar.addEventWithForm.mock.calls).toEqual([
      [{ title: 'Booking City car', startDate, endDate }],
    ]),
  );
  expect(requestCalendarPermissions).toHaveBeenCalledWith(true);
  await press('OK');
  await backKey();

  // After a change of days, the way back shows no total: it was for the old days, and is gone with the vehicle.
  const [van] = world.use(createBookings).of(rider, []);
  const car = { ...van, vehicleCategoryId: 15 } as Booking;
  // The map's filters must not affect a booking that exists.
  const filters = { map: {}, calendar: {}, additionalFilters: roofRack };
  await act(async () => store.dispatch(setBookingFilters(filters)));
  await act(async () => store.dispatch(bookAnotherVehicle(car, { id: LANTERN })));
  await inCard('City car', 'Select');
  await screen.findByText('Total:');
  await act(async () => store.dispatch(clearBookingFilters()));
  await press('Edit');
  await pressDay(3);
  await pressDay(3);
  await press('Next step');
  await untilOn('ChooseBookingType');
  await backKey();
  await backKey();
  await untilOn('ChooseVehicleType');
  expect(screen.queryByText('Total:')).toBeNull();
  // The new booking stays in the first one's group.
  expect(store.getState().map.bookingData.linkedBookingId).toBe(car.id);
  await backKey();

  // If the station's days can't be loaded, every day is open.
  world.answers.arrange({ path: '/bookings/availability', status: 500, body: '' });
  // If the offers can't be loaded, the last station's are not shown instead. Going back and on loads them again.
  world.answers.arrange({ path: '/bookings/available-categories', status: 500, body: '' });
  await pressStation(GUILD);
  await chooseDay(1);
  await screen.findByRole('button', { name: 'Try again' });
  expect(screen.queryByText(/^Van$|no vehicles/)).toBeNull();
  await backKey();
  await press('Next step');

  // A rider who comes back from another station's vehicle books at the searched station again.
  await takeAlternative();
  expect(store.getState().map.selectedBranch.id).toBe(UNIVERSITY);
  await backKey();
  await inCard('City car', 'Select');
  await untilOn('InfoSection');
  expect(store.getState().map).toMatchObject({
    selectedBranch: { id: GUILD },
    bookingData: { vehicle: { branchId: GUILD } },
  });

  // The terms that a refusal asks for are those of the vehicle's station.
  await backKey();
  await takeAlternative();
  world.use(createTerms).publish(UNIVERSITY);
  await press('Confirm');
  await waitFor(() =>
    expect(world.record.list({ path: '/termsandconditions' }).at(-1)?.query).toEqual({
      branchId: `${UNIVERSITY}`,
    }),
  );
  await press('Yes');
  await waitFor(() => expect(world.use(createTerms).accepted(rider, UNIVERSITY)).toBe(true));
  await untilOn('Map');
  await pressStation(GUILD);
  await chooseDay(1);
  await inCard('City car', 'Select');

  // "Requirements" ends the flow: the way back from there leads to the map.
  await press('Edit');
  await untilOn('BookingCalendar');
  rider.customer.licenseVerificationState = 'UNVERIFIED';
  await press('Next step');
  await pressRole('radio', /Personal trip/);
  // The first category's check takes longer than the second's.
  const letGo = world.answers.hold({ path: '/rentals/requirements' });
  await press('Next step');
  await within(await screen.findByLabelText('Van')).findByRole('button', { name: 'Requirements' });
  expect(
    within(screen.getByLabelText('City car')).queryByRole('button', { name: 'Select' }),
  ).toBeNull();
  letGo();
  await inCard('City car', 'Requirements');
  await untilOn('Status');
  await backKey();
  await untilOn('Map');

  // For another station's vehicle, "Requirements" asks at once for consent to that station's terms.
  world.use(createTerms).publish(UNIVERSITY);
  const body = [{ rentalRequirement: 'TERMS_ACCEPTED_LATEST', message: '' }];
  world.answers.arrange({ path: '/rentals/requirements', body, times: 0 });
  await pressStation(GUILD);
  await chooseDay(1);
  await inCard('Van', 'Requirements');
  await press('Yes');
  await waitFor(() => expect(world.use(createTerms).accepted(rider, UNIVERSITY)).toBe(true));
  await close();
}, 180_000);
