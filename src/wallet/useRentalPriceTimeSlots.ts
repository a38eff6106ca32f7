import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { strings } from '../core/texts/strings';
import { getGrossNetPrice } from '../core/utils/money';
import { getRentalPriceTimeSlots } from '../map/store/actions';
import { selectRentalPriceTimeSlots } from '../map/store/selectors';
import type { MapRoot } from '../map/store/state';
import { selectPriceSlots } from '../rental/store/selectors';

/** Loads what a category costs at a branch, and says it shortly. */
export function useRentalPriceTimeSlots(branchId?: number, vehicleCategoryId?: number) {
  const dispatch = useDispatch();
  useEffect(() => {
    if (branchId && vehicleCategoryId) {
      dispatch(getRentalPriceTimeSlots(branchId, vehicleCategoryId));
    }
  }, [dispatch, branchId, vehicleCategoryId]);

  const slots = useSelector((state: MapRoot) =>
    selectPriceSlots(state, branchId, vehicleCategoryId),
  );
  const { inProgress } = useSelector(selectRentalPriceTimeSlots);
  const timeUnit = strings(`Map.${slots?.timeUnit?.toLowerCase()}Short`);
  const fromStart = slots?.timeslots?.['0']?.pricePerUnitDriving;
  return {
    /** Undefined until they are loaded, and for a category that has none. */
    vehicleCategoryPriceSlots: slots,
    fetchingRentalPriceTimeSlots: inProgress,
    /** "0.25/km" */
    vehiclePriceSlotString: `${getGrossNetPrice(slots?.pricePerKilometer)}/${strings('Map.kilometersShort')}`,
    /** "0.19/min" */
    vehiclePriceDrivingPriceFromStartString: `${getGrossNetPrice(fromStart)}/${timeUnit}`,
  };
}
