import { FREE_FLOATING } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { isEmpty } from '@/core/utils/values';
import type { OverlayFlags } from '@/map/mapScreen/flags';
import type { Condition } from '@/map/mapScreen/rows';
import {
  selectAllRentals,
  selectAppMode,
  selectRental,
  selectRequirementsOf,
  selectReservations,
  selectRide,
  selectSelectedVehicle,
} from '@/map/store/selectors';
import { selectIsDockingStationSelected } from '@/map/view/selectors';
import { type RideSheet, selectRideCategory, selectRideSheet } from '../store/rideSheet';

/*
 * When the sheets and buttons of a ride are shown. The sheets of ride, vehicle and cancellation share the bottom edge:
 * no two of them are open at once.
 */

export const showsSharingModal: Condition = (state, flags) =>
  !isEmpty(selectSelectedVehicle(state)) &&
  !selectRide(state) &&
  !state.map.pointsOfInterest.selectedPoint &&
  !selectIsDockingStationSelected(state) &&
  !state.map.checkingDamageReport &&
  !flags.isRewardDialogOpen &&
  !flags.cancelling;

/** Whether the sheet of a free vehicle is open. */
function isChoosing(state: RootState, { isRewardDialogOpen }: OverlayFlags): boolean {
  return (
    !isEmpty(selectSelectedVehicle(state)) &&
    !isRewardDialogOpen &&
    !selectRental(state) &&
    selectAppMode(state) === FREE_FLOATING
  );
}

/** Whether the vehicle's sheet names requirements that the rider doesn't meet yet. */
const hasRequirements = (state: RootState) =>
  state.auth.settings.rental.displayRentalRequirements &&
  selectRequirementsOf(state, selectSelectedVehicle(state)).length > 0;

export const showsButtonInsurance: Condition = (state, flags) =>
  isChoosing(state, flags) && !hasRequirements(state);

export const showsReservationTimer: Condition = (state, flags) =>
  selectReservations(state).length > 0 && !flags.isRewardDialogOpen && !flags.cancelling;

/** Each ride has exactly one of three sheets, unless another one is open. */
const showsRideSheet =
  (kind: RideSheet): Condition =>
  (state, flags) =>
    selectRideSheet(state) === kind &&
    !selectIsDockingStationSelected(state) &&
    !flags.isRewardDialogOpen &&
    !flags.isNavigateToStartOpen;

export const showsActiveBookingDialog = showsRideSheet('plain');
export const showsEndStationDialog = showsRideSheet('endStation');

export const showsRentalsList: Condition = (state, flags) =>
  flags.rentalsList !== null &&
  selectAllRentals(state).length > 1 &&
  state.map.multipleRentalProcess.operation !== 'END';

export const showsGroupRentalModal: Condition = (state, flags) =>
  showsRideSheet('group')(state, flags) && !showsRentalsList(state, flags);

const showsSingleSheet: Condition = (state, flags) =>
  showsActiveBookingDialog(state, flags) || showsEndStationDialog(state, flags);

/** The ride's buttons float above its open sheet. */
const isRideSheetOpen: Condition = (state, flags) =>
  showsGroupRentalModal(state, flags) ||
  (state.map.isOpenActiveBookingDialog && showsSingleSheet(state, flags));

export const showsButtonRide: Condition = (state, flags) =>
  !state.map.isOpenActiveBookingDialog && showsSingleSheet(state, flags);

export const showsButtonTailbox: Condition = (state, flags) =>
  selectRideSheet(state) === 'plain' &&
  isRideSheetOpen(state, flags) &&
  selectRideCategory(state)?.appProperties?.tailbox === 'true';

export const showsButtonToStartLocation: Condition = (state, flags) =>
  state.auth.settings.map.useNavigateToStart &&
  // A reserved vehicle has no start yet.
  Boolean(selectRental(state)?.startPosition) &&
  (isRideSheetOpen(state, flags) || showsReservationTimer(state, flags));

export const showsExtendReservationModal: Condition = (state, flags) =>
  state.map.isOpenReservationExtensionModal && !flags.isRewardDialogOpen;
