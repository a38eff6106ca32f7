import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { getPricingDetailsApi } from '@/core/endpoints/wallet';
import {
  type getRentalPriceTimeSlots,
  getRentalPriceTimeSlotsSuccess,
  rentalPriceFetched,
} from '@/map/store/actions';
import { selectPriceSlots, selectRentalPriceTimeSlots } from '@/map/store/selectors';

/** What a category costs at a branch, asked for once until the rider signs out. */
export function* getRentalPriceTimeSlots$({ payload }: ReturnType<typeof getRentalPriceTimeSlots>) {
  const { branchId, vehicleCategoryId } = payload;
  try {
    if (branchId && !(yield* select(selectPriceSlots, branchId, vehicleCategoryId))) {
      const details = recordOf(yield* call(getPricingDetailsApi, { vehicleCategoryId, branchId }));
      // Read now: two sheets may ask at the same time.
      const { priceSlots } = yield* select(selectRentalPriceTimeSlots);
      const fresh = { ...details, branchId, vehicleCategoryId };
      yield* put(getRentalPriceTimeSlotsSuccess({ priceSlots: [...priceSlots, fresh] }));
    }
  } catch {
    // The vehicle's own prices stand in, and the next sheet asks again.
  }
  yield* put(rentalPriceFetched());
}
