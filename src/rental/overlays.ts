import type { OverlayRows } from '@/map/mapScreen/rows';
import { ButtonRide } from './components/ButtonRide';
import { ButtonTailbox } from './components/ButtonTailbox';
import { ActiveBookingDialog } from './sheets/ActiveBookingDialog';
import { ActiveBookingEndStationDialog } from './sheets/ActiveBookingEndStationDialog';
import { CancelReservationModalsHandler } from './sheets/CancelReservationModalsHandler';
import { ExtendReservationModal } from './sheets/ExtendReservationModal';
import { GroupRentalModal } from './sheets/GroupRentalModal';
import { MultipleRentalsListModal } from './sheets/MultipleRentalsListModal';
import { ButtonToStartLocation, NavigateToStartModal } from './sheets/NavigateToStart';
import { RentalTutorial } from './sheets/RentalTutorial';
import { ReservationTimer } from './sheets/ReservationTimer';
import { SharingModal } from './sheets/SharingModal';
import * as stands from './sheets/stands';

export const rentalOverlays = {
  ButtonToStartLocation: {
    component: () => ButtonToStartLocation,
    stands: stands.showsButtonToStartLocation,
  },
  ReservationTimer: { component: () => ReservationTimer, stands: stands.showsReservationTimer },
  ButtonRide: { component: () => ButtonRide, stands: stands.showsButtonRide },
  ButtonTailbox: { component: () => ButtonTailbox, stands: stands.showsButtonTailbox },
  ActiveBookingDialog: {
    component: () => ActiveBookingDialog,
    stands: stands.showsActiveBookingDialog,
  },
  GroupRentalModal: { component: () => GroupRentalModal, stands: stands.showsGroupRentalModal },
  MultipleRentalsListModal: {
    component: () => MultipleRentalsListModal,
    stands: stands.showsRentalsList,
  },
  ActiveBookingEndStationDialog: {
    component: () => ActiveBookingEndStationDialog,
    stands: stands.showsEndStationDialog,
  },
  NavigateToStartModal: {
    component: () => NavigateToStartModal,
    stands: (_state, flags) => flags.isNavigateToStartOpen,
  },
  SharingModal: { component: () => SharingModal, stands: stands.showsSharingModal },
  RentalTutorial: {
    component: () => RentalTutorial,
    stands: (_state, flags) => flags.rentalTutorial !== null,
  },
  ExtendReservationModal: {
    component: () => ExtendReservationModal,
    stands: stands.showsExtendReservationModal,
  },
  CancelReservationModalsHandler: {
    component: () => CancelReservationModalsHandler,
    stands: (_state, flags) => flags.cancelling !== null,
  },
} satisfies OverlayRows;
