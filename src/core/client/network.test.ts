/*
 * Runs the client against a sandbox backend to check tokens, renewals, repeated requests and
 * uploads. `world.answers` arranges a fault for a path, `world.record` tells what has reached the
 * backend, and `dismissAlerts` what the rider has seen. Sandbox and modules are shared by all
 * tests, so `beforeEach` clears both lists and signs in anew.
 */
import { dismissAlerts } from '@/testing/app';
import { startBackend } from '@/testing/backend';
import { HOUR } from '../../../sandbox/server/clock';
import type { Sandbox } from '../../../sandbox/start';
import type { SignInAnswer } from './tokens';

let sandbox: Sandbox;
let network: typeof import('./network').network;
let secureStorage: typeof import('@/platform/storage').secureStorage;

beforeAll(async () => {
  sandbox = await startBackend({ accessTokenSeconds: 60 });
  // The modules are loaded by `require` once the backend runs; the imports of the client above are
  // types and load nothing. The store comes first because showing errors and naming the rider both
  // read it.
  (require('@/shell/store') as typeof import('@/shell/store')).configureStore();
  ({ network } = require('./network'));
  ({ secureStorage } = require('@/platform/storage'));
});
afterAll(() => sandbox.close());

beforeEach(async () => {
  jest.spyOn(console, 'log').mockImplementation();
  sandbox.world.record.clear();
  sandbox.world.answers.clear();
  dismissAlerts();
  await signIn();
});

/**
 * Also called in the middle of tests, to replace the session while a request of the old one is
 * still on its way.
 */
async function signIn() {
  const { removeTokens, storeTokens } = require('./tokens') as typeof import('./tokens');
  const [rider] = sandbox.world.sampleRiders;
  await removeTokens();
  const answer = await network.post<SignInAnswer>('/sign-in-email', {
    email: rider?.email,
    password: rider?.password,
  });
  await storeTokens(answer.data);
  return answer.data;
}

function uploadPhoto() {
  const { fileService } = require('./fileService') as typeof import('./fileService');
  const uri = 'data:image/jpeg;base64,AAAA';
  return fileService({ photoName: 'photo.jpg', type: 'image/jpeg', uri });
}

const requests = (path: string) => sandbox.world.record.list({ path });
/** Makes the access token look expired to the phone. */
const expireToken = () => secureStorage.setItem('EXPIRES', '1');
const token = () => secureStorage.getItem('TOKEN');

test('one renewal serves all requests that find the token expired', async () => {
  const before = await token();
  await expireToken();
  await Promise.all([network.get('/customers'), network.get('/payment'), network.get('/radars')]);
  expect(requests('/refresh-token')).toHaveLength(1);
  // A recorded rider means that the request waited for the new token and was sent with it.
  expect(requests('/customers')[0]?.rider).not.toBeNull();
  expect(await token()).not.toBe(before);
});

test('a token that has expired only for the backend is renewed once, and each request is sent again', async () => {
  // The phone still believes in its token, so the requests go out, are refused and have to be
  // repeated. The upload has its own code for that but must share the one renewal.
  sandbox.world.sessions.spendAccessTokens();
  const sent = jest.spyOn(globalThis, 'fetch');
  await Promise.all([
    network.get('/customers'),
    network.get('/payment'),
    network.patch('/customers', { lastName: 'Novak' }),
    uploadPhoto(),
  ]);
  expect(requests('/refresh-token')).toHaveLength(1);
  expect(dismissAlerts()).toEqual([]);

  const writes = sent.mock.calls.filter(([, options]) => options?.method === 'PATCH');
  const keys = writes.map(([, options]) => new Headers(options?.headers).get('Idempotency-Key'));
  // The PATCH goes out twice with the same key, so the backend can tell that it is one write.
  expect(keys).toEqual([keys[0], keys[0]]);
  sent.mockRestore();
});

test('a new token that expires before its first use is renewed as well', async () => {
  const { sessions } = sandbox.world;
  const { refresh } = sessions;
  jest.spyOn(sessions, 'refresh').mockImplementationOnce((sent) => {
    const tokens = refresh(sent);
    // An hour exceeds the token's 60 s, so it is already useless when it arrives. The second
    // refusal would normally end the session; `isTokenSpent` allows another renewal only because
    // this token has expired.
    sandbox.clock.advance(HOUR);
    return tokens;
  });
  sessions.spendAccessTokens();
  await expect(network.get('/customers')).resolves.toMatchObject({ status: 200 });
  expect(requests('/refresh-token')).toHaveLength(2);
});

test('a fault of the backend during a renewal does not repeat itself at the next request', async () => {
  const { sessions } = sandbox.world;
  jest.spyOn(sessions, 'refresh').mockImplementationOnce(() => {
    throw new Error('A fault');
  });
  sessions.spendAccessTokens();
  // `NotSent` because without a token the request itself never left. The next one must start a
  // renewal of its own instead of reusing the failed one.
  await expect(network.get('/customers')).rejects.toMatchObject({ name: 'NotSent' });
  await expect(network.get('/customers')).resolves.toMatchObject({ status: 200 });
});

test('a refusal that is not about the session renews nothing', async () => {
  // Only the code U106.1 speaks about the rider's session. This 401 has another one, so it goes
  // straight to the caller.
  const body = { errorCode: 'AUTH050', errorMessage: 'This account token is not valid' };
  sandbox.world.answers.arrange({ path: '/customers', status: 401, body });
  await expect(network.get('/customers')).rejects.toMatchObject({ status: 401 });
  expect(requests('/refresh-token')).toEqual([]);
});

