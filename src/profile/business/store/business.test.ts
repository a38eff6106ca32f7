/*
 * Drives the business workflows through the whole app against a simulated backend. A test
 * typically changes the groups in the backend, which the store learns of only through a load, then
 * dispatches an action and lets time pass. It then checks the alert on screen, the store, and the
 * requests that the backend has recorded. `answer` throws when no alert offers the given button,
 * so calling it also proves that a question is open.
 */
import { NavigationService } from '@/core/navigation';
import {
  openSharingModal,
  selectSharingVehicle,
  selectSharingVehicleSuccess,
} from '@/map/store/actions';
import { setSelectedBalance } from '@/payments/store/actions';
import { selectSelectedBalance } from '@/payments/store/selectors';
import { selectPayer } from '@/rental/payer';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import * as actions from './actions';
import { answer, groupsOf, question } from './business.fixture';
import { selectBusiness, selectIsPayerUnknown } from './selectors';

const app = setUpApp();
const groups = groupsOf(app);
const state = () => app.store.getState();
/**
 * Everything but reads. The prefix matches both `/groups/...` and `/groups-management/...`, so
 * joining, leaving, creating, deleting and answering requests are all covered.
 */
const writes = () =>
  app.world.record
    .list()
    .filter(({ method, path }) => method !== 'GET' && path.startsWith('/groups'));

/**
 * The default of 3 seconds is far below the poll's pause of 30 seconds, so a test that starts the
 * poll this way sees its first round and not yet the second.
 */
async function run(action: { type: string }, time = 3000) {
  app.store.dispatch(action);
  await pass(time);
}

// The order matters: `reset` changes only the backend, and `load` then brings the store in line
// with it. Alerts and the record are cleared last, so that a test finds only what it has caused
// itself.
beforeEach(async () => {
  groups.reset();
  await groups.load();
  dismissAlerts();
  app.world.record.clear();
});

describe('the poll', () => {
  // With a pause of 30 seconds, the first 65 seconds leave time for repeated rounds that find the
  // same two open requests while the first question is still unanswered.
  test('asks once about each request, however long the owner takes', async () => {
    const group = Object.assign(groups.found(), { name: 'Lang & Sons' });
    groups.knock(group, 1);
    groups.knock(group, 2);
    await run(actions.scheduleGetBusinessRequests(), 65_000);
    expect(question()).toContain(
      'jonas@velmora.example wants to join your business account Lang & Sons',
    );
    // This list takes so long that the owner answers before it arrives.
    app.world.answers.arrange({
      path: '/groups-management/*/requests',
      delay: 15_000,
      afterEffect: true,
    });
    // This makes about 100 seconds since the poll began. A round that starts near 90 seconds waits
    // 15 more for its list, so both answers below fall before the list arrives, and it may still
    // name the requests as open.
    await pass(35_000);
    answer('Accept');
    expect(question()).toContain('ella@');
    answer('Deny');
    // Long enough for the late list to arrive and for further rounds. A request that was asked
    // about twice would show up as an open question or as a third write.
    await pass(65_000);
    expect(question()).toBe('');
    expect(writes().map(({ body }) => body)).toEqual([
      { state: 'APPROVED' },
      { state: 'REJECTED' },
    ]);
  });

  // The selected vehicle and the open modal keep the map from being idle, so `lookForRequests$`
  // returns before it fetches the group's requests.
  test('asks nothing while the owner is busy with a vehicle', async () => {
    groups.knock(groups.found());
    await run(selectSharingVehicleSuccess({ id: 1001 }));
    await run(openSharingModal(true));
    await run(actions.scheduleGetBusinessRequests());
    expect(question()).toBe('');
    // Deselecting the vehicle makes the map idle again, and 35 seconds take in the next round,
    // which must now ask.
    await run(selectSharingVehicle({}), 35_000);
    answer('Deny');
    await pass(3000);
  });

  test('asks again when the owner’s answer could not be saved', async () => {
    groups.knock(groups.found());
    await run(actions.scheduleGetBusinessRequests());
    app.world.answers.arrange({
      method: 'PATCH',
      path: '/groups-management/*/requests/*',
      status: 500,
      body: '',
    });
    // This answer runs into the 500, so the request stays open in the backend. "OK" closes the
    // error alert, and the round within the next 30 seconds finds the request and asks again.
    answer('Accept');
    await pass(3000);
    answer('OK');
    await pass(30_000);
    answer('Accept');
    await pass(3000);
    expect(writes().map(({ status }) => status)).toEqual([500, 200]);
  });

  test('shows no error for a failed round, and goes on', async () => {
    groups.knock(groups.found());
    // The store has to know the group beforehand. When `/groups` fails, the round goes on with the
    // stored group and reaches the second arranged failure, so one round covers both.
    await groups.load();
    app.world.answers.arrange({ path: '/groups', status: 500, body: '' });
    app.world.answers.arrange({ path: '/groups-management/*/requests', status: 500, body: '' });
    await run(actions.scheduleGetBusinessRequests());
    expect(question()).toBe('');
    await pass(30_000);
    answer('Deny');
    await pass(3000);
    expect(writes()).toHaveLength(1);
  });

  test('ends with the session: the next rider can’t answer, and is asked nothing', async () => {
    const group = groups.found();
    groups.knock(group, 1);
    groups.knock(group, 2);
    await run(actions.scheduleGetBusinessRequests());
    const [mia, jonas] = app.world.sampleRiders;
    if (!mia || !jonas) throw new Error('No sample riders');
    jest.useRealTimers();
    await app.signIn(jonas);
    // The first question is still on screen after the change of rider, but clicking it must send
    // nothing. The question about the second request, which was waiting behind it, must not appear
    // either.
    answer('Accept');
    expect(question()).toBe('');
    await app.signIn(mia);
    expect(writes()).toEqual([]);
  });
});

