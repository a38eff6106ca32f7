/*
 * Runs the map screen in real navigation and with the app's root reducer, while the map, the
 * phone's location, the top banner and the drawer's status are mocked. `open` builds a new store,
 * renders the screen and returns the store with a record of the actions sent. No middleware
 * answers requests, so the tests dispatch the success actions themselves, in the order they want
 * to examine. They then look at the state, the record, the alerts, or what the mocked map was
 * given, which is in `shown`.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { configureStore, type Middleware, Tuple } from '@reduxjs/toolkit';
import { act, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Alert, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import * as endpoints from '@/core/endpoints/map';
import { type Link, NavigationService, navigationRef, type ParamList } from '@/core/navigation';
import type { Branch } from '@/core/records/branch';
import type { BusinessGroup } from '@/core/records/business';
import type { Rental } from '@/core/records/rental';
import type { Vehicle } from '@/core/records/vehicle';
import { connectStore } from '@/core/store/access';
import { checkLocationPermissionMap } from '@/core/store/actions';
import { strings } from '@/core/texts/strings';
import type { MapScreenValue } from '@/map/mapScreen/MapScreenContext';
import * as actions from '@/map/store/actions';
import { launch } from '@/platform/launch';
import { location } from '@/platform/location';
import { shown } from '@/platform/map/mock';
import { getAllBusinessesSuccess } from '@/profile/business/store/actions';
import { rootReducer } from '@/shell/rootReducer';
import {
  getAppSettingsByKeySuccess,
  getCustomerSuccess,
  isSignedInSuccess,
  logoutUser,
} from '@/signin/store/actions';
import { press } from '@/testing/press';
import operator from '../../operator/operator.json';
import { MapScreen } from './MapScreen';

jest.mock('@/platform/map', () => jest.requireActual('@/platform/map/mock'));
/**
 * Jest lifts the mocks above the imports and lets their factories use outer variables only if the
 * names begin with `mock`. The banner fills this in while it renders, so it is empty until `open`
 * has drawn the screen.
 */
const mockLinkRef: { get?: MapScreenValue['getDeepLinkRef'] } = {};
// Stands for anything over the map that reads the screen's context, such as a vehicle's sheet.
jest.mock('./TopBanner', () => ({
  // A hook works only during rendering, so the getter is taken here and kept for the tests to call
  // later. Each rendering replaces it with the current one.
  TopBanner() {
    const { useMapScreen } = jest.requireActual('@/map/mapScreen/MapScreenContext');
    mockLinkRef.get = useMapScreen().getDeepLinkRef;
    return null;
  },
}));
// This test shows the map without the drawer around it.
jest.mock('@react-navigation/drawer', () => ({ useDrawerStatus: () => 'closed' }));
// The three functions have no answers here; `beforeEach` supplies them.
jest.mock('@/platform/location', () => ({
  location: {
    asksAtStart: true,
    hasPermission: jest.fn(),
    requestPermission: jest.fn(),
    getFix: jest.fn(),
    // Never calls its listener, so positions in these tests come from `getFix` alone. The returned
    // function is what a caller would use to stop watching.
    watch: () => () => {},
  },
}));
/**
 * The same object as the mocked `location`, only typed so that its answers can be set.
 */
const phone = jest.mocked(location);

/**
 * Coordinates are longitude first: 16.38 is the longitude and 48.21 the latitude. The cast allows
 * a vehicle with just the fields these tests need.
 */
const vehicle = {
  id: 7,
  code: 'AB12',
  categoryId: 1,
  branchId: 2,
  position: { coordinates: [16.38, 48.21] },
} as Vehicle;

const Stack = createNativeStackNavigator<ParamList>();

interface Situation {
  /**
   * `open` adds `deeplinkPath` itself. Links sent later through `navigationRef` have to bring
   * their own.
   */
  link?: Omit<Link<'Map'>, 'deeplinkPath'>;
  /**
   * Values by the name of the setting, such as `rental` or `user.requiredFields`; `open` turns
   * them into the list of pairs that the reducer takes.
   */
  settings?: Record<string, object>;
  isSignedIn?: boolean;
}

/**
 * Everything the first rendering depends on is dispatched before `render`: settings, mode and
 * sign-in. These actions are in the record, too, so a test that counts actions must look for a
 * type that isn't sent here.
 */
