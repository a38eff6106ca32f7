import { act, screen } from '@testing-library/react-native';
import { Alert, type AlertButton } from 'react-native';
import { delay } from '@/core/utils/values';
import { startBackend } from '@/testing/backend';
import { camera } from '@/testing/camera';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { GROUP_OWNER } from '../../../sandbox/business/samples';
import { createCity } from '../../../sandbox/city/city';
import { createTutorials } from '../../../sandbox/tenants/tutorials';

const CODE = '1001';
/** Longer than a read takes to become a request, and than a code takes to count as gone. */
async function wait() {
  // In steps, because nothing is drawn until an `act` ends.
  for (let step = 0; step < 13; step++) await act(() => delay(200));
}

test('whatever holds an unlock up, the rider can go on, and only one ride comes of it', async () => {
  const alerts: { title?: string | null; buttons?: AlertButton[] }[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((title, _text, buttons) => {
    alerts.push({ title, buttons });
  });
  const answer = async (title: string, button: string) => {
    await hands.until(() => alerts.length > 0);
    const alert = alerts.shift();
    expect(alert?.title).toBe(title);
    await act(async () => alert?.buttons?.find(({ text }) => text === button)?.onPress?.());
  };

  const { world, close } = await startBackend();
  world.use(createCity).vehicles.setTraffic(false);
  const tutorials = world.use(createTutorials);
  const [guide] = tutorials.list();
  if (!guide) throw new Error('No tutorial');
  const slides = [{ title: 'Find one nearby', description: 'And ride.' }];
  tutorials.replace([
    { ...guide, id: 1, slides, trigger: ['FIRST_RENTAL'] },
    { ...guide, id: 2, slides, trigger: ['START_RENTAL'], vehicleCategoryIds: [11] },
  ]);
  await mountApp();
  await signIn(
    world,
    world.sampleRiders.find(({ email }) => email === GROUP_OWNER),
  );
  const { NavigationService, isOn } =
    require('@/core/navigation') as typeof import('@/core/navigation');
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const map = require('@/map/store/actions') as typeof import('@/map/store/actions');
  const auth = require('@/signin/store/actions') as typeof import('@/signin/store/actions');
  const rentals = () => world.record.list({ method: 'POST', path: '/rentals' });

  // Without the permission: the page that explains it.
  camera.isAllowed = false;
  await press('Scan a vehicle');
  await hands.seeButton('Settings');

  // Once the camera is allowed in the system's settings, the scanner below that page shows its picture.
  await act(async () => store.dispatch(auth.setAppState('background')));
  camera.isAllowed = true;
  await act(async () => store.dispatch(auth.setAppState('active')));
  await act(async () => NavigationService.back());
  await hands.until(() => camera.view !== undefined);

  // Closed right after the read: nothing follows.
  await hands.seeButton('Enter code instead');
  await act(async () => camera.view?.onBarcodeScanned?.({ data: CODE }));
  await act(async () => NavigationService.back());
  await wait();
  expect(alerts).toEqual([]);

  // A step of a pick-up accepts only its own vehicle's code, and none while an alert is open. It doesn't ask who pays,
  // because the booking has a payer.
  const pickUps: unknown[] = [];
  const { dispatch } = store;
  jest.spyOn(store, 'dispatch').mockImplementation((action) => {
    if (!map.pickUpVehicle.match(action)) return dispatch(action);
    pickUps.push(action.payload);
    return action;
  });
  camera.inSight = '1002';
  await act(async () =>
    NavigationService.navigate('Camera', { nextScreens: [], bookingId: 7, vehicleCode: CODE }),
  );
  await hands.until(() => alerts.length > 0);
  camera.inSight = CODE;
  await wait();
  await hands.seeButton('Enter code instead');
  await answer('Wrong code', 'OK');
  await hands.until(() => pickUps.length > 0);
  expect(pickUps).toEqual([{ bookingId: 7 }]);

  // The first tutorial covers camera and torch; going back from it leads to scanning again.
  camera.inSight = undefined;
  await act(async () => {
    store.dispatch(map.selectSharingVehicle(world.use(createCity).vehicles.find(1001) ?? {}));
  });
  await press('Scan a vehicle');
  await press('Torch', 'switch');
  expect(camera.view?.enableTorch).toBe(true);
  camera.inSight = CODE;
  await answer('Choose type', 'Personal');
  await hands.see('Find one nearby');
  expect(camera.view).toBeUndefined();
  await act(async () => NavigationService.back());
  await hands.seeButton('Enter code instead');

  // The same code counts again once it was out of sight. Code and account outlive the next tutorial.
  await wait();
  expect(alerts).toEqual([]);
  camera.inSight = undefined;
  await wait();
  camera.inSight = CODE;
  await answer('Choose type', 'Business');
  await hands.see('Find one nearby');
  expect(rentals()).toEqual([]);
  // The rider closes the scanner during the unlock, and opens it again. Map and scanner say that the unlock is under
  // way, and the new ride closes the scanner.
  const letGo = world.answers.hold({ method: 'POST', path: '/rentals' });
  await press(/Next|Done/);
  await hands.until(() => rentals().length > 0);
  await act(async () => NavigationService.back());
  await hands.see('Your vehicle is being made ready.');
  await press('Scan a vehicle');
  await hands.until(() => camera.view !== undefined);
  expect(screen.queryByText('Enter code instead')).toBeNull();
  letGo();
  await hands.seeButton('Stop Rental');
  expect(isOn('Map')).toBe(true);
  expect(rentals().map(({ body }) => body)).toEqual([
    {
      vehicleCode: CODE,
      startRentalState: 'ACTIVE',
      type: 'BUSINESS',
      userGroupCode: 'LANG42',
      source: null,
    },
  ]);
  await close();
}, 180_000);
