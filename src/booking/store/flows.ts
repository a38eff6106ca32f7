import { SECOND_SECTION_TYPE } from '@/core/constants';
import type { Booking } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import { openBookingFlow } from '@/map/store/actions';
import type { BookingData, BookingFlow, Prolongation } from '@/map/store/state';
import { getISODateString } from '../calendar/times';

/** The flow begins as the booking does: there and then, with its return and its payer. */
function beginAs(
  booking: Booking,
  pickUp: Partial<Branch>,
  draft: Partial<BookingData>,
): BookingFlow {
  const { startTime, endTime, startPosition, endBranchId, rentalType, group, reason } = booking;
  return {
    // Of the rider's own pin the flow has no more than the name.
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

/** Opens the calendar to edit a booking, or, within `prolong`, to give its ride a later end. */
export function changeBooking(booking: Booking, pickUp: Partial<Branch>, prolong?: Prolongation) {
  const { id, startTime, endTime, branch, branchId, rental } = booking;
  const additions = (booking.additions ?? []).map(({ code }) => code);
  return openBookingFlow(
    beginAs(booking, pickUp, {
      // A ride keeps its vehicle: an extension passes no choice that could name one.
      vehicle: prolong && {
        branchId: branch?.id ?? branchId,
        categoryId: booking.vehicleCategoryId,
        currency: rental?.vehicle.currency ?? rental?.currency,
      },
      editedBooking: {
        id,
        startingDay: getISODateString(startTime),
        endingDay: prolong ? undefined : getISODateString(endTime),
        prolong,
        additions,
      },
      preselectedAdditions: additions,
    }),
  );
}

/** Opens the choice of a further vehicle of the booking's category. Its extras are its own. */
export function bookAnotherVehicle(booking: Booking, pickUp: Partial<Branch>) {
  const { id: linkedBookingId, vehicleCategoryId } = booking;
  return openBookingFlow({
    ...beginAs(booking, pickUp, { vehicleCategoryId, linkedBookingId }),
    section: SECOND_SECTION_TYPE,
  });
}
