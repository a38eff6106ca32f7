/*
 * Drives the mounted app against the sandbox's backend through one long journey: a business
 * booking at a pin, its edit and a refused cancellation. Each part relies on the state that the
 * one before has left. The test checks the screens, the request in the store and the bookings that
 * the backend holds. At the end it compares the analytics events of the whole journey, so an added
 * or removed step usually changes that list too.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { shown } from '@/platform/map/mock';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { answerAlerts, press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { createAnalytics } from '../../sandbox/analytics/events';
import { createBookings } from '../../sandbox/bookings/bookings';
import { offerOf } from '../../sandbox/bookings/prices';
import { stationOf } from '../../sandbox/bookings/stations';
import { GROUP_MEMBER, sampleGroup } from '../../sandbox/business/samples';
import { HOUR } from '../../sandbox/server/clock';
import { dayAhead, inCard, pressDay, pressRole, turn } from './phone.fixture';

// The mock records what the map is given in `shown`, where the test looks for the markers.
jest.mock('@/platform/map', () => require('@/platform/map/mock'));

/**
 * Ids of vehicle categories and, below, of stations in the sandbox. The arranged offers and the
 * expected bookings refer to them.
 */
const [BIKE, CAR, VAN] = [14, 15, 16];
const [LANTERN, UNIVERSITY] = [21, 24];

