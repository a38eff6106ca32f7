/*
 * Drives the mounted app against a sandbox backend that the test can reach through `world`. A
 * rider buys a package, takes a ride and pays with the credit; the sums are then checked on the
 * screens and in the backend's own records. The steps build on each other, since each press needs
 * the screen that the earlier ones have led to.
 */
import { act } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { answerAlerts, press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { createCity } from '../../sandbox/city/city';
import { CENTRE } from '../../sandbox/city/geometry';
import {
  chargesOf,
  KICK_SCOOTER,
  plainVehicle,
  riderNamed,
} from '../../sandbox/wallet/wallet.fixture';

test('a rider buys credit, pays for a ride with it, and finds both in the history', async () => {
  const alerts = answerAlerts();
  const { world, close } = await startBackend();
  world.settings.set('rental', { takePhotoAfterRental: false });
  // With the clock stopped, the length of the ride doesn't depend on how fast the test runs.
  world.clock.stop();
  const jonas = riderNamed(world, 'jonas');
  const vehicle = plainVehicle(world, KICK_SCOOTER);
  await mountApp();
  await signIn(
    world,
    world.sampleRiders.find(({ id }) => id === jonas.id),
  );

  for (const name of ['Menu', 'Packages']) await press(name);
  for (const name of [/^Explorer/, /^Commuter/]) await press(name, 'radio');
  await press('Add €25.00 for €21.00');
  await hands.seeButton('Add funds');
  await hands.see('€25.00');
  expect(alerts).toEqual(['Confirmation', 'Successful']);
  await press('Close');
  for (const name of ['Menu', 'Wallet', 'Balance History']) await press(name);
  await hands.see('+€25.00');
  for (const name of ['Close', 'Close']) await press(name);

  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const map = require('@/map/store/actions') as typeof import('@/map/store/actions');
  // Selects the vehicle through the store instead of the map. `act` lets React apply both updates
  // before the next press.
  await act(async () => {
    store.dispatch(map.selectSharingVehicle(vehicle));
    store.dispatch(map.openSharingModal(true));
  });
  for (const name of ['Reservation', 'No', 'Rent']) await press(name);
  await hands.seeButton('Lock the car');
  // The only place where the test itself moves the clock: ten minutes of riding.
  world.clock.advance(10 * 60_000);
  await press('Lock the car');
  await hands.seeButton('Unlock the car');
  // The position is given as longitude first, then latitude.
  world.use(createCity).vehicles.place(vehicle.id, [CENTRE.longitude, CENTRE.latitude]);
  await press('Stop Rental');
  await hands.see('-€3.20');
  // The credit covers the whole ride, so nothing is left to pay: €25.00 less €3.20 gives the
  // €21.80 seen below.
  await hands.see('Total: €0.00');

  for (const name of ['Done', 'Menu', 'Wallet']) await press(name);
  await hands.see('€21.80');
  await press('Balance History');
  await hands.see('+€25.00');
  await hands.see('-€3.20');
  await hands.see('No more balances');
  expect(world.record.list({ path: '/packages/buy' })).toHaveLength(1);
  // Charges are in cents. The single 2100 is the €21.00 for the package, so the ride itself
  // charged nothing.
  expect(chargesOf(world, jonas)).toEqual([2100]);
  await close();
});
