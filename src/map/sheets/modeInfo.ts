/*
 * Changes the map's mode and works out whether the explanation of stations is still due. The
 * answer lives twice: as a flag of the map screen and, across launches, in the device's storage.
 */
import type { Store } from '@reduxjs/toolkit';
import { STATION_BASED } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { checkIsOnlyTavikUser } from '@/core/utils/tavik';
import { storage } from '@/platform/storage';
import { selectCustomer } from '@/signin/store/selectors';
import type { MapScreenActions } from '../mapScreen/MapScreenContext';
import { closeChooseEndStation, setModeApp, setModeDialogChecked } from '../store/actions';

const SEEN = 'isModeInfoDialogSeen';

type SetFlag = MapScreenActions['setFlag'];
type MapStore = Pick<Store<RootState>, 'getState' | 'dispatch'>;

/** Explains booking at stations to a rider who opens them for the first time on this device. */
export async function checkModeInfoDialog({ dispatch }: MapStore, setFlag: SetFlag, mode: string) {
  dispatch(setModeDialogChecked());
  if (mode !== STATION_BASED) return;
  // A failed read counts as seen, so a storage error doesn't bring up the explanation.
  setFlag('isModeInfoDialogSeen', Boolean(await storage.getItem(SEEN).catch(() => true)));
}

export function confirmModeInfoDialog(setFlag: SetFlag) {
  // The flag changes first and doesn't wait for the write, whose failure is ignored.
  setFlag('isModeInfoDialogSeen', true);
  storage.setItem(SEEN, 'true').catch(() => undefined);
}

/** Changes between vehicles on the street and stations. */
export function changeAppMode(store: MapStore, setFlag: SetFlag, mode: string) {
  if (checkIsOnlyTavikUser(selectCustomer(store.getState()))) return;
  // Not awaited: the mode changes below without waiting for the storage.
  checkModeInfoDialog(store, setFlag, mode);
  store.dispatch(closeChooseEndStation());
  store.dispatch(setModeApp(mode));
}
