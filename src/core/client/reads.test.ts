/*
 * Runs the network client against a sandbox backend to check when reads are shared, when a write
 * makes them repeat, and when a change of rider keeps them apart. The sandbox and the client's
 * modules live for the whole file, so Jonas signs in again and the request record is emptied
 * before each test, and arranged answers are dropped after it. The tests hold a read back, then
 * write or switch riders, and judge by the content of the answer and the number of GETs recorded.
 */
import { dismissAlerts } from '@/testing/app';
import { startBackend } from '@/testing/backend';
import type { Rider } from '../../../sandbox/riders/riders';
import type { Sandbox } from '../../../sandbox/start';
import { riderNamed } from '../../../sandbox/wallet/wallet.fixture';
import type { Customer } from '../records/customer';

let sandbox: Sandbox;
let network: typeof import('./network').network;
let reads: typeof import('./reads');
let tokens: typeof import('./tokens');

beforeAll(async () => {
  sandbox = await startBackend();
  (require('@/shell/store') as typeof import('@/shell/store')).configureStore();
  ({ network } = require('./network'));
  reads = require('./reads');
  tokens = require('./tokens');
});
afterAll(() => sandbox.close());

const signIn = (rider: Rider) => tokens.storeTokens(sandbox.world.sessions.issue(rider));

beforeEach(async () => {
  await signIn(riderNamed(sandbox.world, 'jonas'));
  sandbox.world.record.clear();
});
afterEach(() => sandbox.world.answers.clear());

const PATH = '/customers';
const load = () => network.get<Customer>(PATH).then(({ data }) => data);
const save = (lastName: string) => network.patch(PATH, { lastName });
const asked = () => sandbox.world.record.list({ method: 'GET', path: PATH }).length;

/** The backend reads the record at once, but its answer takes long to arrive. */
async function loadSlowly(delay = 300, times = 1) {
  sandbox.world.answers.arrange({ method: 'GET', path: PATH, delay, times, afterEffect: true });
  const answer = load();
  // The caller goes on only once the backend has recorded the GET; otherwise a save could overtake
  // it and the read would not be old.
  await sandbox.world.record.until({ method: 'GET', path: PATH });
  // Wrapped in an object because an async function waits for a promise that it returns, so the
  // caller would get here only after the slow answer.
  return { answer };
}

test('two loads of the same path share one request, and its failure is shown once', async () => {
  const body = { errorCode: 'C1', userMessage: 'Not now' };
  sandbox.world.answers.arrange({ path: PATH, delay: 100, status: 409, body });
  const answers = await Promise.allSettled([load(), load()]);
  expect(asked()).toBe(1);
  expect(answers).toEqual(
    Array(2).fill({ status: 'rejected', reason: expect.objectContaining({ status: 409 }) }),
  );
  expect(dismissAlerts()).toEqual([expect.stringContaining('Not now')]);
});

test('a read is repeated if a save ends meanwhile, but not for a report', async () => {
  const overtaken = await loadSlowly();
  await save('Newman');
  expect(await overtaken.answer).toMatchObject({ lastName: 'Newman' });
  // The overtaken GET and its repeat; the PATCH isn't counted.
  expect(asked()).toBe(2);

  const reported = await loadSlowly();
  await network.post('/userevents?type=APP_START');
  await reported.answer;
  expect(asked()).toBe(3);
});

test('reads that belong together are all repeated', async () => {
  sandbox.world.answers.arrange({ path: '/groups', delay: 300 });
  const both = reads.current(async () => [await load(), await network.get('/groups')]);
  // The customer read has finished by now, so its own `current` can't repeat it; only the outer
  // one around both reads can.
  await sandbox.world.record.until({ path: '/groups' });
  await save('Oldman');
  expect((await both)[0]).toMatchObject({ lastName: 'Oldman' });
});

test('after a write nobody waits for a read that began before it', async () => {
  sandbox.world.answers.arrange({ method: 'GET', path: PATH, hang: true });
  load().catch(() => undefined);
  await sandbox.world.record.until({ method: 'GET', path: PATH });
  await save('Youngman');
  expect(await load()).toMatchObject({ lastName: 'Youngman' });
});

test('the next rider gets an answer of their own', async () => {
  const { answer } = await loadSlowly();
  await tokens.removeTokens();
  await signIn(riderNamed(sandbox.world, 'hanna'));
  // `removeTokens` has ended the watch on Jonas's read, so this load doesn't join it although it
  // has the same path.
  expect(await load()).toMatchObject({ firstName: 'Hanna' });
  expect(await answer).toMatchObject({ firstName: 'Jonas' });
});

test('a read ends even if there is always another write', async () => {
  const { answer } = await loadSlowly(50, 0);
  let isLoaded = false;
  answer.finally(() => {
    isLoaded = true;
  });
  // `current` gives up after five tries; without that limit this loop might never end.
  while (!isLoaded) await save('Writer');
  expect(asked()).toBeGreaterThan(1);
});
