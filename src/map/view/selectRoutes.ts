/*
 * Decides from the store's state whether the map shows a route and whether that route is dotted.
 * The selectors only combine flags and records of the map, the rental and the tenant's settings.
 * An approved booking in the stations' mode is checked first and needs no location; every other
 * reason for a route does.
 */
import { STATION_BASED } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { isEmpty } from '@/core/utils/values';
import { isReserved } from '../store/rentals/heldRental';
import {
  selectAppMode,
  selectIsRiding,
  selectRental,
  selectSelectedVehicle,
} from '../store/selectors';
import { selectIsDockingStationSelected } from './selectors';

/**
 * An approved booking counts only once its dialog is closed.
 */
export const selectIsBookingApproved = ({ map }: RootState) =>
  map.stateBooking === 'APPROVED' && !map.openBookingDialog;

/** Whether the route to the rider's choice is shown. */
export function selectIsRouteShown(state: RootState): boolean {
  const { map, auth } = state;
  const isRiding = selectIsRiding(state);
  const rental = selectRental(state);
  // A reservation without its vehicle gives the route no goal, so it doesn't count as a choice.
  const hasReserved = isReserved(rental) && Boolean(rental.vehicle);
  const hasChosen =
    !isEmpty(selectSelectedVehicle(state)) || hasReserved || selectIsDockingStationSelected(state);
  if (selectIsBookingApproved(state) && selectAppMode(state) === STATION_BASED) return true;
  // During a ride a chosen vehicle no longer counts, but the tenant's docking stations, a charging
  // point, a branch or a start station still do.
  return (
    map.isEnabledLocation &&
    ((hasChosen && !isRiding) ||
      (isRiding && auth.settings.rental.dockingStations) ||
      Boolean(map.OCPIStations.selectedPoint) ||
      !isEmpty(map.selectedBranch) ||
      !isEmpty(map.chooseEndStationOperation.startStation))
  );
}

/** A dotted route leads to a ride's start or a booked vehicle. */
export const selectIsDottedRouteShown = (state: RootState): boolean =>
  state.map.navigateToStart ||
  (!isEmpty(state.map.activeBooking.booking) && !selectIsRiding(state));
