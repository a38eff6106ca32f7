import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { getPricingDetailsApi } from '@/core/endpoints/wallet';
import {
  type getRentalPriceTimeSlots,
  getRentalPriceTimeSlotsSuccess,
  rentalPriceFetched,
} from '@/map/store/actions';
import { selectRentalPriceTimeSlots } from '@/map/store/selectors';

/** What a category costs at a branch, asked for once until the rider signs out. */
export function* getRentalPriceTimeSlots$({ payload }: ReturnType<typeof getRentalPriceTimeSlots>) {
  const { branchId, vehicleCategoryId } = payload;
  const findOthers = function* () {
    const { priceSlots } = yield* select(selectRentalPriceTimeSlots);
    const isHeld = priceSlots.some(
      (slots) => slots.branchId === branchId && slots.vehicleCategoryId === vehicleCategoryId,
    );
    return isHeld ? undefined : priceSlots;
  };
  try {
    if (branchId && (yield* findOthers())) {
      const details = recordOf(yield* call(getPricingDetailsApi, { vehicleCategoryId, branchId }));
      // Read again: two sheets may ask at the same time.
      const others = yield* findOthers();
      if (others) {
        const priceSlots = [...others, { ...details, branchId, vehicleCategoryId }];
        yield* put(getRentalPriceTimeSlotsSuccess({ priceSlots }));
      }
    }
  } catch {
    // The vehicle's own prices stand in, and the next sheet asks again.
  }
  yield* put(rentalPriceFetched());
}
