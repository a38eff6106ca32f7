/*
 * Checks when the two pick-up sheets let a rider check in, what a group's sheet says about
 * returns, and how the pick-up dialog waits for bookings and tutorials. The state comes from
 * due(), which sets the rider's distance from the station and whether location is on; the tests
 * then change the store or end a tutorial by hand. Position fixes and the request for the location
 * are mocked, so the phone's own answers play no part.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { getBookingsFail } from '@/booking/store/actions';
import type { Booking } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import { checkLocationPermissionMap } from '@/core/store/actions';
import * as permission from '@/map/mapScreen/permission';
import { location } from '@/platform/location';
import { expectDisabled, press } from '@/testing/press';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import * as tutorials from '@/tutorials/selection';
import { GroupBookingCheckInModal } from './GroupBookingCheckInModal';
import { PickUpDialog } from './PickUpDialog';

const [longitude, latitude] = [16.37, 48.2];
const startTime = new Date().toISOString();
const endTime = new Date(Date.now() + 3_600_000).toISOString();
const booking = { id: 1, state: 'APPROVED', branchId: 21, startTime, endTime } as Booking;

jest.spyOn(location, 'hasPermission').mockResolvedValue(true);
const getFix = jest.spyOn(location, 'getFix');
const askForLocation = jest.spyOn(permission, 'requestLocation').mockResolvedValue();
// mockClear forgets the calls but keeps the resolved value, so each test counts its own requests
// for the location.
afterEach(() => askForLocation.mockClear());

/** A booking is due, the tenant demands the rider's location, and the rider is this far from the station. */
function due(metres: number, isEnabledLocation: boolean) {
  // A degree of latitude is about 111,190 m, so 400 m moves the rider north by about 0.0036
  // degrees.
  const coords = { longitude, latitude: latitude + metres / 111_190 };
  getFix.mockReset().mockResolvedValue({ coords } as Awaited<ReturnType<typeof location.getFix>>);
  const state = freshState();
  state.auth.settings.rental.forceGPS = true;
  // 300 thousandths of a mile are about 483 m: 100 m and 400 m count as near, 600 m and 5000 m as
  // too far.
  state.auth.settings.booking.properties.startBookingMinimumDistance = 300;
  state.bookings.getBookings.bookings = [booking];
  state.map.activeBooking.booking = booking;
  state.map.branch = [{ id: 21, position: { coordinates: [longitude, latitude] } } as Branch];
  state.map.isEnabledLocation = isEnabledLocation;
  return state;
}

const checkIn = () => screen.getByRole('button', { name: /^Check in$/i });

describe.each([
  ['the pick-up dialog', PickUpDialog],
  ["a group's sheet", GroupBookingCheckInModal],
])('%s', (_, Sheet) => {
  test('allows the check-in near the station as soon as location is switched on', async () => {
    const state = due(400, false);
    // More than 2 km east of the pick-up station, so measuring to the return station by mistake
    // would keep the button disabled.
    const returnStation = { id: 31, position: { coordinates: [16.4, latitude] } } as Branch;
    state.map.branch.push(returnStation);
    state.map.activeBooking.booking = { ...booking, endBranchId: returnStation.id };
    const store = await show(<Sheet />, { state });
    await expectDisabled(checkIn);
    await press(/^Turn on your location/);
    expect(askForLocation).toHaveBeenCalledTimes(1);
    await act(async () => void store.dispatch(checkLocationPermissionMap(true)));
    await waitFor(() => expect(checkIn()).toBeEnabled());
    // The route has to start at the pick-up station, not at the return station's 16.4.
    await waitFor(() => expect(store.getState().map.routeEnds?.startLng).toBe(longitude));
  });

  test("allows the check-in at the rider's own pin, however far away the station is", async () => {
    const state = due(5000, true);
    // The same offset as in due(), so the rider stands right on the pin while station 21 is 5 km
    // off.
    const ownPin: Coordinates = [longitude, latitude + 5000 / 111_190];
    state.map.activeBooking.booking = { ...booking, startPosition: { coordinates: ownPin } };
    await show(<Sheet />, { state });
    await waitFor(() => expect(checkIn()).toBeEnabled());
    expect(screen.getByText('Set Custom Location')).toBeTruthy();
  });

  test('allows no check-in when location is switched on far away from the station', async () => {
    const store = await show(<Sheet />, { state: due(600, false) });
    await act(async () => void store.dispatch(checkLocationPermissionMap(true)));
    await expectDisabled(checkIn);
    expect(screen.getByText(/^Come closer/)).toBeTruthy();
  });
});

