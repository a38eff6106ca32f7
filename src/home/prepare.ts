import type { Store } from '@reduxjs/toolkit';
import { getBookings } from '@/booking/store/actions';
import { selectRentalSettings } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { recall, remember } from '@/core/utils/recall';
import type { MapOperations } from '@/map/mapScreen/operations';
import { askForPermission } from '@/map/mapScreen/permission';
import {
  checkRewardStations,
  getActiveRadar,
  getActiveRental,
  getPricingInfo,
  getPromotionBranch,
} from '@/map/store/actions';
import { device } from '@/platform/device';
import { isAuthorized } from '@/signin/store/selectors';

/** Stored once a signed-in rider has been asked for their location on this device. */
const ASKED = 'isLocationChecked';

/** Loads what the map needs each time it opens, and finds the rider. */
export async function prepareMapScreen(
  { getState, dispatch }: Pick<Store<RootState>, 'getState' | 'dispatch'>,
  { findCoordinates, checkForLocationPermission }: MapOperations,
): Promise<void> {
  const { forceGPS } = selectRentalSettings(getState());
  // On Android, the page that explains the permission asks for it.
  const askOnIos = async () => {
    if (device.os === 'ios' && !getState().map.isEnabledLocation) await askForPermission();
  };
  dispatch(checkRewardStations());
  dispatch(getActiveRadar());
  dispatch(getPromotionBranch());
  dispatch(getPricingInfo());
  if (forceGPS) {
    await askOnIos();
    await findCoordinates(true, false);
  }
  if (!isAuthorized(getState())) return;
  dispatch(getActiveRental());
  dispatch(getBookings());
  if (!forceGPS && (await recall(ASKED))) return;
  await askOnIos();
  await checkForLocationPermission();
  await remember(ASKED, 'true');
}
