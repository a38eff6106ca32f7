import { call, delay, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { getRentalByIdApi } from '@/core/endpoints/rentals';
import type { Rental } from '@/core/records/rental';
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
import { selectRide, selectSelectedVehicle } from '@/map/store/selectors';
import { selectExtending } from '../selectors';

/** Names its vehicle: minutes are bought for the one whose prices the rider saw. */
export const reservationPricingOf = ({ id, currency, pricing }: Partial<Vehicle>) => ({
  currency,
  vehicleId: String(id),
  ...pricing?.reservation?.interval,
});

const PAUSE = 6000;

function* getRidePrice$({ id: rentalId }: Rental) {
  const { vehicle, bookingId } = recordOf(yield* call(getRentalByIdApi, { rentalId }));
  // The ride may have ended meanwhile, and its prices have been put away.
  if ((yield* select(selectRide))?.id !== rentalId) return;
  yield* put(setRentalPricing({ ...vehicle?.pricing, isBooking: Boolean(bookingId) }));
}

/** Until a reservation's own are there, nobody may buy at the prices of a vehicle looked at since. */
function* hideOthersPrices$({ vehicle }: Rental) {
  const shown = yield* select(({ map }: RootState) => map.reservationPricing);
  if (shown && shown.vehicleId !== String(vehicle?.id)) yield* put(clearReservationPricing());
}

function* getMinutesPrices$({ id: rentalId }: Rental) {
  const { vehicle } = recordOf(yield* call(getRentalByIdApi, { rentalId }));
  // It may be over, or the open sheet sell minutes of another vehicle, and must not become this one's.
  if ((yield* select(selectExtending))?.id !== rentalId) return;
  if (vehicle && vehicle.id === (yield* select(selectSelectedVehicle)).id) {
    yield* put(selectSharingVehicleSuccess(vehicle));
  }
  yield* put(setReservationPricing(reservationPricingOf(vehicle ?? {})));
}

/** What the ride costs, and what a reservation can be extended for. */
export function* getPricingInfo$() {
  try {
    const reservation = yield* select(selectExtending);
    if (reservation) yield* hideOthersPrices$(reservation);
    const ride = yield* select(selectRide);
    if (ride) yield* getRidePrice$(ride);
    if (reservation) yield* getMinutesPrices$(reservation);
  } catch (error) {
    yield* put(setError({ error, action: getPricingInfoFail }));
    if (isRefusal(error)) return;
    // Nothing else would ask before the ride's next step, and the rider wants to know what it costs.
    yield* delay(PAUSE);
    yield* put(getPricingInfo());
  }
}
