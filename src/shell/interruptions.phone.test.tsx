/*
 * Puts a signed-in rider on an active ride and sends them a bank's answer, links to another
 * vehicle and a demand for a newer app version. Each link may only cause an alert, and the ride
 * must stay on the map. At the end the ride is ended on the backend, and the app has to notice.
 */
import { act, screen } from '@testing-library/react-native';
import { Alert, type AlertButton } from 'react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';
import { createRentals } from '../../sandbox/rentals/rentals';
import type { Rider } from '../../sandbox/riders/riders';
import { KICK_SCOOTER, plainVehicle } from '../../sandbox/wallet/wallet.fixture';

test('nothing that comes late or by itself takes a rider out of their ride', async () => {
  const told: string[] = [];
  // Alerts are answered at once with their first button, so none of them blocks the test. The
  // titles are collected in order.
  jest.spyOn(Alert, 'alert').mockImplementation((title, _text, buttons: AlertButton[] = []) => {
    told.push(String(title));
    buttons[0]?.onPress?.();
  });
  const { world, url, close } = await startBackend();
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0) as Rider;
  const rentals = world.use(createRentals);
  const vehicleId = plainVehicle(world, KICK_SCOOTER).id;
  // The ride exists before the app starts, so the app has to find it after the sign-in.
  const { id } = rentals.create(rider, { vehicleId, startRentalState: 'ACTIVE' });
  const other = plainVehicle(world, KICK_SCOOTER).id;

  await mountApp();
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const { isSignedIn, setInitialRoute } =
    require('@/signin/store/actions') as typeof import('@/signin/store/actions');
  const { getActiveRental } =
    require('@/map/store/actions') as typeof import('@/map/store/actions');
  const { navigationRef } = require('@/core/navigation') as typeof import('@/core/navigation');
  const { arrive } = jest.requireMock('expo-linking');
  const seeRide = () => hands.seeButton('Stop Rental');
  await signIn(world);
  await seeRide();

  await act(async () => arrive(`${url}/buyPackage?success=true`));
  // Waiting for each alert before the next link keeps the titles in a fixed order.
  await hands.until(() => told.length === 1);
  await act(async () => arrive(`${url}/map?vehicleId=${other}`));
  await hands.until(() => told.length === 2);

  // As tapping a push notice does.
  await act(async () => store.dispatch(setInitialRoute(`${url}/map?vehicleId=${other}`)));
  await hands.until(() => told.length === 3);

  world.settings.requireVersion('99.0.0');
  // Without this, the wait below could be satisfied by a request from the first sign-in.
  world.record.clear();
  await act(async () => store.dispatch(isSignedIn()));
  await world.record.until({ path: '/branches/resolve' });
  // Still three titles: the demand for a newer version has added none.
  expect(told).toEqual(['Package buy successful', 'You are on a ride', 'You are on a ride']);
  expect(navigationRef.getCurrentRoute()?.name).toBe('Map');
  await seeRide();

  // Ended directly on the backend, so the app learns of it only with the next query.
  rentals.operate(rider, id, { operationType: 'END' });
  await act(async () => store.dispatch(getActiveRental()));
  await hands.until(() => told.includes('Notification'));
  expect(screen.queryByRole('button', { name: 'Stop Rental' })).toBeNull();
  await close();
});
