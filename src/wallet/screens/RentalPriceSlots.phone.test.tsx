/*
 * Renders the price screen against a real reducer pair and a test backend, then compares the
 * complete text on screen and the analytics event. The store is filled through the same success
 * actions that the reducers handle in the app, so selectors and hook run unmocked. Order matters:
 * connect the store, fill it, start the backend, load the screen, render.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Vehicle } from '@/core/records/vehicle';
import { connectStore } from '@/core/store/access';
import { getRentalPriceTimeSlotsSuccess, selectSharingVehicleSuccess } from '@/map/store/actions';
import { mapReducer } from '@/map/store/reducer';
import type { PriceSlots } from '@/map/store/state';
import { authReducer } from '@/signin/store/reducer';
import { startBackend } from '@/testing/backend';
import { createAnalytics } from '../../../sandbox/analytics/events';

const slots: PriceSlots = {
  branchId: 2,
  vehicleCategoryId: 3,
  timeUnit: 'MINUTES',
  includedKilometerCount: 10,
  pricePerKilometer: { net: 0.3 },
  timeslots: {
    60: { maxPrice: 25 },
    0: { pricePerUnitDriving: { net: 0.25 }, pricePerUnitParking: 0 },
  },
};

test("the prices are those of the selected vehicle's branch, in the order of time", async () => {
  const store = configureStore({
    reducer: combineReducers({ auth: authReducer, map: mapReducer }),
  });
  connectStore(store as unknown as Parameters<typeof connectStore>[0]);
  // A decoy for another branch, put first in the list. If the branch were ignored, '99 km' would
  // show up in place of '10 km'.
  const elsewhere = { ...slots, branchId: 1, includedKilometerCount: 99 };
  store.dispatch(getRentalPriceTimeSlotsSuccess({ priceSlots: [elsewhere, slots] }));
  const vehicle = { id: 1, branchId: 2, categoryId: 3, currency: 'EUR' } as Vehicle;
  store.dispatch(selectSharingVehicleSuccess(vehicle));
  const { world, close } = await startBackend({ analytics: true });
  // Required here because an import would be hoisted and would evaluate the screen's module before
  // the store is connected and the backend runs.
  const { RentalPriceSlots }: typeof import('./RentalPriceSlots') = require('./RentalPriceSlots');
  await render(
    <Provider store={store}>
      <RentalPriceSlots />
    </Provider>,
  );
  // The pattern matches every text that isn't empty, in tree order, so the comparison below fails
  // on an extra, missing or misplaced row.
  const texts = screen.getAllByText(/./).map(({ props }) => props.children);
  expect(texts).toEqual([
    'GENERAL',
    'Included kilometers',
    '10 km',
    'Price per extra kilometer',
    '0.30 €',
    'FROM START',
    'Price per minute driving',
    '0.25 €',
    'Price per minute parking',
    '0 €',
    'FROM 60 MINUTES',
    'Max price',
    '25.00 €',
  ]);
  // The event reaches the backend some time after the render, hence the polling with a long limit.
  await waitFor(
    () =>
      expect(world.use(createAnalytics)).toMatchObject([
        { event: 'cumulativeSlots', properties: { branchId: 2, vehicleCategoryId: 3 } },
      ]),
    { timeout: 30_000 },
  );
  await close();
});
