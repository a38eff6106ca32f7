import { SECOND_SECTION_TYPE } from '@/core/constants';
import type { Booking } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import { openBookingFlow } from '@/map/store/actions';
import type { Prolongation } from '@/map/store/state';
import { getISODateString } from '../calendar/times';

const stationIdOf = (booking: Booking) => booking.branch?.id ?? booking.branchId;

/** The flow begins where the booking does; of the rider's own pin it shows only the name. */
function placeOf({ startPosition }: Booking, pickUp: Partial<Branch>) {
  if (!startPosition) return { station: pickUp };
  return { station: { name: pickUp.name }, ownPin: startPosition.coordinates };
}

/** Opens the calendar to edit a booking, or, within `prolong`, to give its ride a later end. */
export function changeBooking(booking: Booking, pickUp: Partial<Branch>, prolong?: Prolongation) {
  const { id, startTime, endTime, endBranchId, additions = [], rental } = booking;
  const branchId = stationIdOf(booking);
  return openBookingFlow({
    ...placeOf(booking, pickUp),
    draft: {
      branchId: pickUp.id ?? '',
      startTime,
      endTime,
      // A ride keeps its vehicle: an extension passes no choice that could name one.
      vehicle: prolong && {
        branchId,
        categoryId: booking.vehicleCategoryId,
        currency: rental?.vehicle.currency ?? rental?.currency,
      },
      editedBooking: {
        id,
        startingDay: getISODateString(startTime),
        endingDay: prolong ? undefined : getISODateString(endTime),
        prolong,
        endBranchId,
      },
      preselectedAdditions: additions.map(({ code }) => code),
      rentalType: booking.rentalType,
      userGroupCode: booking.group?.code ?? null,
      reason: booking.reason ?? null,
    },
  });
}

/** Opens the choice of a further vehicle of the booking's category, for the same time and station. */
export function bookAnotherVehicle(booking: Booking, station?: Partial<Branch>) {
  const { id, startTime, endTime, vehicleCategoryId } = booking;
  const branchId = stationIdOf(booking);
  return openBookingFlow({
    station: station ?? booking.branch ?? { id: branchId },
    draft: { startTime, endTime, branchId, vehicleCategoryId, linkedBookingId: id },
    section: SECOND_SECTION_TYPE,
  });
}
