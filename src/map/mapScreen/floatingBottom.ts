import type { RootState } from '@/core/store/state';
import { getIsOnlyTavikUser, getIsTavikUser } from '@/core/utils/tavik';
import { selectRideSheetHeight } from '@/rental/store/rideSheet';
import { selectCustomer } from '@/signin/store/selectors';
import {
  selectIsRiding,
  selectIsVehicleDiscounted,
  selectReservationOf,
  selectSelectedVehicle,
} from '../store/selectors';
import { selectRidesForBusiness } from '../view/selectors';

/** The vehicle's sheet has a further row: which account pays. */
function hasAccountRow(state: RootState): boolean {
  const isHeld =
    selectIsRiding(state) ||
    selectReservationOf(state, selectSelectedVehicle(state).id) !== undefined;
  const customer = selectCustomer(state);
  const paysElsewhere = getIsTavikUser(customer) && !getIsOnlyTavikUser(customer);
  return (selectRidesForBusiness(state) && !isHeld) || paysElsewhere;
}

/** Points above the system's bar (`useBottomInset`) at which small things float: above whatever sheet is open. */
export function selectFloatingBottom(state: RootState): number {
  if (selectIsRiding(state)) return selectRideSheetHeight(state) + 10;
  if (!state.map.isOpenSharingModal) return 40;
  // And another one for what the vehicle brings the rider.
  return 260 + 80 * (Number(hasAccountRow(state)) + Number(selectIsVehicleDiscounted(state)));
}
