import type { Dispatch } from '@reduxjs/toolkit';
import { STATION_BASED } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { closeChooseEndStation, selectSharingVehicle, setModeApp } from '@/map/store/actions';

/** Shows the sheet of a due booking, which lies over the stations. */
export function showPickUp(dispatch: Dispatch) {
  dispatch(selectSharingVehicle({}));
  dispatch(closeChooseEndStation());
  dispatch(setModeApp(STATION_BASED));
  NavigationService.navigate('Map');
}
