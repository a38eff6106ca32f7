import { put, select } from 'typed-redux-saga';
import { accepted, detailsOf, recordOf } from '@/core/client/answers';
import { BUSINESS_TYPE, RESERVATION } from '@/core/constants';
import { getVehicleByIdApi } from '@/core/endpoints/map';
import {
  buyReservationTimeApi,
  cancelReservationApi,
  createReservationApi,
} from '@/core/endpoints/rentals';
import type { Rental, RentalRequest } from '@/core/records/rental';
import { setError } from '@/core/store/actions';
import { request$, tellFailure, write$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import {
  buyTimeFail,
  type cancelReservation,
  cancelReservationFail,
  cancelReservationSuccess,
  checkRewardStations,
  clearReservationPricing,
  createReservation,
  createReservationFail,
  createReservationSuccess,
  extendReservationFail,
  extendReservationSuccess,
  extendReservationTime,
  getActiveRental,
  getPricingInfo,
  openActiveBookingDialog,
  openReservationExtensionModal,
  setReservationPricing,
} from '@/map/store/actions';
import {
  fetchHeldRentals,
  fetchRental,
  refreshAfter$,
  rentalOf,
} from '@/map/store/rentals/outcome';
import {
  isNamedBy,
  selectRentalById,
  selectReservationOf,
  selectRide,
  selectSelectedVehicle,
} from '@/map/store/selectors';
import { deleteActiveRadar$ } from '@/map/store/workflows/radar';
import { showAlert } from '@/platform/alert';
import { submitFeedback } from '@/profile/store/actions';
import { getDockingStations } from '@/stations/store/actions';
import { selectPayer } from '../../payer';
import { type buyMinutes, type offerMinutes, setExtendingRental } from '../actions';
import { reservationPricingOf } from './pricing';
import { prepareStart$ } from './start';
import { askForTermsOf$ } from './terms';

/** The rental that this request should make, if the rider has it. */
async function findCreated(request: RentalRequest) {
  return (await fetchHeldRentals()).find(
    ({ vehicle, state }) =>
      state === request.startRentalState && vehicle && isNamedBy(request)(vehicle),
  );
}

/** Tells the rider who pays if that isn't the account that they chose: an existing reservation keeps its payer. */
function tellPayer(asked: RentalRequest, { type }: Partial<Rental>) {
  if (!type || !asked.type || type === asked.type) return;
  const payer = type === BUSINESS_TYPE ? 'Payment.businessPays' : 'Payment.personalPays';
  showAlert(strings(payer), strings('Payment.payerStays'));
}

/** Reserves a vehicle, or begins the ride at once. */
export function* createReservation$({ payload }: ReturnType<typeof createReservation>) {
  const { onStartHandle, onErrorHandle, ...request } = payload;
  const start = yield* prepareStart$(request);
  const rental = yield* write$({
    send: () => start((insurance) => createReservationApi({ ...request, ...insurance })),
    expect: rentalOf,
    settle: () => findCreated(request),
    fail: createReservationFail,
    *onFail(failure) {
      onErrorHandle?.(failure.error);
      yield* askForTermsOf$(request, failure);
      yield* refreshAfter$(failure);
    },
  });
  if (!rental) return;
  yield* put(createReservationSuccess(rental));
  tellPayer(request, rental);
  yield* deleteActiveRadar$();
  // The sheet of a ride. A reserved vehicle keeps its own, whose button now starts the ride.
  yield* put(openActiveBookingDialog(true));
  yield* put(getPricingInfo());
  yield* put(checkRewardStations());
  if (onStartHandle) onStartHandle();
  else yield* put(getDockingStations());
}

export function* cancelReservation$({ payload }: ReturnType<typeof cancelReservation>) {
  const { rentalId, feedback } = payload;
  const cancelled = yield* write$({
    send: () => cancelReservationApi(rentalId),
    expect: detailsOf<Rental>,
    async settle() {
      const rental = await fetchRental(rentalId);
      return rental.state === 'CANCELLED' && rental;
    },
    fail: cancelReservationFail,
    onFail: refreshAfter$,
  });
  if (!cancelled) return;
  yield* put(cancelReservationSuccess({ ...cancelled, id: rentalId }));
  const isRiding = Boolean(yield* select(selectRide));
  yield* put(openActiveBookingDialog(isRiding));
  yield* put(getActiveRental());
  yield* put(clearReservationPricing());
  // The prices of the other held rentals.
  yield* put(getPricingInfo());
  yield* put(getDockingStations());
  if (feedback) yield* put(submitFeedback(feedback));
}

/** NaN if the end is unknown. No other end is later than NaN. */
const endTimeOf = (rental?: { endTime?: string }) => Date.parse(rental?.endTime ?? '');

/** Buys more minutes. After a lost answer the reservation's end shows whether they were bought. */
export function* extendReservationTime$({ payload }: ReturnType<typeof extendReservationTime>) {
  const { rentalId, time } = payload;
  const end = endTimeOf(yield* select(selectRentalById, rentalId));
  const isBought = yield* write$({
    wish: ['minutes', rentalId, time],
    known: [end],
    send: (key) => buyReservationTimeApi(payload, key),
    expect: accepted,
    // Without the old end nobody could tell whether it is later now.
    settle: async ({ known: [before] }) => endTimeOf(await fetchRental(rentalId)) > (before ?? NaN),
    fail: extendReservationFail,
    onFail: refreshAfter$,
  });
  if (!isBought) return;
  yield* put(extendReservationSuccess());
  yield* put(getActiveRental());
}

/** More minutes for a reserved vehicle, or a paid reservation for another one. */
export function* buyMinutes$({ payload: time }: ReturnType<typeof buyMinutes>) {
  const pricing = yield* select(({ map }: RootState) => map.reservationPricing);
  if (!pricing) return;
  const vehicleId = Number(pricing.vehicleId);
  const reservation = yield* select(selectReservationOf, vehicleId);
  if (reservation) {
    yield* put(extendReservationTime({ rentalId: reservation.id, time }));
    return;
  }
  const { userGroupCode, type } = yield* select(selectPayer);
  const request = { startRentalState: RESERVATION, vehicleId, userGroupCode, type } as const;
  yield* put(createReservation({ ...request, paidReservationMinutes: time }));
}

/** Offers minutes for one of the rider's reservations. */
export function* offerMinutes$({ payload: rentalId }: ReturnType<typeof offerMinutes>) {
  yield* put(setExtendingRental(rentalId));
  // The held prices may be another vehicle's.
  yield* put(getPricingInfo());
  yield* put(openReservationExtensionModal());
}

/** No free reservation time is left: offers paid minutes for the selected vehicle. */
export function* buyTime$() {
  const { id: vehicleId } = yield* select(selectSelectedVehicle);
  if (!vehicleId) return;
  const outcome = yield* request$({
    send: () => getVehicleByIdApi({ vehicleId }),
    expect: recordOf,
  });
  if (outcome.kind !== 'answered') {
    yield* put(setError({ error: outcome.error, action: buyTimeFail }));
    // The rider has pressed a button, and no sheet opens.
    tellFailure(outcome);
    return;
  }
  // Meanwhile the rider may have chosen another vehicle, or opened the minutes of a reservation.
  const { selectedSharingVehicle, isOpenReservationExtensionModal } = yield* select(
    ({ map }) => map,
  );
  if (selectedSharingVehicle.id !== vehicleId || isOpenReservationExtensionModal) return;
  yield* put(setReservationPricing(reservationPricingOf(outcome.result)));
  yield* put(setExtendingRental((yield* select(selectReservationOf, vehicleId))?.id ?? null));
  yield* put(openReservationExtensionModal());
}
