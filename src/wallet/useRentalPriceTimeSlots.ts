import { useEffect } from 'react';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getRentalPriceTimeSlots } from '@/map/store/actions';
import { selectPriceSlots, selectRentalPriceTimeSlots } from '@/map/store/selectors';

/** Loads what a category costs at a branch. */
export function useRentalPriceTimeSlots(branchId?: number, vehicleCategoryId?: number) {
  const dispatch = useDispatch();
  useEffect(() => {
    if (branchId && vehicleCategoryId) {
      dispatch(getRentalPriceTimeSlots(branchId, vehicleCategoryId));
    }
  }, [dispatch, branchId, vehicleCategoryId]);
  return {
    /** Undefined until they are loaded, and for a category that has none. */
    vehicleCategoryPriceSlots: useSelector((state) =>
      selectPriceSlots(state, branchId, vehicleCategoryId),
    ),
    fetchingRentalPriceTimeSlots: useSelector(selectRentalPriceTimeSlots).inProgress,
  };
}
