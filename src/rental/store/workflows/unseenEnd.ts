import { call, delay, put, select, take } from 'typed-redux-saga';
import { currentScreen } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { isGone, isRefusal } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { SECOND } from '@/core/utils/time';
import {
  type endRentalHistorySuccess,
  getActiveRental,
  type getActiveRentalSuccess,
} from '@/map/store/actions';
import { isActive, isHeld } from '@/map/store/heldRental';
import { selectIsMapIdle } from '@/map/store/selectors';
import { storage } from '@/platform/storage';
import { createTurns } from '@/platform/turns';
import { selectEndedRentalId } from '../selectors';
import { finishRide$ } from './finish';
import { fetchRental } from './outcome';

/*
 * A ride may end without this app: on another phone, by the support, or while the app is closed. So the device
 * remembers each ride that was shown until its summary has come, or the rider signs out.
 */

const ENTRY = 'SHOWN_RIDES';

const inTurn = createTurns();

const change = (step: (ids: number[]) => number[]) =>
  inTurn(async () => {
    const before: number[] = JSON.parse((await storage.getItem(ENTRY)) ?? '[]');
    const after = step(before);
    if (after.length !== before.length) await storage.setItem(ENTRY, JSON.stringify(after));
    return after;
  });

const forget = (rentalId: number) => change((ids) => ids.filter((id) => id !== rentalId));

const isMapFree = (state: RootState) => selectIsMapIdle(state) && currentScreen() === 'Map';

function* untilMapIsFree$() {
  while (!(yield* select(isMapFree))) yield* take();
}

/** False: the backend has not said yet what became of the ride. */
function* showEnd$(rentalId: number) {
  // The end that the rider has asked for opens its summary itself.
  const isShown = (state: RootState) => selectEndedRentalId(state) === rentalId;
  if (yield* select(isShown)) return true;
  try {
    // First of all: while another ride runs, each list comes here again.
    yield* untilMapIsFree$();
    if (isHeld(yield* call(fetchRental, rentalId))) return false;
    yield* untilMapIsFree$();
    yield* finishRide$(rentalId);
    return true;
  } catch (error) {
    // The rider who is there now has no such ride.
    if (isGone(error)) yield* call(forget, rentalId);
    yield* put(setError({ error }));
    return isRefusal(error);
  }
}

const RETRY_PAUSE = 20 * SECOND;

/** Each list of what the rider holds: a ride that was shown and is not among it has ended. */
export function* followRides$({ payload }: ReturnType<typeof getActiveRentalSuccess>) {
  const riding = payload.filter(isActive).map(({ id }) => id);
  const shown = yield* call(change, (ids: number[]) => [...new Set([...ids, ...riding])]);
  let ended = shown.filter((id) => !riding.includes(id));
  while (ended.length > 0) {
    const unanswered: number[] = [];
    for (const id of ended) if (!(yield* showEnd$(id))) unanswered.push(id);
    ended = unanswered;
    if (ended.length === 0) return;
    yield* delay(RETRY_PAUSE);
    // With nothing held nobody else asks for it, and the ride may still run.
    yield* put(getActiveRental());
  }
}

export function* forgetRide$({ payload }: ReturnType<typeof endRentalHistorySuccess>) {
  if (payload.id) yield* call(forget, payload.id);
}

export function* forgetRides$() {
  yield* call(change, () => []);
}
