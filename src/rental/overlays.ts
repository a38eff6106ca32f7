/*
 * Lists the rental overlays of the map screen as a table. Each row pairs a component with a
 * condition, isShown, that decides whether it is on the screen. Most conditions come from the
 * conditions module, while three rows read a flag directly. Nothing is rendered here: a row's
 * component() has to be called to get the component.
 */
import type { OverlayRows } from '@/map/mapScreen/rows';
import { ButtonInsurance } from './components/ButtonInsurance';
import { ButtonRide } from './components/ButtonRide';
import { ButtonTailbox } from './components/ButtonTailbox';
import { ActiveBookingDialog } from './sheets/ActiveBookingDialog';
import { ActiveBookingEndStationDialog } from './sheets/ActiveBookingEndStationDialog';
import { CancelReservationModalsHandler } from './sheets/CancelReservationModalsHandler';
import * as conditions from './sheets/conditions';
import { ExtendReservationModal } from './sheets/ExtendReservationModal';
import { GroupRentalModal } from './sheets/GroupRentalModal';
import { MultipleRentalsListModal } from './sheets/MultipleRentalsListModal';
import { ButtonToStartLocation, NavigateToStartModal } from './sheets/NavigateToStart';
import { RentalTutorial } from './sheets/RentalTutorial';
import { ReservationTimer } from './sheets/ReservationTimer';
import { SharingModal } from './sheets/SharingModal';

/**
 * The satisfies clause checks the rows against OverlayRows but keeps the literal type, so the row
 * names stay known to the type checker. It also gives the inline conditions their parameter types.
 */
export const rentalOverlays = {
  ButtonToStartLocation: {
    // The import is read when this function is called, not while the table is built, so an import
    // cycle through a component can't leave an undefined value in the row.
    component: () => ButtonToStartLocation,
    isShown: conditions.showsButtonToStartLocation,
  },
  ReservationTimer: {
    component: () => ReservationTimer,
    isShown: conditions.showsReservationTimer,
  },
  ButtonRide: { component: () => ButtonRide, isShown: conditions.showsButtonRide },
  ButtonTailbox: { component: () => ButtonTailbox, isShown: conditions.showsButtonTailbox },
  ButtonInsurance: { component: () => ButtonInsurance, isShown: conditions.showsButtonInsurance },
  ActiveBookingDialog: {
    component: () => ActiveBookingDialog,
    isShown: conditions.showsActiveBookingDialog,
  },
  GroupRentalModal: {
    component: () => GroupRentalModal,
    isShown: conditions.showsGroupRentalModal,
  },
  MultipleRentalsListModal: {
    component: () => MultipleRentalsListModal,
    isShown: conditions.showsRentalsList,
  },
  ActiveBookingEndStationDialog: {
    component: () => ActiveBookingEndStationDialog,
    isShown: conditions.showsEndStationDialog,
  },
  NavigateToStartModal: {
    component: () => NavigateToStartModal,
    // The flag alone decides here; the store's state is ignored.
    isShown: (_state, flags) => flags.isNavigateToStartOpen,
  },
  SharingModal: { component: () => SharingModal, isShown: conditions.showsSharingModal },
  RentalTutorial: {
    component: () => RentalTutorial,
    // Null means no tutorial. The comparison is strict, so undefined would count as shown.
    isShown: (_state, flags) => flags.rentalTutorial !== null,
  },
  ExtendReservationModal: {
    component: () => ExtendReservationModal,
    isShown: conditions.showsExtendReservationModal,
  },
  CancelReservationModalsHandler: {
    component: () => CancelReservationModalsHandler,
    // This too is strict: anything but null mounts the handler.
    isShown: (_state, flags) => flags.cancelling !== null,
  },
} satisfies OverlayRows;
