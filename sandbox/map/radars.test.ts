/*
 * Follows a radar through its life by moving a stopped clock and freeing one vehicle at chosen
 * distances. Each test gets a sandbox of its own, since both the clock and the list of sent
 * notices carry over from step to step. The helper open asks for a radar of 350 metres that starts
 * in 20 minutes.
 */
import { createCity } from '../city/city.ts';
import { toLngLat } from '../city/geometry.ts';
import { askAs } from '../server/ask.fixture.ts';
import { MINUTE } from '../server/clock.ts';
import { type Sandbox, startSandbox } from '../start.ts';

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await startSandbox({ signingKey: 'a'.repeat(40) });
  // The expected times are exact, so the clock may move only through advance.
  sandbox.clock.stop();
  sandbox.world.use(createCity).vehicles.setTraffic(false);
});
afterEach(() => sandbox.close());

const [MIA, JONAS] = [0, 1];
const ask = askAs(() => sandbox);
const after = (minutes: number) => new Date(sandbox.clock.now() + minutes * MINUTE).toISOString();
const open = (more: object = {}) =>
  ask(MIA, 'POST', '/radars', {
    startTime: after(20),
    radius: 350,
    position: { type: 'Point', coordinates: toLngLat([0, 0]) },
    ...more,
  });
const held = async () => (await ask(MIA, 'GET', '/radars')).body;

/**
 * Returns the number of all notices so far, not of new ones. A second find that tells nobody
 * therefore leaves it at 1.
 */
function freeAt(metresEast: number) {
  const { vehicles } = sandbox.world.use(createCity);
  vehicles.take(1001);
  vehicles.putBack(1001, toLngLat([metresEast, 0]));
  return sandbox.world.push.notices().length;
}

test('a radar is silent before its start and beyond its radius, and tells of one find', async () => {
  // The start in 20 minutes plus two hours gives 140.
  expect((await open()).body).toMatchObject({ endTime: after(140), address: expect.any(String) });
  expect(freeAt(100)).toBe(0);
  sandbox.clock.advance(20 * MINUTE);
  expect(freeAt(360)).toBe(0);
  expect(freeAt(340)).toBe(1);
  expect(freeAt(340)).toBe(1);
  expect(await held()).toEqual([]);
});

test('it ends two hours after its start, also after a new start', async () => {
  const { id } = (await open()).body;
  await ask(MIA, 'PATCH', `/radars/${id}`, { startTime: after(60), radius: 500 });
  // The new start at 60 moves the end to 180: the radar is still there at 179 and gone at exactly
  // 180.
  sandbox.clock.advance(179 * MINUTE);
  expect(await held()).toMatchObject([{ id, radius: 500 }]);
  sandbox.clock.advance(MINUTE);
  expect(freeAt(0)).toBe(0);
  expect(await held()).toEqual([]);
});

test('one radar for each rider, within bounds, and nobody else touches it', async () => {
  expect((await open({ radius: 1001 })).status).toBe(400);
  const nowhere = { position: { type: 'Point', coordinates: [null, null] } };
  expect((await open(nowhere)).body.errorCode).toBe('R401');
  const { id } = (await open()).body;
  expect((await open()).body.errorCode).toBe('R409');
  // Another rider's radar is answered like one that doesn't exist.
  expect((await ask(JONAS, 'DELETE', `/radars/${id}`)).status).toBe(404);
  expect(await held()).toHaveLength(1);
});
