/*
 * Runs the app against a sandbox backend that sends values of unexpected types, and checks that
 * the menu and the vehicle's details still appear. The odd values are in place before the app
 * mounts, so it never sees ordinary ones first.
 */
import { act, screen } from '@testing-library/react-native';
import { openSharingModal, selectSharingVehicle } from '@/map/store/actions';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { KICK_SCOOTER, plainVehicle } from '../../sandbox/wallet/wallet.fixture';

test('a number for a phone, "false" or null for a switch, and null for a price break no screen', async () => {
  const { world, close } = await startBackend();
  world.settings.set('support.methods', { phone: 4315550100 });
  // The text 'false' is truthy in JavaScript, yet it has to hide its entry, while the number 1 has
  // to show one.
  world.settings.set('navigation', { faq: 'false', tutorial: null, rides: 1 });
  const vehicle = plainVehicle(world, KICK_SCOOTER);
  const body = { ...vehicle, pricing: { unlock: null, driving: { netString: '0.20/min' } } };
  world.answers.arrange({ path: `/vehicles/${vehicle.id}`, status: 200, body, times: 0 });
  await mountApp();
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  await signIn(world);

  await press('Menu');
  await hands.see('Call Support');
  await hands.see('Rides');
  expect(screen.queryByText('Help Center')).toBeNull();
  await hands.closeMenu();

  await act(async () => void store.dispatch(selectSharingVehicle(vehicle)));
  await act(async () => void store.dispatch(openSharingModal(true)));
  // The price for driving must still show although the one for unlocking is null.
  await hands.see(/\/min/);
  await close();
});