async function open({ link, settings = {}, isSignedIn = false }: Situation = {}) {
  const sent: { type: string; payload?: unknown }[] = [];
  // Notes each action before passing it on, so the record has the order in which they were sent,
  // whether or not a reducer reacts to them.
  const record: Middleware = () => (next) => (action) => {
    sent.push(action as { type: string });
    return next(action);
  };
  const store = configureStore({
    reducer: rootReducer,
    // Replaces the default middleware instead of adding to it. An action that requests data is
    // therefore recorded and reduced, but nothing fetches the data for it.
    middleware: () => new Tuple(record),
  });
  connectStore(store);
  store.dispatch(
    getAppSettingsByKeySuccess(Object.entries(settings).map(([key, value]) => ({ key, value }))),
  );
  store.dispatch(actions.setModeApp('FREE_FLOATING'));
  if (isSignedIn) {
    store.dispatch(isSignedInSuccess());
    // The customer has an e-mail address but no first name, which is what makes the profile
    // incomplete in the tests that require one.
    store.dispatch(getCustomerSuccess({ email: 'mia@velmora.example' }));
  }
  await render(
    <GestureHandlerRootView>
      <Provider store={store}>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator>
            <Stack.Screen
              name="Map"
              component={MapScreen}
              initialParams={link && { link: { ...link, deeplinkPath: 'map' } }}
            />
            <Stack.Screen name="FAQ" component={View} />
          </Stack.Navigator>
        </NavigationContainer>
      </Provider>
    </GestureHandlerRootView>,
  );
  // What is over the map is drawn in the frames after it.
  await screen.findByRole('button', { name: 'Locate me' });
  // A function, because the record keeps growing: each call lists the types sent up to that
  // moment.
  const types = () => sent.map(({ type }) => type);
  return { store, sent, types };
}

/**
 * Parameters of the topmost route, so this is the map's only while no other screen lies over it.
 */
const paramsOfMap = () => navigationRef.getRootState()?.routes.at(-1)?.params;

// Starts each test without permission but with a position ready, and so undoes what the test
// before has set. Tests that need something else override it before they call `open`.
beforeEach(() => {
  phone.hasPermission.mockResolvedValue(false);
  phone.requestPermission.mockResolvedValue(false);
  phone.getFix.mockResolvedValue({ coords: { latitude: 48.3, longitude: 16.4 }, timestamp: 0 });
});

// With `forceGPS` the position matters most, yet a failed fix must not hold back the request for
// the active rental. The map then stays at the operator's centre.
test('riders can ride even if their position never comes', async () => {
  phone.hasPermission.mockResolvedValue(true);
  phone.getFix.mockRejectedValue(new Error('No position'));
  const { types } = await open({ isSignedIn: true, settings: { rental: { forceGPS: true } } });
  await waitFor(() => expect(types()).toContain(actions.getActiveRental.type));
  const { longitude, latitude } = operator.mapCentre;
  expect(shown.view?.center).toEqual([longitude, latitude]);
});

test('a permission that is given on the map brings the position that was missing at the start', async () => {
  // Granting also changes what `hasPermission` says from then on; otherwise a later check would
  // still find the permission missing.
  phone.requestPermission.mockImplementation(async () => {
    phone.hasPermission.mockResolvedValue(true);
    return true;
  });
  const { types } = await open({ isSignedIn: true, settings: { rental: { forceGPS: true } } });
  await waitFor(() => expect(types()).toContain(actions.setPosition.type));
});

