import type { RootState } from '@/core/store/state';
import { getIsOnlyTavikUser, getIsTavikUser } from '@/core/utils/tavik';
import {
  selectIsRiding,
  selectIsVehicleDiscounted,
  selectReservationOf,
  selectSelectedVehicle,
} from '@/map/store/selectors';
import { selectRidesForBusiness } from '@/map/view/selectors';
import { selectCustomer } from '@/signin/store/selectors';
import { selectRideSheetHeight } from '../store/rideSheet';

/** Whether the vehicle's sheet has a row for the account that pays. */
function hasAccountRow(state: RootState): boolean {
  const isHeld =
    selectIsRiding(state) ||
    selectReservationOf(state, selectSelectedVehicle(state).id) !== undefined;
  const customer = selectCustomer(state);
  const paysElsewhere = getIsTavikUser(customer) && !getIsOnlyTavikUser(customer);
  return (selectRidesForBusiness(state) && !isHeld) || paysElsewhere;
}

/** Where small things float above the open sheet, in points above the system's bar (`useBottomInset`). */
export function selectFloatingBottom(state: RootState): number {
  if (selectIsRiding(state)) return selectRideSheetHeight(state) + 10;
  if (!state.map.isOpenSharingModal) return 40;
  // Rows for the account and for a discount or reward make the sheet higher.
  return 260 + 80 * (Number(hasAccountRow(state)) + Number(selectIsVehicleDiscounted(state)));
}
