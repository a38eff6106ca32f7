/*
 * Folds reservations, rides and their prices, requirements and rewards into the map slice. Answers
 * that add, change or remove a rental first work out a new list with withRental or withoutRental,
 * then hand it to holdRentals, which picks the shown rental and drops the walking route once a
 * ride begins. Requirements are tracked by branch and category, because several questions can be
 * open together. Other remote calls have an operation each, updated by key through begin and fail
 * and replaced on success.
 */
import type { Rental } from '@/core/records/rental';
import { begin, end, fail, idleWith, keepEqual } from '@/core/store/operation';
import * as actions from '../actions';
import { forgetWay } from '../places/cases';
import type { MapCases, MapState } from '../state';
import { heldOf, isActive, withoutRental, withRental } from './heldRental';
import { type Offered, offerKey } from './state';

/**
 * The only place that sets what the rider holds: the list of rentals, and the one that the sheets show. The slice has
 * that one under two names, `rental` and `getActiveRental.rental`. `none` is its value when nothing is held.
 */
export function holdRentals(state: MapState, rentals: Rental[], none: MapState['rental'] = {}) {
  // The list and the shown rental are set in one go, so that the sheets can't show a rental chosen
  // from an older list.
  state.allRentals = keepEqual(state.allRentals, rentals);
  // For an empty list heldOf has nothing to offer and `none` is used: {} by default, null from
  // removeActiveRental. Readers must therefore cope with both.
  const rental = keepEqual(state.rental, heldOf(rentals) ?? none);
  // The ride has begun, so the walking route to the vehicle has served its purpose.
  if (isActive(rental) && !isActive(state.rental)) forgetWay(state);
  // Has to come after the check above, which compares the new rental with the old one. Set
  // earlier, the two would be the same and a ride's start would go unnoticed.
  state.rental = rental;
  state.getActiveRental.rental = rental;
}

/**
 * Closes one question and leaves the others open. With A and B asked, the answer to A leaves [B]
 * and the progress on; the answer to B leaves [] and ends it. `errors` belongs to all questions
 * together, so the latest answer overwrites it, a success with {}.
 */
function endAsking(held: MapState['rentalRequirements'], offered: Offered, errors: unknown) {
  const asked = held.asked.filter((key) => key !== offerKey(offered));
  Object.assign(held, { errors, asked, inProgress: asked.length > 0 });
}

