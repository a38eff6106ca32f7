/*
 * Declares which booking overlays lie on the map and when. Each row pairs a component with a
 * condition on the store's state, and the conditions share a few helpers so that related overlays
 * agree on the mode and on which dialog is open.
 */
import { CUSTOM_LOCATION, DELIVERED, STATION_BASED } from '@/core/constants';
import { selectBooking, selectMapSettings } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { isProfileIncomplete } from '@/core/utils/profile';
import type { OverlayRows } from '@/map/mapScreen/rows';
import { selectAppMode, selectChooseEndStationOpened, selectIsRiding } from '@/map/store/selectors';
import { selectIsBookingApproved } from '@/map/view/selectRoutes';
import { isAuthorized } from '@/signin/store/selectors';
import { ButtonBookingFilters } from './map/ButtonBookingFilters';
import { ChooseEndStation } from './map/ChooseEndStation';
import { CustomLocationButton } from './map/CustomLocationButton';
import { SelectPointer } from './map/SelectPointer';
import { StationNotAvailableModal } from './map/StationNotAvailableModal';

const isAtStations = (state: RootState) =>
  selectAppMode(state) === STATION_BASED || selectAppMode(state) === CUSTOM_LOCATION;

/**
 * The flag counts in station mode alone; if it is still set in another mode, it neither opens the
 * dialog nor hides the custom location button.
 */
const showsNoMatch = (state: RootState) =>
  selectAppMode(state) === STATION_BASED && state.map.clearBookingFiltersModalOpen;

/** The button gives way to every sheet of a station or a booked vehicle. */
function showsCustomLocationButton(state: RootState): boolean {
  // Without a booking the state compares as undefined, which differs from DELIVERED and so doesn't
  // hide the button. The profile check takes no state, so its answer does not depend on the
  // argument given here.
  const { mapTabVisible, openBookingDialog, activeBooking } = state.map;
  return (
    isAtStations(state) &&
    selectBooking(state).properties.customBookingLocation &&
    mapTabVisible &&
    !openBookingDialog &&
    !showsNoMatch(state) &&
    !selectChooseEndStationOpened(state) &&
    !selectIsRiding(state) &&
    !selectIsBookingApproved(state) &&
    (activeBooking.booking || undefined)?.state !== DELIVERED &&
    isAuthorized(state) &&
    !isProfileIncomplete()
  );
}

export const bookingOverlays = {
  ButtonBookingFilters: {
    // A function rather than the component itself, so the import is read when the row is used and
    // not while this module loads.
    component: () => ButtonBookingFilters,
    isShown: (state) => selectMapSettings(state).vehicleFilterEnabled && isAtStations(state),
  },
  SelectPointer: {
    component: () => SelectPointer,
    isShown: (state) => selectAppMode(state) === CUSTOM_LOCATION && !state.map.openBookingDialog,
  },
  CustomLocationButton: {
    component: () => CustomLocationButton,
    isShown: showsCustomLocationButton,
  },
  ChooseEndStation: { component: () => ChooseEndStation, isShown: selectChooseEndStationOpened },
  StationNotAvailableModal: { component: () => StationNotAvailableModal, isShown: showsNoMatch },
} satisfies OverlayRows;
