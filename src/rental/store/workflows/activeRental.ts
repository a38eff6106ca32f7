import { call, put, select } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { NotSent } from '@/core/client/transport';
import { getRentalAdditionsApi } from '@/core/endpoints/rentals';
import type { Rental } from '@/core/records/rental';
import { setError, setNetworkRequestError } from '@/core/store/actions';
import { poll$ } from '@/core/store/poll';
import type { RootState } from '@/core/store/state';
import {
  getActivebookingVehicle,
  getActiveRentalFail,
  getActiveRentalSuccess,
  getPricingInfo,
  type getRentalAdditions,
  getRentalAdditionsFail,
  getRentalAdditionsSuccess,
  openActiveBookingDialog,
  selectSharingVehicle,
} from '@/map/store/actions';
import { heldOf } from '@/map/store/rentals/heldRental';
import { fetchHeldRentals } from '@/map/store/rentals/outcome';
import {
  selectAllRentals,
  selectIsCancelling,
  selectRental,
  selectSelectedVehicle,
} from '@/map/store/selectors';
import { clearNetworkRequestError } from '@/signin/store/actions';
import { selectIsRiderLooking } from '@/signin/store/selectors';
import { askForHomeStation$ } from '@/stations/store/workflows/docking';
import { selectEndAskedId } from '../selectors';
import { finishRide$ } from './finish';

/** Copies each vehicle's end station to its fresh record, because the backend's list doesn't name it. */
export function keepEndStation(known: (Rental | undefined)[], rentals: Rental[]): Rental[] {
  return rentals.map((rental) => {
    const { vehicle } = rental;
    const endStation = known.find(
      (each) => each?.vehicle?.endStation && each.vehicle.id === vehicle?.id,
    )?.vehicle?.endStation;
    return endStation ? { ...rental, vehicle: { ...vehicle, endStation } } : rental;
  });
}

/** Closes the vehicle sheet of a reservation that has run out or was cancelled elsewhere. */
function* letGoOfLost$(before: (Rental | undefined)[], rentals: Rental[]) {
  const { id } = yield* select(selectSelectedVehicle);
  const isOfIt = (rental?: Rental) => id !== undefined && rental?.vehicle?.id === id;
  if (!before.some(isOfIt) || rentals.some(isOfIt)) return;
  // A rider who cancels here may want to reserve it again.
  if (!(yield* select(selectIsCancelling))) yield* put(selectSharingVehicle({}));
}

const selectHasTimedOut = ({ auth }: RootState) => auth.networkRequestError.error;

/** Loads the rider's reservations and rides. Returns false if that has failed. */
export function* getActiveRental$() {
  try {
    const rentals = yield* call(fetchHeldRentals);
    // Closes the notice of a request without an answer.
    if (yield* select(selectHasTimedOut)) yield* put(clearNetworkRequestError());
    const held = yield* select(selectRental);
    const before = [held, ...(yield* select(selectAllRentals))];

    const endedId = yield* select(selectEndAskedId);
    if (endedId && !rentals.some(({ id }) => id === endedId)) yield* finishRide$(endedId);
    const fresh = keepEndStation(before, rentals);
    yield* put(getActiveRentalSuccess(fresh));
    yield* letGoOfLost$(before, fresh);

    const first = heldOf(fresh);
    if (!first) return true;
    yield* askForHomeStation$(first);
    // The ride was begun on another phone, or by a request without an answer: its prices are not loaded yet.
    if (first.id !== held?.id || first.state !== held.state) {
      yield* put(openActiveBookingDialog(true));
      yield* put(getPricingInfo());
    }
    return true;
  } catch (error) {
    if (!error || error instanceof NotSent) yield* put(setNetworkRequestError(true));
    yield* put(setError({ error, action: getActiveRentalFail }));
    return false;
  }
}

const POLL_PAUSE = 6000;
/** A request without an answer, also from before a restart, may still begin a ride. */
const FIRST_ROUNDS = 5;

/** Without a rental, only the first rounds load the list: what begins on this phone later is known from its answer. */
export function* getRentalFor6sec$() {
  let answers = 0;
  yield* poll$({
    pause: POLL_PAUSE,
    when: selectIsRiderLooking,
    *round() {
      yield* put(getActivebookingVehicle());
      const isAsked =
        answers < FIRST_ROUNDS ||
        (yield* select(selectRental)) ||
        // The answer also closes the notice of a request without one.
        (yield* select(selectHasTimedOut));
      if (isAsked && (yield* getActiveRental$())) answers += 1;
    },
  });
}

export function* getRentalAdditions$({ payload }: ReturnType<typeof getRentalAdditions>) {
  try {
    const additions = listOf(yield* call(getRentalAdditionsApi, payload));
    yield* put(getRentalAdditionsSuccess(additions));
  } catch (error) {
    yield* put(setError({ error, action: getRentalAdditionsFail }));
  }
}
