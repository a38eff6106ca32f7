/*
 * Checks the map endpoints over real HTTP, and the line encoding by direct calls. One sandbox is
 * started for all tests and closed after the last, so no test may depend on a state that another
 * could change. Paths go through get, which hands back the status together with the parsed JSON,
 * so a refusal is read the same way as an answer.
 */
import { gap, toPoint } from '../city/geometry.ts';
import { decodeLine, encodeLine } from '../city/line.ts';
import { type Sandbox, startSandbox } from '../start.ts';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox({ signingKey: 'a'.repeat(40) });
});
afterAll(() => sandbox.close());

const get = async (path: string, headers: Record<string, string> = {}) => {
  const answer = await fetch(`${sandbox.url}${path}`, { headers });
  return { status: answer.status, body: await answer.json() };
};
const core = '/core/velmora/front';

type Listed = { id: number; categoryId: number; position: { coordinates: [number, number] } };

test('vehicles come from within twice the radius in miles, and only of the categories asked for', async () => {
  const near = `${core}/vehicles?lat=48.2067034&lng=16.3701653`;
  const all: Listed[] = (await get(`${near}&rad=50`)).body;
  // Metres from the origin of the city's plan, which the test takes to be the queried position.
  const away = ({ position }: Listed) => gap(toPoint(...position.coordinates), [0, 0]);
  const { body } = await get(`${near}&rad=0.5`);
  // A radius of 0.5 miles doubled is one mile, 1609.344 metres. The ids must also come in the same
  // order as in the wide answer.
  const expected = all.filter((vehicle) => away(vehicle) <= 1609.344).map(({ id }) => id);
  expect(body.map(({ id }: Listed) => id)).toEqual(expected);
  // Without these two bounds the comparison would also pass if the small radius found nothing, or
  // if it left nothing out.
  expect(expected.length).toBeGreaterThan(20);
  expect(expected.length).toBeLessThan(all.length);

  // 13 is the parent of 15 and 16.
  const some = await get(`${near}&rad=50&categoryId=13&categoryId=14&categoryId=15`);
  // Asking for 13 brings in no 16, so a parent category doesn't stand for its children.
  expect(some.body.map(({ id }: Listed) => id)).toEqual(
    all.filter(({ categoryId }) => [14, 15].includes(categoryId)).map(({ id }) => id),
  );
  expect((await get(`${core}/vehicles?lat=&lng=x&rad=1`)).status).toBe(400);
});

test('the closest branch is the one at the sent position; away from home means roaming', async () => {
  const { sampleRiders, riders, sessions } = sandbox.world;
  const rider = riders.findByEmail(sampleRiders[0]?.email ?? '');
  if (!rider) throw new Error('No sample rider');
  const authorization = `Bearer ${sessions.issue(rider).accessToken}`;
  const resolve = async (position: string) =>
    (await get(`${core}/branches/resolve`, { authorization, 'device-position': position })).body;

  const home = await resolve('48.2067;16.3701');
  expect(home).toMatchObject({
    firstBranchHomeBillableBranch: true,
    branches: [{ id: 2 }, {}, {}],
  });
  const abroad = await resolve('48.2534;16.5294');
  expect(abroad).toMatchObject({
    firstBranchHomeBillableBranch: false,
    branches: [{ id: 3 }, {}, {}],
  });
  expect(abroad.mapPosition).toEqual(home.branches[0].position);
  // An empty position gives the same first branch as the home position.
  expect((await resolve('')).branches[0].id).toBe(2);
});

test('lines are written in the published format', () => {
  const example = [
    [-120.2, 38.5],
    [-120.95, 40.7],
    [-126.453, 43.252],
  ] as const;
  // The pairs are longitude first, while the encoded text begins with the latitude: "_p~iF" is
  // 38.5.
  expect(encodeLine(example)).toBe('_p~iF~ps|U_ulLnnqC_mqNvxq`@');
  expect(decodeLine('_p~iF~ps|U_ulLnnqC_mqNvxq`@')).toEqual(example);
});

test('the routing service answers with the line from the first point to the second', async () => {
  const ask = (key: string) =>
    get(
      `/api/1/route?instructions=false&point=48.2067,16.3701&point=48.2127,16.3781&vehicle=foot&key=${key}`,
    );
  const { body } = await ask('sandbox');
  const [path] = body.paths;
  const ends = [16.3701, 48.2067] as const;
  // Points after the first are written as differences, so the text of the first point alone is a
  // prefix of the whole line.
  expect(path.points.startsWith(encodeLine([ends]))).toBe(true);
  // The points lie about 890 metres apart in a straight line, which takes some 11.4 minutes at 1.3
  // metres a second. Streets can only make it longer.
  expect(path.time / 60_000).toBeGreaterThan(11);
  expect(path.time / 60_000).toBeLessThan(25);
  expect((await ask('other')).status).toBe(401);
});
