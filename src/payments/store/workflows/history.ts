/*
 * Loads the balance history page by page and opens the details of a single ride from it. Both
 * workflows allow for a rider who has gone on meanwhile: the first drops its answer once
 * setInitialBalanceHistory arrives, the second navigates only from the BalanceHistory screen.
 */
import { call, put, race, take } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import {
  BALANCE_HISTORY_ELEMENTS_PER_PAGE,
  BALANCE_HISTORY_SORT_TYPE,
  BALANCE_HISTORY_TYPES,
} from '@/core/constants';
import { getBalanceHistoryApi } from '@/core/endpoints/payments';
import { getRentalByIdApi } from '@/core/endpoints/rentals';
import { isOn, NavigationService } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { tellFailure } from '@/core/store/requests';
import {
  type getBalanceHistory,
  getBalanceHistoryFail,
  getBalanceHistorySuccess,
  type redirectToSingleRentalHistory,
  setInitialBalanceHistory,
} from '../actions';

export function* getBalanceHistory$({ payload }: ReturnType<typeof getBalanceHistory>) {
  const { balanceId, pageNumber: page } = payload;
  const size = BALANCE_HISTORY_ELEMENTS_PER_PAGE;
  const query = { page, sort: BALANCE_HISTORY_SORT_TYPE, size, type: BALANCE_HISTORY_TYPES };
  try {
    const { answer } = yield* race({
      answer: call(getBalanceHistoryApi, { balanceId, query }),
      // The rider has left the history. The next visit starts again at the first page.
      left: take(setInitialBalanceHistory),
    });
    // If the rider left first, neither success nor failure is put, so a late page can't land in
    // the history that was reset.
    if (!answer) return;
    const entries = listOf(answer);
    // Entries with a value of 0 are hidden, but the end of the history is judged by the unfiltered
    // count. If size were 20, a page of 20 with 3 zeros would show 17 and leave allBalancesFetched
    // false, while a page of 19 would be the last.
    yield* put(
      getBalanceHistorySuccess({
        balanceHistory: entries.filter(({ value }) => value !== 0),
        nextPage: page + 1,
        allBalancesFetched: entries.length < size,
      }),
    );
  } catch (error) {
    yield* put(setError({ error, action: getBalanceHistoryFail }));
  }
}

export function* redirectToSingleRentalHistoryScreen$({
  payload,
}: ReturnType<typeof redirectToSingleRentalHistory>) {
  try {
    const ride = recordOf(yield* call(getRentalByIdApi, payload));
    if (isOn('BalanceHistory')) NavigationService.navigate('RideDetails', { ride });
  } catch (error) {
    // No fail action, because only the ride has failed to load, not the history.
    yield* put(setError({ error }));
    tellFailure({ error });
  }
}
