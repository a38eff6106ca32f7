import type { OverlayRows } from '@/map/mapScreen/rows';
import { OCPIStationModal } from './charging/OCPIStationModal';
import { DockingStationModal } from './docking/DockingStationModal';
import { BookingWithEndStationStartModal } from './pickUp/BookingWithEndStationStartModal';
import { GroupBookingCheckInModal } from './pickUp/GroupBookingCheckInModal';
import { PickUpDialog } from './pickUp/PickUpDialog';
import { UpcomingBookingModal } from './pickUp/UpcomingBookingModal';
import * as stands from './stands';

export const stationsOverlays = {
  DockingStationModal: {
    component: () => DockingStationModal,
    stands: stands.showsDockingStationModal,
  },
  PickUpDialog: { component: () => PickUpDialog, stands: stands.showsPickUpDialog },
  BookingWithEndStationStartModal: {
    component: () => BookingWithEndStationStartModal,
    stands: stands.showsStartSheet,
  },
  GroupBookingCheckInModal: {
    component: () => GroupBookingCheckInModal,
    stands: stands.showsGroupCheckIn,
  },
  UpcomingBookingModal: {
    component: () => UpcomingBookingModal,
    stands: stands.showsUpcomingNotice,
  },
  OCPIStationModal: { component: () => OCPIStationModal, stands: stands.showsOCPIStationModal },
} satisfies OverlayRows;
