/*
 * Plays one rider's session with two vehicles through the mounted app and a test backend: scan,
 * damage report, second scan, and the end of both rides. The steps build on each other, so their
 * order matters. The checks at the end read what the backend has recorded, not only what the
 * screen shows.
 */
import { Alert, Platform } from 'react-native';
import { startBackend } from '@/testing/backend';
import { camera } from '@/testing/camera';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { createCity } from '../../sandbox/city/city';
import { CENTRE } from '../../sandbox/city/geometry';
import { createDamages } from '../../sandbox/rentals/damages';
import { createRentals } from '../../sandbox/rentals/rentals';

test('from the QR button through a damage report and a second vehicle to both summaries', async () => {
  // Presses the first button of each alert at once, so that no alert holds the session up. The
  // titles are checked at the end.
  const alert = jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _text, buttons) => buttons?.[0]?.onPress?.());
  const { world, close } = await startBackend();
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  const [first = 0, second = 0] = vehicles
    .near(CENTRE.latitude, CENTRE.longitude, 1, [12])
    .map(({ id }) => id);
  const app = await mountApp();
  await signIn(world);

  // The first code is a link that ends in the id. The second vehicle's code below is the bare id,
  // so both forms are covered.
  camera.inSight = `https://velmora.example/vehicle/${first}`;
  await press('Scan a vehicle');
  await hands.until(() => world.record.list({ method: 'POST', path: '/rentals' }).length > 0);
  await hands.seeButton('Add vehicles');

  await press('Damage report');
  await press('Deck');
  await hands.type('Type description', 'Cracked');
  await press('Add a photo');
  await press('Take a photo');
  await press('Save');
  await press('Edit Deck');
  // Only Android can send a report again without a new photo.
  await app.findByRole('button', { name: 'Save', disabled: Platform.OS === 'ios' });
  await press('Back');
  await hands.seeButton('Edit Deck');
  await press('Back');

  camera.inSight = String(second);
  await press('Add vehicles');
  await press('Check Out');
  // Here the longitude comes first, while the search above takes the latitude first.
  for (const id of [first, second]) vehicles.place(id, [CENTRE.longitude, CENTRE.latitude]);
  await press(`Check Out ${first}`);
  await press('Take a photo');
  // Matches a whole text such as €3.50, but neither €3.5 nor €12.
  await hands.see(/^€\d+\.\d\d$/);
  await press('Done');
  await press('Stop Rental');
  await press('Take a photo');
  await hands.see(/^€\d+\.\d\d$/);
  await press('Done');
  await hands.seeButton('Scan a vehicle');

  const rentals = world.use(createRentals);
  // A path such as /rentals/42/operation splits into '', 'rentals', '42' and 'operation', so index
  // 2 is the rental's id.
  const ended = world.record
    .list()
    .filter(({ path }) => path.endsWith('/operation'))
    .map(({ path }) => Number(path.split('/')[2]));
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0);
  // The array must match in length and order, too: exactly two operations, the first vehicle's
  // before the second's.
  expect(rider && ended.map((id) => rentals.get(rider, id))).toMatchObject([
    { state: 'ENDED', vehicle: { id: first } },
    { state: 'ENDED', vehicle: { id: second } },
  ]);
  expect(world.record.list({ method: 'POST', path: '/rentals' })).toHaveLength(2);
  expect(world.use(createDamages).reports()).toMatchObject([
    { vehicleId: first, rentalId: ended[0], part: 'DECK', fileIds: [expect.any(String)] },
  ]);
  expect(alert.mock.calls.map(([title]) => title)).toEqual(['Thank you for reporting']);
  await close();
}, 180_000);
