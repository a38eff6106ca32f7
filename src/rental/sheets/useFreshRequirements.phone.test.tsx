/*
 * Drives the mounted app against a sandbox backend to check what an open vehicle sheet asks of the
 * rider. The first half takes the rider's cards away, opens the sheet, gives the cards back while
 * another screen is in front, and expects the main button to change. The second half publishes
 * terms and expects the consent to reach the vehicle's own branch, although the answers do not
 * name it. Both halves go to Payment and back, because the return to the map is what reloads the
 * requirements.
 */
import { act } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';
import { createCity } from '../../../sandbox/city/city';
import { createTerms } from '../../../sandbox/riders/terms';

test('an open sheet no longer asks for a card that the rider has added, and asks for consent to the terms of its vehicle', async () => {
  const { world, close } = await startBackend();
  world.settings.set('app.main', { tcBranchId: 9 });
  const vehicle = world.use(createCity).vehicles.find(1001);
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0);
  if (!rider || !vehicle) throw new Error('No rider or vehicle');
  await mountApp();
  await signIn(world);
  const { NavigationService } = require('@/core/navigation') as typeof import('@/core/navigation');
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const map = require('@/map/store/actions') as typeof import('@/map/store/actions');
  const { getTermsAndConditionsSuccess } =
    require('@/signin/store/actions') as typeof import('@/signin/store/actions');

  // Empties the rider's own array in place and keeps the removed cards, so that the same ones can
  // be pushed back later.
  const cards = rider.paymentSources.splice(0);
  await act(async () => {
    store.dispatch(map.getRentalRequirements(vehicle.branchId, vehicle.categoryId));
    store.dispatch(map.selectSharingVehicle(vehicle));
    store.dispatch(map.openSharingModal(true));
  });
  await hands.seeButton('See requirements');

  // The cards return while Payment is in front, so the sheet can learn of them from the reload on
  // focus.
  await act(async () => NavigationService.navigate('Payment'));
  rider.paymentSources.push(...cards);
  await act(async () => NavigationService.navigate('Map'));
  await hands.seeButton('Reservation');

  // The consent has to name the branch, but not every answer does.
  const terms = world.use(createTerms);
  terms.publish(vehicle.branchId);
  const lacks = [{ message: 'Old' }, { rentalRequirement: 'TERMS_ACCEPTED_LATEST', message: '' }];
  world.answers.arrange({ path: '/rentals/requirements', body: lacks, times: 0 });
  const unnamed = { method: 'GET', path: '/termsandconditions', times: 0 };
  world.answers.arrange({ ...unnamed, body: { termsAndConditions: {} } });
  await act(async () => NavigationService.navigate('Payment'));
  await act(async () => NavigationService.navigate('Map'));
  // Terms of branch 9, which is also the `tcBranchId` of the settings, now lie in the store. A
  // consent that took its branch from either would miss `vehicle.branchId`, and the wait at the
  // end would fail.
  const others = { branchId: 9, termsAndConditions: {} };
  await act(async () => store.dispatch(getTermsAndConditionsSuccess(others)));
  await hands.press('See requirements');
  await hands.press('Yes');
  await hands.until(() => terms.accepted(rider, vehicle.branchId));
  await close();
}, 180_000);
