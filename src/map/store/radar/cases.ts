/*
 * Folds the radar actions into the map slice. Each remote call has its own operation there, which
 * begin and fail update by key and a success replaces outright. The dialogs' flags and the chosen
 * data live apart from these under `radar`, and the radius being chosen in `radarRadius`.
 */
import { begin, fail, idleWith } from '@/core/store/operation';
import * as actions from '../actions';
import type { MapCases } from '../state';

export function foldRadar(cases: MapCases) {
  // The strings are keys of the slice, so renaming a field in radarState means renaming it here as
  // well.
  cases
    .addCase(actions.getActiveRadar, begin('getActiveRadar'))
    .addCase(actions.getActiveRadarFail, fail('getActiveRadar'))
    .addCase(actions.postRadarData, begin('postRadarData'))
    .addCase(actions.postRadarDataFail, fail('postRadarData'))
    .addCase(actions.patchRadarData, begin('patchRadarData'))
    .addCase(actions.patchRadarDataFail, fail('patchRadarData'))
    .addCase(actions.deleteRadar, begin('deleteRadar'))
    .addCase(actions.deleteRadarFail, fail('deleteRadar'));

  cases
    .addCase(actions.openRadarModal, (state, { payload }) => {
      state.radar.isOpenRadarModal = payload;
    })
    .addCase(actions.openRadarStatusModal, (state, { payload }) => {
      state.radar.isOpenStatusRadar = payload;
    })
    .addCase(actions.setRadarData, (state, { payload }) => {
      const { radius, datetime, duration } = payload;
      // The stored radius is a thousandth of the one sent: 500 is held as 0.5. The value from
      // setRadarRadius is kept undivided.
      state.radar.data = { radius: radius / 1000, datetime, duration };
    })
    .addCase(actions.setRadarRadius, (state, { payload }) => {
      state.radarRadius = payload;
    })
    .addCase(actions.getActiveRadarSuccess, (state, { payload }) => {
      state.getActiveRadar = idleWith({ radar: payload });
    })
    .addCase(actions.postRadarDataSuccess, (state, { payload }) => {
      // Stays apart from the list in `getActiveRadar`, so selectActiveRadar shows a new, changed
      // or deleted radar correctly once the list has been loaded again.
      state.postRadarData = idleWith({ radar: payload });
    })
    .addCase(actions.patchRadarDataSuccess, (state, { payload }) => {
      state.patchRadarData = idleWith({ radar: payload });
    })
    .addCase(actions.deleteRadarSuccess, (state, { payload }) => {
      state.deleteRadar = idleWith({ radar: payload });
    });
}
