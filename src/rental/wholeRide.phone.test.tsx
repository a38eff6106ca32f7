/*
 * Takes one ride through the mounted app against a started backend, from the sign-in through
 * renting, parking, the final photo and the rating to the menu. Presses drive the app, while the
 * backend's own records show afterwards what has reached it.
 */
import { act } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { startBackend } from '@/testing/backend';
import { camera } from '@/testing/camera';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { signIn } from '@/testing/signIn';
import { createCity } from '../../sandbox/city/city';
import { createRentals } from '../../sandbox/rentals/rentals';

test('from the selected vehicle to the summary', async () => {
  const { world, close } = await startBackend();
  const rentals = world.use(createRentals);
  const { vehicles } = world.use(createCity);
  // Has to come before the app is mounted, so that the app starts with traffic already off.
  vehicles.setTraffic(false);
  const app = await mountApp();

  await signIn(world);

  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const map = require('@/map/store/actions') as typeof import('@/map/store/actions');
  const vehicle = vehicles.find(1001) ?? {};
  await act(async () => {
    // The vehicle is chosen through the store, so the test needs no marker on the map.
    store.dispatch(map.selectSharingVehicle(vehicle));
    store.dispatch(map.openSharingModal(true));
  });
  await press('Reservation');
  await press('No');
  await press('Rent');
  await press('Park');
  await press('Stop Rental');
  await press('Take a photo');

  await app.findByText('Rate your ride');
  // The price needs exactly two decimals: €3.50 fits, €3.5 does not.
  await app.findByText(/^€\d+\.\d\d$/);
  await press('5 / 5', 'radio');
  await press('Done');
  await app.findByRole('button', { name: 'Menu' });
  const { body, path } = await world.record.until({
    method: 'POST',
    path: '/rentals/5001/feedback',
  });
  expect([path, body]).toEqual(['/rentals/5001/feedback', { rating: 5, ratingDescription: '' }]);
  expect(rentals.photoOf(5001)).toBeTruthy();
  expect(camera.uploaded).toEqual([
    Platform.OS === 'ios' ? '/photos/1.jpg' : 'file:///photos/1.jpg',
  ]);
  await close();
});
