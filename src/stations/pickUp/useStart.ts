import { recordOf, UnexpectedAnswer } from '@/core/client/answers';
import { getBookingByIdApi } from '@/core/endpoints/bookings';
import type { Booking } from '@/core/records/booking';
import { useSelector, useStore } from '@/core/store/hooks';
import { findCategory } from '@/map/findCategory';
import { useBusyPress } from '@/ui/booking/useBusyPress';
import { selectIsPickingUp } from '../store/selectors';
import { startChain } from './chain';

/** From the check-in to the ride, by way of what the vehicle's category asks for. */
export function useStart({ id, vehicle, vehicleCategoryId }: Booking) {
  const store = useStore();
  const isPickingUp = useSelector(selectIsPickingUp);
  const [isAsking, start] = useBusyPress(
    async () => {
      // A list need not name the vehicle, whose code the rider has to scan.
      const assigned = vehicle ?? recordOf(await getBookingByIdApi(id)).vehicle;
      // The booked category may have been replaced since; what stands there is of the new one.
      const category =
        (await findCategory(store, vehicleCategoryId)) ??
        (await findCategory(store, assigned?.categoryId));
      // One that nobody knows may ask for anything.
      if (!category) throw new UnexpectedAnswer('Expected the category of the booking');
      const requirements = category.appProperties?.startRentalRequirements;
      return { assigned, requirements };
    },
    ({ assigned, requirements }) => startChain(id, requirements, assigned?.code),
  );
  return { start, isBusy: isPickingUp || isAsking };
}
