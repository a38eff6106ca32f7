import { startBackend } from '@/testing/backend';
import type { Sandbox } from '../../../sandbox/start';
import type { SignInAnswer } from './tokens';

let sandbox: Sandbox;
let network: typeof import('./network').network;
let secureStorage: typeof import('@/platform/storage').secureStorage;
let store: ReturnType<typeof import('@/shell/store').configureStore>;

beforeAll(async () => {
  sandbox = await startBackend({ accessTokenSeconds: 60 });
  const { configureStore } = require('@/shell/store') as typeof import('@/shell/store');
  store = configureStore();
  ({ network } = require('./network'));
  ({ secureStorage } = require('@/platform/storage'));
});
afterAll(() => sandbox.close());

beforeEach(async () => {
  jest.spyOn(console, 'log').mockImplementation();
  sandbox.world.record.clear();
  sandbox.world.answers.clear();
  await signIn();
});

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

const requests = (path: string) => sandbox.world.record.list({ path });
/** The phone's clock is past the access token's time. */
const expireToken = () => secureStorage.setItem('EXPIRES', '1');
const token = () => secureStorage.getItem('TOKEN');

test('one renewal serves all requests that find the token expired', async () => {
  const before = await token();
  await expireToken();
  await Promise.all([network.get('/customers'), network.get('/payment'), network.get('/radars')]);
  expect(requests('/refresh-token')).toHaveLength(1);
  expect(requests('/customers')[0]?.rider).not.toBeNull();
  expect(await token()).not.toBe(before);
});

test('a renewal that ends after signing out leaves nobody signed in', async () => {
  await expireToken();
  sandbox.world.answers.arrange({ path: '/refresh-token', delay: 200, afterEffect: true });
  const call = network.get('/tutorials');
  await sandbox.world.record.until({ path: '/refresh-token' });
  const { logoutUser } = require('../store/actions') as typeof import('../store/actions');
  store.dispatch(logoutUser());
  await call;
  expect(await token()).toBeNull();
  expect(requests('/tutorials')[0]?.rider).toBeNull();
});

test('a refused renewal signs out, a failed one keeps the rider signed in', async () => {
  const signedIn = await token();
  await expireToken();
  sandbox.world.answers.arrange({ path: '/refresh-token', status: 503 });
  await expect(network.get('/customers')).rejects.toMatchObject({ name: 'NotSent' });
  expect(requests('/customers')).toHaveLength(0);
  expect(await token()).toBe(signedIn);

  sandbox.world.answers.arrange({ path: '/refresh-token', status: 401 });
  await expect(network.get('/customers')).rejects.toMatchObject({ status: 401 });
  expect(await token()).toBeNull();
});

test('a renewal whose answer got lost does not sign the rider out', async () => {
  await expireToken();
  sandbox.world.answers.arrange({ path: '/refresh-token', drop: true, afterEffect: true });
  await expect(network.get('/customers')).rejects.toMatchObject({ name: 'NotSent' });
  await expect(network.get('/customers')).resolves.toMatchObject({ status: 200 });
});

test('a failure holds the answer and nothing of the request', async () => {
  const failure = await network.get('/vehicles/0').catch((error) => error);
  expect(Object.keys(failure).sort()).toEqual(['data', 'headers', 'status']);
  expect(JSON.stringify(failure)).not.toContain(await token());
});

test('what an old session is refused does not sign the next rider out', async () => {
  sandbox.world.answers.arrange({
    path: '/payment',
    delay: 200,
    status: 401,
    body: { errorCode: 'U106.1', userMessage: 'Your session has ended' },
  });
  const late = network.get('/payment');
  await sandbox.world.record.until({ path: '/payment' });
  const { accessToken = '' } = await signIn();
  await expect(late).rejects.toMatchObject({ status: 401 });
  expect(await token()).toBe(accessToken);
  expect(document.body.textContent).not.toContain('Your session has ended');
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
  const { fileService } = require('./fileService') as typeof import('./fileService');
  sandbox.world.answers.arrange({ path: '/files/', ...answer });
  const photo = { photoName: 'photo.jpg', type: 'image/jpeg', uri: 'data:image/jpeg;base64,AAAA' };
  await expect(fileService(photo)).rejects.toMatchObject(failure);
  expect((await fileService(photo)).data.id).toBeTruthy();
});
