import { recordOf, UnexpectedAnswer } from '@/core/client/answers';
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
      // The vehicle's code has to be scanned, and a list may not name the vehicle.
      const assigned = vehicle ?? recordOf(await getBookingByIdApi(id)).vehicle;
      // The vehicle may be of another category than was booked: its own steps count.
      const category =
        (await findCategory(store, vehicleCategoryId)) ??
        (await findCategory(store, assigned?.categoryId));
      // An unknown category may have steps.
      if (!category) throw new UnexpectedAnswer('Expected the category of the booking');
      const requirements = category.appProperties?.startRentalRequirements;
      return { assigned, requirements };
    },
    ({ assigned, requirements }) => startChain(id, requirements, assigned?.code),
  );
  return { start, isBusy: isPickingUp || isAsking };
}