test('a link opens its vehicle as soon as the map knows it', async () => {
  const { store, types } = await open({
    isSignedIn: true,
    link: { vehicleCode: 'AB12', ref: 'poster' },
  });
  // The link came with the first rendering, but no list of vehicles has arrived, so there is
  // nothing to select yet.
  expect(types()).not.toContain(actions.selectSharingVehicle.type);

  // A list without the linked code must leave the link waiting instead of using it up.
  await act(() =>
    store.dispatch(actions.getAllVehiclesSuccess([{ ...vehicle, id: 8, code: 'X' }])),
  );
  expect(types()).not.toContain(actions.selectSharingVehicle.type);

  await act(() => store.dispatch(actions.getAllVehiclesSuccess([vehicle])));
  // Counted rather than merely looked for, because the link must select its vehicle once and not
  // again on later renderings.
  const choices = () => types().filter((type) => type === actions.selectSharingVehicle.type);
  await waitFor(() => expect(choices()).toHaveLength(1));
  expect(store.getState().map.isOpenSharingModal).toBe(true);
  expect(types()).toContain(actions.getRentalRequirements.type);
  // The link is removed from the route, but its reference is kept for the ride.
  expect(paramsOfMap()).toEqual({});
  // The reference belongs to the linked vehicle alone: vehicle 7 gets "poster", vehicle 8 gets
  // nothing.
  expect(mockLinkRef.get?.(vehicle)).toBe('poster');
  expect(mockLinkRef.get?.({ id: 8, code: 'X' })).toBeUndefined();
  // Deselecting the vehicle drops the reference, too.
  await act(() => store.dispatch(actions.selectSharingVehicleSuccess(vehicle)));
  // The success action is dispatched by hand, since nothing here answers `selectSharingVehicle`.
  // Deselecting needs a selected vehicle first, hence the line before.
  await act(() => store.dispatch(actions.selectSharingVehicleSuccess({})));
  expect(mockLinkRef.get?.(vehicle)).toBeUndefined();
});

// Each row gives the end of the test's name and the action after which the reference must be gone.
test.each([
  ['a ride has taken it', actions.createReservationSuccess({ id: 1, state: 'ACTIVE' } as Rental)],
  ['its rider signs out', logoutUser()],
])('the reference of a link without a vehicle is forgotten once %s', async (_, end) => {
  const { store } = await open({ link: { ref: 'poster' } });
  await act(() => store.dispatch(isSignedInSuccess()));
  // The link named no vehicle, so its reference holds for whichever one the rider asks about.
  expect(mockLinkRef.get?.(vehicle)).toBe('poster');
  await act(() => store.dispatch(end));
  expect(mockLinkRef.get?.(vehicle)).toBeUndefined();
});

/** Closes each alert, because the next one opens only after that. */
const readAlerts = () =>
  jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _text, buttons) => buttons?.[0]?.onPress?.());

const answer = (data: Vehicle[]) => ({ data, status: 200, headers: {} });

// Each row lists the answers to the searches in turn, then the title of the expected alert, or
// undefined if the vehicle opens. An undefined answer fails, a list is returned as it is, "page"
// opens another screen and finds nothing, and "slow" finds the vehicle after 7 seconds.
test.each([
  ['opens, though the first search got no answer', [undefined, [vehicle]], undefined],
  [
    'opens, though the page about the location was open during the first search',
    ['page', [vehicle]],
    undefined,
  ],
  ['opens on a slow line, which one search has for itself', ['slow'], undefined],
  ['is not available', [[]], 'Map.vehicleNotAvailable'],
  ['that no search gets an answer about is not called taken', [], 'Alert.networkTimeoutTitle'],
] as const)('a linked vehicle beyond the map %s', async (_, answers, told) => {
  const alert = readAlerts();
  // A copy, because `shift` empties it while the length of `answers` is still needed at the end.
  const coming = [...answers];
  const search = jest.spyOn(endpoints, 'getAllVehiclesApi').mockImplementation(async () => {
    const next = coming.shift();
    if (next === 'page') NavigationService.navigate('FAQ');
    if (next === 'slow') await new Promise((resolve) => setTimeout(resolve, 7000));
    // Reached for an undefined entry and also once the list is used up, so the row with no answers
    // fails at every search.
    if (!next) throw undefined;
    // The empty answer of "page" comes while the map is covered. It must not count as proof that
    // the vehicle is taken, so that row expects no alert and a second search.
    return answer(next === 'page' ? [] : next === 'slow' ? [vehicle] : [...next]);
  });
  const { store } = await open({ isSignedIn: true });
  // Switched only after `open`, which waits for the screen in real time. From here on the test
  // moves the clock itself.
  jest.useFakeTimers();
  const link = { vehicleCode: 'AB12', deeplinkPath: 'map' };
  await act(() => navigationRef.navigate('Map', { link }));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // Brings the map back to the front in the row where a search opened another page; in the others
  // the map is already there.
  await act(() => NavigationService.navigate('Map'));
  // Long enough for the 7 seconds of the slow answer and for all repeated searches.
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  jest.useRealTimers();
  expect(store.getState().map.isOpenSharingModal).toBe(!told);
  expect(alert.mock.calls.map(([title]) => title)).toEqual(told ? [strings(told)] : []);
  // Rows with answers use each of them exactly once, such as 2 searches when the first fails. The
  // row without answers has length 0, so `||` makes it 4, after which the screen gives up and
  // shows the alert.
  expect(search).toHaveBeenCalledTimes(answers.length || 4);
  search.mockRestore();
  alert.mockRestore();
});

