import { act } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';
import { createCity } from '../../../sandbox/city/city';

test('an open sheet stops asking for the card that the rider has added meanwhile', async () => {
  // The map's stand-in misses the phone at each movement.
  jest.spyOn(console, 'warn').mockImplementation();
  const { world, close } = await startBackend();
  const vehicle = world.use(createCity).vehicles.find(1001);
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0);
  if (!rider || !vehicle) throw new Error('No rider or vehicle');
  await mountApp();
  await signIn(world);
  const { NavigationService } = require('@/core/navigation') as typeof import('@/core/navigation');
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const map = require('@/map/store/actions') as typeof import('@/map/store/actions');

  const cards = rider.paymentSources.splice(0);
  await act(async () => {
    store.dispatch(map.getRentalRequirements(vehicle.branchId, vehicle.categoryId));
    store.dispatch(map.selectSharingVehicle(vehicle));
    store.dispatch(map.openSharingModal(true));
  });
  await hands.seeButton('See requirements');

  await act(async () => NavigationService.navigate('Payment'));
  rider.paymentSources.push(...cards);
  await act(async () => NavigationService.navigate('Map'));
  await hands.seeButton('Reservation');
  await close();
}, 180_000);
