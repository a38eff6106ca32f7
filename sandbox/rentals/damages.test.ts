/*
 * Checks damage reports over HTTP against a sandbox that is started afresh for each test. Helpers
 * send requests as one of two riders, rent a vehicle and put a file straight into the store. One
 * test follows a report from filing to approval, the other sends one fault at a time and expects
 * nothing to be kept.
 */
import { createCity } from '../city/city.ts';
import { createFiles } from '../riders/files.ts';
import { askAs } from '../server/ask.fixture.ts';
import { type Sandbox, startSandbox } from '../start.ts';

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await startSandbox({ signingKey: 'a'.repeat(40) });
  sandbox.world.use(createCity).vehicles.setTraffic(false);
});
afterEach(() => sandbox.close());

const [MIA, JONAS] = [0, 1];
const ask = askAs(() => sandbox);
const PATH = '/vehicles/1001/damages';
/**
 * Accepted as it stands; `more` overrides single fields to add a ride, files or a fault.
 */
const report = (more: object = {}) =>
  ask(MIA, 'POST', PATH, { part: 'SEAT', description: 'Torn', currentRentalId: '', ...more });
const rent = async (rider: number, vehicleId: number) =>
  (await ask(rider, 'POST', '/rentals', { startRentalState: 'ACTIVE', vehicleId })).body.id;
const fileOf = (riderId: number) => ({
  id: sandbox.world
    .use(createFiles)
    .add({ riderId, name: 'damage.jpg', type: 'image/jpg', bytes: Buffer.from('x') }).id,
});

test('a report stays with its vehicle, and staff approve it', async () => {
  const { id } = (await report({ files: [fileOf(1001)], currentRentalId: await rent(MIA, 1001) }))
    .body;
  // The exact match also proves that neither the reporter nor the description reaches other
  // riders. 1001 isn't divisible by 5, so the vehicle has no damage from the start.
  expect((await ask(JONAS, 'GET', PATH)).body).toEqual([{ id, part: 'SEAT', state: 'REPORTED' }]);
  expect((await ask(JONAS, 'GET', '/vehicles/1002/damages')).body).toEqual([]);
  await fetch(`${sandbox.url}/sandbox/damages/${id}/approve`, { method: 'POST' });
  expect((await ask(JONAS, 'GET', PATH)).body).toEqual([{ id, part: 'SEAT', state: 'APPROVED' }]);
});

// The faults are functions because the table is built before `beforeEach` has started a sandbox.
test.each([
  ['a part that the vehicle lacks', async () => ({ part: 'BUMPER' }), 'D400'],
  ['no description', async () => ({ description: ' ' }), 'D400'],
  ['a ride of another vehicle', async () => ({ currentRentalId: await rent(MIA, 1002) }), 'D400'],
  ["another rider's ride", async () => ({ currentRentalId: await rent(JONAS, 1001) }), 'X404'],
  ["another rider's file", async () => ({ files: [fileOf(1002)] }), 'F004'],
])('a report with %s is refused', async (_, fault, errorCode) => {
  expect((await report(await fault())).body.errorCode).toBe(errorCode);
  expect((await ask(MIA, 'GET', PATH)).body).toEqual([]);
});
