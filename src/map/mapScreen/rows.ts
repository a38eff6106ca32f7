import type { ComponentType } from 'react';
import type { RootState } from '@/core/store/state';
import type { OverlayFlags } from './flags';

/*
 * To lay something over the map:
 *
 * 1. Write a component without properties. It reads the store with selectors; `useMapScreen()`
 *    gives it the screen's operations (`moveToLocation`, `findCoordinates`, `getDeepLinkRef` …).
 *    A sheet beside which the map stays in use takes `coverScreen={false}`.
 * 2. Give its name a place in `STACKING_ORDER`, and a row in your domain's `overlays.ts`. Sheets
 *    share the bottom edge, so their conditions must exclude one another: add a case to
 *    `home/table.phone.test.tsx`.
 * 3. What is open but belongs in no slice is a flag (`flags.ts`), set by `setFlag`.
 *
 * A component is mounted only while its row's `isShown` is true. If it slides out when it closes,
 * the condition has to hold until it has gone. Small things above a sheet take their place from
 * `selectFloatingBottom`.
 */

/** Later ones lie above earlier ones. */
export const STACKING_ORDER = [
  'SideButtons',
  'ButtonVehicleType',
  'ButtonBookingFilters',
  'SelectPointer',
  'CustomLocationButton',
  'ButtonToStartLocation',
  'ReservationTimer',
  'ButtonRide',
  'CompleteProfileModal',
  'DockingStationModal',
  'ButtonTailbox',
  'ButtonInsurance',
  'ChooseEndStation',
  'PickUpDialog',
  'BookingWithEndStationStartModal',
  'GroupBookingCheckInModal',
  'MapTabBar',
  'ActiveBookingDialog',
  'GroupRentalModal',
  'MultipleRentalsListModal',
  'ActiveBookingEndStationDialog',
  'NavigateToStartModal',
  'RewardDialog',
  'SharingModal',
  'RentalTutorial',
  'UpcomingBookingModal',
  'ModeInfoDialog',
  'NewsletterDialog',
  'ExtendReservationModal',
  'RadarModal',
  'RadarStatusModal',
  'CancelReservationModalsHandler',
  'UserRoamingModal',
  'VehicleTypeFilterModal',
  'DeleteAccountModal',
  'PointOfInterestModal',
  'OCPIStationModal',
  'StationNotAvailableModal',
] as const;

export type OverlayName = (typeof STACKING_ORDER)[number];

export type Condition = (state: RootState, flags: OverlayFlags) => boolean;

export interface OverlayRow {
  /** A function, so that the component's code runs only when it is first shown. */
  component: () => ComponentType;
  /** When the component is shown; by default always. */
  isShown?: Condition;
}

/** The type of a domain's `overlays.ts`. `home/table.ts` fails while a name has no row. */
export type OverlayRows = Partial<Record<OverlayName, OverlayRow>>;
