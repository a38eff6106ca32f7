/*
 * Renders the map screen's view on the real reducers with a mocked platform map, and checks which
 * actions it dispatches and which features it shows. Each test calls `open` for a fresh store,
 * then plays the map's part through `shown`, which holds the props of the mocked view and its
 * sources by id. Answers from a server are dispatched by hand as success actions. What the view
 * did is read from `take`, from the store or from `shown`.
 */
import { configureStore, type Middleware, Tuple } from '@reduxjs/toolkit';
import { act, render, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { Provider } from 'react-redux';
import { getBookingByIdSuccess } from '@/booking/store/actions';
import { NavigationService } from '@/core/navigation';
import type { Booking } from '@/core/records/booking';
import type { Branch, PointOfInterest } from '@/core/records/branch';
import type { Rental } from '@/core/records/rental';
import type { Vehicle } from '@/core/records/vehicle';
import { connectStore } from '@/core/store/access';
import { shown } from '@/platform/map/mock';
import type { MapCamera, MapHandle } from '@/platform/map/types';
import { rootReducer } from '@/shell/rootReducer';
import {
  getAppSettingsByKeySuccess,
  getCustomerSuccess,
  getTermsAndConditionsByVehicle,
  isSignedInSuccess,
  redirection,
} from '@/signin/store/actions';
import {
  type ClosableSheet,
  MapScreenContext,
  type MapScreenValue,
} from '../mapScreen/MapScreenContext';
import * as actions from '../store/actions';
import { MapView } from './MapView';

// Every import of the platform map, including those inside the layers under test, gets the mock
// that fills `shown`.
jest.mock('@/platform/map', () => jest.requireActual('@/platform/map/mock'));

/**
 * Coordinates are in the order longitude, latitude. Its category 1 is the one that `open` loads.
 */
const vehicle = {
  id: 7,
  categoryId: 1,
  branchId: 2,
  position: { coordinates: [16.37, 48.2] },
} as Vehicle;

/**
 * Brings the app to the street mode with one category and one vehicle before the first render, so
 * that the pin is there from the start.
 */
async function open() {
  const sent: string[] = [];
  // Notes the type before passing the action on, so the list has the order of dispatch even if a
  // reducer's result leads to further actions.
  const record: Middleware = () => (next) => (action) => {
    sent.push((action as { type: string }).type);
    return next(action);
  };
  const store = configureStore({
    reducer: rootReducer,
    // The recorder replaces the default middleware instead of joining it. Actions therefore reach
    // only the recorder and the reducers, and a request such as `getAllVehicles` stays unanswered
    // until a test dispatches the answer.
    middleware: () => new Tuple(record),
  });
  connectStore(store);
  store.dispatch(actions.setModeApp('FREE_FLOATING'));
  store.dispatch(actions.getVehiclesCategoriesSuccess([{ id: 1, name: 'Scooter' }]));
  store.dispatch(actions.getAllVehiclesSuccess([vehicle]));
  // Drops the actions of the preparation, so that the first `take` starts with those of the mount.
  // The array is emptied in place because the recorder and `take` share it.
  sent.length = 0;
  const cameraRef = createRef<MapCamera>();
  const moveToLocation = jest.fn();
  // Only the members that these tests touch are filled in. The refs to the sheets stay null, so
  // `MapView` deselects a point by an action instead of closing a sheet.
  const screen: Partial<MapScreenValue> = {
    mapRef: createRef<MapHandle>(),
    isFollowing: { current: true },
    cameraRef,
    pointOfInterestRef: createRef<ClosableSheet>(),
    dockingStationRef: createRef<ClosableSheet>(),
    moveToLocation,
    findCoordinates: jest.fn(),
    setFlag: jest.fn(),
  };
  await render(
    <Provider store={store}>
      <MapScreenContext value={screen as MapScreenValue}>
        <MapView />
      </MapScreenContext>
    </Provider>,
  );
  /** The types of the actions that were dispatched since the last call. */
  const take = () => sent.splice(0);
  return { store, take, cameraRef, moveToLocation };
}

/**
 * What one finished move dispatches, in order. The first `setRegionChanges` sets the flag at the
 * first frame, the second clears it when the map comes to rest; the new region has to be stored
 * before the two requests go out.
 */
const SEARCH = [
  actions.setRegionChanges,
  actions.setRegionChanges,
  actions.setRegionInfo,
  actions.getPointsOfInterest,
  actions.getAllVehicles,
  actions.setInfoDialog,
].map(({ type }) => type);

test('the map loads what is there once when it opens and after every move, but not after a tap', async () => {
  const { store, take, cameraRef } = await open();
  // Opening the map counts as a move, so the first load needs no code of its own.
  expect(take()).toEqual(SEARCH);
  const { initialLatitude, initialLongitude } = store.getState().auth.settings.map;
  expect(store.getState().map.regionInfo).toMatchObject({
    latitude: initialLatitude,
    longitude: initialLongitude,
  });

  // Several frames come before the map rests, yet the whole search is expected just once. The new
  // centre differs from the first one, so the region is stored again.
  await act(() => {
    shown.view?.onCameraChanged?.(true);
    shown.view?.onCameraChanged?.(true);
    cameraRef.current?.moveTo({ center: [16.4, 48.2], duration: 0 });
  });
  expect(take()).toEqual(SEARCH);

  // The press clears the flag for a running move, so the idle event after it returns early,
  // although it reports a quite different region. Only the action of the press is left.
  await act(() => {
    shown.view?.onPress?.();
    shown.view?.onIdle?.({
      center: [0, 0],
      zoom: 1,
      bounds: { northEast: [1, 1], southWest: [0, 0] },
    });
  });
  expect(take()).toEqual([actions.setRegionChanges.type]);
});

test('the selected vehicle leaves its group; a press on the map deselects it', async () => {
  const { store, take } = await open();
  // A function, because the sources have to be looked up again after each render.
  const pins = () => shown.sources.get('vehicles')?.features.map(({ key }) => key);
  expect(pins()).toEqual([7]);
  await act(() => store.dispatch(actions.selectSharingVehicleSuccess(vehicle)));
  expect(pins()).toEqual([]);

  take();
  await act(() => shown.view?.onPress?.());
  // The exact list also proves that the press sends nothing for dialogs, a legend or a point that
  // are not open.
  expect(take()).toEqual([actions.setRegionChanges.type, actions.selectSharingVehicle.type]);
});

test('only one vehicle, point of interest or legend is open at a time', async () => {
  const { store, take } = await open();
  const pointsData = [2, 3].map((id) => ({ id, position: vehicle.position }) as PointOfInterest);
  await act(() => {
    store.dispatch(actions.selectSharingVehicleSuccess(vehicle));
    store.dispatch(actions.openSharingModal(true));
    store.dispatch(actions.getPointsOfInterestSuccess({ pointsData }));
  });
  const points = [...shown.sources].find(([id]) => id.startsWith('pointsOfInterest'))?.[1];
  // One press per `act`, so that the state settles in between and point 3 is pressed while point 2
  // is already chosen.
  for (const point of points?.features ?? []) await act(() => points?.onPress?.(point));
  expect(take()).toContain(actions.selectSharingVehicle.type);
  // The choice of the second point may arrive only after the press has returned, hence the wait.
  await waitFor(() =>
    expect(store.getState().map.pointsOfInterest.selectedPoint).toMatchObject({ id: 3 }),
  );
  await act(() => store.dispatch(actions.openSharingModal(true)));
  expect(store.getState().map.pointsOfInterest.selectedPoint).toBeNull();

  // The legend is opened first; the height of a station sheet, reported after it, has to close it.
  await act(() => {
    store.dispatch(actions.setInfoDialog({ type: 'mapOverlayWarning', isVisible: true }));
    store.dispatch(actions.setStationSheetHeight({ id: 'dock', height: 300 }));
  });
  expect(store.getState().map.infoDialog.isVisible).toBe(false);
});

test('a press on a station shows the reward for parking there', async () => {
  const { store } = await open();
  const appProperties = { stationImage: 'https://velmora.example/station.png' };
  // One reward of each kind and one station without any, to cover each missing value.
  const rewards = [{ rentalRebate: 5 }, { numberOfRentals: 3 }, undefined];
  await act(() => {
    const value = { active: true };
    store.dispatch(getAppSettingsByKeySuccess([{ key: 'rewardStations', value }]));
    store.dispatch(actions.getBranchSuccess([{ id: 2, appProperties } as unknown as Branch]));
    const place = { branchId: 2, position: vehicle.position };
    // The index serves as the id, so the stations are 0, 1 and 2 at the same place.
    const rewardStations = rewards.map((reward, id) => ({ id, reward, ...place }));
    store.dispatch(actions.getRewardStationsByBranchIdSuccess({ rewardStations, vehicleId: 7 }));
    // `MapLayers` draws the reward stations only while there is a rental and the setting is
    // active, so both are needed before a pin can be pressed.
    store.dispatch(actions.getActiveRentalSuccess([{ id: 1, state: 'ACTIVE', vehicle } as Rental]));
  });
  const pins = [...shown.sources].find(([id]) => id.startsWith('stationsShapeSource'))?.[1];
  const told: unknown[] = [];
  for (const pin of pins?.features ?? []) {
    await act(() => pins?.onPress?.(pin));
    told.push(store.getState().map.setRewardsDescription.description);
  }
  // A value that the reward lacks becomes an empty string, which also clears what the station
  // before it left behind.
  expect(told).toEqual([
    { rentalRebate: 5, numberOfRentals: '' },
    { rentalRebate: '', numberOfRentals: 3 },
    { rentalRebate: '', numberOfRentals: '' },
  ]);
});

/**
 * Station 4 is the branch of the rental and station 5 the end of the booking in the test below.
 */
const stations = [4, 5].map(
  (id) => ({ id, types: ['STATION_BASED'], position: vehicle.position }) as Branch,
);
/**
 * The only branch with an operating area, so at most one zone can be counted.
 */
const area = {
  id: 2,
  businessArea: { type: 'MultiPolygon', coordinates: [] },
} as unknown as Branch;

// Each row starts in the mode opposite to what the map has to show, so the rental must win over
// the mode.
test.each<[string, string, Partial<Rental>, { areas: number; stations: number[] }]>([
  [
    'a vehicle on the street that was reserved in the mode of the stations',
    'STATION_BASED',
    { state: 'RESERVATION' },
    { areas: 1, stations: [] },
  ],
  [
    'a booked ride, even if the app has opened in the mode of the street',
    'FREE_FLOATING',
    { state: 'ACTIVE', bookingId: 9 },
    { areas: 0, stations: [5] },
  ],
])('the map shows the areas or stations for %s', async (_, mode, rental, expected) => {
  const { store } = await open();
  await act(() => {
    store.dispatch(actions.setModeApp(mode));
    store.dispatch(actions.getBranchSuccess([area, ...stations]));
    store.dispatch(getBookingByIdSuccess({ id: 9, endBranchId: 5 } as Booking));
    const held = { id: 1, branchId: 4, vehicle, ...rental } as Rental;
    store.dispatch(actions.getActiveRentalSuccess([held]));
  });
  // Collects the keys from every source whose id matches, since the ids have further parts after
  // the name.
  const keysOf = (names: RegExp) =>
    [...shown.sources].flatMap(([id, { features }]) =>
      names.test(id) ? features.map(({ key }) => key) : [],
    );
  const seen = { areas: keysOf(/^zones/).length, stations: keysOf(/^(booking|rental)/) };
  expect(seen).toEqual(expected);
});

test('a poll that brings nothing new leaves the map as it is', async () => {
  const { store } = await open();
  const before = shown.sources.get('vehicles');
  const { vehicles } = store.getState().map.getAllVehicles;
  await act(() => {
    // Repeats a poll: the request, then an answer with the vehicles that the store already holds.
    store.dispatch(actions.getAllVehicles());
    store.dispatch(actions.getAllVehiclesSuccess(vehicles as Vehicle[]));
  });
  // `toBe` compares the object itself, so a source that was rebuilt with equal content would fail.
  expect(shown.sources.get('vehicles')).toBe(before);
});

/**
 * The full sequence when nothing stands between the rider and the vehicle. The order counts, since
 * the test compares the whole list.
 */
const CHOSEN = [
  getTermsAndConditionsByVehicle,
  actions.getRentalRequirements,
  actions.getDirectionReset,
  actions.selectSharingVehicle,
  actions.openSharingModal,
];

// Columns are the rider, the customer record, the expected actions and the screens opened. Without
// a record the rider stays signed out and only the login screen opens. The third rider lacks the
// required first name and is redirected after the terms; the fourth lacks it too but goes through.
test.each([
  ['signed out', undefined, [], ['LoginOptions']],
  ['with a complete profile', { firstName: 'Ada' }, CHOSEN, []],
  [
    'who owes a name',
    { email: 'ada@velmora.example' },
    [getTermsAndConditionsByVehicle, redirection],
    [],
  ],
  ['who owes a name to the partner platform', { signInMethods: ['TAVIK'] }, CHOSEN, []],
])('a tap on a vehicle by a rider %s', async (_, customer, expected, screens) => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  const { store, take } = await open();
  const value = { profile: { firstName: { visible: true, required: true } } };
  store.dispatch(getAppSettingsByKeySuccess([{ key: 'user.requiredFields', value }]));
  if (customer) {
    store.dispatch(isSignedInSuccess());
    store.dispatch(getCustomerSuccess(customer));
  }
  take();
  const pins = shown.sources.get('vehicles');
  await act(() => pins?.onPress?.(pins.features[0] as never));
  expect(take()).toEqual(expected.map(({ type }) => type));
  expect(navigate.mock.calls.map(([name]) => name)).toEqual(screens);
  navigate.mockRestore();
});

// The columns are the zoom and the expected offset: 15 gives a camera move with 0.00135, 17 gives
// none.
test.each([
  ['from afar moves the camera to make room for the sheet', 15, 0.00135],
  ['from close by leaves the camera where it is', 17, undefined],
])('a tap on a vehicle %s', async (_, zoom, offset) => {
  const { store, cameraRef, moveToLocation } = await open();
  store.dispatch(isSignedInSuccess());
  // Stored as longitude, latitude, but `moveToLocation` takes the latitude first.
  const [longitude, latitude] = vehicle.position.coordinates;
  // The zoom has to be set before the press, because it decides whether the camera moves.
  await act(() => cameraRef.current?.moveTo({ center: [longitude, latitude], zoom, duration: 0 }));
  const pins = shown.sources.get('vehicles');
  await act(() => pins?.onPress?.(pins.features[0] as never));
  expect(moveToLocation.mock.calls).toEqual(
    offset ? [[latitude, longitude, { aboveSheet: true, zoom, offset }]] : [],
  );
});
