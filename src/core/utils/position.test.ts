/*
 * Checks how the app finds the rider, asks for a way, opens a navigation app and picks map pins.
 * The platform's location and links are replaced by mocks, and `locationIs` connects a small store
 * whose `dispatch` records what the code sends. Each test starts with location enabled, permission
 * granted and one known fix, then changes only what its case needs.
 */
import { buildValues } from '@/platform/buildValues';
import { device } from '@/platform/device';
import { links } from '@/platform/links';
import { location } from '@/platform/location';
import { connectStore } from '../store/access';
import { checkLocationPermissionMap, getDirection } from '../store/actions';
import type { RootState } from '../store/state';
import { getMapPinIcons } from './mapPins';
import { getCoordinates, getDirectionAndDistance, getMapDirections } from './position';

jest.mock('@/platform/location', () => ({
  location: { hasPermission: jest.fn(), getFix: jest.fn() },
}));
// `open` has to return a promise, because `getMapDirections` calls `catch` on the result. A bare
// `jest.fn()` would return undefined and throw there.
jest.mock('@/platform/links', () => ({ links: { open: jest.fn(async () => undefined) } }));

const { hasPermission, getFix } = jest.mocked(location);
const dispatch = jest.fn();
/**
 * Longitude comes first here, as in the records; a fix names its two values instead.
 */
const station = { position: { coordinates: [16.37, 48.2] as [number, number] } };

function locationIs(isEnabledLocation: boolean) {
  const state = { map: { isEnabledLocation } } as RootState;
  connectStore({ getState: () => state, dispatch });
}

// `clearAllMocks` forgets calls but keeps implementations, so the mocked `open` still returns its
// promise.
beforeEach(() => {
  jest.clearAllMocks();
  locationIs(true);
  hasPermission.mockResolvedValue(true);
  getFix.mockResolvedValue({ coords: { latitude: 48.21, longitude: 16.38 }, timestamp: 0 });
});

// The fix has no accuracy, so the third value falls back to 0.
test('the position is latitude first, and the map learns that it may be used', async () => {
  expect(await getCoordinates()).toEqual([48.21, 16.38, 0]);
  expect(dispatch).toHaveBeenCalledWith(checkLocationPermissionMap(true));
});

test('without permission, an answer or a fix there is no position', async () => {
  hasPermission.mockResolvedValueOnce(false);
  expect(await getCoordinates()).toEqual([null, null]);
  expect(dispatch).toHaveBeenLastCalledWith(checkLocationPermissionMap(false));
  hasPermission.mockRejectedValueOnce(new Error('unavailable'));
  expect(await getCoordinates()).toEqual([null, null]);
  // Neither a refusal nor a failed permission check may reach the location service; only the next
  // case does.
  expect(getFix).not.toHaveBeenCalled();
  getFix.mockRejectedValueOnce(new Error('time-out'));
  expect(await getCoordinates()).toEqual([null, null]);
});

// The station gives the start and the fix gives the end. No profile is passed, so the default has
// to be 'foot'.
test('the way leads from the target to the rider', async () => {
  await getDirectionAndDistance(station);
  const way = { startLng: 16.37, startLat: 48.2, endLng: 16.38, endLat: 48.21, profile: 'foot' };
  expect(dispatch).toHaveBeenCalledWith(getDirection(way));
});

test('no way is asked for without location, fix or target', async () => {
  await getDirectionAndDistance({});
  getFix.mockRejectedValueOnce(new Error('time-out'));
  await getDirectionAndDistance(station);
  locationIs(false);
  // The first two calls did ask for a fix, since the target is checked only afterwards. Their
  // calls must be forgotten before the next check can show that disabled location stops the code
  // earlier.
  getFix.mockClear();
  await getDirectionAndDistance(station);
  expect(getFix).not.toHaveBeenCalled();
  expect(dispatch).not.toHaveBeenCalled();
});

// The first call relies on `device.os` not being 'ios' yet. Both addresses take latitude first, so
// [16.37, 48.2] becomes 48.2,16.37.
test('directions open in the app of each platform', () => {
  jest.replaceProperty(buildValues, 'MAPS_SERVICE_URL', 'https://maps.example');
  getMapDirections(station.position);
  expect(links.open).toHaveBeenLastCalledWith('google.navigation:q=48.2,16.37&mode=l');
  jest.replaceProperty(device, 'os', 'ios');
  // A third coordinate, the height, must not get into the address.
  const height = 171;
  getMapDirections({ coordinates: [...station.position.coordinates, height] as never });
  expect(links.open).toHaveBeenLastCalledWith(
    'https://maps.example/maps?f=d&daddr=48.2,16.37&sspn=0.2,0.1&nav=1',
  );
  // A single coordinate makes no place: nothing is opened, and the count stays at the two calls
  // above.
  getMapDirections({ coordinates: [16.37] as never });
  expect(links.open).toHaveBeenCalledTimes(2);
});

// An icon of the record's own wins even when it is empty, and then `defaultIcon` is false. A type
// without pins falls back to Car; 'constructor' is among the cases because plain objects inherit
// that name, so a bare lookup would find something.
test.each([
  [{ type: 'CAR' }, 'reward.active', /\/map_pins\/Car\/reward-active\.png$/, true],
  [{ type: 'BOOKING' }, 'default', /\/map_pins\/Station\/default\.png$/, true],
  [{ type: 'CAR', 'icon.map.reward.active': 'own.png' }, 'reward.active', /^own\.png$/, false],
  [{ type: 'CAR', 'icon.map.default': '' }, 'default', /^$/, false],
  [{ type: 'CAR' }, 'noFilterMatch', /^$/, false],
  [{ type: 'constructor' }, 'default', /\/map_pins\/Car\/default\.png$/, true],
  [{}, 'default', /\/map_pins\/Car\/default\.png$/, true],
  [undefined, 'default', /^$/, false],
])('the pin of %j for "%s"', (properties, state, icon, defaultIcon) => {
  expect(getMapPinIcons(properties, state)).toEqual({
    icon: expect.stringMatching(icon),
    defaultIcon,
  });
});
