import { createAction } from '@reduxjs/toolkit';
import type { Booking, BookingRequest } from '@/core/records/booking';
import type {
  Branch,
  PointOfInterest,
  PromotionArea,
  Radar,
  RadarRequest,
} from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import type {
  Rental,
  RentalAddition,
  RentalOperation,
  RentalRequest,
  RentalRequirement,
  RewardStation,
  RideFeedback,
} from '@/core/records/rental';
import type { ChargingStation } from '@/core/records/station';
import type { Vehicle, VehicleCategory } from '@/core/records/vehicle';
import { createRemoteActions } from '@/core/store/actions';
import type {
  BookingData,
  BookingFilters,
  BookingFlow,
  Circle,
  InfoDialog,
  MapState,
  Offered,
  PriceSlots,
  Reward,
  TavikLink,
} from './state';

export {
  buyTime,
  checkLocationPermissionMap,
  getActiveRadar,
  getDirection,
  setModalTermsAndCond,
  setMultipleRentalProcess,
} from '@/core/store/actions';

/*
 * The vocabulary of the `map` slice, which also holds what the rider does with vehicles and
 * stations. Some texts differ from their creators' names: backend logs and older builds know them.
 */

const failure = (type: string) => createAction<unknown>(type);

/** A screen's own steps around a request; they never reach a body or a log. */
export interface RequestHandlers {
  onStartHandle?: () => void;
  onErrorHandle?: () => void;
}

// vehicles and categories
export const [getAllVehicles, getAllVehiclesSuccess, getAllVehiclesFail] = createRemoteActions<
  { forceFetch?: boolean } | undefined,
  Vehicle[]
>('[MAP] get vehicle for user');
export const setLastLoadedCircleArea = createAction<Circle>('[MAP] set last loaded circle area');
export const [getVehiclesCategories, getVehiclesCategoriesSuccess, getVehiclesCategoriesFail] =
  createRemoteActions<void, VehicleCategory[]>('[MAP] get vehicles position');
export const availableFilterCategories = createAction<{ vehicleCategories: VehicleCategory[] }>(
  '[MAP] available filter vehicle categories',
);
export const filterVehicleCategories = createAction<{ vehicleCategories: number[] | null }>(
  '[MAP] filter vehicle categories',
);
/** An empty record or false deselects. */
export const [selectSharingVehicle, selectSharingVehicleSuccess, selectSharingVehicleFail] =
  createRemoteActions<Partial<Vehicle> | false, Partial<Vehicle>>('[MAP] select sharing pointer');
export const openSharingModal = createAction<boolean>('[MAP] open sharing modal');

// place and way
/** "latitude;longitude", or nothing where no position may be taken. */
export const [setPosition, setPositionSuccess, setPositionFail] = createRemoteActions<void, string>(
  '[MAP] set position',
);
export const setRegionInfo = createAction<Partial<Circle>>('[MAP] set region info');
export const setRegionChanges = createAction<boolean>('[MAP] set region changes');
export const getDirectionSuccess = createAction<MapState['getDirection']['direction']>(
  '[MAP] get direction success',
);
export const getDirectionFail = failure('[MAP] get direction fail');
export const getDirectionReset = createAction('[MAP] get direction reset');
export const setDuration = createAction<{ duration: number }>('[MAP] set duration');
export const setNavigateToStart = createAction<boolean>(
  '[MAP] set show navigation to starting position',
);

// branches and zones
export const [getBranch, getBranchSuccess, getBranchFail] = createRemoteActions<void, Branch[]>(
  '[MAP] get branch',
);
export const [getPromotionBranch, getPromotionBranchSuccess, getPromotionBranchFail] =
  createRemoteActions<void, PromotionArea[]>('[MAP] get promotion branch');
export const getIntersectableBranchesSuccess = createAction<{
  intersectableBranches: Pick<Branch, 'id'>[];
  branchId: number | null;
}>('[MAP] get intersectable branches success');
export const getIntersectableBranchesFail = createAction<unknown>(
  '[MAP] get intersectable branches fail',
);

// reservations and rides
export const [createReservation, createReservationSuccess, createReservationFail] =
  createRemoteActions<RentalRequest & RequestHandlers, Rental>('[MAP] make reservation');
export const [getActiveRental, getActiveRentalSuccess, getActiveRentalFail] = createRemoteActions<
  void,
  Rental[]
>('[MAP] get active rental');
/** The rental of this id is over; without one, the held one. */
export const removeActiveRental = createAction<number | undefined>('[MAP] remove active rental');
export const [cancelReservation, cancelReservationSuccess, cancelReservationFail] =
  createRemoteActions<
    { rentalId: number; feedback?: RideFeedback & { rentalId: number } },
    Pick<Rental, 'id'> & Partial<Rental>
  >('[MAP] cancel reservation');
