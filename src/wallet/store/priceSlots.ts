import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { getPricingDetailsApi } from '@/core/endpoints/wallet';
import {
  type getRentalPriceTimeSlots,
  getRentalPriceTimeSlotsSuccess,
  rentalPriceFetched,
} from '@/map/store/actions';
import { selectPriceSlots, selectRentalPriceTimeSlots } from '@/map/store/selectors';

/** Loads the prices of a category at a branch. They are kept until the rider signs out. */
export function* getRentalPriceTimeSlots$({ payload }: ReturnType<typeof getRentalPriceTimeSlots>) {
  const { branchId, vehicleCategoryId } = payload;
  try {
    if (branchId && !(yield* select(selectPriceSlots, branchId, vehicleCategoryId))) {
      const details = recordOf(yield* call(getPricingDetailsApi, { vehicleCategoryId, branchId }));
      // Read only after the answer, because another sheet may have loaded its prices in the meantime.
      const { priceSlots } = yield* select(selectRentalPriceTimeSlots);
      const fresh = { ...details, branchId, vehicleCategoryId };
      yield* put(getRentalPriceTimeSlotsSuccess({ priceSlots: [...priceSlots, fresh] }));
    }
  } catch {
    // The vehicle's own prices are shown, and the next sheet tries again.
  }
  yield* put(rentalPriceFetched());
}
