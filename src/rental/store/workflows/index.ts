/*
 * Binds rental actions to the sagas that answer them, so that a dispatched action is all a screen
 * or another saga needs to start the work. Many sagas feed this list again: `rentalOperation$`
 * puts `getActiveRental` and `getPricingInfo`, and the loaded list's `getActiveRentalSuccess`
 * starts `loadRideBooking$`. The helper chosen for an action decides how its repeated requests are
 * treated.
 */
import { getBookingsSuccess } from '@/booking/store/actions';
import { every, latest, leading } from '@/core/store/listeners';
import * as actions from '@/map/store/actions';
import { submitFeedback, takePhoto } from '@/profile/store/actions';
import { getRentalPriceTimeSlots$ } from '@/wallet/store/priceSlots';
import { buyMinutes, checkOut, offerMinutes } from '../actions';
import * as held from './activeRental';
import { endRentalHistory$ } from './finish';
import {
  checkOut$,
  getEndRentalRequirements$,
  locateVehicle$,
  rentalOperation$,
} from './operation';
import { takePhoto$ } from './photo';
import { getPricingInfo$ } from './pricing';
import { submitFeedback$ } from './rating';
import { getRentalRequirements$ } from './requirements';
import * as reservation from './reservation';
import { checkRewardStations$, getRewardStationsByBranchId$ } from './rewards';
import * as booked from './rideBooking';
import { handleTavikDeeplink$ } from './tavik';

/**
 * Tells requests apart by rental: operations on rentals 7 and 9 get the keys 7 and 9, while PARK
 * and END of rental 7 share one, because the state is no part of it.
 */
const ofRental = { about: ({ payload }: { payload: { rentalId: number } }) => payload.rentalId };

export function* rentalSagas() {
  yield* leading(actions.createReservation, reservation.createReservation$);
  yield* leading(actions.cancelReservation, reservation.cancelReservation$);
  yield* leading(actions.extendReservationTime, reservation.extendReservationTime$);
  yield* leading(actions.rentalOperation, rentalOperation$, ofRental);
  yield* leading(actions.getEndRentalRequirements, getEndRentalRequirements$, ofRental);
  // The payload is the bare rental id, so `ofRental`, which reads `payload.rentalId`, would not
  // fit here.
  yield* latest(checkOut, checkOut$);
  yield* leading(actions.locateVehicle, locateVehicle$);
  yield* leading(takePhoto, takePhoto$);
  yield* leading(submitFeedback, submitFeedback$, ofRental);
  yield* leading(buyMinutes, reservation.buyMinutes$);
  yield* leading(actions.handleTavikDeeplink, handleTavikDeeplink$);

  yield* latest(actions.buyTime, reservation.buyTime$);
  yield* latest(offerMinutes, reservation.offerMinutes$);
  yield* latest(actions.getActiveRental, held.getActiveRental$);
  // Its rounds run `getActiveRental$` directly, without putting `getActiveRental`.
  yield* latest(actions.getRentalFor6sec, held.getRentalFor6sec$);
  yield* latest(actions.getRentalAdditions, held.getRentalAdditions$);
  yield* latest(actions.endRentalHistory, endRentalHistory$);
  yield* latest(actions.getActiveRentalSuccess, booked.loadRideBooking$);
  yield* latest(actions.pickUpVehicleSuccess, booked.loadRideBooking$);
  yield* latest(actions.editBookingSuccess, booked.reloadRideBooking$);
  yield* latest(getBookingsSuccess, booked.reloadRideBooking$);
  yield* latest(actions.getPricingInfo, getPricingInfo$);
  yield* latest(actions.checkRewardStations, checkRewardStations$);
  yield* latest(actions.getRewardStationsByBranchId, getRewardStationsByBranchId$);
  yield* every(actions.getRentalPriceTimeSlots, getRentalPriceTimeSlots$);
  // Requests for different branches and categories may overlap; the saga itself gives way to a
  // newer one for the same pair.
  yield* every(actions.getRentalRequirements, getRentalRequirements$);
}