/** Reservations and rides. */
export function foldRentals(cases: MapCases) {
  // Each string is a key of the slice. Successes are handled one by one below, as they differ in
  // what they store.
  cases
    .addCase(actions.createReservation, begin('createReservation'))
    .addCase(actions.createReservationFail, fail('createReservation'))
    .addCase(actions.getActiveRental, begin('getActiveRental'))
    .addCase(actions.getActiveRentalFail, fail('getActiveRental'))
    .addCase(actions.cancelReservation, begin('cancelReservation'))
    .addCase(actions.cancelReservationFail, fail('cancelReservation'))
    .addCase(actions.locateVehicle, begin('locateVehicle'))
    .addCase(actions.locateVehicleFail, fail('locateVehicle'))
    .addCase(actions.rentalOperation, begin('rentalOperation'))
    .addCase(actions.rentalOperationFail, fail('rentalOperation'))
    .addCase(actions.endRentalHistory, begin('endRentalHistory'))
    .addCase(actions.endRentalHistoryFail, fail('endRentalHistory'))
    .addCase(actions.getRentalAdditions, begin('getRentalAdditions'))
    .addCase(actions.getRentalAdditionsFail, fail('getRentalAdditions'))
    .addCase(actions.extendReservationTime, begin('reservationExtension'))
    .addCase(actions.extendReservationFail, fail('reservationExtension'))
    .addCase(actions.getRewardStationsByBranchId, begin('getRewardStations'))
    .addCase(actions.getRewardStationsByBranchIdFail, fail('getRewardStations'));

  cases
    .addCase(actions.createReservationSuccess, (state, { payload }) => {
      state.createReservation = idleWith({ reservation: payload });
      // Goes through the list instead of setting the rental directly, so heldOf decides again
      // which one is shown.
      holdRentals(state, withRental(state.allRentals, payload));
      // The sheet of another vehicle may be open by now, and must not change under the finger.
      const { vehicle } = payload;
      // The answer may come without a vehicle, and then the selected one stays as it is.
      if (vehicle && vehicle.id === state.selectedSharingVehicle.id) {
        state.selectedSharingVehicle = vehicle;
      }
      state.isOpenReservationExtensionModal = false;
    })
    // A failed refresh keeps what is held: "Park" and "End" must not vanish with a lost poll.
    .addCase(actions.getActiveRentalSuccess, (state, { payload }) => {
      // Only ends the progress: the operation's `rental` is written by holdRentals in the next
      // line, so the operation isn't rebuilt with idleWith.
      end('getActiveRental')(state);
      holdRentals(state, payload);
    })
    .addCase(actions.removeActiveRental, (state, { payload }) => {
      // Without an id the shown rental is meant: undefined while 12 is shown removes 12. `??` lets
      // an id of 0 through. Null marks that nothing is held after this removal.
      holdRentals(state, withoutRental(state.allRentals, payload ?? state.rental?.id), null);
      // The list may show the rental's end before the operation that ends it is answered.
      state.rentalOperation.inProgress = false;
    })
    .addCase(actions.setUnactiveRental, (state) => {
      // The shown rental becomes {} here, not null.
      holdRentals(state, []);
    })
    .addCase(actions.cancelReservationSuccess, (state, { payload }) => {
      state.cancelReservation = idleWith({ reservation: payload });
      // Other rentals stay in the list, and one of them may take the cancelled one's place on the
      // sheets.
      holdRentals(state, withoutRental(state.allRentals, payload.id));
    })
    .addCase(actions.locateVehicleSuccess, (state, { payload }) => {
      state.locateVehicle = idleWith({ rental: payload });
    })
    .addCase(actions.rentalOperationSuccess, (state, { payload }) => {
      state.rentalOperation = idleWith({ rental: payload });
      // If this answer turns the shown reservation into a ride, holdRentals also removes the
      // walking route.
      holdRentals(state, withRental(state.allRentals, payload));
    })
    .addCase(actions.getEndRentalRequirements, begin('rentalOperation'))
    .addCase(actions.endRentalRequirementsSuccess, (state) => {
      state.rentalOperation.inProgress = false;
      // This `errors` is the slice's general field, which a failed load of the branches fills too,
      // so that error is cleared as well.
      state.errors = {};
    })
    .addCase(actions.endRentalRequirementsFail, (state, { payload }) => {
      state.rentalOperation.inProgress = false;
      state.errors = payload;
    })
    .addCase(actions.endRentalHistorySuccess, (state, { payload }) => {
      state.endRentalHistory = idleWith({ rentalHistory: payload });
    })
    .addCase(actions.setMultipleRentalProcess, (state, { payload }) => {
      // Every closed alert ends this progress, but a group's pick-up goes on after a refusal.
      const isPickingUp = state.pickUp.inProgress && state.multipleRentalProcess.operation === '';
      // While a pick-up runs and no operation is named, { inProgress: false } is ignored but {
      // inProgress: true } is taken. Once an operation is named, or no pick-up runs, both are
      // taken.
      if (payload.inProgress || !isPickingUp) state.multipleRentalProcess = payload;
    })
    .addCase(actions.getRentalAdditionsSuccess, (state, { payload }) => {
      state.getRentalAdditions = idleWith({ additions: payload });
    });

  cases
    .addCase(actions.getRentalRequirements, ({ rentalRequirements: held }, { payload }) => {
      const { branchId, vehicleCategoryId: categoryId } = payload;
      // The payload says `vehicleCategoryId` where offerKey expects `categoryId`. The key must be
      // built from the same pair as in the answer, or the question would never be closed.
      const asked = offerKey({ branchId, categoryId });
      // A question asked twice is listed once, so the first answer to it closes both.
      if (!held.asked.includes(asked)) held.asked.push(asked);
      held.inProgress = true;
    })
    .addCase(actions.getRentalRequirementsSuccess, ({ rentalRequirements: held }, { payload }) => {
      // Keeps one entry for each branch and category: a repeated answer is written over the known
      // entry, a first one is appended.
      const known = held.requirements.find((each) => offerKey(each) === offerKey(payload));
      if (known) Object.assign(known, payload);
      else held.requirements.push(payload);
      endAsking(held, payload, {});
    })
    .addCase(actions.getRentalRequirementsFail, ({ rentalRequirements: held }, action) => {
      // `meta` holds the branch and category, the payload the error. Requirements from earlier
      // answers are kept.
      endAsking(held, action.meta, action.payload);
    });

  cases
    .addCase(actions.extendReservationSuccess, (state) => {
      state.isOpenReservationExtensionModal = false;
      // There is no result to hold, so the operation is reset with nothing in it.
      state.reservationExtension = idleWith({});
    })
    .addCase(actions.openReservationExtensionModal, (state) => {
      state.isOpenReservationExtensionModal = true;
    })
    .addCase(actions.closeReservationExtensionModal, (state) => {
      state.isOpenReservationExtensionModal = false;
    })
    .addCase(actions.openActiveBookingDialog, (state, { payload }) => {
      state.isOpenActiveBookingDialog = payload;
    });

  cases
    .addCase(actions.setRentalPricing, (state, { payload }) => {
      state.rentalPricing = payload;
    })
    .addCase(actions.clearRentalPricing, (state) => {
      state.rentalPricing = null;
    })
    .addCase(actions.setReservationPricing, (state, { payload }) => {
      state.reservationPricing = payload;
    })
    .addCase(actions.clearReservationPricing, (state) => {
      state.reservationPricing = null;
    })
    .addCase(actions.getRentalPriceTimeSlots, begin('rentalPriceTimeSlots'))
    .addCase(actions.getRentalPriceTimeSlotsSuccess, (state, { payload }) => {
      state.rentalPriceTimeSlots = idleWith({ priceSlots: payload.priceSlots });
    })
    .addCase(actions.rentalPriceFetched, (state) => {
      // Changes the flag alone, so slots that have arrived stay in place.
      state.rentalPriceTimeSlots.inProgress = false;
    });

  cases
    .addCase(actions.getRewardStationsByBranchIdSuccess, (state, { payload }) => {
      const { rewardStations, vehicleId } = payload;
      state.getRewardStations = idleWith({ stations: rewardStations, vehicleId });
    })
    .addCase(actions.clearRewardStations, (state) => {
      // Leaves out `vehicleId`, so the empty list belongs to no vehicle.
      state.getRewardStations = idleWith({ stations: [] });
    })
    .addCase(actions.setRewardsDescription, (state, { payload }) => {
      state.setRewardsDescription.description = payload;
    });
}
