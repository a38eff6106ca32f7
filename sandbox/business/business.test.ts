/*
 * Tests the groups that pay for business rides: joining by request, which groups can be charged,
 * and what an unpaid ride holds back. Each test gets a sandbox of its own and acts through
 * requests as one of the sample riders. Mails, payment sources and charges are reached directly
 * through the sandbox's world.
 */
import { createCity } from '../city/city.ts';
import { createCharges } from '../payments/charges.ts';
import { createSources } from '../payments/sources.ts';
import type { Rider } from '../riders/riders.ts';
import { askAs } from '../server/ask.fixture.ts';
import { type Sandbox, startSandbox } from '../start.ts';
import { GROUP_MEMBER, GROUP_OWNER, sampleGroup } from './samples.ts';

let sandbox: Sandbox;
/**
 * These are places in the list of sample riders, not rider ids; ask takes them to choose who sends
 * a request.
 */
let owner: number;
let member: number;
/**
 * The tests need this rider to start without any group.
 */
const STRANGER = 0;
/**
 * Takes a function because the sandbox does not exist yet at this point and is replaced before
 * each test.
 */
const ask = askAs(() => sandbox);

beforeEach(async () => {
  sandbox = await startSandbox({ signingKey: 'key' });
  sandbox.world.use(createCity).vehicles.setTraffic(false);
  const placeOf = (address: string) =>
    sandbox.world.sampleRiders.findIndex(({ email }) => email === address);
  owner = placeOf(GROUP_OWNER);
  member = placeOf(GROUP_MEMBER);
});
afterEach(() => sandbox.close());

/**
 * A request that succeeds has no error code, so comparing with a code also proves that it was
 * refused.
 */
const codeOf = async (...request: Parameters<typeof ask>) => (await ask(...request)).body.errorCode;
/**
 * The tuple is spread into ask. Without a code the field is undefined, which JSON leaves out, so
 * the ride names no group.
 */
const ride = (userGroupCode?: string) =>
  [
    'POST',
    '/rentals',
    { vehicleId: 1001, startRentalState: 'ACTIVE', type: 'BUSINESS', userGroupCode },
  ] as const;

test('a request is one until it is answered, and only the owner answers it, once', async () => {
  const { outbox } = sandbox.world;
  const [{ id }] = (await ask(owner, 'GET', '/groups-management')).body;
  expect(await codeOf(STRANGER, 'POST', '/groups/NOSUCH/join')).toBe('G101');
  expect(await codeOf(member, 'POST', '/groups/LANG42/join')).toBe('G102');
  // The code is accepted in either case, and asking twice leaves a single request open.
  await ask(STRANGER, 'POST', '/groups/lang42/join');
  await ask(STRANGER, 'POST', '/groups/LANG42/join');
  const requests = (await ask(owner, 'GET', `/groups-management/${id}/requests`)).body;
  expect(requests).toHaveLength(1);
  // An open request does not make the rider a member yet.
  expect((await ask(STRANGER, 'GET', '/groups')).body).toEqual([]);

  const path = `/groups-management/${id}/requests/${requests[0].id}`;
  // To anyone but the owner the request does not exist, hence 404. The owner gets 400 for a state
  // that is no answer.
  expect((await ask(STRANGER, 'PATCH', path, { state: 'APPROVED' })).status).toBe(404);
  expect((await ask(owner, 'PATCH', path, { state: 'OWNER' })).status).toBe(400);
  await ask(owner, 'PATCH', path, { state: 'APPROVED' });
  // Repeating the same answer succeeds, so a client can send it again; only a different answer is
  // refused.
  expect((await ask(owner, 'PATCH', path, { state: 'APPROVED' })).status).toBe(200);
  expect(await codeOf(owner, 'PATCH', path, { state: 'REJECTED' })).toBe('G104');
  expect((await ask(STRANGER, 'GET', '/groups')).body).toMatchObject([{ code: 'LANG42' }]);
  expect(outbox.messages('mia@velmora.example')).toMatchObject([
    { text: expect.stringContaining(`${sandbox.url}/leaveBusiness?code=LANG42`) },
  ]);
});

test('only a group of the rider that can pay is charged', async () => {
  // Three different refusals are told apart in this test: G105 for a group that the rider is not
  // in, G101 when no group is named, and G106 for the rider's own new group, which can not pay
  // yet.
  expect(await codeOf(STRANGER, ...ride(sampleGroup.code))).toBe('G105');
  expect(await codeOf(member, ...ride())).toBe('G101');
  const create = ['POST', '/groups-management', { email: 'office@north.example' }] as const;
  const { code } = (await ask(STRANGER, ...create)).body;
  expect(sandbox.world.outbox.last('office@north.example')?.text).toContain(
    `/joinBusiness?code=${code}`,
  );
  expect(await codeOf(STRANGER, ...create)).toBe('G103');
  expect(await codeOf(STRANGER, ...ride(code))).toBe('G106');
});

test('a member needs no card, and the group stays until their ride is paid', async () => {
  const { world, clock } = sandbox;
  const rider = world.riders.findByEmail(GROUP_MEMBER) as Rider;
  // Takes the member's first payment source away before the ride, so that the ride has to rest on
  // the group.
  world.use(createSources).remove(rider, rider.paymentSources[0]?.id);
  const [{ id }] = (await ask(owner, 'GET', '/groups-management')).body;
  const rental = (await ask(member, ...ride(sampleGroup.code))).body;
  // While the ride runs, neither side can break the link to the group that pays: the member can
  // not leave and the owner can not delete it.
  expect(await codeOf(member, 'POST', '/groups/LANG42/leave')).toBe('G107');
  expect(await codeOf(owner, 'DELETE', `/groups-management/${id}`)).toBe('G107');

  clock.advance(60_000);
  await ask(member, 'POST', `/rentals/${rental.id}/operation`, { operationType: 'END' });
  // The charge is listed under the rider but carries the id of the group.
  expect(world.use(createCharges).list(rider.id)).toMatchObject([{ userGroupId: id }]);

  // Once the ride is paid, deleting works, though still only for the owner. The member keeps an
  // entry under a substitute name, and the old code no longer pays for a ride.
  expect((await ask(member, 'DELETE', `/groups-management/${id}`)).status).toBe(404);
  await ask(owner, 'DELETE', `/groups-management/${id}`);
  expect((await ask(member, 'GET', '/groups')).body).toMatchObject([{ name: 'deletedGroup' }]);
  expect(await codeOf(member, ...ride(sampleGroup.code))).toBe('G101');
});
