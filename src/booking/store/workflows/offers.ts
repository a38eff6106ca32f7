/*
 * Loads what a rider can choose from: categories, extras, and the stations that match the map's
 * filters. Setting filters leads to a station request, and clearing them dispatches the action
 * that a running station request waits for in its race. Failures end in the fail action of the
 * operation concerned.
 */
import { call, put, race, take } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { getFilterIdsForQueryString } from '@/core/client/query';
import { getAvailableCategoriesApi, getAvailableStationsApi } from '@/core/endpoints/bookings';
import { getRentalAdditionsApi } from '@/core/endpoints/rentals';
import { setError } from '@/core/store/actions';
import type { setBookingFilters } from '@/map/store/actions';
import * as actions from '../actions';
import { inUtc } from '../request';

export function* getAvailableCategories$({
  payload,
}: ReturnType<typeof actions.getAvailableCategories>) {
  try {
    const categories = listOf(yield* call(getAvailableCategoriesApi, payload));
    yield* put(actions.getAvailableCategoriesSuccess(categories));
  } catch (error) {
    yield* put(setError({ error, action: actions.getAvailableCategoriesFail }));
  }
}

export function* getBookingAdditions$({ payload }: ReturnType<typeof actions.getBookingAdditions>) {
  try {
    const additions = listOf(yield* call(getRentalAdditionsApi, payload));
    yield* put(actions.getBookingAdditionsSuccess(additions));
  } catch (error) {
    yield* put(setError({ error, action: actions.getBookingAdditionsFail }));
  }
}

export function* getAvailableStations$({
  payload: { calendar, additionalFilters },
}: ReturnType<typeof actions.getAvailableStations>) {
  const { startTime, endTime } = calendar;
  try {
    // Without filters every station matches. An empty list stands for that.
    if (!startTime && !endTime && additionalFilters.length === 0) {
      yield* put(actions.getAvailableStationsSuccess([]));
      return;
    }
    // The times go in only as a pair. With a start but no end, the request is still sent, with the
    // filters alone.
    const query = {
      ...(startTime && endTime ? { startTime: inUtc(startTime), endTime: inUtc(endTime) } : {}),
      ...getFilterIdsForQueryString(additionalFilters),
    };
    // If the filters are cleared meanwhile, the answer is dropped, because it would grey out stations.
    const { answer } = yield* race({
      answer: call(getAvailableStationsApi, query),
      cleared: take(actions.clearAvailableStations),
    });
    // When `cleared` wins the race, `answer` is undefined and the empty list is stored, which
    // stands for no filtering. The operation so ends with a success action in either case.
    yield* put(actions.getAvailableStationsSuccess(answer ? listOf(answer) : []));
  } catch (error) {
    yield* put(setError({ error, action: actions.getAvailableStationsFail }));
  }
}

/**
 * Dispatches instead of calling the station saga, so that a request from the filters passes
 * through the same watcher as any other. Of the payload, that saga reads only `calendar` and
 * `additionalFilters`.
 */
export function* setBookingFilters$({ payload }: ReturnType<typeof setBookingFilters>) {
  yield* put(actions.getAvailableStations(payload));
}

/**
 * The race in `getAvailableStations$` takes this action, which makes a request under way lose its
 * answer.
 */
export function* clearBookingFilters$() {
  yield* put(actions.clearAvailableStations());
}
