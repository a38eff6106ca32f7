import type { Action } from '@reduxjs/toolkit';
import { call, put, race, select, take } from 'typed-redux-saga';
import { removeActiveBooking } from '@/booking/store/actions';
import { detailsOf, isRefusal, recordOf } from '@/core/client/answers';
import {
  endRentalRequirementsApi,
  locateVehicleApi,
  rentalOperationApi,
} from '@/core/endpoints/rentals';
import { NavigationService } from '@/core/navigation';
import type { RouteParams } from '@/core/navigation/params';
import type { EndRequirementsResult, Rental, RentalOperation } from '@/core/records/rental';
import { selectRentalSettings } from '@/core/settings/selectors';
import { write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import {
  endRentalHistory,
  endRentalRequirementsFail,
  endRentalRequirementsSuccess,
  getActiveRental,
  type getEndRentalRequirements,
  getPricingInfo,
  type locateVehicle,
  locateVehicleFail,
  locateVehicleSuccess,
  openActiveBookingDialog,
  rentalOperation,
  rentalOperationFail,
  rentalOperationSuccess,
  selectSharingVehicle,
  setMultipleRentalProcess,
  setNavigateToStart,
} from '@/map/store/actions';
import { isActive, isDriving } from '@/map/store/rentals/heldRental';
import { fetchRental, refreshAfter$, rentalOf } from '@/map/store/rentals/outcome';
import { selectAllRentals, selectRentalById } from '@/map/store/selectors';
import { deleteActiveRadar$ } from '@/map/store/workflows/radar';
import { showAlert } from '@/platform/alert';
import { takePhotoSuccess } from '@/profile/store/actions';
import { selectParkingPhoto } from '@/profile/store/selectors';
import { checkCameraPermission } from '@/signin/store/actions';
import { getDockingStations } from '@/stations/store/actions';
import { type checkOut, endAsked, setEndingRental } from '../actions';
import { keepEndStation } from './activeRental';
import { finishRide$ } from './finish';
import { prepareStart$ } from './start';
import { askForTermsOf$ } from './terms';

const hasEnded = ({ state }: Rental) => state === 'ENDED';

/** Whether a rental shows that the operation has worked; false where it leaves no trace. */
const HAS_WORKED: Record<RentalOperation['state'], false | ((rental: Rental) => boolean)> = {
  START: isActive,
  PARK: (rental) => isActive(rental) && !isDriving(rental),
  DRIVE: (rental) => isActive(rental) && isDriving(rental),
  END: hasEnded,
  OPEN_TAILBOX: false,
};

/** What an operation changes, because its answer may not say so. */
const LEADS_TO: { [state in RentalOperation['state']]?: Partial<Rental> } = {
  START: { state: 'ACTIVE', phaseState: 'DRIVING' },
  PARK: { phaseState: 'PARKING' },
  DRIVE: { phaseState: 'DRIVING' },
};

/** The read that shows whether an operation without an answer has worked. */
function readAfter({ rentalId, state }: RentalOperation) {
  const hasWorked = HAS_WORKED[state];
  if (!hasWorked) return undefined;
  return async () => {
    const rental = await fetchRental(rentalId);
    return hasWorked(rental) && rental;
  };
}

/** Everything that a rider does with a rental: start, park, drive on, open the top case, end. */
export function* rentalOperation$({ payload }: ReturnType<typeof rentalOperation>) {
  const { onStartHandle, onErrorHandle, ...operation } = payload;
  const { rentalId, state } = operation;
  const isEnd = state === 'END';
  if (isEnd) yield* put(endAsked(rentalId));
  const send = (insurance = {}) => rentalOperationApi({ ...operation, ...insurance });
  const start = state === 'START' ? yield* prepareStart$(operation) : undefined;
  if (isEnd && (yield* select(selectAllRentals)).length > 1) {
    yield* put(setMultipleRentalProcess(true, rentalId, state));
  }
  const request = write$({
    send: () => (start ? start(send) : send()),
    expect: HAS_WORKED[state] ? rentalOf : (response) => ({ ...detailsOf(response), id: rentalId }),
    settle: readAfter(operation),
    fail: rentalOperationFail,
    *onFail(failure) {
      onErrorHandle?.(failure.error);
      if (isEnd) yield* put(setMultipleRentalProcess(false, null, ''));
      // The rider may move the vehicle after a refusal: the photo is outdated.
      if (isEnd && isRefusal(failure.error)) yield* put(takePhotoSuccess({}));
      if (state === 'START') {
        const reservation = yield* select(selectRentalById, rentalId);
        yield* askForTermsOf$({ vehicleId: reservation?.vehicle?.id }, failure);
      }
      yield* refreshAfter$(failure);
    },
  });
  const { answer } = yield* race({
    answer: call(() => request),
    // The list of rentals may show the end before this answer comes, and then opens the summary (`getActiveRental$`).
    isShown: take(
      (action: Action) => endRentalHistory.match(action) && action.payload.rentalId === rentalId,
    ),
  });
  if (!answer) return;
  const held = yield* select(selectRentalById, answer.id);
  const whole = { ...held, ...LEADS_TO[state], ...answer } as Rental;
  whole.phaseState = answer.phaseState || answer.vehicle?.rentalState || whole.phaseState;
  const { vehicle } = whole;
  if (vehicle && vehicle.id === held?.vehicle?.id) whole.vehicle = { ...held?.vehicle, ...vehicle };
  const [rental = whole] = keepEndStation([held], [whole]);
  yield* put(rentalOperationSuccess(rental));
  yield* put(getActiveRental());
  // The vehicle may move from now on: its photo is outdated.
  yield* put(takePhotoSuccess({}));
  if (state === 'START') {
    // A touch of the map during the reservation may have closed the sheet.
    yield* put(openActiveBookingDialog(true));
    yield* deleteActiveRadar$();
    yield* put(getDockingStations());
  }
  if (isEnd) yield* finishRide$(answer.id);
  else yield* put(getPricingInfo());
  onStartHandle?.();
}

/** Checks whether the ride may end here, and ends it. */
export function* getEndRentalRequirements$({
  payload,
}: ReturnType<typeof getEndRentalRequirements>) {
  const { rentalId, takePhotoAfterRental } = payload;
  yield* put(endAsked(rentalId));
  const check = yield* write$({
    send: () => endRentalRequirementsApi({ rentalId }),
    expect: (response): EndRequirementsResult | true => recordOf(response),
    // An end that was sent before a restart may have worked.
    settle: async () => hasEnded(await fetchRental(rentalId)),
    fail: endRentalRequirementsFail,
    // The ride may be over already: the summary opens with the first list without it.
    onFail: refreshAfter$,
  });
  if (!check) return;
  if (check === true) {
    yield* put(endRentalRequirementsSuccess());
    yield* finishRide$(rentalId);
    return;
  }
  if (check.fulfilled === true) {
    // Put before the end, which has a progress of its own that drops a second press.
    yield* put(endRentalRequirementsSuccess());
    yield* endDrive$(rentalId, takePhotoAfterRental);
    return;
  }
  yield* put(endRentalRequirementsFail({}));
  yield* put(takePhotoSuccess({}));
  const reasons = (check.failedRequirements ?? []).map(({ message }) => message);
  showAlert(
    strings('Alert.endRentalFail'),
    [strings('Alert.failedRequirements'), ...reasons].join('\n'),
    [{ text: strings('Map.ok'), onPress: () => NavigationService.navigate('Map') }],
  );
  yield* put(endRentalRequirementsSuccess());
}

/** Ends the ride, or opens the camera for the photo before it. */
function* endDrive$(
  rentalId: number,
  takePhotoAfterRental: boolean,
  params?: RouteParams['TakePhoto'],
) {
  yield* put(setNavigateToStart(false));
  const photo = yield* select(selectParkingPhoto, rentalId);
  if (takePhotoAfterRental && !photo) {
    yield* put(setEndingRental(rentalId));
    yield* put(checkCameraPermission({ routeName: 'TakePhoto', params }));
    return;
  }
  const file = takePhotoAfterRental && photo ? { fileId: photo.id } : {};
  yield* put(rentalOperation({ rentalId, state: 'END', ...file }));
  if (!takePhotoAfterRental) yield* put(removeActiveBooking());
  yield* put(selectSharingVehicle({}));
}

export function* checkOut$({ payload: rentalId }: ReturnType<typeof checkOut>) {
  const { takePhotoAfterRental } = yield* select(selectRentalSettings);
  yield* endDrive$(rentalId, takePhotoAfterRental, { rental: { id: rentalId } });
}

export function* locateVehicle$({ payload }: ReturnType<typeof locateVehicle>) {
  const answer = yield* write$({
    send: () => locateVehicleApi(payload),
    expect: detailsOf,
    fail: locateVehicleFail,
  });
  if (answer) yield* put(locateVehicleSuccess(answer));
}
