/*
 * Walks through the mounted app, against a simulated backend, from a booking's check-in to its
 * running ride, by way of a deposit notice, a scan and an identity prompt. The backend's record of
 * requests shows what has been sent at which point, so the checks depend on the order of the
 * presses.
 */
import { act } from '@testing-library/react-native';
import { authenticateAsync } from 'expo-local-authentication';
import { Alert } from 'react-native';
import { storage } from '@/platform/storage';
import { startBackend } from '@/testing/backend';
import { camera } from '@/testing/camera';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { addBookings } from '../../../sandbox/bookings/due.fixture';
import { createCity } from '../../../sandbox/city/city';
import { createTutorials } from '../../../sandbox/tenants/tutorials';

// The first prompt is cancelled and later ones succeed, so one press of "Verify" is needed to get
// on.
jest.mock('expo-local-authentication', () => ({
  SecurityLevel: {},
  getEnrolledLevelAsync: async () => 1,
  authenticateAsync: jest
    .fn()
    .mockResolvedValueOnce({ success: false, error: 'user_cancel' })
    .mockResolvedValue({ success: true }),
}));

test("from the pick-up dialog through a city car's steps to the ride", async () => {
  const { world, close } = await startBackend({ tenant: 'harbour' });
  world.use(createCity).vehicles.setTraffic(false);
  world.use(createTutorials).replace([]);
  await storage.setItem('isModeInfoDialogSeen', 'true');
  const app = await mountApp();
  const [{ id, vehicleId }] = addBookings(world, await signIn(world));
  // Paths of the POST requests so far that concern bookings or rentals; flatMap drops the others.
  const sent = () =>
    world.record
      .list({ method: 'POST' })
      .flatMap(({ path }) => (/^\/(bookings|rentals)/.test(path) ? [path] : []));

  // Scanning the booked car like a vehicle on the street doesn't start it, but leads to its pick-up.
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  // Object() turns a booking that isn't there yet into an empty object, so polling its id gives
  // undefined instead of throwing.
  await hands.until(() => Object(store.getState().map.activeBooking.booking).id === id);
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  camera.inSight = `0${vehicleId}`;
  await press('Scan a vehicle');
  await hands.until(() => alert.mock.calls.length > 0);
  const [title, , buttons] = alert.mock.lastCall ?? [];
  expect(title).toBe('Wrong code');
  // Nothing is in sight from here until the code is set again for the scan that follows the
  // deposit.
  camera.inSight = undefined;
  await act(async () => buttons?.[0]?.onPress?.());
  await press('Check in');
  await press('Scan to Start');
  await app.findByText('Credit Card Deposit');
  camera.inSight = `0${vehicleId}`;
  await press('OK');

  // If the rider cancels the system's prompt, nothing starts; the icon opens it again.
  await hands.until(() => jest.mocked(authenticateAsync).mock.calls.length === 1);
  expect(sent()).toEqual([`/bookings/${id}/check-in`]);
  await press('Verify');

  await hands.seeButton('Lock the car');
  // The successful prompt adds one request, the pick-up.
  expect(sent()).toEqual([`/bookings/${id}/check-in`, `/bookings/${id}`]);
  expect(app.queryByText('Scan to Start')).toBeNull();
  await close();
});
