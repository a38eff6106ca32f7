import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { INSURANCE } from '@/core/constants';
import {
  endRentalRequirementsApi,
  locateVehicleApi,
  rentalOperationApi,
} from '@/core/endpoints/rentals';
import { NavigationService } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import { setError, setNetworkRequestError } from '@/core/store/actions';
import { strings } from '@/core/texts/strings';
import {
  endRentalRequirementsFail,
  endRentalRequirementsSuccess,
  getActiveRental,
  type getEndRentalRequirements,
  getPricingInfo,
  type locateVehicle,
  locateVehicleFail,
  locateVehicleSuccess,
  rentalOperation,
  rentalOperationFail,
  rentalOperationSuccess,
  selectSharingVehicle,
  setMultipleRentalProcess,
  setNavigateToStart,
} from '@/map/store/actions';
import { selectAllRentals, selectRental } from '@/map/store/selectors';
import { deleteActiveRadar$ } from '@/map/store/workflows/radar';
import { showAlert } from '@/platform/alert';
import { takePhotoSuccess } from '@/profile/store/actions';
import { selectParkingPhoto } from '@/profile/store/selectors';
import { checkCameraPermission } from '@/signin/store/actions';
import { selectInsurance } from '@/signin/store/selectors';
import { answerLost, setEndingRental } from '../actions';
import { keepEndStation } from './activeRental';
import { finishRide$ } from './finish';
import { refreshAfter, rentalOf, send$ } from './outcome';
import { getTermsAndConditionsByVehicleCode$ } from './terms';

/** Everything that the rider does to a rental: start, park, drive on, open the top case, end. */
export function* rentalOperation$({ payload }: ReturnType<typeof rentalOperation>) {
  const { onStartHandle, onErrorHandle, ...operation } = payload;
  const { rentalId, state } = operation;
  const isEnd = state === 'END';
  let endedId = rentalId;
  try {
    yield* getTermsAndConditionsByVehicleCode$(operation.vehicleCode);
    const isInsured = state === 'START' && (yield* select(selectInsurance));
    const additions = isInsured ? { additions: [INSURANCE] } : {};
    if (isEnd && (yield* select(selectAllRentals)).length > 1) {
      yield* put(setMultipleRentalProcess(true, rentalId, state));
    }
    const answer = rentalOf(yield* send$(rentalOperationApi, { ...operation, ...additions }));
    const held = yield* select(selectRental);
    // The sheets need both, the answer may do without.
    const { state: heldState, vehicle } = held?.id === answer.id ? held : {};
    const whole = { state: heldState, vehicle, ...answer } as Rental;
    const [rental = whole] = keepEndStation(held, [whole]);
    yield* put(rentalOperationSuccess(rental));
    endedId = answer.rentalId ?? answer.id;
  } catch (error) {
    onErrorHandle?.();
    if (isEnd) yield* put(setMultipleRentalProcess(false, null, ''));
    if (!error) yield* put(setNetworkRequestError(true));
    yield* put(setError({ error, action: rentalOperationFail }));
    yield* put(isEnd ? answerLost({ endedId: rentalId }) : refreshAfter(error));
    return;
  }
  yield* put(getActiveRental());
  // A photo shows how the vehicle stood: from now on it may stand elsewhere.
  yield* put(takePhotoSuccess({}));
  if (state === 'START') yield* deleteActiveRadar$();
  if (isEnd) yield* finishRide$(endedId);
  else yield* put(getPricingInfo());
  onStartHandle?.();
}

/** Asks whether the ride may end here, and goes on to its end. */
export function* getEndRentalRequirements$({
  payload,
}: ReturnType<typeof getEndRentalRequirements>) {
  const { rentalId, takePhotoAfterRental } = payload;
  try {
    const { fulfilled, failedRequirements } = recordOf(
      yield* send$(endRentalRequirementsApi, { rentalId }),
    );
    if (fulfilled === true) {
      // First: the end that follows begins its own progress, and a second press finds it.
      yield* put(endRentalRequirementsSuccess());
      yield* endDrive$(rentalId, takePhotoAfterRental);
      return;
    }
    yield* put(endRentalRequirementsFail({}));
    const reasons = (failedRequirements ?? []).map(({ message }) => message);
    showAlert(
      strings('Alert.endRentalFail'),
      [strings('Alert.failedRequirements'), ...reasons].join('\n'),
      [{ text: strings('Map.ok'), onPress: () => NavigationService.navigate('Map') }],
    );
    yield* put(endRentalRequirementsSuccess());
  } catch (error) {
    if (!error) yield* put(setNetworkRequestError(true));
    yield* put(setError({ error, action: endRentalRequirementsFail }));
  }
}

/** Ends the checked ride, or leads to the photo that has to come first. */
export function* endDrive$(rentalId: number, takePhotoAfterRental: boolean) {
  yield* put(setNavigateToStart(false));
  const photo = yield* select(selectParkingPhoto, rentalId);
  if (takePhotoAfterRental && !photo) {
    yield* put(setEndingRental(rentalId));
    yield* put(checkCameraPermission({ routeName: 'TakePhoto' }));
    return;
  }
  const file = takePhotoAfterRental && photo ? { fileId: photo.id } : {};
  yield* put(rentalOperation({ rentalId, state: 'END', ...file }));
  yield* put(selectSharingVehicle({}));
}

export function* locateVehicle$({ payload }: ReturnType<typeof locateVehicle>) {
  try {
    yield* put(locateVehicleSuccess(recordOf(yield* call(locateVehicleApi, payload))));
  } catch (error) {
    yield* put(setError({ error, action: locateVehicleFail }));
  }
}
