import { call, delay, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { getRentalByIdApi } from '@/core/endpoints/rentals';
import type { Vehicle } from '@/core/records/vehicle';
import { setError } from '@/core/store/actions';
import { isRefusal } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import {
  clearReservationPricing,
  getPricingInfo,
  getPricingInfoFail,
  selectSharingVehicleSuccess,
  setRentalPricing,
  setReservationPricing,
} from '@/map/store/actions';
import { selectRental, selectSelectedVehicle } from '@/map/store/selectors';
import { isActive, isReserved } from '../selectors';

/** Names its vehicle: minutes are bought for the one whose prices the rider saw. */
export const reservationPricingOf = ({ id, currency, pricing }: Partial<Vehicle>) => ({
  currency,
  vehicleId: String(id),
  ...pricing?.reservation?.interval,
});

const PAUSE = 6000;

/** What the held reservation can be extended for, or what the ride costs. */
export function* getPricingInfo$() {
  try {
    const held = yield* select(selectRental);
    if (!held?.id) return;
    if (!isReserved(held) && !isActive(held)) {
      // Also the rider's booking, whose id names no rental.
      yield* put(setRentalPricing({ isBooking: true }));
      return;
    }
    const shown = yield* select(({ map }: RootState) => map.reservationPricing);
    // Until these are there, nobody may buy at the prices of a vehicle looked at since.
    if (isReserved(held) && shown && shown.vehicleId !== String(held.vehicle?.id)) {
      yield* put(clearReservationPricing());
    }
    const { vehicle, bookingId } = recordOf(yield* call(getRentalByIdApi, { rentalId: held.id }));
    // The ride may have ended meanwhile, and its prices have been put away.
    const current = yield* select(selectRental);
    if (current?.id !== held.id || current.state !== held.state) return;
    if (isActive(held)) {
      yield* put(setRentalPricing({ ...vehicle?.pricing, isBooking: Boolean(bookingId) }));
      return;
    }
    if (vehicle && vehicle.id === (yield* select(selectSelectedVehicle)).id) {
      yield* put(selectSharingVehicleSuccess(vehicle));
    }
    yield* put(setReservationPricing(reservationPricingOf(vehicle ?? {})));
  } catch (error) {
    yield* put(setError({ error, action: getPricingInfoFail }));
    if (isRefusal(error)) return;
    // Nothing else would ask before the ride's next step, and the rider wants to know what it costs.
    yield* delay(PAUSE);
    yield* put(getPricingInfo());
  }
}
