/*
 * Carries out the rider's own changes to groups: creating, joining, leaving and deleting. They
 * hand `write$` the request together with a `settle` function that reads the outcome from the
 * backend's lists. Only a truthy result leads on to the success action, and where needed to a
 * reload, a message or the next screen.
 */
import { call, put, select } from 'typed-redux-saga';
import { accepted, recordOf } from '@/core/client/answers';
import {
  createBusinessAccountApi,
  deleteBusinessAccountApi,
  joinBusinessApi,
  leaveBusinessApi,
} from '@/core/endpoints/business';
import { isOn, NavigationService } from '@/core/navigation';
import { write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { askToEnd } from '../../askToEnd';
import {
  cancelBusinessSuccess,
  type createBusiness,
  createBusinessFail,
  createBusinessSuccess,
  type deleteBusiness,
  deleteBusinessFail,
  getAllBusinesses,
  type joinBusiness,
  joinBusinessFail,
  joinBusinessSuccess,
  type leaveBusiness,
  leaveBusinessFail,
  removeBusiness,
  removeMembership,
} from '../actions';
import { selectMemberships, selectOwnRequests } from '../selectors';
import { fetchBusinesses, fetchMemberships, fetchOwnRequests, loadListsForLink$ } from './lists';

export function* createBusiness$({ payload }: ReturnType<typeof createBusiness>) {
  const isAsked = ({ email }: { email: string }) =>
    email?.toLowerCase() === payload.email.toLowerCase();
  const group = yield* write$({
    send: () => createBusinessAccountApi(payload),
    expect: recordOf,
    settle: async () => (await fetchBusinesses()).find(isAsked),
    fail: createBusinessFail,
  });
  if (!group) return;
  yield* put(createBusinessSuccess(group));
  // Leads on only if the rider is still on this screen, so someone who has moved elsewhere isn't
  // pulled away.
  if (isOn('BusinessProfile')) NavigationService.navigate('BusinessPayment');
}

export function* joinBusiness$({ payload }: ReturnType<typeof joinBusiness>) {
  // Requests don't name their group, so a new one shows that this has worked.
  const requests = yield* select(selectOwnRequests);
  const isSent = yield* write$({
    send: () => joinBusinessApi({ code: payload.code }),
    expect: accepted,
    known: requests.map(({ id }) => id),
    // Looks for an id that wasn't there before: with 4 known and 4 and 7 fetched, 7 proves that
    // the request was sent. With only 4 fetched, nothing was.
    settle: async ({ known }) => (await fetchOwnRequests()).some(({ id }) => !known.includes(id)),
    fail: joinBusinessFail,
  });
  if (!isSent) return;
  yield* put(joinBusinessSuccess());
  // `joinBusinessSuccess` carries no data, so the new request reaches the store only through this
  // reload.
  yield* put(getAllBusinesses());
  showAlert(strings('Alert.success'), strings('BusinessAccount.joinGroupSuccess'), [
    {
      text: strings('BusinessAccount.alertOK'),
      onPress() {
        // Checked when the button is pressed, not when the alert opens, as the rider may have
        // changed screens in between.
        if (isOn('BusinessCode')) payload.navigateToWallet();
      },
    },
  ]);
}

/** Anybody can write such a link, so it works only for a group that the rider is in, and only if they agree. */
function* confirmLeaveLink$(code: string) {
  // The lists must be loaded before the memberships are read. Otherwise a link that opens the app
  // would find an empty list and be refused even for a member.
  if (!(yield* loadListsForLink$())) return false;
  if ((yield* select(selectMemberships)).every((held) => held.code !== code)) return false;
  return yield* call(() => askToEnd('leave', { isUnasked: true }));
}

export function* leaveBusiness$({ payload }: ReturnType<typeof leaveBusiness>) {
  const { code } = payload;
  // Without `showAlert`, neither the load nor the question takes place, and the request goes out
  // directly.
  if (payload.showAlert && !(yield* confirmLeaveLink$(code))) return;
  const hasLeft = yield* write$({
    send: () => leaveBusinessApi({ code }),
    expect: accepted,
    // The rider has left if no membership has this code, which includes an empty list.
    settle: async () => (await fetchMemberships()).every((held) => held.code !== code),
    fail: leaveBusinessFail,
  });
  if (!hasLeft) return;
  // Takes the group out of the store at once. The reload that follows also drops the business
  // balance if no group is left to pay.
  yield* put(removeMembership({ code }));
  yield* put(getAllBusinesses());
  if (payload.showAlert) {
    showAlert(strings('BusinessAccount.success'), strings('BusinessAccount.successfullyLeftGroup'));
  }
}

export function* deleteBusiness$({ payload }: ReturnType<typeof deleteBusiness>) {
  const isDeleted = yield* write$({
    send: () => deleteBusinessAccountApi(payload),
    expect: accepted,
    settle: async () => (await fetchBusinesses()).every(({ id }) => id !== payload.id),
    fail: deleteBusinessFail,
  });
  if (!isDeleted) return;
  yield* put(removeBusiness(payload));
  yield* put(getAllBusinesses());
}

export function* cancelBusiness$() {
  // The reducer answers with its initial state, in which `isKnown` is false, so the payer may
  // count as unknown until the lists are loaded again.
  yield* put(cancelBusinessSuccess());
}
