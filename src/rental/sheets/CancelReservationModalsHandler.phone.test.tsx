/*
 * Runs the whole app against a test backend and checks that a confirmed cancellation still goes
 * through when the app moves to the background during the question about reasons. The reservation
 * is created on the backend before the app mounts, and the result is read there too.
 */
import { act } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { createCity } from '../../../sandbox/city/city';
import { CENTRE } from '../../../sandbox/city/geometry';
import { createRentals } from '../../../sandbox/rentals/rentals';

test('whoever has said that they cancel may put the phone away over the question why', async () => {
  // The map's stand-in misses the phone at each movement.
  jest.spyOn(console, 'warn').mockImplementation();
  const { world, close } = await startBackend();
  // Both steps are switched on, so the question about reasons follows the confirmation.
  world.settings.set('rental', {
    cancelReservationConfirmation: true,
    cancelReservationFeedback: true,
  });
  const rentals = world.use(createRentals);
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0);
  const [vehicle] = vehicles.near(CENTRE.latitude, CENTRE.longitude, 1, [12]);
  if (!rider || !vehicle) throw new Error('No rider or vehicle');
  // Only who is near enough is asked why.
  vehicles.place(vehicle.id, [CENTRE.longitude, CENTRE.latitude]);
  const { id } = rentals.create(rider, { vehicleId: vehicle.id, startRentalState: 'RESERVATION' });
  await mountApp();
  await signIn(world);

  await press('Cancel reservation');
  await press('Yes');
  await hands.see('Changed my mind');
  // The listeners are taken from the mocked `addEventListener` and called by hand. The loop runs
  // over a copy, because a listener may register another one meanwhile.
  const { calls } = jest.mocked(AppState.addEventListener).mock;
  await act(async () => {
    for (const [, listener] of [...calls]) listener('background');
  });
  // The cancellation reaches the backend asynchronously, so the test waits for the state instead
  // of reading it once.
  await hands.until(() => rentals.get(rider, id).state === 'CANCELLED');
  await close();
});
