import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { getPricingDetailsApi } from '@/core/endpoints/wallet';
import { deepEqual } from '@/core/utils/values';
import {
  type getRentalPriceTimeSlots,
  getRentalPriceTimeSlotsSuccess,
  rentalPriceFetched,
} from '@/map/store/actions';
import { selectPriceSlots, selectRentalPriceTimeSlots } from '@/map/store/selectors';

/** What a category costs at a branch now, in place of what it did at the last look. */
export function* getRentalPriceTimeSlots$({ payload }: ReturnType<typeof getRentalPriceTimeSlots>) {
  const { branchId, vehicleCategoryId } = payload;
  try {
    if (branchId) {
      const details = recordOf(yield* call(getPricingDetailsApi, { vehicleCategoryId, branchId }));
      // Read now: two sheets may ask at the same time.
      const { priceSlots } = yield* select(selectRentalPriceTimeSlots);
      const held = yield* select(selectPriceSlots, branchId, vehicleCategoryId);
      const fresh = { ...details, branchId, vehicleCategoryId };
      if (!deepEqual(held, fresh)) {
        const others = priceSlots.filter((slots) => slots !== held);
        yield* put(getRentalPriceTimeSlotsSuccess({ priceSlots: [...others, fresh] }));
      }
    }
  } catch {
    // What is held stays, else the vehicle's own prices stand in, and the next sheet asks again.
  }
  yield* put(rentalPriceFetched());
}
