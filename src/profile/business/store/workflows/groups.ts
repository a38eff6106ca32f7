import { call, put, select } from 'typed-redux-saga';
import { accepted, listOf, recordOf } from '@/core/client/answers';
import {
  createBusinessAccountApi,
  deleteBusinessAccountApi,
  getBusinessRequestsApi,
  joinBusinessApi,
  leaveBusinessApi,
} from '@/core/endpoints/business';
import { isOn, NavigationService } from '@/core/navigation';
import { request$, write$ } from '@/core/store/requests';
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
import {
  fetchBusinesses,
  fetchMemberships,
  fetchOwnRequests,
  forgetLostGroups$,
  loadListsForLink$,
} from './lists';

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
  if (isOn('BusinessProfile')) NavigationService.navigate('BusinessPayment');
}

export function* joinBusiness$({ payload }: ReturnType<typeof joinBusiness>) {
  // A request does not name its group: only one that was not there before can be this one.
  const before = yield* request$({ send: getBusinessRequestsApi, expect: listOf });
  const known = before.kind === 'answered' ? before.result : yield* select(selectOwnRequests);
  const isNew = ({ id }: { id: number }) => !known.some((request) => request.id === id);
  const isSent = yield* write$({
    send: () => joinBusinessApi({ code: payload.code }),
    expect: accepted,
    settle: async () => (await fetchOwnRequests()).some(isNew),
    fail: joinBusinessFail,
  });
  if (!isSent) return;
  yield* put(joinBusinessSuccess());
  yield* put(getAllBusinesses());
  showAlert(strings('Alert.success'), strings('BusinessAccount.joinGroupSuccess'), [
    {
      text: strings('BusinessAccount.alertOK'),
      onPress() {
        if (isOn('BusinessCode')) payload.navigateToWallet();
      },
    },
  ]);
}

/** Anybody can write a link: it counts only for a group that the rider is in, and with their yes. */
function* confirmLeaveLink$(code: string) {
  if (!(yield* loadListsForLink$())) return false;
  if ((yield* select(selectMemberships)).every((held) => held.code !== code)) return false;
  return yield* call(() => askToEnd('leave'));
}

export function* leaveBusiness$({ payload }: ReturnType<typeof leaveBusiness>) {
  const { code } = payload;
  if (payload.showAlert && !(yield* confirmLeaveLink$(code))) return;
  const hasLeft = yield* write$({
    send: () => leaveBusinessApi({ code }),
    expect: accepted,
    settle: async () => (await fetchMemberships()).every((held) => held.code !== code),
    fail: leaveBusinessFail,
  });
  if (!hasLeft) return;
  // No reload: right behind it the lists may still have the group.
  yield* put(removeMembership({ code }));
  yield* forgetLostGroups$();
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
  yield* forgetLostGroups$();
}

export function* cancelBusiness$() {
  yield* put(cancelBusinessSuccess());
}
