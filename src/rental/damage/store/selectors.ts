import { stationsOf } from '@/core/records/bookingFacts';
import type { DamageReportRequest } from '@/core/records/vehicle';
import type { RootState } from '@/core/store/state';
import {
  selectActiveBooking,
  selectAllRentals,
  selectBranches,
  selectRental,
  selectSelectedVehicle,
} from '@/map/store/selectors';
import { selectClosestBranchId } from '@/signin/store/selectors';

export const selectDamage = (state: RootState) => state.damage;
export const selectIsUploading = (state: RootState) => state.damage.takePhotoDamage.inProgress;

/** The vehicle of a report. */
export type Subject = Pick<
  DamageReportRequest,
  'vehicleId' | 'currentRentalId' | 'branchId' | 'vehiclePosition'
> & { categoryId: number | undefined };

/** The vehicle with this id, as the rider's ride or reservation, as a booked one, or as the selected one. */
export function selectSubject(state: RootState, vehicleId?: number): Subject | undefined {
  if (vehicleId === undefined) return undefined;
  const isOfIt = (record?: { vehicle?: { id: number } }) => record?.vehicle?.id === vehicleId;
  const rental = [selectRental(state), ...selectAllRentals(state)].find(isOfIt);
  const booking = [selectActiveBooking(state).booking || undefined].find(isOfIt);
  const selected = [selectSelectedVehicle(state)].find(({ id }) => id === vehicleId);
  const vehicle = rental?.vehicle ?? booking?.vehicle ?? selected;
  if (!vehicle) return undefined;
  // A booked vehicle without a position waits where its booking starts.
  const pickUp = booking && stationsOf(booking, selectBranches(state)).pickUp;
  return {
    vehicleId,
    categoryId: vehicle.categoryId ?? rental?.vehicleCategoryId ?? booking?.vehicleCategoryId,
    currentRentalId: rental?.id && !rental.rentalType ? rental.id : '',
    branchId:
      (rental ?? booking)?.branchId ?? vehicle.branchId ?? selectClosestBranchId(state) ?? null,
    vehiclePosition: vehicle.position ?? pickUp?.position,
  };
}
