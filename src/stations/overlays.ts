/*
 * Pairs each overlay of the stations, by name, with the condition that decides whether it is
 * shown. The table renders nothing itself: it hands a reader the test and the component side by
 * side.
 */
import type { OverlayRows } from '@/map/mapScreen/rows';
import { OCPIStationModal } from './charging/OCPIStationModal';
import * as conditions from './conditions';
import { DockingStationModal } from './docking/DockingStationModal';
import { BookingWithEndStationStartModal } from './pickUp/BookingWithEndStationStartModal';
import { GroupBookingCheckInModal } from './pickUp/GroupBookingCheckInModal';
import { PickUpDialog } from './pickUp/PickUpDialog';
import { UpcomingBookingModal } from './pickUp/UpcomingBookingModal';

/**
 * Each `component` is a function, so the imported binding is read when that function is called and
 * not while this module loads. `satisfies` checks the rows against `OverlayRows` but keeps the
 * exact keys in the type.
 */
export const stationsOverlays = {
  DockingStationModal: {
    component: () => DockingStationModal,
    isShown: conditions.showsDockingStationModal,
  },
  PickUpDialog: { component: () => PickUpDialog, isShown: conditions.showsPickUpDialog },
  BookingWithEndStationStartModal: {
    component: () => BookingWithEndStationStartModal,
    isShown: conditions.showsStartSheet,
  },
  GroupBookingCheckInModal: {
    component: () => GroupBookingCheckInModal,
    isShown: conditions.showsGroupCheckIn,
  },
  UpcomingBookingModal: {
    component: () => UpcomingBookingModal,
    isShown: conditions.showsUpcomingNotice,
  },
  OCPIStationModal: {
    component: () => OCPIStationModal,
    isShown: conditions.showsOCPIStationModal,
  },
} satisfies OverlayRows;