test('during a ride, a link to another vehicle shows only an alert', async () => {
  const alert = readAlerts();
  const { store, types } = await open({ isSignedIn: true });
  const ride = { id: 1, state: 'ACTIVE', vehicle } as Rental;
  // Both vehicles are known before the links come, so the second one is refused because of the
  // ride and not because it can't be found.
  await act(() => {
    store.dispatch(actions.getAllVehiclesSuccess([vehicle, { ...vehicle, id: 8, code: 'CD34' }]));
    store.dispatch(actions.getActiveRentalSuccess([ride]));
  });
  // The first link names the vehicle being ridden and the second another one. Two links but a
  // single expected title show that only one of them raises the alert.
  for (const vehicleCode of ['AB12', 'CD34']) {
    const link = { vehicleCode, deeplinkPath: 'map' };
    await act(() => navigationRef.navigate('Map', { link }));
  }
  expect(alert.mock.calls.map(([title]) => title)).toEqual([strings('Map.isRiding')]);
  expect(types()).not.toContain(actions.getRentalRequirements.type);
  alert.mockRestore();
});

test.each(['before', 'after'])(
  'a link to a vehicle that the rider has reserved opens it, if the link comes %s the reservation',
  async (order) => {
    // Unlike `readAlerts`, this presses no button, as no alert is expected at all.
    const alert = jest.spyOn(Alert, 'alert').mockImplementation();
    const { store, sent } = await open({ isSignedIn: true });
    const steps = [
      () => navigationRef.navigate('Map', { link: { vehicleCode: 'AB12', deeplinkPath: 'map' } }),
      () => {
        // A rental may lack its vehicle.
        const reservations = [{ id: 2 }, { id: 1, state: 'RESERVATION', vehicle }] as Rental[];
        store.dispatch(actions.getActiveRentalSuccess(reservations));
      },
    ];
    // Each step has its own `act`, so the screen has reacted to the first before the second
    // happens.
    for (const step of order === 'before' ? steps : steps.reverse()) await act(step);
    await waitFor(() => expect(sent).toContainEqual(actions.selectSharingVehicle(vehicle)));
    expect(alert).not.toHaveBeenCalled();
    expect(store.getState().map.isOpenSharingModal).toBe(true);
    // A reservation can be cancelled even if its end is unknown.
    screen.getByRole('button', { name: 'Cancel reservation AB12' });
    alert.mockRestore();
  },
);

test('a rider whose name is missing is asked for it once, not at every poll', async () => {
  const profile = { firstName: { visible: true, required: true } };
  const { store, types } = await open({
    isSignedIn: true,
    settings: { 'user.requiredFields': { profile } },
    link: { vehicleId: '7' },
  });
  // This action marks that the rider was asked to complete the profile.
  const gates = () => types().filter((type) => type === '[AUTH] redirection');
  await act(() => store.dispatch(actions.getAllVehiclesSuccess([vehicle])));
  await waitFor(() => expect(gates()).toHaveLength(1));
  // The copy has equal content but is a new object, as a poll would bring it. It must not start
  // the link again.
  await act(() => store.dispatch(actions.getAllVehiclesSuccess([{ ...vehicle }])));
  expect(gates()).toHaveLength(1);
  expect(store.getState().map.isOpenSharingModal).toBe(false);
});

