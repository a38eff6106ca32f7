/*
 * Lists the profile's two overlays for the map screen, each with a test on the state that tells
 * whether to show it.
 */
import { CUSTOM_LOCATION } from '@/core/constants';
import { getIsTavikUser } from '@/core/utils/tavik';
import type { OverlayRows } from '@/map/mapScreen/rows';
import { selectAppMode } from '@/map/store/selectors';
import { isAuthorized, selectCustomer } from '@/signin/store/selectors';
import { CompleteProfileModal } from './sheets/CompleteProfileModal';
import { DeleteAccountModal } from './sheets/DeleteAccountModal';

export const profileOverlays = {
  CompleteProfileModal: {
    component: () => CompleteProfileModal,
    // All three must hold: an authorized rider, an app mode other than CUSTOM_LOCATION, and a
    // customer for whom getIsTavikUser is false.
    isShown: (state) =>
      isAuthorized(state) &&
      selectAppMode(state) !== CUSTOM_LOCATION &&
      !getIsTavikUser(selectCustomer(state)),
  },
  DeleteAccountModal: {
    component: () => DeleteAccountModal,
    isShown: (state) => state.map.deleteAccountDialog,
  },
} satisfies OverlayRows;
