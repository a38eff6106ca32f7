import type { Dispatch } from '@reduxjs/toolkit';
import { STATION_BASED } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { closeChooseEndStation, selectSharingVehicle, setModeApp } from '@/map/store/actions';

/** Leads to the sheet of a due booking. It lies over the stations, and makes way for whatever the rider chooses there. */
export function showPickUp(dispatch: Dispatch) {
  dispatch(selectSharingVehicle({}));
  dispatch(closeChooseEndStation());
  dispatch(setModeApp(STATION_BASED));
  NavigationService.navigate('Map');
}
