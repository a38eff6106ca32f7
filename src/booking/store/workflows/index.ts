import { every, latest, writing } from '@/core/store/listeners';
import { lookAgain$ } from '@/core/store/poll';
import * as map from '@/map/store/actions';
import * as actions from '../actions';
import { cancelBooking$ } from './cancel';
import { openBookingFlow$ } from './flow';
import * as lists from './lists';
import * as offers from './offers';
import { bookingVehicle$, editBooking$ } from './save';

export function* bookingsWatchers() {
  yield* writing(map.bookingVehicle, bookingVehicle$);
  yield* writing(map.editBooking, editBooking$);
  yield* writing(actions.cancelBooking, cancelBooking$, {
    about: ({ payload }) => payload.bookingId,
  });

  yield* latest(map.openBookingFlow, openBookingFlow$);
  yield* latest(actions.getBookings, lists.getApprovedBookings$);
  // Begins no progress: the page would hide its sheets.
  yield* latest(actions.bookingChanged, () => lookAgain$(lists.getApprovedBookings$));
  yield* latest(actions.getCanceledBookings, lists.getCanceledBookings$);
  yield* latest(actions.getRentalHistory, lists.getRentalHistory$);
  yield* every(actions.getBookingById, lists.getBookingById$);

  yield* latest(actions.getAvailableCategories, offers.getAvailableCategories$);
  yield* latest(actions.getBookingAdditions, offers.getBookingAdditions$);
  yield* latest(actions.getAvailableStations, offers.getAvailableStations$);
  yield* latest(map.setBookingFilters, offers.setBookingFilters$);
  yield* latest(map.clearBookingFilters, offers.clearBookingFilters$);
}
