import { call, put, select, take } from 'typed-redux-saga';
import { recordOf, UnexpectedAnswer } from '@/core/client/answers';
import { INSURANCE } from '@/core/constants';
import { getVehicleByIdApi } from '@/core/endpoints/map';
import {
  buyReservationTimeApi,
  cancelReservationApi,
  createReservationApi,
} from '@/core/endpoints/rentals';
import { setError, setNetworkRequestError } from '@/core/store/actions';
import {
  buyTimeFail,
  type cancelReservation,
  cancelReservationFail,
  cancelReservationSuccess,
  checkRewardStations,
  clearReservationPricing,
  type createReservation,
  createReservationFail,
  createReservationSuccess,
  extendReservationFail,
  extendReservationSuccess,
  type extendReservationTime,
  getActiveRental,
  getActiveRentalSuccess,
  getIntersectableBranchesSuccess,
  getPricingInfo,
  openActiveBookingDialog,
  openReservationExtensionModal,
  setReservationPricing,
} from '@/map/store/actions';
import { selectSelectedVehicle } from '@/map/store/selectors';
import { deleteActiveRadar$ } from '@/map/store/workflows/radar';
import { submitFeedback } from '@/profile/store/actions';
import { selectInsurance } from '@/signin/store/selectors';
import { selectRentalById } from '../selectors';
import { isRefusal, refreshAfter, rentalOf, send$ } from './outcome';
import { reservationPricingOf } from './pricing';
import { getTermsAndConditionsByVehicleCode$ } from './terms';

/** Reserves a vehicle or begins the ride at once. */
export function* createReservation$({ payload }: ReturnType<typeof createReservation>) {
  const { onStartHandle, onErrorHandle, ...request } = payload;
  try {
    yield* getTermsAndConditionsByVehicleCode$(request.vehicleCode);
    const additions = (yield* select(selectInsurance)) ? { additions: [INSURANCE] } : {};
    const rental = rentalOf(yield* send$(createReservationApi, { ...request, ...additions }));
    yield* put(createReservationSuccess(rental));
  } catch (error) {
    onErrorHandle?.();
    yield* put(setError({ error, action: createReservationFail }));
    yield* put(refreshAfter(error));
    return;
  }
  yield* deleteActiveRadar$();
  yield* put(openActiveBookingDialog(true));
  yield* put(getPricingInfo());
  yield* put(checkRewardStations());
  onStartHandle?.();
}

export function* cancelReservation$({ payload }: ReturnType<typeof cancelReservation>) {
  const { rentalId, feedback } = payload;
  try {
    yield* put(cancelReservationSuccess(recordOf(yield* send$(cancelReservationApi, rentalId))));
  } catch (error) {
    yield* put(refreshAfter(error));
    if (!error) yield* put(setNetworkRequestError(true));
    yield* put(setError({ error, action: cancelReservationFail }));
    return;
  }
  yield* put(openActiveBookingDialog(false));
  yield* put(getActiveRental());
  yield* put(clearReservationPricing());
  if (!(yield* select(selectSelectedVehicle)).id) {
    yield* put(getIntersectableBranchesSuccess({ intersectableBranches: [], branchId: null }));
  }
  if (feedback) yield* put(submitFeedback(feedback));
}

/** Buys more minutes. A lost answer must not sell them twice: the fresh reservation tells whether they were bought. */
export function* extendReservationTime$({ payload }: ReturnType<typeof extendReservationTime>) {
  const { rentalId } = payload;
  const endTimeOf = (rental?: { endTime?: string }) => Date.parse(rental?.endTime ?? '') || 0;
  const before = endTimeOf(yield* select(selectRentalById, rentalId));
  try {
    const answer = yield* send$(buyReservationTimeApi, payload);
    if (!answer) throw new UnexpectedAnswer('No answer');
    yield* put(extendReservationSuccess());
    yield* put(getActiveRental());
  } catch (error) {
    yield* put(refreshAfter(error));
    if (!isRefusal(error)) {
      const fresh = yield* take(getActiveRentalSuccess);
      if (endTimeOf(fresh.payload.find(({ id }) => id === rentalId)) > before) {
        yield* put(extendReservationSuccess());
        return;
      }
    }
    yield* put(setError({ error, action: extendReservationFail }));
  }
}

/** Free reservation time is spent: offers paid minutes for the selected vehicle. */
export function* buyTime$() {
  try {
    const { id: vehicleId } = (yield* select(selectSelectedVehicle)) ?? {};
    if (!vehicleId) return;
    const vehicle = recordOf(yield* call(getVehicleByIdApi, { vehicleId }));
    yield* put(setReservationPricing(reservationPricingOf(vehicle)));
    yield* put(openReservationExtensionModal());
  } catch (error) {
    yield* put(setError({ error, action: buyTimeFail }));
  }
}
