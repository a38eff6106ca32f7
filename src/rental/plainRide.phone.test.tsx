/*
 * Takes one new rider through a whole ride against the "plain" tenant: sign-up, scan, parking,
 * driving on, the final photo and the rating. Each step needs the screen that the step before
 * leaves behind. At the end the backend itself must hold exactly one ended rental for this rider,
 * on the scanned vehicle.
 */
import { screen } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { camera } from '@/testing/camera';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signUp } from '@/testing/signIn';
import { createCity } from '../../sandbox/city/city';
import { CENTRE } from '../../sandbox/city/geometry';
import { createRentals } from '../../sandbox/rentals/rentals';

test('a backend that sends no more than it must is enough from the sign-up to the end of a ride', async () => {
  const { world, close } = await startBackend({ tenant: 'plain' });
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  const id = vehicles.near(CENTRE.latitude, CENTRE.longitude, 1, [12])[0]?.id ?? 0;
  await mountApp();
  const rider = await signUp(world);

  // The code is in the camera's sight before the press that opens the scanner.
  camera.inSight = String(id);
  await press('Scan a vehicle');
  for (const name of ['Park', 'Drive']) await press(name);
  await hands.seeButton('Park');
  // The position is given longitude first, unlike near() above, which takes the latitude first.
  vehicles.place(id, [CENTRE.longitude, CENTRE.latitude]);
  await press('Stop Rental');
  await press('Take a photo');
  await hands.see('Rate your ride');
  // Nothing unknown shows as a price of 0, as "undefined" or as a text key.
  expect(screen.queryAllByText(/[€¥]|undefined|NaN|^[A-Z]\w+\.\w/)).toEqual([]);
  await press('Done');
  await hands.seeButton('Scan a vehicle');
  expect(world.use(createRentals).of(rider, ['ENDED'])).toMatchObject([{ vehicle: { id } }]);
  await close();
}, 180_000);
