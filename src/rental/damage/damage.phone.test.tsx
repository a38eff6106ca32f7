/*
 * Takes the mounted app through a damage report whose photo comes from the library, against a test
 * backend. The answer to the report is held back until the rider has left the form, which shows
 * what a late answer does to the screen that is open by then.
 */
import { Alert } from 'react-native';
import { startBackend } from '@/testing/backend';
import { camera } from '@/testing/camera';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { createCity } from '../../../sandbox/city/city';
import { createDamages } from '../../../sandbox/rentals/damages';
import { createRentals } from '../../../sandbox/rentals/rentals';

jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  // Answers at once with one picture, whose path is looked for among the uploads at the end.
  launchImageLibraryAsync: async () => ({ assets: [{ uri: 'file:///library/dent.jpg' }] }),
}));

test('without the camera a picture can be chosen; a report that is answered late closes no other screen', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const { world, close } = await startBackend();
  world.use(createCity).vehicles.setTraffic(false);
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0);
  if (!rider) throw new Error('No rider');
  world.use(createRentals).create(rider, { vehicleId: 1001, startRentalState: 'ACTIVE' });
  // Set before the app is mounted, so that the photo screen finds the camera refused.
  camera.isAllowed = false;
  await mountApp();
  await signIn(world);

  await press('Damage report');
  await press('Seat');
  await hands.type('Type description', 'Torn');
  await press('Add a photo');
  await press('Choose a picture');
  // Has to be held before Save is pressed, or the answer could arrive while the form is still
  // open.
  const letGo = world.answers.hold({ method: 'POST', path: '/vehicles/*/damages' });
  await press('Save');
  await press('Back');
  await hands.seeButton('Edit Seat');
  // No alert yet: the rider is back at the parts while the report is still unanswered.
  expect(alert).not.toHaveBeenCalled();

  letGo();
  await hands.until(() => alert.mock.calls.length > 0);
  expect(alert.mock.calls.map(([title]) => title)).toEqual(['Thank you for reporting']);
  await hands.seeButton('Edit Seat');
  expect(camera.uploaded).toEqual([expect.stringContaining('/library/dent.jpg')]);
  expect(world.use(createDamages).reports()).toMatchObject([{ fileIds: [expect.any(String)] }]);
  await close();
}, 180_000);
