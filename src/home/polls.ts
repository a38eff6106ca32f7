/*
 * Starts all polls of the map from one action, `startDispatchEveryMinutes`, so whoever dispatches
 * it needn't know them one by one.
 */
import { put } from 'typed-redux-saga';
import { latest } from '@/core/store/listeners';
import {
  checkVeriff,
  getOCPIStations,
  getPointsOfInterest,
  getRentalFor6sec,
  scheduleGetVehicle,
  startDispatchEveryMinutes,
} from '@/map/store/actions';
import { scheduleGetBusinessRequests } from '@/profile/business/store/actions';
import { scheduleDockingStation } from '@/stations/store/actions';

/** All of them listen with `latest`, so starting them again replaces the running polls. */
function* startDispatchEveryMinutes$() {
  // `put` waits only for the dispatch, not for an answer, so a slow request doesn't hold back the
  // polls after it.
  yield* put(getRentalFor6sec());
  yield* put(scheduleGetVehicle());
  yield* put(checkVeriff());
  yield* put(scheduleGetBusinessRequests());
  yield* put(getOCPIStations());
  yield* put(getPointsOfInterest());
  yield* put(scheduleDockingStation());
}

export function* homeSagas() {
  yield* latest(startDispatchEveryMinutes, startDispatchEveryMinutes$);
}
