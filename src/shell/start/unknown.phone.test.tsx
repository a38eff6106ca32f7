/*
 * Mounts the whole app while the backend refuses some loads, and checks that missing data is shown
 * or treated as unknown. The test is one long story whose steps build on each other: it narrows
 * the refusals bit by bit and sees what recovers. First the balance shows a dash until the branch
 * can be found, then a booking can't be picked up until the vehicle categories are there.
 */
import { act, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { STATION_BASED } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { setModeApp } from '@/map/store/actions';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { addBookings } from '../../../sandbox/bookings/due.fixture';
import { createTutorials } from '../../../sandbox/tenants/tutorials';

test('what a start could not load does not count as empty', async () => {
  // The rider closes each alert at once.
  const alert = jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _text, buttons) => buttons?.[0]?.onPress?.());
  const { world, close } = await startBackend({ tenant: 'harbour' });
  world.use(createTutorials).replace([]);
  // Each call replaces the earlier refusals, so the paths named are the ones still failing. Called
  // without a path, it lets everything through.
  const refuseOnly = (...paths: string[]) => {
    world.answers.clear();
    for (const path of paths) {
      world.answers.arrange({ method: 'GET', path, status: 503, body: '', times: 0 });
    }
  };

  const others = ['/branches/resolve', '/vehicles/categories'];
  // Rentals and bookings fail during the start and the sign-in, and are let through after it.
  refuseOnly(...others, '/rentals', '/bookings');
  await mountApp();
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const [{ id }] = addBookings(world, await signIn(world));
  refuseOnly(...others);

  await act(async () => NavigationService.navigate('Payment'));
  await hands.see('Oops, something went wrong!');
  await hands.see('-');
  // A zero would tell the rider that the wallet is empty, although its balance was never loaded.
  expect(screen.queryByText('€0.00')).toBeNull();
  // From here the closest branch can be found, and the balance with it. The categories stay
  // refused for the pick-up below.
  refuseOnly('/vehicles/categories');
  // The wallet loads the balance each time it opens.
  await act(async () => NavigationService.navigate('Map'));
  await act(async () => NavigationService.navigate('Payment'));
  await hands.see('€12.50');

  const pickUps = () => world.record.list({ method: 'POST', path: `/bookings/${id}` });
  await act(async () => NavigationService.navigate('Map'));
  await act(async () => store.dispatch(setModeApp(STATION_BASED)));
  await press('Check in');
  // Forgets the alerts of the earlier failures, so that the wait below is met by this press.
  alert.mockClear();
  await press('Scan to Start');
  await hands.until(() => alert.mock.calls.length > 0);
  expect(pickUps()).toEqual([]);
  refuseOnly();
  await press('Scan to Start');
  await hands.see('Credit Card Deposit');
  // With the categories known, the same press leads to the deposit first. A pick-up sent during
  // the refusal would have skipped that step.
  expect(pickUps()).toEqual([]);
  await close();
});