test("a business trip from the rider's own pin, after a look at an alternative, and its analytics events", async () => {
  const { world, close } = await startBackend({ analytics: true });
  // The settings are in place before the app mounts. The required reason keeps "Next step"
  // disabled for a business trip, and the gap of 30 minutes sets the steps of the time wheels.
  world.settings.set('booking', {
    properties: { customBookingLocation: true, featuresDescriptionScreen: true, timeGap: 30 },
    reason: { businessUser: 'required' },
  });
  world.settings.set('rental', { showAdditionsScreen: true });
  await mountApp();
  const member = world.sampleRiders.find(({ email }) => email === GROUP_MEMBER);
  const rider = await signIn(world, member);
  // Loaded only now, after the app is mounted. The `typeof import` parts are types and load
  // nothing.
  const { navigationRef } = require('@/core/navigation') as typeof import('@/core/navigation');
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const { selectBookingRequest } = require('./store/request') as typeof import('./store/request');
  const { openBookingFlow, selectSharingVehicleSuccess } =
    require('@/map/store/actions') as typeof import('@/map/store/actions');

  await press('Book at a station');
  await press('Get Started');
  // The pin lies exactly at a station, so that an offer of this station can stand for the place
  // that was asked for.
  const ownPin = stationOf(LANTERN).position.coordinates;
  await act(async () => store.dispatch(openBookingFlow({ station: { name: 'Pin' }, ownPin })));
  // The first press chooses the start and the second the end, which makes a booking within one
  // day.
  await pressDay(2);
  await pressDay(2);
  // One step of 30 minutes from midnight gives 00:30. The return wheel goes one step back, to
  // 23:00, as the events below show.
  await turn('Pick-up time', 1);
  await turn('Return time', -1);
  await press('Next step');
  await pressRole('radio', /Personal trip/);
  await pressRole('radio', /Business trip/);
  // The reason is still empty here.
  expect(screen.getByRole('button', { name: 'Next step' })).toBeDisabled();
  await hands.type('Reason', 'Trade fair');

  // The sandbox offers every kind of vehicle at a pin; other backends may not.
  const span = { start: 0, end: HOUR };
  // Replaces the sandbox's own answer with three offers: another kind of vehicle at the station of
  // the pin, a van at a different station, and the car as asked. Only the last is not an
  // alternative.
  world.answers.arrange({
    path: '/bookings/available-categories',
    status: 200,
    body: [
      { ...offerOf(VAN, span), categoryId: BIKE, branchId: LANTERN, alternative: true },
      { ...offerOf(VAN, span), branchId: UNIVERSITY, alternative: true },
      { ...offerOf(CAR, span), branchId: LANTERN },
    ],
  });
  await press('Next step');
  await inCard('Van', 'Different Location');
  await screen.findByLabelText('DIFFERENT LOCATION');
  // The alternative's place is drawn on the map, but its markers have no handler for presses: they
  // only show where it is.
  const markers = [...shown.sources.values()].filter(({ id }) => id.startsWith('bookingLocation'));
  expect(markers.length).toBeGreaterThan(0);
  expect(markers.filter(({ onPress }) => onPress)).toEqual([]);
  await inCard('DIFFERENT LOCATION', 'Select');
  await screen.findByRole('tab', { name: 'FEATURES' });
  // Selecting the alternative moves the request to its station. The pin must be gone, or the
  // request would name two places.
  expect(selectBookingRequest(store.getState())).toMatchObject({ branchId: UNIVERSITY });
  expect(selectBookingRequest(store.getState())).not.toHaveProperty('startPosition');

  // Back at the list, the car is chosen instead. This returns the request to the pin, which the
  // second pair of 'Pin' events below confirms.
  await act(async () => navigationRef.goBack());
  await inCard('City car', 'Select');
  await pressRole('tab', /DESCRIPTION/);
  expect(screen.getByRole('tab', { name: 'DESCRIPTION' })).toBeSelected();
  await press('Next');
  await pressRole('checkbox', /Child seat/);
  // Ticked and then unticked. The event is sent once, for the ticking, and the booking must not
  // contain this extra.
  await pressRole('checkbox', /Damage protection/);
  await pressRole('checkbox', /Damage protection/);
  await press('Next');
  await screen.findByText('Trade fair');

  // "Edit" leads through the steps again. It asks again who pays, and keeps the extras.
  await press('Edit');
  await press('Next step');
  await pressRole('radio', /Business trip/);
  await hands.type('Reason', 'Trade fair');
  await press('Next step');
  await inCard('City car', 'Select');
  await press('Next');
  await screen.findByRole('checkbox', { name: /Child seat/, checked: true });
  await press('Next');
  await screen.findByText('Trade fair');
  await press('Confirm');
  await screen.findByText('You have successfully booked');
  const bookings = world.use(createBookings).of(rider, []);
  // Arrays in toMatchObject must have the same length, so this also proves that there is just one
  // booking and that the child seat is its only extra.
  const asked = {
    startPosition: { coordinates: ownPin },
    vehicleCategoryId: CAR,
    group: { code: sampleGroup.code },
    reason: 'Trade fair',
    additions: [{ code: 'CHILD_SEAT' }],
  };
  expect(bookings).toMatchObject([asked]);

  // An edited booking still belongs to the company, and keeps its times, reason and child seat.
  await press('OK');
  await press('Edit');
  await pressDay(3);
  await pressDay(3);
  await press('Next step');
  // An edit cannot change who pays.
  expect(await screen.findByRole('radio', { name: /Personal trip/ })).toBeDisabled();
  await press('Next step');
  await inCard('City car', 'Select');
  await press('Next');
  await screen.findByRole('checkbox', { name: /Child seat/, checked: true });
  await press('Next');
  // The outcome shows in the list of bookings, also while a vehicle is reserved.
  await act(async () => store.dispatch(selectSharingVehicleSuccess({ id: 1001 })));
  await press('Confirm');
  await screen.findByText('You have successfully booked');
  await press('OK');
  // Still one booking, so the edit has replaced the first and not added a second. Its start has
  // moved to the third day and kept the time 00:30.
  expect(world.use(createBookings).of(rider, [])).toMatchObject([
    { ...asked, startTime: dayAhead(3).startOf('day').add(30, 'minute').toISOString() },
  ]);

  // The backend refuses the cancellation, which leads to the message below and to the last event
  // of the list.
  world.answers.arrange({ path: '/bookings/*', method: 'DELETE', status: 409, body: {} });
  answerAlerts();
  await press('Cancel');
  await screen.findByText(/We were unable to cancel/);

  const date = dayAhead(2).format('YYYY-MM-DD');
  // Pick-up and return are at the same place, so each change of place sends two events.
  const placeIs = (location: string): [string, object][] => [
    ['pickup_location_selected', { location }],
    ['return_location_selected', { location }],
  ];
  // In the order of the journey. An entry without properties checks just the name, as an empty
  // object in toMatchObject accepts whatever the event carries.
  const expected: [string, object?][] = [
    ['booking_interface_opens'],
    ...placeIs('Pin'),
    ['pickup_date_picked', { date }],
    ['return_date_picked', { date }],
    ['pickup_time_selected', { time: '00:30' }],
    ['return_time_selected', { time: '23:00' }],
    ['available_vehicles_shown'],
    ['vehicle_selected', { vehicleName: 'Van' }],
    ...placeIs(stationOf(UNIVERSITY).name),
    ...placeIs('Pin'),
    ['vehicle_selected', { vehicleName: 'City car' }],
    ['description_viewed'],
    ['vehicle_confirmed'],
    ['addition', { additionName: 'Child seat' }],
    ['addition', { additionName: 'Damage protection' }],
    ['available_vehicles_shown'],
    ['vehicle_selected'],
    ['vehicle_confirmed'],
    ['booking_confirmed', { bookingId: bookings[0]?.id }],
    ['booking_edited'],
    ...placeIs('Set Custom Location'),
    ['pickup_date_picked'],
    ['return_date_picked'],
    ['available_vehicles_shown'],
    ['vehicle_selected'],
    ['vehicle_confirmed'],
    ['booking_edited_confirmed'],
    ['booking_cancelled'],
    ['booking_cancelled_not_possible'],
  ];
  // The app does not wait for its events to be sent, so the last ones can arrive after the screen
  // has changed. The comparison is repeated until the whole list matches.
  await waitFor(() =>
    expect(world.use(createAnalytics)).toMatchObject(
      expected.map(([event, properties = {}]) => ({ event, properties })),
    ),
  );
  await close();
});
