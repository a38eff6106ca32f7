import { recordOf } from '@/core/client/answers';
import { getBookingByIdApi } from '@/core/endpoints/bookings';
import type { Booking } from '@/core/records/booking';
import { useSelector, useStore } from '@/core/store/hooks';
import { findCategory } from '@/map/findCategory';
import { useBusyPress } from '@/ui/booking/useBusyPress';
import { selectIsPickingUp } from '../store/selectors';
import { startChain } from './chain';

/** Starts the ride after the check-in, through the steps of the vehicle's category. */
export function useStart({ id, vehicle, vehicleCategoryId }: Booking) {
  const store = useStore();
  const isPickingUp = useSelector(selectIsPickingUp);
  const [isAsking, start] = useBusyPress(
    async () => {
      // The rider may have to scan the vehicle's code, and a booking from the list may lack its vehicle.
      const assigned = vehicle ?? recordOf(await getBookingByIdApi(id)).vehicle;
      const category = await findCategory(store, vehicleCategoryId);
      return { assigned, requirements: category?.appProperties?.startRentalRequirements };
    },
    ({ assigned, requirements }) => startChain(id, requirements, assigned?.code),
  );
  return { start, isBusy: isPickingUp || isAsking };
}
