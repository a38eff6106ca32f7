/*
 * Declares the messages for reserving, riding and ending, and for the prices, additions,
 * requirements and rewards that go with them. Remote calls mostly come as triples from
 * createRemoteActions; the others are spelled out singly, some with a prepare function that turns
 * positional arguments into a payload. foldRentals stores the answers, and those that change what
 * the rider holds go through holdRentals there.
 */
import { createAction } from '@reduxjs/toolkit';
import type {
  Rental,
  RentalAddition,
  RentalOperation,
  RentalRequest,
  RentalRequirement,
  RewardStation,
  RideFeedback,
} from '@/core/records/rental';
import { createRemoteActions } from '@/core/store/actions';
import type { Offered, PriceSlots, RentalPricing, ReservationPricing, Reward } from './state';

/** Called for the screen that starts a request. They are not part of the request's body. */
export interface RequestHandlers {
  onStartHandle?: () => void;
  onErrorHandle?: (error: unknown) => void;
}

export const [createReservation, createReservationSuccess, createReservationFail] =
  createRemoteActions<RentalRequest & RequestHandlers, Rental>('[MAP] make reservation');
/**
 * The answer is the full list and replaces the held one, so a rental absent from it is no longer
 * held. A failure leaves the list as it was.
 */
export const [getActiveRental, getActiveRentalSuccess, getActiveRentalFail] = createRemoteActions<
  void,
  Rental[]
>('[MAP] get active rental');
/** Removes the rental with this id, or the held one. */
export const removeActiveRental = createAction<number | undefined>('[MAP] remove active rental');
/**
 * Just the id is certain in the answer, and it is enough to take the rental off the held list.
 */
export const [cancelReservation, cancelReservationSuccess, cancelReservationFail] =
  createRemoteActions<
    { rentalId: number; feedback?: RideFeedback & { rentalId: number } },
    Pick<Rental, 'id'> & Partial<Rental>
  >('[MAP] cancel reservation');
export const [locateVehicle, locateVehicleSuccess, locateVehicleFail] = createRemoteActions<
  { vehicleId: number },
  object
>('[MAP] locate vehicle');
/**
 * Its success carries no payload and leaves the held rental as it is, so a new end time has to
 * arrive with a rental from another action.
 */
export const extendReservationTime = createAction<{ rentalId: number; time: number }>(
  '[MAP] extend reservation time',
);
export const extendReservationSuccess = createAction('[MAP] extend reservation success');
export const extendReservationFail = createAction<unknown>('[MAP] extend reservation fail');
export const openReservationExtensionModal = createAction('[MAP] open reservation extension modal');
export const closeReservationExtensionModal = createAction(
  '[MAP] close reservation extension modal',
);
export const buyTimeFail = createAction<unknown>('[MAP] buy time fail');
export const openActiveBookingDialog = createAction<boolean>('[MAP] open active booking dialog');
/**
 * Answers with a whole rental, which is put into the held list. The requirements for ending a
 * rental share this operation's progress.
 */
export const [rentalOperation, rentalOperationSuccess, rentalOperationFail] = createRemoteActions<
  RentalOperation & RequestHandlers,
  Rental
>('[MAP] rental operation');
/**
 * The answer is kept as `rentalHistory` and doesn't touch the rentals that are held.
 */
export const [endRentalHistory, endRentalHistorySuccess, endRentalHistoryFail] =
  createRemoteActions<{ rentalId: number }, Rental>('[MAP] end rental operation');
/**
 * Starts the progress of `rentalOperation`, so one of the two actions below must follow, or that
 * operation stays in progress.
 */
export const getEndRentalRequirements = createAction<{
  rentalId: number;
  takePhotoAfterRental: boolean;
}>('[MAP] end rental requirements');
export const endRentalRequirementsSuccess = createAction('[MAP] end rental requirements success');
export const endRentalRequirementsFail = createAction<unknown>(
  '[MAP] end rental requirements fail',
);
/**
 * Empties the list of held rentals, whereas removeActiveRental takes out one. Its type lacks the
 * "[MAP]" prefix that the others here have.
 */