// A row's changes apply to the third of three bookings. With no changes, a single RETURN without a
// time serves the whole group.
test.each<[string, Partial<Booking>, string[]]>([
  ['alike, once for all', {}, ['RETURN Pier']],
  [
    'to another station',
    { endBranchId: 32 },
    ['RETURN (28 Dec 17:29) Pier', 'RETURN (28 Dec 17:29) Mill'],
  ],
  [
    'later',
    { endTime: '2026-12-28T19:00' },
    ['RETURN (28 Dec 17:29) Pier', 'RETURN (28 Dec 19:00) Pier'],
  ],
])("a group's sheet says where and when its vehicles return: %s", async (_, other, expected) => {
  const state = due(100, true);
  // Taken out before the list is replaced: this record has a position but no address, unlike the
  // new ones.
  const [station] = state.map.branch;
  const street = (id: number, name: string) =>
    ({ id, contactInfo: { address: { street: name } } }) as Branch;
  state.map.branch = [street(21, 'Quay'), street(31, 'Pier'), street(32, 'Mill')];
  const one = { ...booking, endBranchId: 31, endTime: '2026-12-28T17:29' };
  // The due booking may come with more about its station than the list.
  state.map.activeBooking.booking = { ...one, branch: station };
  state.bookings.getBookings.bookings = [one, { ...one, id: 2 }, { ...one, id: 3, ...other }];
  await show(<GroupBookingCheckInModal />, { state });
  const shown = screen
    .getAllByText(/^RETURN( \(|$)|^Pier$|^Mill$/)
    .map(({ props }) => props.children);
  // Joined into one text, so the order of headings and stations counts as well.
  expect(shown.join(' ')).toBe(expected.join(' '));
});

test('the pick-up dialog waits for the list of bookings, but opens without it if it can not be loaded', async () => {
  const state = due(100, true);
  state.bookings.getBookings.bookings = [];
  const store = await show(<PickUpDialog />, { state });
  // The due booking is in the store already, yet no button shows while the list is outstanding.
  expect(screen.queryByRole('button')).toBeNull();
  await act(async () => void store.dispatch(getBookingsFail({ status: 500 })));
  expect(checkIn()).toBeTruthy();
});

test('"Check in" waits for the tutorial, and then asks for the location if that was switched off meanwhile', async () => {
  // Answering true means that a tutorial was opened, so useCheckIn goes no further until the
  // callback in the fourth argument is called.
  const showTutorial = jest.spyOn(tutorials, 'navigateToCustomTutorial').mockResolvedValue(true);
  const store = await show(<PickUpDialog />, { state: due(100, true) });
  const endTutorial = () => act(async () => showTutorial.mock.lastCall?.[3]?.());
  const isSent = () => store.getState().map.pickUp.inProgress;

  await press('Check in');
  // pickVehicleUp reads the store when the tutorial ends, not at the press, so this change still
  // counts.
  await act(async () => void store.dispatch(checkLocationPermissionMap(false)));
  await endTutorial();
  expect(askForLocation).toHaveBeenCalledTimes(1);
  // The rider was asked for the location and no request was sent, so the button stays free for
  // another try.
  expect(checkIn()).not.toBeBusy();

  await act(async () => void store.dispatch(checkLocationPermissionMap(true)));
  await press('Check in');
  expect(isSent()).toBe(false);
  await endTutorial();
  expect(isSent()).toBe(true);
  expect(checkIn()).toBeBusy();
});
