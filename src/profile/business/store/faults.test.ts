/*
 * Describes five writes about business groups to `testFaults`: how to prepare the backend, which
 * request is concerned, and which action starts it. `count` reads the outcome from the backend,
 * while `agrees` compares the store with the backend.
 */
import { setUpApp } from '@/testing/app';
import { testFaults } from '@/testing/faults';
import * as actions from './actions';
import { answer, groupsOf } from './business.fixture';
import { selectBusiness, selectBusinessRequest, selectMemberships } from './selectors';

const app = setUpApp();
const groups = groupsOf(app);

/** Starts without groups, except for what `make` adds. `make` answers with the id that `press` needs. */
const from =
  (make = () => 0) =>
  async () => {
    // The load comes last, so that the store knows what `make` has added before `press` builds its
    // action.
    groups.reset();
    const id = make();
    await groups.load();
    return id;
  };

/**
 * Both sides are undefined when there is no group, so this also holds after a deletion and after a
 * creation that never happened.
 */
const ownsTheSame: Parameters<typeof testFaults>[1][string]['agrees'] = (state) =>
  selectBusiness(state)?.id === groups.own()[0]?.id;
const isMember = () => groups.others().members.has(app.rider);
const isAccepted = () => groups.own()[0]?.requests[0]?.state === 'APPROVED';

testFaults<number>(app, {
  create: {
    before: from(),
    request: { path: '/groups-management', method: 'POST' },
    press: () => actions.createBusiness({ email: 'office@north.example' }),
    count: () => groups.own().length,
    agrees: ownsTheSame,
    shownBy: [actions.getAllBusinesses()],
  },
  delete: {
    before: from(() => groups.found().id),
    request: { path: '/groups-management/*', method: 'DELETE' },
    press: (id) => actions.deleteBusiness({ id }),
    count: () => groups.own().length === 0,
    agrees: ownsTheSame,
    shownBy: [actions.getAllBusinesses()],
  },
  join: {
    before: from(),
    request: { path: '/groups/*/join' },
    press: () => actions.joinBusiness({ code: groups.others().code, navigateToWallet() {} }),
    count: () => groups.others().requests.length,
    agrees: (state) => selectBusinessRequest(state)?.id === groups.others().requests[0]?.id,
    thanks: /request to join/,
  },
  leave: {
    before: from(() => groups.others().members.add(app.rider).size),
    request: { path: '/groups/*/leave' },
    // Ignores the number from `before`, which is just the size of the member set. The group is
    // found by its code instead.
    press: () => actions.leaveBusiness({ code: groups.others().code }),
    count: () => !isMember(),
    agrees: (state) => selectMemberships(state).length > 0 === isMember(),
    shownBy: [actions.getAllBusinesses()],
  },
  'answer a request': {
    before: from(() => groups.knock(groups.found())),
    request: { path: '/groups-management/*/requests/*', method: 'PATCH' },
    press(id) {
      const group = selectBusiness(app.store.getState());
      if (!group) throw new Error('The app knows no group');
      // The question opens only once the returned action has been dispatched, so the click has to
      // wait for a later task.
      setTimeout(() => answer('Accept'));
      return actions.askAboutRequest({ group, request: { id, state: 'REQUESTED' } });
    },
    count: isAccepted,
    // The app doesn't store answered requests, so there is nothing else to compare.
    agrees: ownsTheSame,
  },
});
