import { FREE_FLOATING, STATION } from '@/core/constants';
import { selectRentalSettings } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { getIsTavikUser } from '@/core/utils/tavik';
import { selectCustomer } from '@/signin/store/selectors';
import { selectAppMode } from '../bookings/selectors';
import { selectIsVehicleComing, selectRental } from '../rentals/selectors';

/**
 * What the rider has opened or begun, always in this order: a vehicle, a point of interest, a charger, a dock, a
 * booking, the choice of a return station.
 */
export const begunIn = ({ map, docking }: RootState) => [
  map.selectedSharingVehicle.id,
  map.pointsOfInterest.selectedPoint?.id,
  map.OCPIStations.selectedPoint?.id,
  docking.selectedDockingStation?.id,
  map.openBookingDialog,
  map.chooseEndStationOperation.opened,
];

/** Whether the rider has begun nothing on the map. Only then may anything open there that they have not asked for. */
export const selectIsMapIdle = (state: RootState) =>
  !selectRental(state) &&
  !selectIsVehicleComing(state) &&
  !state.map.pickUp.inProgress &&
  !begunIn(state).some(Boolean);

/** A rider who holds a vehicle can't scan another one, unless the rental belongs to a station. */
function isMapTabBarVisible(state: RootState): boolean {
  const rental = selectRental(state);
  const isAtStation = (rental?.type as string | undefined) === STATION;
  return (
    (!rental || isAtStation) && state.map.mapTabVisible && selectAppMode(state) === FREE_FLOATING
  );
}

/** Riders of the partner platform may always scan. */
export const selectShowsScanButton = (state: RootState) =>
  selectRentalSettings(state).qr &&
  (isMapTabBarVisible(state) || getIsTavikUser(selectCustomer(state)));

export const selectTavikDeeplinkData = (state: RootState) => state.map.tavikDeeplinkData;
