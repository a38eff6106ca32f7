import { recordOf } from '@/core/client/answers';
import { getBookingByIdApi } from '@/core/endpoints/bookings';
import type { Booking } from '@/core/records/booking';
import { useSelector } from '@/core/store/hooks';
import { useCategory } from '@/map/useCategory';
import { useBusyPress } from '@/ui/booking/useBusyPress';
import { selectIsPickingUp } from '../store/selectors';
import { startChain } from './chain';

/** From the check-in to the ride, by way of what the vehicle's category asks for. */
export function useStart({ id, vehicle, vehicleCategoryId }: Booking) {
  const category = useCategory(vehicleCategoryId);
  const isPickingUp = useSelector(selectIsPickingUp);
  const [isAsking, start] = useBusyPress(
    // A list need not name the vehicle, whose code the rider has to scan.
    async () => vehicle ?? recordOf(await getBookingByIdApi(id)).vehicle,
    (assigned) => startChain(id, category?.appProperties?.startRentalRequirements, assigned?.code),
  );
  return { start, isBusy: isPickingUp || isAsking };
}
