/*
 * Fetches the rider's groups, memberships and own requests, and stores them together. After that
 * it clears payment choices that no longer have a group behind them and requests the cards of the
 * rider's own group. The fetch functions also serve the write workflows, which use them to find
 * out whether a change took effect.
 */
import { call, put, select } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { current } from '@/core/client/reads';
import type { Response } from '@/core/client/transport';
import { BUSINESS, DEFAULT, DELETED_GROUP } from '@/core/constants';
import {
  getBusinessAccountsApi,
  getBusinessMembershipsApi,
  getBusinessRequestsApi,
} from '@/core/endpoints/business';
import { setError } from '@/core/store/actions';
import { tellFailure } from '@/core/store/requests';
import {
  getBusinessCreditCards,
  getBusinessCreditCardsSuccess,
  setSelectedBalance,
} from '@/payments/store/actions';
import { selectBusinessCards, selectSelectedBalance } from '@/payments/store/selectors';
import { getAllBusinessesFail, getAllBusinessesSuccess } from '../actions';
import { selectBusiness, selectBusinessCode, selectOwnRequests } from '../selectors';

/** Backends may send an empty body for "none". */
const entriesOf = <Entry extends object>(answer: Response<Entry[]>) =>
  answer.data ? listOf(answer) : [];

/**
 * The backend can still list a deleted group under a special name. Such entries must not count as
 * groups, neither for paying nor when a write is checked.
 */
const exists = ({ name }: { name: string }) => name !== DELETED_GROUP;

export const fetchBusinesses = async () => entriesOf(await getBusinessAccountsApi()).filter(exists);

export const fetchMemberships = async () =>
  entriesOf(await getBusinessMembershipsApi()).filter(exists);

export const fetchOwnRequests = async () => entriesOf(await getBusinessRequestsApi());

async function fetchLists() {
  return {
    businesses: await fetchBusinesses(),
    memberships: await fetchMemberships(),
    // Optional, because they don't decide who pays.
    requests: await fetchOwnRequests().catch(() => undefined),
  };
}

/** Stops paying with a group that no longer exists. */
function* forgetLostGroups$() {
  // The cards belong to the rider's own group, so a membership elsewhere doesn't keep them.
  if (!(yield* select(selectBusiness)) && (yield* select(selectBusinessCards)).length > 0) {
    yield* put(getBusinessCreditCardsSuccess([]));
  }
  // Here a joined group counts as well: a member without a group of their own can go on paying
  // with the business balance.
  if (!(yield* select(selectBusinessCode)) && (yield* select(selectSelectedBalance)) === BUSINESS) {
    yield* put(setSelectedBalance(DEFAULT));
  }
}

function* loadLists$({ isForLink = false } = {}) {
  try {
    const lists = yield* call(() => current(fetchLists));
    // Undefined means that the request failed, so the stored requests stay. An empty list is a
    // real answer and replaces them.
    const requests = lists.requests ?? (yield* select(selectOwnRequests));
    yield* put(getAllBusinessesSuccess({ ...lists, requests }));
  } catch (error) {
    yield* put(setError({ error, action: getAllBusinessesFail }));
    // Only a link shows the failure to the rider. The poll loads the lists again and again, and
    // would otherwise raise an alert each time.
    if (isForLink) tellFailure({ error });
    return false;
  }
  // Must follow the success action, because its selectors read the lists that have just been
  // stored.
  yield* forgetLostGroups$();
  const group = yield* select(selectBusiness);
  if (group) yield* put(getBusinessCreditCards({ userGroupId: group.id }));
  return true;
}

export function* getAllBusinesses$() {
  yield* loadLists$();
}

/** For a link, which may have opened the app before the lists have loaded. Answers whether they are current now. */
export function* loadListsForLink$() {
  return yield* loadLists$({ isForLink: true });
}