test('if a company pays, a link opens its vehicle even with an incomplete profile, as a tap does', async () => {
  const profile = { firstName: { visible: true, required: true } };
  const accounts = { businessAccounts: { active: true } };
  // The same incomplete profile as in the test before, but business accounts are active and the
  // rider gets one below. Together they let the vehicle open.
  const { store } = await open({
    isSignedIn: true,
    settings: { 'user.requiredFields': { profile }, 'user.accounts': accounts },
  });
  const businesses = [{ code: 'LANG42' } as BusinessGroup];
  await act(() => {
    store.dispatch(getAllBusinessesSuccess({ businesses, memberships: [], requests: [] }));
    store.dispatch(actions.getAllVehiclesSuccess([vehicle]));
  });
  const link = { vehicleCode: 'AB12', deeplinkPath: 'map' };
  await act(() => navigationRef.navigate('Map', { link }));
  expect(store.getState().map.isOpenSharingModal).toBe(true);
});

test('a rider whose name is missing is asked for it before they book, from a link and from a tap', async () => {
  const profile = { firstName: { visible: true, required: true } };
  const { store, types } = await open({
    isSignedIn: true,
    settings: { booking: { booking: true }, 'user.requiredFields': { profile } },
  });
  const position = { coordinates: [16.38, 48.21] };
  const station = { id: 2, types: ['STATION_BASED'], position } as Branch;
  await act(() => store.dispatch(actions.getBranchSuccess([station])));
  const link = { bookingBranchId: '2', deeplinkPath: 'map' };
  await act(() => navigationRef.navigate('Map', { link }));
  // The name of the source is only known by its beginning, so it is searched for among all
  // sources. Without a match `pins` is undefined and the count below fails.
  const [, pins] = [...shown.sources].find(([id]) => id.startsWith('bookingLocationSource')) ?? [];
  await act(() => pins?.onPress?.(pins.features[0] as never));
  // One for the link and one for the tap on the station's pin.
  expect(types().filter((type) => type === '[AUTH] redirection')).toHaveLength(2);
  expect(types()).not.toContain(actions.openBookingFlow.type);
});

test('the back key deselects the vehicle, but not while another screen is open', async () => {
  const listening = jest.spyOn(launch, 'onBack');
  // Calls the listener registered last, as the phone would. It returns whether the key was
  // handled; false leaves it to others.
  const pressBack = () => listening.mock.lastCall?.[0]();
  const { store, sent } = await open();
  await act(() => store.dispatch(actions.selectSharingVehicleSuccess(vehicle)));
  const letGo = actions.selectSharingVehicle({});

  await act(() => NavigationService.navigate('FAQ'));
  // The map stays mounted under the other screen, so it has to decline the key itself or the
  // vehicle would be lost unseen.
  expect(pressBack()).toBe(false);
  expect(sent).not.toContainEqual(letGo);

  await act(() => NavigationService.back());
  await act(() => expect(pressBack()).toBe(true));
  expect(sent).toContainEqual(letGo);
});

test('the back key closes the sheet that sells minutes, and keeps the vehicle behind it', async () => {
  const listening = jest.spyOn(launch, 'onBack');
  const { store } = await open();
  // Both are open at once, so the test shows which of them a single press reaches.
  await act(() => {
    store.dispatch(actions.selectSharingVehicleSuccess(vehicle));
    store.dispatch(actions.openReservationExtensionModal());
  });
  await act(() => expect(listening.mock.lastCall?.[0]()).toBe(true));
  const { isOpenReservationExtensionModal, selectedSharingVehicle } = store.getState().map;
  expect([isOpenReservationExtensionModal, selectedSharingVehicle]).toEqual([false, vehicle]);
});

test('"Locate me" brings the map to the rider', async () => {
  phone.hasPermission.mockResolvedValue(true);
  const { store } = await open();
  // The permission is given in the store as well as on the mocked phone.
  await act(() => store.dispatch(actions.checkLocationPermissionMap(true)));
  const user = userEvent.setup();
  await user.press(screen.getByRole('button', { name: 'Locate me' }));
  await waitFor(() =>
    expect(store.getState().map.regionInfo).toMatchObject({ latitude: 48.3, longitude: 16.4 }),
  );
});

test('"Locate me" says so when there is no position', async () => {
  phone.hasPermission.mockResolvedValue(true);
  phone.getFix.mockRejectedValue(new Error('No position'));
  const alert = readAlerts();
  // The permission is there and only the fix fails, so the rider gets an alert and not the
  // permission page.
  const { store } = await open();
  await act(() => store.dispatch(checkLocationPermissionMap(true)));
  await userEvent.setup().press(screen.getByRole('button', { name: 'Locate me' }));
  await waitFor(() => expect(alert.mock.calls[0]?.[0]).toBe(strings('Map.notLocated')));
  alert.mockRestore();
});

