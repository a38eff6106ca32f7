/*
 * Follows one rider through the mounted app, from sign-in to a tap on a point of interest, and
 * reads the props that arrive at the native map views. Helpers find those views, press features
 * and report camera moves as the native side would. Spies then count camera commands and renders
 * of sources, which shows that the camera isn't sent back and that a poll redraws only what it
 * affects. The steps build on each other: vehicles load only after the pan, and the later polls
 * change those same vehicles.
 */
import { ShapeSource } from '@rnmapbox/maps';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { NativeModules, PixelRatio, Platform } from 'react-native';
import type { TestInstance } from 'test-renderer';
import { getAppSettingsByKeySuccess } from '@/core/store/actions';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { signIn } from '@/testing/signIn';
import { createAnalytics } from '../../sandbox/analytics/events';
import { createCity } from '../../sandbox/city/city';

// Runs the whole app with the map kit's own JavaScript, and checks what reaches the native views.

const RIDER = [16.3801, 48.2101];
/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`.
 */
const mockLoadedKits: string[] = [];

// The factory runs when the kit is first required, so the list shows whether the app has loaded it
// yet.
jest.mock('posthog-react-native', () => {
  mockLoadedKits.push('analytics');
  return jest.requireActual('posthog-react-native');
});

/**
 * Throws when nothing matches, which lets `waitFor` use it to wait for a view.
 */
function native(type: string, holds = (_props: TestInstance['props']) => true): TestInstance {
  const [view] = screen.container.queryAll((each) => each.type === type && holds(each.props));
  if (!view) throw new Error(`There is no such ${type}`);
  return view;
}

/**
 * Compares the beginning of the id only, so an id may carry a suffix.
 */
const source = (id: string) => native('RNMBXShapeSource', (props) => props.id.startsWith(id));
/**
 * The shape crosses to the native side as a JSON string and has to be parsed.
 */
const featuresOf = (id: string): GeoJSON.Feature[] => JSON.parse(source(id).props.shape).features;

const pressFirstOf = (id: string) =>
  act(() =>
    source(id).props.onMapboxShapeSourcePress({
      nativeEvent: { payload: { features: featuresOf(id).slice(0, 1) } },
    }),
  );

/** Reports to the app that the camera has moved there and stopped. */
async function panTo(longitude: number, latitude: number) {
  // A box of 0.02 degrees around the centre: for latitude 48.207 it reaches from 48.197 to 48.217.
  const bounds = {
    ne: [longitude + 0.01, latitude + 0.01],
    sw: [longitude - 0.01, latitude - 0.01],
  };
  const payload = { properties: { center: [longitude, latitude], zoom: 15, bounds } };
  const { onCameraChanged, onMapChange } = native('RNMBXMapView').props;
  // Both events belong to one move: the camera has changed, and then the map has come to rest.
  await act(() => {
    onCameraChanged({ nativeEvent: { payload } });
    onMapChange({ nativeEvent: { type: 'MapIdle', payload } });
  });
}

test('the map finds the rider, stays where it is moved, and gets only what has changed', async () => {
  const sandbox = await startBackend({ analytics: true, tenant: 'meadow' });
  const { world } = sandbox;
  world.use(createCity).vehicles.setTraffic(false);
  world.settings.set('map.clusterImage', { isVisible: false, branchImages: false });
  // The test dispatches the answers of polls itself, and a real poll would overwrite them.
  world.settings.set('rental', { fetchVehiclesTimeIntervalMilliseconds: 3_600_000 });
  const [longitude, latitude] = RIDER;
  jest
    .spyOn(jest.requireMock('expo-location'), 'getLastKnownPositionAsync')
    .mockResolvedValue({ coords: { longitude, latitude }, timestamp: Date.now() });
  jest.spyOn(require('react-native'), 'findNodeHandle', 'get').mockReturnValue(() => 1);
  await mountApp();
  const rider = await signIn(world);
  // Loaded only after the app is mounted; the `typeof import` types are erased and load nothing.
  const { store }: typeof import('@/core/store/access') = require('@/core/store/access');
  const actions: typeof import('@/map/store/actions') = require('@/map/store/actions');
  await waitFor(() =>
    expect(store.getState().auth.getCustomer.customer.email).toBe(rider.customer.email),
  );

  // The kit creates the native map only once it knows its size.
  const layout = { nativeEvent: { layout: { width: 390, height: 844 } } };
  // Only frames without children take the layout.
  const frames = screen.container.queryAll(
    ({ props, children }) => props.onLayout && children.length === 0,
  );
  for (const frame of frames) await fireEvent(frame, 'layout', layout);
  // This is the spy's own list, which grows with later calls, so the check further down sees new
  // moves too.
  const moves = jest.mocked(NativeModules.RNMBXCameraModule.updateCameraStop).mock.calls;
  await waitFor(() => expect(moves).toHaveLength(1));
  // The first argument is the view's handle, the second the camera stop, whose centre is itself a
  // JSON string.
  expect(JSON.parse(moves[0][1].centerCoordinate).geometry.coordinates).toEqual(RIDER);

  // Kept to compare by identity after the redraw: a new object with equal values would fail the
  // check as well.
  const declared = native('RNMBXCamera').props.stop;
  await panTo(16.37, 48.207);
  // Shows that the pan has reached the store before the test counts vehicles.
  await waitFor(() => expect(store.getState().map.lastLoadedCircleArea.latitude).toBe(48.207));
  await waitFor(() => expect(featuresOf('vehicles').length).toBeGreaterThan(50));
  await waitFor(() => source('pointsOfInterest'));
  await waitFor(() => source('chargingStations'));
  // New colours cause the whole screen to be drawn again.
  const colors = [{ key: 'theme.colors.main', value: { active: '#123456' } }];
  await act(() => store.dispatch(getAppSettingsByKeySuccess(colors)));
  expect(native('RNMBXCamera').props.stop).toBe(declared);
  expect(moves).toHaveLength(1);

  // On Android the hit box is expected in physical pixels: at a ratio of 2, 9 becomes 18.
  const pixels = Platform.OS === 'android' ? PixelRatio.get() : 1;
  expect(source('vehicles').props.hitbox).toEqual({ width: 9 * pixels, height: 9 * pixels });
  expect(source('shapeLocationSource').props.hitbox.width).toBe(44 * pixels);

  // Calls through to the real render and records each instance, from which `poll` reads the ids.
  const render = jest.spyOn(ShapeSource.prototype, 'render');
  type Vehicles = Parameters<typeof actions.getAllVehiclesSuccess>[0];
  async function poll(change: (vehicle: Vehicles[number], place: number) => Vehicles[number]) {
    // Forgets earlier renders, so the answer covers this poll alone.
    render.mockClear();
    const held = store.getState().map.getAllVehicles.vehicles as Vehicles;
    await act(() => store.dispatch(actions.getAllVehiclesSuccess(held.map(change))));
    return render.mock.contexts.map(({ props }: ShapeSource) => props.id).sort();
  }
  // Copies every level it changes; the held record must stay as it was for the change to be
  // noticed.
  const moved = (vehicle: Vehicles[number]): Vehicles[number] => {
    const [east, north] = vehicle.position.coordinates;
    return { ...vehicle, position: { ...vehicle.position, coordinates: [east + 0.0002, north] } };
  };
  // The first 50 vehicles move and the rest keep their identity.
  expect(await poll((vehicle, place) => (place < 50 ? moved(vehicle) : vehicle))).toEqual([
    'shapeLocationSource',
    'vehicles',
  ]);
  // A new charge redraws no source, yet the store has it: the sheet opened below shows 7 %.
  expect(
    await poll((vehicle) => ({ ...vehicle, stateOfCharge: 7, remainingKilometers: undefined })),
  ).toEqual([]);

  // The sheet opens with the latest record from the list, before the vehicle's details have loaded.
  world.answers.arrange({ path: '/vehicles/*', hang: true, times: 0 });
  await pressFirstOf('vehicles');
  await screen.findByText('7 %');

  // Opening a vehicle must not load analytics; the first event does.
  expect(mockLoadedKits).toEqual([]);
  await pressFirstOf('pointsOfInterest');
  const events = world.use(createAnalytics);
  await waitFor(() => expect(events).toHaveLength(1));
  expect(events[0]).toMatchObject({
    event: 'pointOfInterest',
    properties: {
      pointOfInterestId: expect.any(Number),
      branchId: expect.any(Number),
      categoryId: expect.any(Number),
      $set: { email: rider.customer.email },
    },
  });
  await sandbox.close();
});
