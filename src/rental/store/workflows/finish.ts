import { call, put, select } from 'typed-redux-saga';
import { getBookings } from '@/booking/store/actions';
import { endRentalHistoryApi } from '@/core/endpoints/rentals';
import { isOn, NavigationService } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import {
  clearRentalPricing,
  clearReservationPricing,
  endRentalHistory,
  endRentalHistoryFail,
  endRentalHistorySuccess,
  getPricingInfo,
  openActiveBookingDialog,
  removeActiveRental,
  selectSharingVehicle,
  setNavigateToStart,
} from '@/map/store/actions';
import { rentalOf } from '@/map/store/rentals/outcome';
import { selectAllRentals, selectDisplayDockingStations } from '@/map/store/selectors';
import { getCustomer } from '@/signin/store/actions';
import { getDockingStations } from '@/stations/store/actions';
import { selectEndedRentalId } from '../selectors';

/** Opens the summary of an ended ride and removes the ride from the map. Other rides go on. */
export function* finishRide$(rentalId: number) {
  // Several workflows may notice the same end.
  if ((yield* select(selectEndedRentalId)) === rentalId) return;
  const goesOn = (yield* select(selectAllRentals)).some(({ id }) => id !== rentalId);
  // At the camera or a charger the rider may be ending another ride, and would mistake this summary for that ride's. A
  // later list shows this end again.
  if (goesOn && !isOn('Map')) {
    yield* put(removeActiveRental(rentalId));
    return;
  }
  yield* put(openActiveBookingDialog(goesOn));
  yield* put(endRentalHistory({ rentalId }));
  yield* put(removeActiveRental(rentalId));
  yield* put(selectSharingVehicle({}));
  yield* put(setNavigateToStart(false));
  NavigationService.navigate('Summary');
  yield* put(getCustomer({ forceReload: true }));
  yield* put(getBookings());
  if (yield* select(selectDisplayDockingStations)) yield* put(getDockingStations());
  if (goesOn) {
    yield* put(getPricingInfo());
    return;
  }
  yield* put(clearReservationPricing());
  yield* put(clearRentalPricing());
}

export function* endRentalHistory$({ payload }: ReturnType<typeof endRentalHistory>) {
  try {
    yield* put(endRentalHistorySuccess(rentalOf(yield* call(endRentalHistoryApi, payload))));
  } catch (error) {
    yield* put(setError({ error, action: endRentalHistoryFail }));
  }
}
