import { getActiveRental } from '@/map/store/actions';
import { pass, setUpApp } from '@/testing/app';
import { createRentals } from '../../../sandbox/rentals/rentals';
import { KICK_SCOOTER, plainVehicle } from '../../../sandbox/wallet/wallet.fixture';
import { selectEndedRentalId } from './selectors';

const app = setUpApp();

test('a ride that ended while the app was closed has its summary once, over an idle map', async () => {
  const rentals = app.world.use(createRentals);
  const vehicleId = plainVehicle(app.world, KICK_SCOOTER).id;
  const { id } = rentals.create(app.rider, { vehicleId, startRentalState: 'ACTIVE' });
  app.store.dispatch(getActiveRental());
  await pass(2000);
  rentals.operate(app.rider, id, { operationType: 'END' });

  const seen = [];
  for (const name of ['Payment', 'Map', 'Map']) {
    await app.reopen();
    const { navigationRef } = require('@/core/navigation') as typeof import('@/core/navigation');
    jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
    jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: '', name } as never);
    app.store.dispatch(getActiveRental());
    await pass(4000);
    seen.push(selectEndedRentalId(app.store.getState()));
  }
  expect(seen).toEqual([null, id, null]);
});
