/*
 * Connects the booking actions to the sagas that carry them out. Writes go through `leading`,
 * loads of lists and offers through `latest`. The filter actions take a second round: their sagas
 * dispatch a station action, which is handled by the station saga registered here.
 */
import { every, latest, leading } from '@/core/store/listeners';
import * as map from '@/map/store/actions';
import * as actions from '../actions';
import { cancelBooking$ } from './cancel';
import { openBookingFlow$ } from './flow';
import * as lists from './lists';
import * as offers from './offers';
import { bookingVehicle$, editBooking$ } from './save';

export function* bookingsWatchers() {
  yield* leading(map.bookingVehicle, bookingVehicle$);
  yield* leading(map.editBooking, editBooking$);
  yield* leading(actions.cancelBooking, cancelBooking$, {
    about: ({ payload }) => payload.bookingId,
  });

  // This saga runs on until the flow's screens are gone, so the flow can be opened again while an
  // earlier run still waits.
  yield* latest(map.openBookingFlow, openBookingFlow$);
  yield* latest(actions.getBookings, lists.getApprovedBookings$);
  yield* latest(actions.getCanceledBookings, lists.getCanceledBookings$);
  yield* latest(actions.getRentalHistory, lists.getRentalHistory$);
  // Two requests may be for different bookings, so a later one doesn't replace an earlier one.
  yield* every(actions.getBookingById, lists.getBookingById$);

  yield* latest(actions.getAvailableCategories, offers.getAvailableCategories$);
  yield* latest(actions.getBookingAdditions, offers.getBookingAdditions$);
  yield* latest(actions.getAvailableStations, offers.getAvailableStations$);
  yield* latest(map.setBookingFilters, offers.setBookingFilters$);
  yield* latest(map.clearBookingFilters, offers.clearBookingFilters$);
}
