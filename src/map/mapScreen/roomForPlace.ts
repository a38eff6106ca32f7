import { selectIsDockingStationSelected } from '../view/selectors';
import type { Stands } from './rows';

/** No other sheet has the place of that of a point of interest or a charging station. */
export const hasRoomForPlace: Stands = (state, flags) =>
  !state.map.isOpenSharingModal &&
  !selectIsDockingStationSelected(state) &&
  !state.map.checkingDamageReport &&
  !flags.isRewardDialogOpen &&
  !flags.cancelling;
