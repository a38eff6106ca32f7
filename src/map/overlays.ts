import { FREE_FLOATING } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { isEmpty } from '@/core/utils/values';
import { isAuthorized, selectIsRoaming, selectRoaming } from '@/signin/store/selectors';
import { ButtonInsurance } from './components/ButtonInsurance';
import { ButtonVehicleType } from './components/ButtonVehicleType';
import { MapTabBar } from './components/MapTabBar';
import type { OverlayFlags } from './mapScreen/flags';
import { hasRoomForPlace } from './mapScreen/roomForPlace';
import type { OverlayRows } from './mapScreen/rows';
import { RadarModal } from './radar/RadarModal';
import { RadarStatusModal } from './radar/RadarStatusModal';
import { ModeInfoDialog } from './sheets/ModeInfoDialog';
import { NewsletterDialog } from './sheets/NewsletterDialog';
import { PointOfInterestModal } from './sheets/PointOfInterestModal';
import { RewardDialog } from './sheets/RewardDialog';
import { UserRoamingModal } from './sheets/UserRoamingModal';
import { VehicleTypeFilterModal } from './sheets/VehicleTypeFilterModal';
import { isReserved } from './store/rentals/heldRental';
import {
  selectActiveRadar,
  selectAppMode,
  selectIsMapIdle,
  selectIsRiding,
  selectRental,
  selectRequirementsOf,
  selectSelectedVehicle,
  selectShowsScanButton,
} from './store/selectors';

export const mapOverlays = {
  ButtonVehicleType: {
    component: () => ButtonVehicleType,
    isShown: (state) =>
      state.auth.settings.map.vehicleFilterEnabled && selectAppMode(state) === FREE_FLOATING,
  },
  ButtonInsurance: {
    component: () => ButtonInsurance,
    isShown: (state, flags) => isChoosing(state, flags) && !hasRequirements(state),
  },
  MapTabBar: {
    component: () => MapTabBar,
    isShown: selectShowsScanButton,
  },
  RewardDialog: {
    component: () => RewardDialog,
    isShown: (_state, flags) => flags.isRewardDialogOpen,
  },
  ModeInfoDialog: {
    component: () => ModeInfoDialog,
    isShown: (_state, flags) => !flags.isModeInfoDialogSeen,
  },
  NewsletterDialog: {
    component: () => NewsletterDialog,
    isShown: (state, flags) => !flags.isNewsletterAnswered && isReserved(selectRental(state)),
  },
  RadarModal: {
    component: () => RadarModal,
    isShown: (state) => hasRadar(state) && state.map.radar.isOpenRadarModal,
  },
  RadarStatusModal: {
    component: () => RadarStatusModal,
    isShown: (state) =>
      hasRadar(state) && selectActiveRadar(state).length > 0 && !selectIsRiding(state),
  },
  UserRoamingModal: {
    component: () => UserRoamingModal,
    isShown: (state) =>
      isAuthorized(state) &&
      selectIsRoaming(state) &&
      !selectRoaming(state).roamingInfoRead &&
      selectIsMapIdle(state),
  },
  VehicleTypeFilterModal: {
    component: () => VehicleTypeFilterModal,
    isShown: (_state, flags) => flags.isFilterOpened,
  },
  PointOfInterestModal: {
    component: () => PointOfInterestModal,
    isShown: (state, flags) =>
      Boolean(state.map.pointsOfInterest.selectedPoint) && hasRoomForPlace(state, flags),
  },
} satisfies OverlayRows;

const hasRadar = (state: RootState) => state.auth.settings.radar.active && isAuthorized(state);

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
