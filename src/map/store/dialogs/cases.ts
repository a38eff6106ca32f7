/*
 * Folds the actions of dialogs and partner links into the map's slice, mostly as plain flags. A
 * link and the progress of handling it are separate: the outcome ends the progress but leaves the
 * link, which goes only with its own clearing action.
 */
import * as actions from '../actions';
import type { InfoDialog, MapCases } from '../state';

export function foldDialogs(cases: MapCases) {
  cases
    .addCase(actions.setModalTermsAndCond, (state, { payload }) => {
      state.isModalTermsAndCond = payload;
    })
    .addCase(actions.setInfoDialog, (state, { payload }) => {
      // An empty payload leaves the dialog as it is, even when it is open.
      if (!payload) return;
      // Dispatched whenever the camera stops, so an unchanged dialog must not change the slice.
      const { isVisible, type, discount, value, description } = payload as InfoDialog;
      // Immer keeps the same state when the assigned values equal the held ones. A field missing
      // from the payload is written as undefined, so an earlier zone's discount doesn't linger.
      Object.assign(state.infoDialog, { isVisible, type, discount, value, description });
    })
    .addCase(actions.setModeDialogChecked, (state) => {
      state.isModeDialogChecked = true;
    })
    .addCase(actions.setMapTabVisible, (state, { payload }) => {
      state.mapTabVisible = payload;
    })
    .addCase(actions.setDeleteAccountDialog, (state, { payload }) => {
      state.deleteAccountDialog = payload;
    })
    .addCase(actions.requestDeletionSuccess, (state) => {
      state.errors = {};
    })
    .addCase(actions.requestDeletionFail, (state, { payload }) => {
      state.errors = payload;
    });

  cases
    .addCase(actions.setTavikDeeplinkData, (state, { payload }) => {
      state.tavikDeeplinkData = payload;
    })
    .addCase(actions.clearTavikDeeplinkData, (state) => {
      state.tavikDeeplinkData = { token: null, vehicleId: null };
    })
    .addCase(actions.handleTavikDeeplink, (state) => {
      state.isTavikInProgress = true;
    })
    .addCase(actions.handleTavikDeeplinkSuccess, (state) => {
      state.isTavikInProgress = false;
    })
    .addCase(actions.handleTavikDeeplinkFail, (state) => {
      state.isTavikInProgress = false;
    });
}