export const [locateVehicle, locateVehicleSuccess, locateVehicleFail] = createRemoteActions<
  { vehicleId: number },
  object
>('[MAP] locate vehicle');
export const extendReservationTime = createAction<{ rentalId: number; time: number }>(
  '[MAP] extend reservation time',
);
export const extendReservationSuccess = createAction('[MAP] extend reservation success');
export const extendReservationFail = failure('[MAP] extend reservation fail');
export const openReservationExtensionModal = createAction('[MAP] open reservation extension modal');
export const closeReservationExtensionModal = createAction(
  '[MAP] close reservation extension modal',
);
export const buyTimeFail = failure('[MAP] buy time fail');
export const openActiveBookingDialog = createAction<boolean>('[MAP] open active booking dialog');
export const [rentalOperation, rentalOperationSuccess, rentalOperationFail] = createRemoteActions<
  RentalOperation & RequestHandlers,
  Rental
>('[MAP] rental operation');
export const [endRentalHistory, endRentalHistorySuccess, endRentalHistoryFail] =
  createRemoteActions<{ rentalId: number }, Rental>('[MAP] end rental operation');
export const getEndRentalRequirements = createAction<{
  rentalId: number;
  takePhotoAfterRental: boolean;
}>('[MAP] end rental requirements');
export const endRentalRequirementsSuccess = createAction('[MAP] end rental requirements success');
export const endRentalRequirementsFail = failure('[MAP] end rental requirements fail');
export const setCheckingDamageReport = createAction<boolean>('[MAP] set checking damage report');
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
export const getRentalRequirementsSuccess = createAction<
  Offered & { requirementsArray: RentalRequirement[] }
>('[MAP] get rental requirements success');
export const getRentalRequirementsFail = createAction(
  '[MAP] get rental requirements fail',
  (error: unknown, offered: Offered) => ({ payload: error, meta: offered }),
);

