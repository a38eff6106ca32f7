import { put } from 'typed-redux-saga';
import { latest, writing } from '@/core/store/listeners';
import { lookAgain$ } from '@/core/store/poll';
import * as actions from '../actions';
import { getBranch$, getIntersectableBranches$, getPromotionBranch$ } from './branches';
import { getDirection$, setPosition$ } from './places';
import { scheduleGetPOIs$, scheduleGetVehicle$ } from './pollers';
import { deleteRadar$, getActiveRadar$, patchRadarData$, postRadarData$ } from './radar';
import { getAllVehicles$, getVehiclesCategories$, selectSharingVehicle$ } from './vehicles';

/** Where the rider stands when they press again is not what they want. */
const ofRadar = {
  wish: ({ payload }: ReturnType<typeof actions.postRadarData>) => ({
    ...payload,
    position: undefined,
  }),
};

export function* mapSagas() {
  yield* latest(actions.getBranch, getBranch$);
  yield* latest(actions.getAllVehicles, getAllVehicles$);
  yield* latest(actions.getDirection, getDirection$);
  yield* latest(actions.scheduleGetVehicle, scheduleGetVehicle$);
  yield* latest(actions.setPosition, () => setPosition$());
  yield* latest(actions.getPromotionBranch, getPromotionBranch$);
  yield* latest(actions.getVehiclesCategories, getVehiclesCategories$);
  yield* latest(actions.selectSharingVehicle, selectSharingVehicle$);
  yield* latest(actions.getActiveRentalSuccess, getIntersectableBranches$);
  yield* latest(actions.getActiveRadar, getActiveRadar$);
  yield* writing(actions.postRadarData, postRadarData$, ofRadar);
  yield* writing(actions.patchRadarData, patchRadarData$);
  yield* writing(actions.deleteRadar, deleteRadar$);
  yield* latest(
    [
      actions.postRadarDataSuccess,
      actions.postRadarDataFail,
      actions.patchRadarDataSuccess,
      actions.patchRadarDataFail,
      actions.deleteRadarSuccess,
      actions.deleteRadarFail,
    ],
    () => lookAgain$(() => put(actions.getActiveRadar())),
  );
  yield* latest(actions.getPointsOfInterest, scheduleGetPOIs$);
}
