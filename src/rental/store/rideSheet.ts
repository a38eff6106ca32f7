import { selectActiveRentalBooking } from '@/booking/store/selectors';
import { KILOMETERS_UNIT } from '@/core/constants';
import { stationsOf } from '@/core/records/bookingFacts';
import { selectRentalSettings } from '@/core/settings/selectors';
import { hasFailed } from '@/core/store/operation';
import type { RootState } from '@/core/store/state';
import { distance } from '@/core/utils/geometry';
import {
  selectAllRentals,
  selectBranches,
  selectCategory,
  selectRide,
  selectUserCoordinates,
} from '@/map/store/selectors';
import { selectDockingStations } from '@/stations/store/selectors';

/* Which sheet the running ride has, and where it has to end. */

export type RideSheet = 'plain' | 'endStation' | 'group';

export const selectRideCategory = (state: RootState) => {
  const categoryId = selectRide(state)?.vehicle?.categoryId;
  return selectCategory(state, categoryId);
};

export function selectRideSheet(state: RootState): RideSheet | undefined {
  const ride = selectRide(state);
  if (!ride) return undefined;
  if (selectAllRentals(state).length > 1) return 'group';
  const type = selectRideCategory(state)?.appProperties?.type;
  const isListed =
    type && selectRentalSettings(state).vehicleTypesWithExtendedActiveModal.includes(type);
  return isListed || ride.vehicle?.endStation ? 'endStation' : 'plain';
}

/** The group's sheet is always open. */
export const selectIsRideSheetOpen = (state: RootState) =>
  state.map.isOpenActiveBookingDialog || selectRideSheet(state) === 'group';

/** The plain sheet's height in points. */
export const RIDE_HEIGHT = 250;

export const selectRideSheetHeight = (state: RootState) =>
  selectRideSheet(state) === 'plain' ? RIDE_HEIGHT : state.rental.sheetHeight || RIDE_HEIGHT;

/** The store may still hold an earlier ride's booking. */
export function selectRideBooking(state: RootState) {
  const booking = selectActiveRentalBooking(state);
  return booking && booking.id === selectRide(state)?.bookingId ? booking : undefined;
}

export function selectEndBranch(state: RootState) {
  const booking = selectRideBooking(state);
  return booking && stationsOf(booking, selectBranches(state)).end;
}

/** The vehicle belongs to a docking station. */
export const selectIsDockingMode = (state: RootState) =>
  Boolean(selectRentalSettings(state).dockingStations && selectRide(state)?.vehicle?.endStation);

export function selectEndDock(state: RootState) {
  if (!selectIsDockingMode(state)) return undefined;
  const endStation = selectRide(state)?.vehicle.endStation;
  return selectDockingStations(state).find(({ id }) => id === endStation);
}

/** The rider's position now. After a failed fix the store still holds the old one. */
const selectRiderNow = (state: RootState) =>
  hasFailed(state.map.setPosition.errors) ? undefined : selectUserCoordinates(state);

/**
 * Whether vehicle and rider are too far from the station. A vehicle in a garage may report where it was before: then
 * the rider's phone counts.
 */
export function selectIsTooFar(state: RootState): boolean {
  const metres = selectRentalSettings(state).rentalsWithEndStations.minDistanceEndStation;
  const target = selectEndDock(state) ?? selectEndBranch(state);
  const [toLng, toLat] = target?.position?.coordinates ?? [];
  const vehicle = selectRide(state)?.vehicle?.position?.coordinates;
  if (!metres || !toLng || !toLat || !vehicle?.[0] || !vehicle[1]) return false;
  return [vehicle, selectRiderNow(state) ?? vehicle].every(
    ([lng, lat]) => distance(lat, lng, toLat, toLng, KILOMETERS_UNIT) > metres / 1000,
  );
}