test('the camera follows a ride until the rider moves the map, and again after "Locate me"', async () => {
  phone.hasPermission.mockResolvedValue(true);
  const { store } = await open({ isSignedIn: true });
  await act(() => store.dispatch(checkLocationPermissionMap(true)));
  const longitudes: number[] = [];
  for (const longitude of [16.1, 16.2, 16.3, 16.4]) {
    // `true` tells the screen that the rider moved the map. The ride's step to 16.3 then leaves
    // the region at 16.2, which is why 16.2 is expected twice.
    if (longitude === 16.3) await act(() => shown.view?.onCameraChanged?.(true));
    if (longitude === 16.4) {
      await userEvent.setup().press(screen.getByRole('button', { name: 'Locate me' }));
    }
    const position = { coordinates: [longitude, 48.2] };
    // A new rental at each step, as polls deliver it, with the vehicle a little further east.
    const ride = { id: 1, state: 'ACTIVE', vehicle: { ...vehicle, position } } as Rental;
    await act(() => store.dispatch(actions.getActiveRentalSuccess([ride])));
    longitudes.push(store.getState().map.regionInfo.longitude);
  }
  expect(longitudes).toEqual([16.1, 16.2, 16.2, 16.4]);
});

test('"Reservation" opens the permission page if the tenant demands the position', async () => {
  const { store } = await open({ isSignedIn: true, settings: { rental: { forceGPS: true } } });
  // Replaced so that nothing is opened: the test's navigator has only the map and the FAQ.
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  await act(() => {
    store.dispatch(actions.selectSharingVehicleSuccess(vehicle));
    store.dispatch(actions.openSharingModal(true));
  });
  // Forgets calls made while the sheet was opening, so that only the press can meet the
  // expectation.
  navigate.mockClear();
  await press('Reservation');
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('PermissionManagement'));
  navigate.mockRestore();
});

test('"Locate me" opens the permission page if the permission is missing', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  await open();
  // No permission is set in this test, so the refusal from `beforeEach` applies.
  await userEvent.setup().press(screen.getByRole('button', { name: 'Locate me' }));
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('PermissionManagement'));
  navigate.mockRestore();
});

test('a press on a vehicle requests the way to it, which is then drawn', async () => {
  phone.hasPermission.mockResolvedValue(true);
  const { store, sent } = await open({ isSignedIn: true });
  const other = { ...vehicle, id: 8, position: { coordinates: [16.39, 48.22] } } as Vehicle;
  await act(() => {
    store.dispatch(checkLocationPermissionMap(true));
    store.dispatch(actions.getVehiclesCategoriesSuccess([{ id: 1, name: 'Scooter' }]));
    store.dispatch(actions.getAllVehiclesSuccess([other, vehicle]));
  });
  const pins = shown.sources.get('vehicles');
  // Presses every pin, so the order in which the map lists the two vehicles doesn't matter.
  for (const pin of pins?.features ?? []) await act(() => pins?.onPress?.(pin));
  // Runs from the vehicle to the phone's position. The vehicle's pair [16.38, 48.21] is taken
  // apart into `startLng` 16.38 and `startLat` 48.21; the end is the fix from `beforeEach`.
  const way = { startLat: 48.21, startLng: 16.38, endLat: 48.3, endLng: 16.4, profile: 'foot' };
  await waitFor(() => expect(sent).toContainEqual(actions.getDirection(way)));

  await act(() => {
    store.dispatch(actions.selectSharingVehicleSuccess(vehicle));
    // The path arrives as encoded text, and the map must be given it as pairs with the longitude
    // first.
    store.dispatch(actions.getDirectionSuccess({ paths: [{ points: '_p~iF~ps|U_ulLnnqC' }] }));
  });
  expect(shown.sources.get('route')?.features[0]?.geometry.coordinates).toEqual([
    [-120.2, 38.5],
    [-120.95, 40.7],
  ]);
});

