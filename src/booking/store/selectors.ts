import { now } from '@/core/client/clock';
import { APPROVED, STATION_BASED } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { DAY } from '@/core/utils/time';
import { selectAppMode, selectBookingData, selectIsRiding } from '@/map/store/selectors';
import type { BookingFilters } from '@/map/store/state';

/** Whether the map at the stations reminds the rider of a booking that starts within a day. */
export const selectHasUpcomingBooking = (state: RootState) =>
  selectAppMode(state) === STATION_BASED &&
  !state.map.openBookingDialog &&
  !selectIsRiding(state) &&
  state.map.stateBooking !== APPROVED &&
  state.bookings.getBookings.bookings.some(({ startTime }) => Date.parse(startTime) < now() + DAY);

/** The earliest first. */
export const selectUpcomingBookings = (state: RootState) => state.bookings.getBookings.bookings;
export const selectActiveRentalBooking = (state: RootState) =>
  state.bookings.activeRentalBooking.booking;
export const selectDetailedActiveBooking = (state: RootState) =>
  state.bookings.detailedActiveBooking.booking;
export const selectCancelBooking = (state: RootState) => state.bookings.cancelBooking;

/** The station of the open flow; for the rider's own pin only a name. */
export const selectBookingStation = (state: RootState) => state.map.selectedBranch;
/**
 * The return station: chosen before the flow, or the edited booking's. If the vehicle returns to where it started, this
 * changes with the start.
 */
export function selectEndBranchId(state: RootState) {
  const { endStation, branchId } = selectBookingData(state);
  return endStation?.id === branchId ? selectBookingStation(state).id : endStation?.id;
}
export function selectOwnPin({ map }: RootState) {
  const pin = map.customLocationCoords;
  return pin[0] === null || pin[1] === null ? undefined : pin;
}

/** The equipment of the filters. */
export const wantedAttributes = ({ additionalFilters }: BookingFilters) =>
  additionalFilters.flatMap(({ attributes }) => attributes).filter(({ selected }) => selected);