test('a request that waits for its token while another rider signs in is not sent as theirs', async () => {
  await expireToken();
  // The backend renews at once but answers 200 ms later, which leaves time for the other sign-in.
  sandbox.world.answers.arrange({ path: '/refresh-token', delay: 200, afterEffect: true });
  const call = network.get('/tutorials');
  // Without this wait the sign-in could overtake the renewal, and the test would check nothing.
  await sandbox.world.record.until({ path: '/refresh-token' });
  const { accessToken } = await signIn();
  await call;
  // The late tokens must not overwrite the new ones, and the waiting request goes out without a
  // rider.
  expect(await token()).toBe(accessToken);
  expect(requests('/tutorials')[0]?.rider).toBeNull();
});

test('a refused renewal signs out, a failed one only after the refresh token has expired', async () => {
  const signedIn = await token();
  await expireToken();
  // Neither answer says that the refresh token is invalid: the service is busy, or a network in
  // between has blocked the call. So the tokens stay and the requests aren't sent.
  const failures = [{ status: 503 }, { status: 403, body: '<html>Blocked by the network</html>' }];
  for (const failure of failures) {
    sandbox.world.answers.arrange({ path: '/refresh-token', ...failure });
    await expect(network.get('/customers')).rejects.toMatchObject({ name: 'NotSent' });
  }
  expect(requests('/customers')).toHaveLength(0);
  expect(await token()).toBe(signedIn);

  // Here 404 and 401 count as refusals, even with a page instead of a JSON body. Two reads wait
  // for the same renewal, yet the rider gets one alert.
  for (const refusal of [{ status: 404 }, { status: 401, body: '<html>Unauthorized</html>' }]) {
    sandbox.world.answers.arrange({ path: '/refresh-token', ...refusal });
    const reads = [network.get('/customers'), network.get('/payment')];
    for (const read of reads) await expect(read).rejects.toMatchObject({ status: 401 });
    expect(await token()).toBeNull();
    expect(dismissAlerts()).toEqual(['Your session has ended: please sign in again.']);
    await signIn();
    await expireToken();
  }

  // Once the refresh token has expired, waiting can't help, so even a plain 500 ends the session.
  await secureStorage.setItem('EXPIRESREFRESH', '1');
  const page = { status: 500, body: '<html>Error</html>' };
  sandbox.world.answers.arrange({ path: '/refresh-token', ...page });
  await expect(network.get('/customers')).rejects.toMatchObject({ status: 401 });
  expect(dismissAlerts()).toEqual(['Your session has ended: please sign in again.']);
});

// The inner arrays are lists of arguments: the first case has no busy answers, the second has 429
// and then 503.
test.each([[], [429, 503]])(
  'a renewal whose answer got lost does not sign the rider out, even if the backend is busy afterwards',
  async (...busy) => {
    await expireToken();
    // The renewal takes effect but its answer is dropped, so the phone still holds the old refresh
    // token. It must be able to renew with that one later.
    sandbox.world.answers.arrange({ path: '/refresh-token', drop: true, afterEffect: true });
    await expect(network.get('/customers')).rejects.toMatchObject({ name: 'NotSent' });
    for (const status of busy) {
      sandbox.world.answers.arrange({ path: '/refresh-token', status });
      await expect(network.get('/customers')).rejects.toMatchObject({ name: 'NotSent' });
    }
    await expect(network.get('/customers')).resolves.toMatchObject({ status: 200 });
  },
);

test('a failure holds the answer and nothing of the request', async () => {
  const failure = await network.get('/vehicles/0').catch((error) => error);
  expect(Object.keys(failure).sort()).toEqual(['data', 'headers', 'status']);
  // Failures get passed around and may be logged, so the token must not be in them.
  expect(JSON.stringify(failure)).not.toContain(await token());
});

test('a request refused for an old session is not repeated for the next rider, and does not sign them out', async () => {
  sandbox.world.answers.arrange({
    path: '/payment',
    delay: 200,
    status: 401,
    body: { errorCode: 'U106.1' },
  });
  const late = network.get('/payment');
  // The request must have reached the backend with the old token before the other sign-in starts.
  await sandbox.world.record.until({ path: '/payment' });
  const { accessToken = '' } = await signIn();
  await expect(late).rejects.toMatchObject({ status: 401 });
  expect(await token()).toBe(accessToken);
  // U106.1 would normally cause a renewal and a second request. As the rider has changed, the
  // refusal just goes to the caller, and the new session stays.
  expect(requests('/payment')).toHaveLength(1);
  expect(dismissAlerts()).toEqual([]);
});

test.each([
  [
    'refused',
    { status: 413, body: { errorCode: 'F1' } },
    { status: 413, data: { errorCode: 'F1' } },
  ],
  [
    'answered with something else',
    { status: 200, body: 'stored' },
    { status: 200, data: 'stored' },
  ],
])('an upload that is %s fails', async (_, answer, failure) => {
  sandbox.world.answers.arrange({ path: '/files/', ...answer });
  await expect(uploadPhoto()).rejects.toMatchObject(failure);
  // The arranged answer is used up by the first upload, so the same photo now goes through.
  expect((await uploadPhoto()).data.id).toBeTruthy();
});
