import { useCallback, useEffect } from 'react';
import { useReload } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getRentalPriceTimeSlots } from '@/map/store/actions';
import { selectPriceSlots, selectRentalPriceTimeSlots } from '@/map/store/selectors';

/** What a category costs at a branch, asked for by each sheet that says it: the operator may change it. */
export function useRentalPriceTimeSlots(branchId?: number, vehicleCategoryId?: number) {
  const dispatch = useDispatch();
  const load = useCallback(() => {
    if (branchId && vehicleCategoryId) {
      dispatch(getRentalPriceTimeSlots(branchId, vehicleCategoryId));
    }
  }, [dispatch, branchId, vehicleCategoryId]);
  useEffect(load, [load]);
  useReload(load);
  const slots = useSelector((state) => selectPriceSlots(state, branchId, vehicleCategoryId));
  return {
    /** Those of the last time until the answer comes. Undefined for a category that has none. */
    vehicleCategoryPriceSlots: slots,
    /** There are none of the last time, either. */
    fetchingRentalPriceTimeSlots: useSelector(
      (state) => !slots && selectRentalPriceTimeSlots(state).inProgress,
    ),
  };
}