export const setUnactiveRental = createAction('unactive rental');
export const [getRentalAdditions, getRentalAdditionsSuccess, getRentalAdditionsFail] =
  createRemoteActions<
    | {
        branchId: number;
        vehicleCategoryId: number;
        bookingStartTime?: string;
        bookingEndTime?: string;
      }
    | undefined,
    RentalAddition[]
  >('[MAP] get rental additions');
/**
 * Takes its arguments by position, so their order matters: four of the five are strings or numbers
 * that may be left out. Just the branch and the category identify the question in the state;
 * requests that differ in times or group code count as the same one.
 */
export const getRentalRequirements = createAction(
  '[MAP] get rental requirements',
  (
    branchId?: number,
    vehicleCategoryId?: number,
    bookingStartTime?: string,
    bookingEndTime?: string,
    userGroupCode?: string,
  ) => ({
    payload: { branchId, vehicleCategoryId, bookingStartTime, bookingEndTime, userGroupCode },
  }),
);
/**
 * Repeats the branch and category of the question, since several questions may be open at once and
 * the answer must be filed under the right one.
 */
export const getRentalRequirementsSuccess = createAction<
  Offered & { requirementsArray: RentalRequirement[] }
>('[MAP] get rental requirements success');
/**
 * The error takes the payload, so the branch and category travel in `meta`. Without them the
 * reducer couldn't tell which question has ended.
 */
export const getRentalRequirementsFail = createAction(
  '[MAP] get rental requirements fail',
  (error: unknown, offered: Offered) => ({ payload: error, meta: offered }),
);
export const getPricingInfo = createAction('[MAP] fetch and update selected vehicle data');
export const getPricingInfoFail = createAction<unknown>(
  '[MAP] fetch and update selected vehicle data fail',
);
/**
 * The price of a rental and that of a reservation are held in separate fields, so clearing one,
 * which sets it to null, leaves the other.
 */
export const setRentalPricing = createAction<RentalPricing>('[MAP] set estimated price');
export const clearRentalPricing = createAction('[MAP] clear estimated price');
export const setReservationPricing = createAction<ReservationPricing>(
  '[MAP] set reservation pricing',
);
export const clearReservationPricing = createAction('[MAP] clear reservation pricing');
export const getRentalPriceTimeSlots = createAction(
  '[MAP] get rental price time slots',
  (branchId: number | undefined, vehicleCategoryId: number) => ({
    payload: { branchId, vehicleCategoryId },
  }),
);
export const getRentalPriceTimeSlotsSuccess = createAction<{ priceSlots: PriceSlots[] }>(
  '[MAP] get rental price time slots success',
);
/**
 * Ends the progress of getRentalPriceTimeSlots without bringing any slots; those in the state
 * stay.
 */
export const rentalPriceFetched = createAction('[MAP] rental price fetched');
export const getRewardStationsByBranchId = createAction<{
  branchId: number;
  vehicleId: number;
  stations: number[];
}>('[MAP] get reward stations by branch id');
/**
 * Carries the vehicle's id along, so that the stored stations can be matched to the vehicle they
 * were asked for.
 */
export const getRewardStationsByBranchIdSuccess = createAction<{
  rewardStations: RewardStation[];
  vehicleId: number;
}>('[MAP] get reward stations by branch id success');
export const getRewardStationsByBranchIdFail = createAction<unknown>(
  '[MAP] get reward stations by branch id fail',
);
export const checkRewardStations = createAction('[MAP] check reward stations');
export const setRewardsDescription = createAction<Reward>('[MAP] set rewards description');
/**
 * Empties the stations and forgets their vehicle. The text from setRewardsDescription is separate
 * and stays.
 */
export const clearRewardStations = createAction('[MAP] clear reward stations');
export const getRentalFor6sec = createAction('[MAP] get rental for 6 sec');
