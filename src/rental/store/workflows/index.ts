import { getBookingsSuccess } from '@/booking/store/actions';
import { logoutUser } from '@/core/store/actions';
import { every, latest, leading, writing } from '@/core/store/listeners';
import * as actions from '@/map/store/actions';
import { submitFeedback, takePhoto } from '@/profile/store/actions';
import { getRentalPriceTimeSlots$ } from '@/wallet/store/priceSlots';
import { answerLost, buyMinutes, checkOut, offerMinutes } from '../actions';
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
import { getRentalRequirements$, showRequirements$ } from './requirements';
import * as reservation from './reservation';
import { checkRewardStations$, getRewardStationsByBranchId$ } from './rewards';
import * as booked from './rideBooking';
import { handleTavikDeeplink$ } from './tavik';
import * as unseen from './unseenEnd';

const ofRental = { about: ({ payload }: { payload: { rentalId: number } }) => payload.rentalId };

/** Where the rider stands when they press again is not what they want. */
const ofVehicle = {
  wish: ({ payload }: ReturnType<typeof actions.createReservation>) => ({
    ...payload,
    positionOfUser: undefined,
  }),
};

export function* rentalSagas() {
  yield* writing(actions.createReservation, reservation.createReservation$, ofVehicle);
  yield* writing(actions.cancelReservation, reservation.cancelReservation$);
  yield* writing(actions.extendReservationTime, reservation.extendReservationTime$);
  yield* writing(actions.rentalOperation, rentalOperation$, ofRental);
  yield* writing(actions.getEndRentalRequirements, getEndRentalRequirements$, ofRental);
  yield* latest(checkOut, checkOut$);
  yield* writing(actions.locateVehicle, locateVehicle$);
  yield* writing(takePhoto, takePhoto$);
  yield* writing(submitFeedback, submitFeedback$, ofRental);
  yield* leading(buyMinutes, reservation.buyMinutes$);
  yield* leading(actions.handleTavikDeeplink, handleTavikDeeplink$);

  yield* latest(actions.extendReservationFail, reservation.watchLateMinutes$);
  yield* latest(actions.buyTime, reservation.buyTime$);
  yield* latest(offerMinutes, reservation.offerMinutes$);
  yield* latest(actions.getActiveRental, held.getActiveRental$);
  yield* latest(answerLost, held.answerLost$);
  yield* latest(actions.getRentalFor6sec, held.getRentalFor6sec$);
  yield* latest(actions.getRentalAdditions, held.getRentalAdditions$);
  yield* latest(actions.endRentalHistory, endRentalHistory$);
  yield* latest(actions.getActiveRentalSuccess, unseen.followRides$);
  yield* latest(actions.endRentalHistorySuccess, unseen.forgetRide$);
  yield* latest(logoutUser, unseen.forgetRides$, { survivesLogout: true });
  yield* latest(actions.getActiveRentalSuccess, booked.loadRideBooking$);
  yield* latest(actions.pickUpVehicleSuccess, booked.loadRideBooking$);
  yield* latest(actions.editBookingSuccess, booked.reloadRideBooking$);
  yield* latest(getBookingsSuccess, booked.reloadRideBooking$);
  yield* latest(actions.getPricingInfo, getPricingInfo$);
  yield* latest(actions.checkRewardStations, checkRewardStations$);
  yield* latest(actions.getRewardStationsByBranchId, getRewardStationsByBranchId$);
  yield* every(actions.getRentalPriceTimeSlots, getRentalPriceTimeSlots$);
  yield* every(actions.getRentalRequirements, getRentalRequirements$);
  yield* latest(actions.vehicleRefused, showRequirements$);
}