// prices
export const getPricingInfo = createAction('[MAP] fetch and update selected vehicle data');
export const getPricingInfoFail = failure('[MAP] fetch and update selected vehicle data fail');
export const setRentalPricing = createAction<MapState['rentalPricing']>(
  '[MAP] set estimated price',
);
export const clearRentalPricing = createAction('[MAP] clear estimated price');
export const setReservationPricing = createAction<MapState['reservationPricing']>(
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
export const rentalPriceFetched = createAction('[MAP] rental price fetched');

// radar
export const openRadarModal = createAction<boolean>('[MAP] open radar modal');
export const openRadarStatusModal = createAction<boolean>('[MAP] open radar status modal');
export const getActiveRadarSuccess = createAction<Radar[]>('[MAP] get active radar success');
export const getActiveRadarFail = failure('[MAP] get active radar fail');
export const [postRadarData, postRadarDataSuccess, postRadarDataFail] = createRemoteActions<
  RadarRequest,
  Radar
>('[MAP] post radar data');
export const [patchRadarData, patchRadarDataSuccess, patchRadarDataFail] = createRemoteActions<
  Pick<Radar, 'id' | 'startTime' | 'radius'>,
  Radar
>('[MAP] patch radar data');
/** `isByItself`: the rider has not asked for it, and hears nothing of a failure. */
export const [deleteRadar, deleteRadarSuccess, deleteRadarFail] = createRemoteActions<
  Pick<Radar, 'id'> & { isByItself?: boolean },
  unknown
>('[MAP] delete radar data');
export const setRadarRadius = createAction<number>('[MAP] set radar radius');
export const setRadarData = createAction<{ radius: number; datetime: string; duration: number }>(
  '[MAP] set radar data',
);

// reward stations
export const getRewardStationsByBranchId = createAction<{
  branchId: number;
  vehicleId: number;
  stations: number[];
}>('[MAP] get reward stations by branch id');
export const getRewardStationsByBranchIdSuccess = createAction<{
  rewardStations: RewardStation[];
  vehicleId: number;
}>('[MAP] get reward stations by branch id success');
export const getRewardStationsByBranchIdFail = failure(
  '[MAP] get reward stations by branch id fail',
);
export const checkRewardStations = createAction('[MAP] check reward stations');
export const setRewardsDescription = createAction<Reward>('[MAP] set rewards description');
export const clearRewardStations = createAction('[MAP] clear reward stations');

// points of interest and charging stations
export const [getPointsOfInterest, getPointsOfInterestSuccess, getPointsOfInterestFail] =
  createRemoteActions<void, { pointsData: PointOfInterest[] }>('[MAP] get points of interest');
export const selectPointsOfInterest = createAction<PointOfInterest | null>(
  '[MAP] select points of interest',
);
export const [getOCPIStations, getOCPIStationsSuccess, getOCPIStationsFail] = createRemoteActions<
  void,
  { pointsData: ChargingStation[] }
>('[MAP] get OCPI stations');
export const selectOCPIStation = createAction<ChargingStation | null>('[MAP] select OCPI station');
export const getOCPIStationPorts = createAction<Pick<ChargingStation, 'id'>>(
  "[MAP] get OCPI station's ports",
);
export const setOCPIStationPorts = createAction<ChargingStation>("[MAP] set OCPI station's ports");

// station bookings
export const setModeApp = createAction<string>('[MAP] set mode app');
/** The one way into a booking: nothing of an earlier one comes along, and its first screen opens. */
export const openBookingFlow = createAction<BookingFlow>('[MAP] open booking flow');
/** Changes the station of the flow that is open. */
export const openBookingDialog = createAction<Partial<Branch>>('[MAP] open booking dialog');
export const closeBookingDialog = createAction('[MAP] close booking dialog');
export const setBookingState = createAction<string>('[MAP] set booking state');
export const setBookingData = createAction<Partial<BookingData>>('[MAP] set booking data');
export const [bookingVehicle, bookingVehicleSuccess, bookingVehicleFail] = createRemoteActions<
  BookingRequest,
  Booking
>('[MAP] booking vehicle');
export const [editBooking, editBookingSuccess, editBookingFail] = createRemoteActions<
  { params: BookingRequest; bookingId: number },
  Booking
>('[MAP] edit booking');
export const [
  getActivebookingVehicle,
  getActivebookingVehicleSuccess,
  getActivebookingVehicleFail,
] = createRemoteActions<void, Booking | '' | undefined>('[MAP] get active booking vehicle');
/** The due booking has become a ride. */
export const clearActiveBooking = createAction('[MAP] clear active booking');
export const setBookingFilters = createAction<BookingFilters>('[MAP] set booking filters');
export const clearBookingFilters = createAction('[MAP] clear booking filters');
export const setClearBookingFiltersModalOpen = createAction<boolean>(
  '[MAP] set clear booking filters modal open',
);
export const setCustomLocationCoords = createAction<Coordinates | [null, null]>(
  '[MAP] set custom location coords',
);
export const openChooseEndStation = createAction<Partial<Branch>>('[MAP] open choose end station');
export const closeChooseEndStation = createAction('[MAP] close choose end station');
export const chooseEndStation = createAction<Partial<Branch>>('[MAP] choose end station');

// picking booked vehicles up
export const [pickUpVehicle, pickUpVehicleSuccess, pickUpVehicleFail] = createRemoteActions<
  { bookingId: number; multipleBookings?: boolean; remainingBookings?: number[] },
  Booking
>('[MAP] pick up vehicle');
/** One of a group has become a ride; the others are still to come. */
export const groupPickUpSuccess = createAction<Booking>('[MAP] pick up vehicle of group success');
export const setStationSheetHeight = createAction<{ id: string; height: number }>(
  '[MAP] set station sheet height',
);
export const closeUpcomingNotice = createAction('[MAP] close upcoming booking notice');
export const setPickUpVehicleInProgress = createAction('[MAP] pick up vehicle in progress');
export const clearPickupErrors = createAction('[MAP] pick up vehicle clear errors');
export const [getPickUpVehicle, getPickUpVehicleSuccess, getPickUpVehicleFail] =
  createRemoteActions<{ bookingId: number }, void>('[MAP] get pick up vehicle');
export const multipleVehiclesPickUps = createAction(
  '[MAP] multiple vehicles pickups',
  (multipleBookings: number[]) => ({ payload: { multipleBookings } }),
);

// links of the partner platform
export const setTavikDeeplinkData = createAction<TavikLink>('[MAP] set tavik data to process');
export const clearTavikDeeplinkData = createAction('[MAP] clear tavik data to process');
export const [handleTavikDeeplink, handleTavikDeeplinkSuccess, handleTavikDeeplinkFail] =
  createRemoteActions<TavikLink, void>('[MAP] handle tavik deeplink');

// dialogs
export const setModeDialogChecked = createAction('[MAP] mode dialog checked');
export const setInfoDialog = createAction<Partial<InfoDialog> | null | undefined>(
  '[Modal] set info dialog',
);
export const setMapTabVisible = createAction<boolean>('[MAP] set map tab visible ');
export const setDeleteAccountDialog = createAction<boolean>('[MAP] set delete dialog');
export const [requestDeletion, requestDeletionSuccess, requestDeletionFail] = createRemoteActions<
  void,
  void
>('[MAP] request deletion');

// pollers
export const startDispatchEveryMinutes = createAction('[MAP] start dispatch');
export const scheduleGetVehicle = createAction('[MAP] get vehicle for 30 sec');
export const getRentalFor6sec = createAction('[MAP] get rental for 6 sec');
export const checkVeriff = createAction('[MAP] check veriff');
