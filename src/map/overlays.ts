/*
 * Decides when each of the map domain's overlays is shown. Each row pairs a component with a
 * condition over the store's state and the screen's flags; the conditions only read, so an overlay
 * closes when the state or flag behind it changes.
 */
import { FREE_FLOATING } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { isAuthorized, selectIsRoaming, selectRoaming } from '@/signin/store/selectors';
import { ButtonVehicleType } from './components/ButtonVehicleType';
import { MapTabBar } from './components/MapTabBar';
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
  selectShowsScanButton,
} from './store/selectors';

/**
 * `satisfies` checks the names against `OverlayName` and types the conditions' parameters, yet
 * keeps the exact keys of this object.
 */
export const mapOverlays = {
  ButtonVehicleType: {
    component: () => ButtonVehicleType,
    isShown: (state) =>
      state.auth.settings.map.vehicleFilterEnabled && selectAppMode(state) === FREE_FLOATING,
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
    // Needs a reservation that is still held: the dialog goes when the question is answered, but
    // also when the rental is no longer reserved.
    isShown: (state, flags) => !flags.isNewsletterAnswered && isReserved(selectRental(state)),
  },
  RadarModal: {
    component: () => RadarModal,
    isShown: (state) => hasRadar(state) && state.map.radar.isOpenRadarModal,
  },
  RadarStatusModal: {
    component: () => RadarStatusModal,
    // Doesn't depend on `isOpenRadarModal`, so both radar rows can hold at once; `STACKING_ORDER`
    // then puts this one on top.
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
    // A selected point alone isn't enough: while the sharing modal is open, for example, this
    // stays false even with a point in the store.
    isShown: (state, flags) =>
      Boolean(state.map.pointsOfInterest.selectedPoint) && hasRoomForPlace(state, flags),
  },
} satisfies OverlayRows;

/**
 * Shared by both radar rows. It may stand below the table because the conditions call it only
 * after the module has loaded.
 */
const hasRadar = (state: RootState) => state.auth.settings.radar.active && isAuthorized(state);
