import { selectIsDockingStationSelected } from '../view/selectors';
import type { Condition } from './rows';

/** Whether the sheet of a point of interest or a charging station may open, because no other one is in its place. */
export const hasRoomForPlace: Condition = (state, flags) =>
  !state.map.isOpenSharingModal &&
  !selectIsDockingStationSelected(state) &&
  !state.map.checkingDamageReport &&
  !flags.isRewardDialogOpen &&
  !flags.cancelling;
