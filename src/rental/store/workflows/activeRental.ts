import { call, delay, put, select } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import { NotSent } from '@/core/client/transport';
import { getRentalAdditionsApi } from '@/core/endpoints/rentals';
import type { Rental } from '@/core/records/rental';
import { setError, setNetworkRequestError } from '@/core/store/actions';
import { poll$ } from '@/core/store/poll';
import { isRefusal } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import {
  getActivebookingVehicle,
  getActiveRental,
  getActiveRentalFail,
  getActiveRentalSuccess,
  getPricingInfo,
  type getRentalAdditions,
  getRentalAdditionsFail,
  getRentalAdditionsSuccess,
  openActiveBookingDialog,
  selectSharingVehicle,
} from '@/map/store/actions';
import { heldOf, isDriving, isHeld, isReserved } from '@/map/store/heldRental';
import {
  selectAllRentals,
  selectIsCancelling,
  selectRental,
  selectSelectedVehicle,
} from '@/map/store/selectors';
import { clearNetworkRequestError } from '@/signin/store/actions';
import { selectIsRiderLooking } from '@/signin/store/selectors';
import { askForHomeStation$ } from '@/stations/store/workflows/docking';
import { selectIsLetGo, selectIsListCurrent, selectUnansweredEndId } from '../selectors';
import { finishRide$ } from './finish';
import { fetchHeldRentals, fetchRental } from './outcome';

/** The station where a ride has to end is known to the app alone: a fresh record of the same vehicle keeps it. */
export function keepEndStation(known: (Rental | undefined)[], rentals: Rental[]): Rental[] {
  return rentals.map((rental) => {
    const { vehicle } = rental;
    const endStation = known.find(
      (each) => each?.vehicle?.endStation && each.vehicle.id === vehicle?.id,
    )?.vehicle?.endStation;
    return endStation ? { ...rental, vehicle: { ...vehicle, endStation } } : rental;
  });
}

/** A reservation that has run out, or was cancelled elsewhere, takes the sheet of its vehicle along. */
function* letGoOfLost$(before: (Rental | undefined)[], rentals: Rental[]) {
  const { id } = yield* select(selectSelectedVehicle);
  const isOfIt = (rental?: Rental) => id !== undefined && rental?.vehicle?.id === id;
  if (!before.some(isOfIt) || rentals.some(isOfIt)) return;
  // Whoever cancels here may want to reserve it again.
  if (!(yield* select(selectIsCancelling))) yield* put(selectSharingVehicle({}));
}

/** So long a write may take to show in what the backend tells. */
const LATE_EFFECT = 20_000;

function* isOver$({ id, startTime = '' }: Rental) {
  try {
    return !isHeld(yield* call(() => fetchRental(id, 'app')));
  } catch (error) {
    // The record of what has only just begun may be late as well.
    const isNew = now() - Date.parse(startTime) < LATE_EFFECT;
    return isRefusal(error) && !isNew && (yield* select(selectIsListCurrent));
  }
}

/** The phase of a ride, the end of a reservation. */
const isSame = (one: Rental, other: Rental) =>
  one.state === other.state &&
  isDriving(one) === isDriving(other) &&
  (!isReserved(one) || one.endTime === other.endTime);

/** One record, also while the list lags behind a write. Without an answer nothing. */
export function* ownRecord$(rentalId: number) {
  try {
    return yield* call(() => fetchRental(rentalId, 'app'));
  } catch {
    return undefined;
  }
}

/**
 * A list may lag behind a write. What it tells otherwise than the app knows, the rental's own record decides: of one that
 * the rider holds, of one that they have let go, and of one that it lacks.
 */
function* fetchHeld$() {
  const known = yield* select(selectAllRentals);
  const isCurrent = yield* select(selectIsListCurrent);
  const held: Rental[] = [];
  const listed = yield* call(fetchHeldRentals);
  for (const rental of listed) {
    const last = known.find(({ id }) => id === rental.id);
    const isTrue = last
      ? isCurrent && isSame(last, rental)
      : !(yield* select(selectIsLetGo, rental.id));
    const truth = isTrue ? rental : ((yield* ownRecord$(rental.id)) ?? last);
    if (truth && (isTrue || isHeld(truth))) held.push(truth);
  }
  for (const rental of known.filter(isHeld)) {
    const isListed = listed.some(({ id }) => id === rental.id);
    if (!isListed && !(yield* isOver$(rental))) held.push(rental);
  }
  // What the rider has begun, changed or ended meanwhile is newer than all of this.
  const current = yield* select(selectAllRentals);
  return current === known ? held : current;
}

/** The rider's reservations and rides as the backend sees them. False when it did not say. */
export function* getActiveRental$() {
  try {
    const rentals = yield* fetchHeld$();
    const held = yield* select(selectRental);
    const before = [held, ...(yield* select(selectAllRentals))];

    const endedId = yield* select(selectUnansweredEndId);
    if (endedId && !rentals.some(({ id }) => id === endedId)) yield* finishRide$(endedId);
    // In one order, whatever that of the list: nothing may change places under a finger.
    const fresh = keepEndStation(before, rentals).sort((one, other) => one.id - other.id);
    yield* put(getActiveRentalSuccess(fresh));
    yield* letGoOfLost$(before, fresh);

    const first = heldOf(fresh);
    if (!first) return true;
    yield* askForHomeStation$(first);
    // Begun on another phone, or by a request whose answer got lost: its prices are not known yet.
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
/** What the app was closed over may still begin a ride, and only the list tells of it. */
const FIRST_ROUNDS = Math.ceil(LATE_EFFECT / POLL_PAUSE) + 1;

function* refreshRide$(isFirst: boolean) {
  yield* put(getActivebookingVehicle());
  const held = yield* select(selectRental);
  const isCurrent = yield* select(selectIsListCurrent);
  const isUnanswered = yield* select(({ auth }: RootState) => auth.networkRequestError.error);
  // With nothing held one good answer is enough later on: whatever begins here tells so itself.
  if (!isFirst && isCurrent && !isUnanswered && !held) return;
  const isFresh = yield* getActiveRental$();
  // The ride is known again: nobody has to open the app anew after a tunnel.
  if (isFresh && isUnanswered) yield* put(clearNetworkRequestError());
}

export function* getRentalFor6sec$() {
  let rounds = 0;
  yield* poll$({
    pause: POLL_PAUSE,
    when: selectIsRiderLooking,
    round: () => refreshRide$(++rounds <= FIRST_ROUNDS),
  });
}

/** A request that was given up may still reach the backend, also a slow one: the later looks come well after it. */
export function* answerLost$() {
  yield* put(getActiveRental());
  for (const pause of [LATE_EFFECT, 2 * LATE_EFFECT]) {
    yield* delay(pause);
    yield* put(getActiveRental());
  }
}

export function* getRentalAdditions$({ payload }: ReturnType<typeof getRentalAdditions>) {
  try {
    const additions = listOf(yield* call(getRentalAdditionsApi, payload));
    yield* put(getRentalAdditionsSuccess(additions));
  } catch (error) {
    yield* put(setError({ error, action: getRentalAdditionsFail }));
  }
}
