/*
 * Builds the radar part of the map's initial state, with an operation for each remote call beside
 * the dialogs' flags and the chosen values. Being a function, it gives fresh objects at each call.
 */
import type { Radar } from '@/core/records/branch';
import { idleWith } from '@/core/store/operation';

export const radarState = () => ({
  /** Metres; -1 while none is chosen. */
  radarRadius: -1,
  getActiveRadar: idleWith({ radar: [] as Radar[] }),
  postRadarData: idleWith({ radar: {} as unknown }),
  patchRadarData: idleWith({ radar: {} as unknown }),
  deleteRadar: idleWith({ radar: {} as unknown }),
  radar: {
    isOpenRadarModal: false,
    isOpenStatusRadar: false,
    data: { radius: -1, datetime: '', duration: -1 },
  },
});
