import { useEffect } from 'react';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getRentalPriceTimeSlots } from '@/map/store/actions';
import { selectPriceSlots, selectRentalPriceTimeSlots } from '@/map/store/selectors';

/** Loads the prices of a category at a branch. */
export function useRentalPriceTimeSlots(branchId?: number, vehicleCategoryId?: number) {
  const dispatch = useDispatch();
  useEffect(() => {
    if (branchId && vehicleCategoryId) {
      dispatch(getRentalPriceTimeSlots(branchId, vehicleCategoryId));
    }
  }, [dispatch, branchId, vehicleCategoryId]);
  return {
    /** Undefined until they are loaded, and for a category without any. */
    vehicleCategoryPriceSlots: useSelector((state) =>
      selectPriceSlots(state, branchId, vehicleCategoryId),
    ),
    fetchingRentalPriceTimeSlots: useSelector(selectRentalPriceTimeSlots).inProgress,
  };
}
