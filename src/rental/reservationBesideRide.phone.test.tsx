/*
 * Runs a ride and a reservation side by side and acts on the reservation through its card. Three
 * reservations on two vehicles follow one another: the first is cancelled, the second is started
 * by its button, and the third by scanning the vehicle's code. The test compares the screen with
 * the backend's records along the way, so the order of the steps matters.
 */
import { act } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { camera } from '@/testing/camera';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { createCity } from '../../sandbox/city/city';
import { CENTRE } from '../../sandbox/city/geometry';
import { createRentals } from '../../sandbox/rentals/rentals';
import { createTutorials } from '../../sandbox/tenants/tutorials';

test('the card of a reservation beside a ride cancels it, or starts it as the tenant demands', async () => {
  const { world, close } = await startBackend();
  world.settings.set('rental', {
    cancelReservationConfirmation: true,
    cancelReservationFeedback: false,
  });
  const tutorials = world.use(createTutorials);
  const [guide] = tutorials.list();
  if (!guide) throw new Error('No tutorial');
  const guideFor = (category: number, title: string) => ({
    ...guide,
    trigger: ['START_RENTAL'],
    vehicleCategoryIds: [category],
    singleView: false,
    slides: [{ title, description: 'And ride.' }],
  });
  // The vehicles are looked up with 12, so the helmet guide has to appear although the one for
  // category 13 is listed first.
  tutorials.replace([guideFor(13, 'Fasten your belt'), guideFor(12, 'Wear a helmet')]);
  const rentals = world.use(createRentals);
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0);
  if (!rider) throw new Error('No rider');
  const [ridden = 0, first = 0, second = 0] = vehicles
    .near(CENTRE.latitude, CENTRE.longitude, 1, [12])
    .map(({ id }) => id);
  const reserve = (vehicleId: number) =>
    rentals.create(rider, { vehicleId, startRentalState: 'RESERVATION' }).id;
  const unwanted = reserve(first);
  // Both rentals exist before the app is mounted, so it starts with a ride and a reservation at
  // once.
  rentals.create(rider, { vehicleId: ridden, startRentalState: 'ACTIVE' });
  await mountApp();
  await signIn(world);

  await press('Check Out');
  await press(`Cancel reservation ${first}`);
  await press('Yes');
  await hands.seeButton('Stop Rental');
  expect(rentals.get(rider, unwanted).state).toBe('CANCELLED');

  const wanted = reserve(second);
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const map = require('@/map/store/actions') as typeof import('@/map/store/actions');
  // The second reservation was made directly in the backend, so the app has to load the rentals
  // again before its card can be pressed.
  await act(async () => store.dispatch(map.getActiveRental()));
  await press('Parking');
  await press(`Rent ${second}`);
  await hands.see('Wear a helmet');
  // Seeing the guide doesn't start the ride yet; the reservation stands until "Done" is pressed.
  expect(rentals.get(rider, wanted).state).toBe('RESERVATION');
  await press('Done');
  await hands.seeButton(`Lock ${second}`);
  expect(rentals.get(rider, wanted).state).toBe('ACTIVE');

  // For a tenant that lets only the vehicle's code start a ride.
  const scanned = reserve(first);
  world.settings.set('rental', { qrUnlock: true });
  const settings = require('@/core/store/actions') as typeof import('@/core/store/actions');
  await act(async () => {
    store.dispatch(settings.getAppSettingsByKey());
    store.dispatch(map.getActiveRental());
  });
  // The new setting has to be in the store before the press, or the button would still start the
  // ride without a scan.
  await hands.until(() => store.getState().auth.settings.rental.qrUnlock);
  // Emptied so that the list checked at the end holds just the requests of this last start.
  world.record.clear();
  await press(`Rent ${first}`);
  await hands.until(() => camera.view !== undefined);
  // Calls the camera's handler with the vehicle's id, as a scan would.
  await act(async () => camera.view?.onBarcodeScanned?.({ data: String(first) }));
  await hands.see('Wear a helmet');
  await press('Done');
  await hands.seeButton(`Lock ${first}`);
  // The one POST goes to the existing reservation, so the scan started that one and created no
  // second rental.
  expect(world.record.list({ method: 'POST' })).toMatchObject([
    { path: `/rentals/${scanned}/operation` },
  ]);
  await close();
}, 180_000);