test('a pressed zone shows its explanation until the map is moved', async () => {
  const { store } = await open();
  // One empty shape serves for all zones, because the test calls the press handler directly and no
  // point has to lie inside.
  const shape = { type: 'MultiPolygon', coordinates: [] };
  const branch = {
    id: 2,
    businessArea: shape,
    mapOverlayProhibited: shape,
    mapOverlayWarning: shape,
  };
  const area = { applicableRentalType: 'END_RENTAL', geoFence: shape };
  const areas = [
    { ...area, type: 'GeoFencePromotion', discount: 0.2 },
    { ...area, type: 'GeoFenceSurcharge', description: 'Far from everything' },
  ];
  await act(() => {
    // Built from the type alone, since the creator would demand complete records.
    store.dispatch({ type: actions.getBranchSuccess.type, payload: [branch] });
    store.dispatch({ type: actions.getPromotionBranchSuccess.type, payload: areas });
  });
  const pressZone = async (name: string) => {
    // Looked up at each press, so that the handler and zones of the latest rendering are used.
    const zones = shown.sources.get('zones');
    const zone = zones?.features.find(({ key }) => String(key).startsWith(name));
    await act(() => zone && zones?.onPress?.(zone));
  };
  // The discount of 0.2 must appear as a percentage, so only "20" is looked for; the other texts
  // are compared whole.
  for (const [name, text] of [
    ['mapOverlayProhibited', strings('MapOverlay.ProhibitedDescription')],
    ['mapOverlayWarning', strings('MapOverlay.WarningDescription')],
    ['mapOverlayDiscount', /20/],
    ['mapOverlaySurcharge', 'Far from everything'],
  ] as const) {
    await pressZone(name);
    expect(screen.getByText(text)).toBeTruthy();
    // Pressing the city's area outside the zone closes the explanation.
    await pressZone('businessArea');
    expect(screen.queryByText(text)).toBeNull();
    // Opened a second time, because the press outside has just closed it and the move needs
    // something to close.
    await pressZone(name);
    await act(() => shown.view?.cameraRef?.current?.moveTo({ center: [16.4, 48.2], duration: 0 }));
    expect(screen.queryByText(text)).toBeNull();
  }
});

const toStations = { appMode: 'STATION_BASED', initialRoute: true } as const;

test('a link’s mode switches the map, at the start and later', async () => {
  // Stations are offered only with this setting; without it the map stays with free-floating
  // vehicles, as the next test shows.
  const settings = { booking: { booking: true } };
  const { store } = await open({ link: toStations, settings });
  expect(store.getState().map.appMode).toBe('STATION_BASED');
  const link = { appMode: 'FREE_FLOATING', deeplinkPath: 'map' };
  await act(() => navigationRef.navigate('Map', { link }));
  expect(store.getState().map.appMode).toBe('FREE_FLOATING');
});

// Each row gives the tenant's settings and the mode the map must end in. Where stations exist, the
// link's mode still applies although its station is missing.
test.each([
  ['of a tenant without stations', {}, 'FREE_FLOATING'],
  ['that is gone', { booking: { booking: true } }, 'STATION_BASED'],
])('a link to a station %s says so and opens nothing', async (_, settings, mode) => {
  const alert = readAlerts();
  const { store, types } = await open({
    isSignedIn: true,
    link: { ...toStations, bookingBranchId: '2' },
    settings,
  });
  // The list has station 3 but not the linked 2. Only with a list can the screen tell that a
  // station is gone.
  await act(() => store.dispatch(actions.getBranchSuccess([{ id: 3 } as Branch])));
  await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe(strings('Map.stationNotAvailable')));
  expect(store.getState().map.appMode).toBe(mode);
  expect(types()).not.toContain(actions.openBookingFlow.type);
  alert.mockRestore();
});

test('a link to a station waits for a slow list of branches', async () => {
  const alert = readAlerts();
  const settings = { booking: { booking: true } };
  const link = { ...toStations, bookingBranchId: '2' };
  const { store, types } = await open({ isSignedIn: true, link, settings });
  // The list comes after the link. The link carries the id as text, "2", and must still find the
  // branch with the number 2.
  await act(() => store.dispatch(actions.getBranchSuccess([{ id: 2 } as Branch])));
  await waitFor(() => expect(types()).toContain(actions.openBookingFlow.type));
  // Until the list arrived the station was merely unknown, which must not be reported as
  // unavailable.
  expect(alert).not.toHaveBeenCalled();
  alert.mockRestore();
});
