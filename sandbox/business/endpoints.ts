/*
 * Serves the HTTP routes of business accounts. The `/groups-management` routes act for an owner,
 * the `/groups` routes for riders who join or leave by code. A handler takes the rider from the
 * request, lets the group store check and change its state, and sends a mail only once the store
 * has done so. The code counts on `refuse` not returning: nothing after a refusal may run.
 */
import { createRentals } from '../rentals/rentals.ts';
import { isEmail, type Rider } from '../riders/riders.ts';
import { refuse } from '../server/refusal.ts';
import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';
import { createGroups, type Group } from './groups.ts';
import { groupMails } from './mails.ts';

type Body = Record<string, unknown> | undefined;
type OfGroup = { Params: { id: string; requestId: string }; Body: Body };
type WithCode = { Params: { code: string } };

/**
 * The store lists deleted groups too, so this fixed text goes out in place of their name.
 */
const nameOf = (group: Group) => (group.isDeleted ? 'deletedGroup' : group.name);

/**
 * Picks the fields that may leave the server; members, requests and payment sources stay inside.
 */
const describe = (group: Group) => {
  const { id, code, email } = group;
  return { id, name: nameOf(group), code, email };
};

export const business: Family = (app, world) => {
  const groups = () => world.use(createGroups);

  // Deleting asks without a rider, leaving asks about the one rider who goes.
  const demandNoRide = (group: Group, rider?: Rider) => {
    if (world.use(createRentals).runsOn(group, rider)) {
      refuse(409, 'G107', 'A ride still runs on this business account.');
    }
  };

  app.get('/groups-management', async (request) => {
    const rider = riderOf(request);
    return groups()
      .list()
      .filter(({ owner }) => owner === rider)
      .map(describe);
  });

  app.post<{ Body: Body }>('/groups-management', async (request) => {
    const rider = riderOf(request);
    // The body is unknown input: a missing body or e-mail becomes empty text before the check.
    const email = String(request.body?.email ?? '');
    if (!isEmail(email)) refuse(400, 'U102', 'Please enter a valid e-mail address.');
    const group = groups().add(rider, email);
    // Comes after `add`, which can refuse a second account and which makes the code that the mail
    // quotes.
    groupMails(world, world.address, group).created();
    return describe(group);
  });

  app.delete<OfGroup>('/groups-management/:id', async (request) => {
    // An id that is no number becomes NaN, which equals no group's id and so ends as not found.
    const group = groups().owned(riderOf(request), Number(request.params.id));
    // Has to come before `remove`, which has no way back.
    demandNoRide(group);
    groups().remove(group);
    return {};
  });

  app.get<OfGroup>('/groups-management/:id/requests', async (request) =>
    groups()
      .owned(riderOf(request), Number(request.params.id))
      .requests.map(({ id, state, rider }) => ({
        id,
        state,
        guser: { email: rider.customer.email },
      })),
  );

  app.patch<OfGroup>('/groups-management/:id/requests/:requestId', async (request) => {
    const group = groups().owned(riderOf(request), Number(request.params.id));
    const state = request.body?.state;
    // Narrows the unknown value to the two answers an owner may give; REQUESTED can't be set from
    // outside.
    if (state !== 'APPROVED' && state !== 'REJECTED') {
      return refuse(400, 'G400', '', 'state is APPROVED or REJECTED');
    }
    const answered = groups().answer(group, Number(request.params.requestId), state);
    // `answer` gives undefined for a repeated answer, so the rider isn't mailed twice.
    if (answered) groupMails(world, world.address, group).answered(answered);
    return {};
  });

  // Members have been let in already, hence the constant state. Deleted groups stay in the list,
  // as `remove` keeps their members.
  app.get('/groups', async (request) => {
    const rider = riderOf(request);
    return groups()
      .list()
      .filter(({ members }) => members.has(rider))
      .map((group) => ({ code: group.code, name: nameOf(group), approvalState: 'APPROVED' }));
  });

  app.get('/groups/requests', async (request) => {
    const rider = riderOf(request);
    return groups()
      .list()
      .flatMap(({ requests }) => requests.filter((held) => held.rider === rider))
      .map(({ id, state }) => ({ id, state }));
  });

  app.post<WithCode>('/groups/:code/join', async (request) => {
    const rider = riderOf(request);
    const group = groups().withCode(request.params.code);
    const made = groups().join(rider, group);
    if (made) groupMails(world, world.address, group).requested(made);
    return {};
  });

  app.post<WithCode>('/groups/:code/leave', async (request) => {
    const rider = riderOf(request);
    const group = groups().withCode(request.params.code);
    // Strangers skip this check, so that `leave` refuses them with G105 instead of a word about
    // rides.
    if (group.members.has(rider)) demandNoRide(group, rider);
    groups().leave(rider, group);
    return {};
  });
};