describe('the link about a request', () => {
  // The link says APPROVED throughout, so a REJECTED write can only come from the owner's own
  // answer.
  const link = (groupId: number, requestId: number) =>
    actions.updateBusinessRequestState({ groupId, requestId, state: 'APPROVED' });

  test('opens no second question beside the poll’s, and the owner’s answer decides', async () => {
    const group = groups.found();
    const requestId = groups.knock(group);
    await run(actions.scheduleGetBusinessRequests());
    await run(link(group.id, requestId));
    expect(writes()).toEqual([]);
    answer('Deny');
    await pass(3000);
    // A second question would be listed here beside the message. The link is then opened once
    // more: the request is already REJECTED in the backend, so the message comes without a
    // question and the number of writes stays at one.
    expect(dismissAlerts()).toEqual(['Success\nSuccessfully rejected group request']);
    await run(link(group.id, requestId));
    expect(dismissAlerts()).toEqual(['Success\nSuccessfully rejected group request']);
    expect(writes().map(({ body }) => body)).toEqual([{ state: 'REJECTED' }]);
  });

  test('does nothing for another group or an unknown request', async () => {
    const group = groups.found();
    const requestId = groups.knock(group);
    // The first link names a group that isn't the rider's own, the second a request id that the
    // group's list doesn't hold. `findLinkedRequest$` gives up on both without an alert.
    await run(link(groups.others().id, requestId));
    await run(link(group.id, requestId + 1));
    expect(question()).toBe('');
  });
});

test('a company pays even if the list of the rider’s own requests to join can’t be loaded', async () => {
  const group = groups.found();
  app.world.answers.arrange({ path: '/groups/requests', method: 'GET', status: 500, times: 0 });
  // Of the three lists, only the requests may fail without failing the load. The groups are still
  // stored and `isKnown` becomes true, which is what the payer depends on.
  await groups.load();
  app.world.answers.clear();
  expect([selectBusiness(state())?.id, selectIsPayerUnknown(state())]).toEqual([group.id, false]);
});

test('the link to leave a group asks only members, by freshly loaded lists, and NO sends nothing', async () => {
  const { code, members } = groups.others();
  await run(actions.leaveBusiness({ code, showAlert: true }));
  expect(question()).toBe('');

  // The membership is added in the backend without a load, so the question can only appear if the
  // workflow fetches the lists itself.
  members.add(app.rider);
  await run(actions.leaveBusiness({ code, showAlert: true }));
  answer('NO');
  await pass(3000);
  expect(writes()).toEqual([]);
});

test('the link to leave works for every group, not only the first', async () => {
  // Both memberships exist only in the arranged answer. A check that looked at the first entry
  // alone would refuse the link for SECOND.
  const first = [{ code: 'FIRST', name: 'First', approvalState: 'APPROVED' }];
  const second = { ...first[0], code: 'SECOND' };
  app.world.answers.arrange({ method: 'GET', path: '/groups', body: [...first, second] });
  await run(actions.leaveBusiness({ code: 'SECOND', showAlert: true }));
  answer('YES');
  await pass(3000);
  expect(writes().map(({ path }) => path)).toEqual(['/groups/SECOND/leave']);
});

test('a list that was requested before a group was created does not remove it', async () => {
  app.world.answers.arrange({ method: 'GET', path: '/groups/requests', delay: 8000 });
  // The lists are fetched one after another, so the businesses have already been read as empty
  // when the requests start their delay of 8 seconds. The group is created at 3 seconds, and the
  // outdated result is complete only after that. It must not replace North, yet the load must
  // still end.
  await run(actions.getAllBusinesses());
  await run(actions.createBusiness({ email: 'office@north.example' }), 12_000);
  expect(selectBusiness(state())?.name).toBe('North');
  expect(state().business.getAllBusinesses.inProgress).toBe(false);
});

test('a group whose creation was not answered, but worked, leads on to its payment sources', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate');
  const lost = { garbled: true, afterEffect: true };
  // The backend creates the group but its answer can't be read. `settle` then has to find the
  // group by its email in the fetched list.
  app.world.answers.arrange({ method: 'POST', path: '/groups-management', ...lost });
  await run(actions.createBusiness({ email: 'office@north.example' }));
  expect(navigate).toHaveBeenCalledWith('BusinessPayment');
  expect(question()).toBe('');
});

test('with a wrong code, an earlier request to another group does not count as success', async () => {
  // Added after the load in `beforeEach`, so the store doesn't know of this request when the join
  // starts.
  groups.knock(groups.others(), 0);
  await run(actions.joinBusiness({ code: 'NOSUCH', navigateToWallet() {} }));
  expect(dismissAlerts()).toEqual([expect.stringContaining('We do not know this code')]);
});

test('once the group is deleted, riders pay for themselves again', async () => {
  const group = groups.found();
  await groups.load();
  app.store.dispatch(setSelectedBalance('business'));
  expect(selectPayer(state())).toMatchObject({ type: 'BUSINESS', userGroupCode: group.code });

  // The group disappears from the backend only. It is the load that empties the store's list and
  // makes `forgetLostGroups$` set the balance back to the default.
  groups.reset();
  await groups.load();
  expect(selectSelectedBalance(state())).toBe('default');
  expect(selectPayer(state())).toMatchObject({ type: 'PERSONAL', userGroupCode: null });
});
