import { SECOND_SECTION_TYPE } from '@/core/constants';
import type { Booking } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import { openBookingFlow } from '@/map/store/actions';
import type { BookingData, BookingFlow, Prolongation } from '@/map/store/state';
import { getISODateString } from '../calendar/times';

export const extrasOf = ({ additions = [] }: Pick<Booking, 'additions'>) =>
  additions.map((extra) => (typeof extra === 'string' ? extra : extra.code));

/** A flow with the booking's station, times, return station and payer. */
function beginAs(
  booking: Booking,
  pickUp: Partial<Branch>,
  draft: Partial<BookingData>,
): BookingFlow {
  const { startTime, endTime, startPosition, endBranchId, rentalType, group, reason } = booking;
  return {
    // For the rider's own pin, the station is only a name.
    station: startPosition ? { name: pickUp.name } : pickUp,
    ownPin: startPosition?.coordinates,
    draft: {
      branchId: pickUp.id ?? '',
      startTime,
      endTime,
      endStation: endBranchId ? { id: endBranchId } : null,
      rentalType,
      userGroupCode: group?.code ?? null,
      reason: reason ?? null,
      isFromBooking: true,
      ...draft,
    },
  };
}

/** Opens the calendar to edit a booking, or, with `prolong`, to extend its ride. */
export function changeBooking(booking: Booking, pickUp: Partial<Branch>, prolong?: Prolongation) {
  const { id, startTime, endTime, branch, branchId, rental } = booking;
  const additions = extrasOf(booking);
  return openBookingFlow(
    beginAs(booking, pickUp, {
      // An extension keeps its vehicle.
      vehicle: prolong && {
        branchId: branch?.id ?? branchId,
        categoryId: booking.vehicleCategoryId,
        currency: rental?.vehicle?.currency ?? rental?.currency,
      },
      editedBooking: {
        id,
        startingDay: getISODateString(startTime),
        endingDay: prolong ? undefined : getISODateString(endTime),
        prolong,
        additions,
        reason: booking.reason,
      },
      preselectedAdditions: additions,
    }),
  );
}

/** Opens the choice of a further vehicle of the same category, with its own extras. */
export function bookAnotherVehicle(booking: Booking, pickUp: Partial<Branch>) {
  const { id: linkedBookingId, vehicleCategoryId } = booking;
  return openBookingFlow({
    ...beginAs(booking, pickUp, { vehicleCategoryId, linkedBookingId }),
    section: SECOND_SECTION_TYPE,
  });
}
