/*
 * Holds the state of one visit: photos and uploads of the open part, the selected codes with their
 * saved reports, and the vehicle's damages. Requests set an operation going, and their success or
 * failure ends it. The vehicle is noted when its damages are requested and forgotten when they are
 * cleared, which lets a saved report be matched with the visit it belongs to.
 */
import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { begin, fail, idleWith } from '@/core/store/operation';
import * as actions from './actions';
import { initialState } from './state';

export const damageReducer = createReducer(initialState, (cases) => {
  cases
    .addCase(actions.setImagesUri, (state, { payload }) => {
      state.imagesUri.push(payload);
    })
    .addCase(actions.removeImageUri, (state, { payload }) => {
      state.imagesUri = state.imagesUri.filter((uri) => uri !== payload);
    })
    .addCase(actions.takePhotoDamage, begin('takePhotoDamage'))
    .addCase(actions.takePhotoDamageSuccess, (state, { payload }) => {
      // Built from the old list before the operation is replaced, because a report sends all files
      // uploaded for the part and not just the last.
      const file = [...state.takePhotoDamage.file, payload];
      state.takePhotoDamage = idleWith({ file });
    })
    .addCase(actions.takePhotoDamageFail, fail('takePhotoDamage'))
    .addCase(actions.resetImagesAndFiles, (state) => {
      // Resets the whole operation, its progress included, and not just the list of files.
      state.takePhotoDamage = initialState().takePhotoDamage;
      state.imagesUri = [];
    });

  cases
    .addCase(actions.setPart, (state, { payload }) => {
      state.part = payload;
      // A part that is opened again must not be listed twice, or two tiles would share a key. With
      // SEAT selected, setPart with SEAT leaves the list as it is.
      if (!state.selectedSlots.includes(payload)) state.selectedSlots.push(payload);
    })
    .addCase(actions.reportDamage, begin('reportDamage'))
    .addCase(actions.reportDamageSuccess, (state, { payload }) => {
      state.reportDamage = idleWith({ damage: payload });
    })
    .addCase(actions.reportDamageFail, fail('reportDamage'))
    .addCase(actions.addSavedPart, (state, { payload }) => {
      // A report that is answered after the visit belongs to another vehicle.
      if (payload.vehicleId !== state.vehicleId) return;
      // One report is kept per part; a later one replaces it.
      state.savedParts[payload.part] = payload;
      // The backend now lists this report, too. A further report of the same part must not be confused with it.
      state.getDamages.damages.push({ part: payload.part, state: 'REPORTED' });
    })
    .addCase(actions.removeSavedPart, (state, { payload }) => {
      // Leaves null under the code, so readers have to expect null as well as a missing entry.
      state.savedParts[payload] = null;
      state.selectedSlots = state.selectedSlots.filter((code) => code !== payload);
    })
    .addCase(actions.clearSavedParts, (state) => {
      state.savedParts = {};
      state.selectedSlots = [];
    });

  cases
    .addCase(actions.getDamages, (state, { payload }) => {
      // Noted with the request and not with its answer, so a report can be saved even if the
      // damages fail to load.
      state.vehicleId = payload.vehicleId;
      state.getDamages.inProgress = true;
    })
    .addCase(actions.getDamagesSuccess, (state, { payload }) => {
      // `isKnown` tells a vehicle without damages from one whose damages have not been loaded, as
      // the list is empty in both cases.
      Object.assign(state.getDamages, { inProgress: false, damages: payload, isKnown: true });
    })
    .addCase(actions.getDamagesFail, fail('getDamages'))
    .addCase(actions.clearDamages, (state) => {
      // With null here, addSavedPart ignores reports that are answered later, until the next
      // getDamages names a vehicle.
      state.vehicleId = null;
      Object.assign(state.getDamages, { inProgress: false, damages: [], isKnown: false });
    })
    .addCase(logoutUser, initialState);
});
