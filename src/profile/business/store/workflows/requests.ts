/*
 * Lets the owner of a group decide on requests to join it. The poll and links from mails both end
 * in `askAboutRequest`, whose workflow asks, saves the answer and then reports it with
 * `setRequestAnswered`. The link's workflow waits for that report before it shows its message,
 * whichever of the two raised the question.
 */
import type { Action } from '@reduxjs/toolkit';
import { call, put, select, take } from 'typed-redux-saga';
import { accepted, listOf } from '@/core/client/answers';
import { APPROVED, REJECTED, REQUESTED } from '@/core/constants';
import {
  getBusinessGroupRequestsApi,
  updateBusinessRequestStateApi,
} from '@/core/endpoints/business';
import { isOn } from '@/core/navigation';
import type { BusinessGroup, BusinessGroupRequest } from '@/core/records/business';
import { setError } from '@/core/store/actions';
import { poll$ } from '@/core/store/poll';
import { tellFailure, write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { selectIsMapIdle } from '@/map/store/selectors';
import { askAlert, showAlert } from '@/platform/alert';
import { selectIsRiderLooking } from '@/signin/store/selectors';
import {
  askAboutRequest,
  type Decision,
  setRequestAnswered,
  type updateBusinessRequestState,
  updateBusinessRequestStateFail,
} from '../actions';
import { selectBusiness } from '../selectors';
import { getAllBusinesses$, loadListsForLink$ } from './lists';

const fetchRequests = async (group: BusinessGroup) =>
  listOf(await getBusinessGroupRequestsApi(group));

/**
 * For the poll, which must not ask about decided requests. The link uses the full list, since it
 * also reports decisions made earlier.
 */
const fetchOpenRequests = async (group: BusinessGroup) =>
  (await fetchRequests(group)).filter(({ state }) => state === REQUESTED);

function* ask$(group: BusinessGroup, { guser }: BusinessGroupRequest) {
  // Read through a function each time the alert checks it, so the change in `finally` still
  // reaches a question that is waiting.
  let isWanted = true;
  try {
    return yield* call(() =>
      askAlert<Decision>(
        strings('BusinessAccount.request'),
        strings('BusinessAccount.businessRequest', {
          user: guser?.email ?? '',
          businessAccount: group.name,
        }),
        [
          { text: strings('BusinessAccount.accept'), answer: APPROVED },
          { text: strings('BusinessAccount.deny'), answer: REJECTED },
        ],
        { isUnasked: true, isWanted: () => isWanted },
      ),
    );
  } finally {
    // Signing out ends this step. If the question still waits behind another alert, the next rider must not see it.
    isWanted = false;
  }
}

export function* askAboutRequest$({ payload }: ReturnType<typeof askAboutRequest>) {
  const { group, request } = payload;
  const requestId = request.id;
  const state = yield* ask$(group, request);
  // Without an answer nothing is sent, so the request stays open and a later round can ask again.
  if (!state) return;
  const isAnswered = yield* write$({
    send: () => updateBusinessRequestStateApi({ groupId: group.id, requestId, state }),
    expect: accepted,
    // The request must be in the very state that the owner chose. If they accepted and the list
    // says REJECTED, this doesn't count as saved.
    settle: async () =>
      (await fetchRequests(group)).some((held) => held.id === requestId && held.state === state),
    fail: updateBusinessRequestStateFail,
  });
  if (!isAnswered) return;
  // Sent only after the answer has been saved. It wakes a link's workflow that is waiting for this
  // request; the reducer doesn't handle it.
  yield* put(setRequestAnswered({ requestId, state }));
}

function* findLinkedRequest$(groupId: number, requestId: number) {
  if (!(yield* loadListsForLink$())) return undefined;
  const group = yield* select(selectBusiness);
  // Also ends here if the rider has no group, because undefined never equals the link's id.
  if (group?.id !== groupId) return undefined;
  try {
    const request = (yield* call(fetchRequests, group)).find(({ id }) => id === requestId);
    return request && { group, request };
  } catch (error) {
    yield* put(setError({ error, action: updateBusinessRequestStateFail }));
    tellFailure({ error });
    return undefined;
  }
}

export function* updateBusinessRequestState$({
  payload: { groupId, requestId },
}: ReturnType<typeof updateBusinessRequestState>) {
  const found = yield* findLinkedRequest$(groupId, requestId);
  if (!found) return;
  // Starts from the state in the backend, not from the one in the link. A request that is already
  // APPROVED or REJECTED goes straight to the message.
  let { state } = found.request;
  if (state === REQUESTED) {
    // Dropped if the poll is already asking about this request. Its answer then counts for the link, too.
    yield* put(askAboutRequest(found));
    // Matches the id because the poll may be asking about other requests at the same time. If
    // saving fails, no such action is sent, and so no success message appears.
    const { payload } = yield* take<ReturnType<typeof setRequestAnswered>>(
      (action: Action) =>
        setRequestAnswered.match(action) && action.payload.requestId === requestId,
    );
    state = payload.state;
  }
  showAlert(
    strings('Alert.success'),
    strings(state === APPROVED ? 'BusinessAccount.accepted' : 'BusinessAccount.rejected'),
  );
}

function* lookForRequests$() {
  try {
    // Handles its own errors. If the load fails, the round goes on with the group that is already
    // in the store.
    yield* getAllBusinesses$();
    const group = yield* select(selectBusiness);
    if (!group) return;
    // Only over an idle map, or the rider could hit "Accept" by accident.
    if (!isOn('Map') || !(yield* select(selectIsMapIdle))) return;
    // The loop doesn't wait for the owner's answers. With two open requests both questions are
    // requested in this round, and the second one shows after the first is answered.
    for (const request of yield* call(fetchOpenRequests, group)) {
      yield* put(askAboutRequest({ group, request }));
    }
  } catch (error) {
    // Keeps the failure within this round, so that the poll goes on and the owner sees no alert
    // about it.
    yield* put(setError({ error, reThrow: false }));
  }
}

const POLL_PAUSE = 30_000;

/**
 * The pause is in milliseconds, which makes 30 seconds. An answer that couldn't be saved is
 * therefore asked for again about half a minute later.
 */
export const scheduleGetBusinessRequests$ = () =>
  poll$({ pause: POLL_PAUSE, when: selectIsRiderLooking, round: lookForRequests$ });
