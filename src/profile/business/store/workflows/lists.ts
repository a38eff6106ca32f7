import { call, put, race, select, take } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { isRiderTold } from '@/core/client/errorStep';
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
import {
  createBusinessSuccess,
  getAllBusinessesFail,
  getAllBusinessesSuccess,
  joinBusinessSuccess,
  removeBusiness,
  removeMembership,
} from '../actions';
import { selectBusiness, selectBusinessCode } from '../selectors';

/** A backend may say "none" with an empty body. */
const entriesOf = <Entry extends object>(answer: Response<Entry[]>) =>
  answer.data ? listOf(answer) : [];

const exists = ({ name }: { name: string }) => name !== DELETED_GROUP;

export const fetchBusinesses = async () => entriesOf(await getBusinessAccountsApi()).filter(exists);

export const fetchMemberships = async () =>
  entriesOf(await getBusinessMembershipsApi()).filter(exists);

export const fetchOwnRequests = async () => entriesOf(await getBusinessRequestsApi());

function* fetchLists$() {
  return {
    businesses: yield* call(fetchBusinesses),
    memberships: yield* call(fetchMemberships),
    requests: yield* call(fetchOwnRequests),
  };
}

/** What was asked for before one of these may not know of it. */
const changes = [createBusinessSuccess, joinBusinessSuccess, removeMembership, removeBusiness];

function* fetchCurrentLists$() {
  for (;;) {
    const { lists } = yield* race({ lists: call(fetchLists$), outdated: take(changes) });
    if (lists) return lists;
  }
}

/** Nothing may go on paying with a group that is gone. */
export function* forgetLostGroups$() {
  if (!(yield* select(selectBusiness)) && (yield* select(selectBusinessCards)).length > 0) {
    yield* put(getBusinessCreditCardsSuccess([]));
  }
  if (!(yield* select(selectBusinessCode)) && (yield* select(selectSelectedBalance)) === BUSINESS) {
    yield* put(setSelectedBalance(DEFAULT));
  }
}

function* loadLists$(onFail?: (error: unknown) => void) {
  try {
    yield* put(getAllBusinessesSuccess(yield* fetchCurrentLists$()));
  } catch (error) {
    yield* put(setError({ error, action: getAllBusinessesFail }));
    onFail?.(error);
    return false;
  }
  yield* forgetLostGroups$();
  const group = yield* select(selectBusiness);
  if (group) yield* put(getBusinessCreditCards({ userGroupId: group.id }));
  return true;
}

export function* getAllBusinesses$() {
  yield* loadLists$();
}

export const tellLinkFailure = (error: unknown) =>
  tellFailure({ kind: 'unknown', error, isTold: isRiderTold(error) });

/** A link that starts the app finds the lists empty. Answers whether they are current now. */
export function* loadListsForLink$() {
  return yield* loadLists$(tellLinkFailure);
}
