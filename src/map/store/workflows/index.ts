/*
 * Connects the map's actions with the workflows that carry them out. The radar's three writes are
 * bound with leading, apart from its read. Where a workflow takes an optional argument of its own,
 * an arrow function stands between, so that the dispatched action is not passed in its place.
 */
import { latest, leading } from '@/core/store/listeners';
import * as actions from '../actions';
import { getBranch$, getIntersectableBranches$, getPromotionBranch$ } from './branches';
import { getDirection$, setPosition$ } from './places';
import { scheduleGetPOIs$, scheduleGetVehicle$ } from './pollers';
import { deleteRadar$, getActiveRadar$, patchRadarData$, postRadarData$ } from './radar';
import { getAllVehicles$, getVehiclesCategories$, selectSharingVehicle$ } from './vehicles';

export function* mapSagas() {
  // getBranch$ takes who is asking, as in the poller's getBranch$('app'); passed directly, it
  // would get the action there.
  yield* latest(actions.getBranch, () => getBranch$());
  yield* latest(actions.getAllVehicles, getAllVehicles$);
  yield* latest(actions.getDirection, getDirection$);
  yield* latest(actions.scheduleGetVehicle, scheduleGetVehicle$);
  yield* latest(actions.setPosition, () => setPosition$());
  yield* latest(actions.getPromotionBranch, getPromotionBranch$);
  // The optional parameter here is the asker, too, not an action.
  yield* latest(actions.getVehiclesCategories, () => getVehiclesCategories$());
  yield* latest(actions.selectSharingVehicle, selectSharingVehicle$);
  yield* latest(actions.getActiveRentalSuccess, getIntersectableBranches$);
  yield* latest(actions.getActiveRadar, getActiveRadar$);
  yield* leading(actions.postRadarData, postRadarData$);
  yield* leading(actions.patchRadarData, patchRadarData$);
  yield* leading(actions.deleteRadar, deleteRadar$);
  yield* latest(actions.getPointsOfInterest, scheduleGetPOIs$);
}
