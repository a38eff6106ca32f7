/*
 * Decides which docks are on the map and how their pins look. A memoised selector narrows the list
 * of docks, and small functions turn opening hours, counts and selection into a pin's text and
 * picture.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { DockingStation } from '@/core/records/station';
import type { RootState } from '@/core/store/state';
import { getMapPinImageUrl } from '@/core/utils/mapPins';
import { isOpenNow } from '@/core/utils/openingHours';
import {
  selectDisplayDockingStations,
  selectIsRiding,
  selectRental,
  selectVehicleList,
} from '@/map/store/selectors';
import { hasPosition } from '@/map/view/features';
import { selectDockingStations } from '../store/selectors';

/**
 * The answer depends on the moment of the call, so a stored result can become outdated without any
 * change to the station.
 */
export const isStationOpen = ({ openingInformation }: DockingStation) =>
  isOpenNow(openingInformation?.openingTimeEntries);

export const selectShownDockingStations = createSelector(
  [
    selectDockingStations,
    (state: RootState) =>
      Boolean(selectDisplayDockingStations(state)) && selectVehicleList(state).length > 0,
    (state: RootState) => (selectIsRiding(state) ? selectRental(state)?.branchId : undefined),
    ({ map }: RootState) => map.rental === null,
  ],
  (stations, areShown, branchOfRide, hasJustEnded) =>
    stations.filter((station) => {
      if (!areShown || !hasPosition(station)) return false;
      // During a ride with a known branch, only that branch's docks remain, whether or not they
      // hold vehicles.
      if (branchOfRide !== undefined) return station.branchId === branchOfRide;
      // While map.rental is null, docks without connected vehicles are left out; a missing list
      // counts as none.
      return !hasJustEnded || station.connectedVehicleExternalIds?.length > 0;
    }),
);

type Counts = Pick<DockingStation, 'availablePortCount' | 'totalPortCount'>;

/** The text on a dock's pin, by the tenant's setting: "3/10", or empty. */
export function occupationText(counts: Counts, occupationOnPin: string, isOpen: boolean): string {
  // With 3 of 10 places free, 'free' gives "3/10" and 'occupied' gives "7/10". A total of 0 gives
  // no text.
  const { availablePortCount: free, totalPortCount: total } = counts;
  if (occupationOnPin === 'none' || !total) return '';
  if (!isOpen) return '-/-';
  if (occupationOnPin === 'free') return `${free}/${total}`;
  return occupationOnPin === 'occupied' ? `${total - free}/${total}` : '';
}

export function pinPicture(look: { hasText: boolean; isSelected: boolean; isOpen: boolean }) {
  // Selection outranks closing: a selected dock that is closed still gets the 'selected' picture.
  const state = look.isSelected ? 'selected' : look.isOpen ? 'default' : 'closed';
  return getMapPinImageUrl(`Docking/${look.hasText ? 'text_container/' : ''}${state}`);
}
