import type { Store } from '@reduxjs/toolkit';
import { recordOf, UnexpectedAnswer } from '@/core/client/answers';
import { getBookingByIdApi } from '@/core/endpoints/bookings';
import type { Booking } from '@/core/records/booking';
import { useSelector, useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { findCategory } from '@/map/findCategory';
import { useBusyPress } from '@/ui/booking/useBusyPress';
import { selectIsPickingUp } from '../store/selectors';
import { startChain } from './chain';

/** One that nobody knows may ask for anything. */
async function findRequirements(store: Store<RootState>, categoryId: number) {
  const category = await findCategory(store, categoryId);
  if (!category) throw new UnexpectedAnswer('Expected the category of the booking');
  return category.appProperties?.startRentalRequirements;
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
