import type { Store } from '@reduxjs/toolkit';
import { listOf, recordOf } from '@/core/client/answers';
import { getBookingByIdApi } from '@/core/endpoints/bookings';
import { vehiclesCategoriesApi } from '@/core/endpoints/map';
import type { Booking } from '@/core/records/booking';
import { useSelector, useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { getVehiclesCategoriesSuccess } from '@/map/store/actions';
import { selectCategory } from '@/map/store/selectors';
import { useBusyPress } from '@/ui/booking/useBusyPress';
import { selectIsPickingUp } from '../store/selectors';
import { startChain } from './chain';

/** What a category asks for before its ride. One that is not known may ask for anything. */
async function findRequirements({ getState, dispatch }: Store<RootState>, categoryId: number) {
  if (!selectCategory(getState(), categoryId)) {
    dispatch(getVehiclesCategoriesSuccess(listOf(await vehiclesCategoriesApi())));
  }
  return selectCategory(getState(), categoryId)?.appProperties?.startRentalRequirements;
}

/** From the check-in to the ride, by way of what the vehicle's category asks for. */
export function useStart({ id, vehicle, vehicleCategoryId }: Booking) {
  const store = useStore();
  const isPickingUp = useSelector(selectIsPickingUp);
  const [isAsking, start] = useBusyPress(
    async () => ({
      // A list need not name the vehicle, whose code the rider has to scan.
      assigned: vehicle ?? recordOf(await getBookingByIdApi(id)).vehicle,
      requirements: await findRequirements(store, vehicleCategoryId),
    }),
    ({ assigned, requirements }) => startChain(id, requirements, assigned?.code),
  );
  return { start, isBusy: isPickingUp || isAsking };
}
