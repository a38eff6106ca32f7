import { call, delay, put, select } from 'typed-redux-saga';
import { isRefusal } from '@/core/client/answers';
import type { Rental } from '@/core/records/rental';
import type { Vehicle } from '@/core/records/vehicle';
import { setError } from '@/core/store/actions';
import type { RootState } from '@/core/store/state';
import {
  clearReservationPricing,
  getPricingInfo,
  getPricingInfoFail,
  selectSharingVehicleSuccess,
  setRentalPricing,
  setReservationPricing,
} from '@/map/store/actions';
import { fetchRental } from '@/map/store/rentals/outcome';
import { selectRide, selectSelectedVehicle } from '@/map/store/selectors';
import { selectExtending } from '../selectors';

/** Includes the vehicle's id, because minutes are bought for the vehicle whose prices were shown. */
export const reservationPricingOf = ({ id, currency, pricing }: Partial<Vehicle>) => ({
  currency,
  vehicleId: String(id),
  ...pricing?.reservation?.interval,
});

const PAUSE = 6000;

function* getRidePrice$({ id: rentalId }: Rental) {
  const { vehicle, bookingId } = yield* call(fetchRental, rentalId);
  // The ride may have ended meanwhile.
  if ((yield* select(selectRide))?.id !== rentalId) return;
  yield* put(setRentalPricing({ ...vehicle?.pricing, isBooking: Boolean(bookingId) }));
}

/** Nobody may buy minutes at another vehicle's prices: they are removed until the reservation's own are loaded. */
function* hideOthersPrices$({ vehicle }: Rental) {
  const shown = yield* select(({ map }: RootState) => map.reservationPricing);
  if (shown && shown.vehicleId !== String(vehicle?.id)) yield* put(clearReservationPricing());
}

function* getMinutesPrices$({ id: rentalId }: Rental) {
  const { vehicle } = yield* call(fetchRental, rentalId);
  // The reservation may be over, or the open sheet sells minutes of another one.
  if ((yield* select(selectExtending))?.id !== rentalId) return;
  if (vehicle && vehicle.id === (yield* select(selectSelectedVehicle)).id) {
    yield* put(selectSharingVehicleSuccess(vehicle));
  }
  yield* put(setReservationPricing(reservationPricingOf(vehicle ?? {})));
}

/** Loads the running ride's price, and the prices for extending a reservation. */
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
    // Tries again, because otherwise the prices would load only at the ride's next step.
    yield* delay(PAUSE);
    yield* put(getPricingInfo());
  }
}
