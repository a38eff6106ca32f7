/*
 * Drives sign-in, mostly over HTTP, against a sandbox started afresh for each test. Requests go
 * out through `send`, which hands back the parsed body whatever the status, so a refusal shows as
 * an `errorCode` and not as an exception. The tests reach into `sandbox.world` for what a client
 * can't see: the texted code, the outside accounts and the newest rider. Time limits are crossed
 * by advancing the sandbox clock, so the order of steps within a test matters.
 */
import { createHash } from 'node:crypto';
import { type Sandbox, startSandbox } from '../start.ts';
import { createSocialAccounts } from './socialAccounts.ts';

const signingKey = 'k'.repeat(40);

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await startSandbox({ signingKey });
});
afterEach(() => sandbox.close());

const accounts = () => sandbox.world.use(createSocialAccounts);
const newest = () => sandbox.world.riders.list().at(-1);

async function send(address: string, body: object, { method = 'POST', token = '' } = {}) {
  // Without a token the header holds a bare "Bearer", which counts as no session.
  const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
  return (await fetch(address, { method, headers, body: JSON.stringify(body) })).json();
}
const core = (path: string) => `${sandbox.url}/core/velmora/front${path}`;
const auth = (path: string) => `${sandbox.url}/auth/api/${sandbox.world.tenant.uuid}${path}`;

function askForCode(phoneNumber: string, branchId?: number) {
  const timestamp = Math.floor(Date.now() / 1000);
  // Signs the number as typed, spaces included, with the key on both sides.
  const signature = createHash('sha256')
    .update(`${signingKey}${timestamp}${phoneNumber}${signingKey}`)
    .digest('hex');
  const path = '/customers/create-or-sign-in-with-phone-number';
  return send(core(`${path}?timestamp=${timestamp}&signature=${signature}`), {
    phoneNumber,
    branchId,
  });
}

test('a number has one form, and its first request names the home', async () => {
  expect(await askForCode('+43 1')).toMatchObject({ errorCode: 'U104' });
  await askForCode('+43 660 5550199', 3);
  expect(await askForCode('+436605550199')).toMatchObject({ errorCode: 'AUTH203' });
  // A second code is refused within 30 seconds, so 31 get past the pause. Branch 2 then comes too
  // late to replace 3.
  sandbox.clock.advance(31_000);
  await askForCode('00436605550199', 2);
  const code = sandbox.world.outbox.last('+436605550199')?.code;
  const { accessToken: token } = await send(auth('/sign-in-phone-number'), {
    phoneNumber: '+4366 05550199',
    code,
  });
  expect(newest()).toMatchObject({ homeBranchId: 3, customer: { phone: '+436605550199' } });

  const change = (phone: string) => send(core('/customers'), { phone }, { method: 'PATCH', token });
  expect(await change('call me')).toMatchObject({ errorCode: 'U104' });
  expect(await change('+43 660 5550101')).toMatchObject({ errorCode: 'U107' });
});

test('an account is known by provider and id; its token by type and for ten minutes', async () => {
  // Picks an account without an e-mail address, so it can only be found again by its id.
  const timo = accounts()
    .list('FACEBOOK')
    .find(({ email }) => !email);
  const { token } = accounts().signIn({ type: 'FACEBOOK', id: timo?.id });
  const form = { token, socialLoginType: 'FACEBOOK' };
  const signIn = (changes = {}) => send(auth('/social-login'), { ...form, ...changes });
  const signUp = () => send(core('/customers/social-sign-up'), { ...form, branchId: 999 });

  expect(await signIn()).toMatchObject({ errorCode: 'AUTH052' });
  expect(await signUp()).toMatchObject({ email: '', paymentSourceIsAvailable: false });
  expect(await signUp()).toMatchObject({ errorCode: 'U101' });
  // Branch 999 is none of the city's, so the home falls back to the tenant's main branch.
  expect(newest()?.homeBranchId).toBe(2);

  // The account is tied to its rider by `riderId`, so a changed address must not matter.
  Object.assign(newest()?.customer ?? {}, { email: 'timo@elsewhere.example' });
  expect(await signIn()).toHaveProperty('accessToken');
  expect(await signIn({ socialLoginType: 'GOOGLE' })).toMatchObject({ errorCode: 'AUTH050' });
  // One second past the 600 that `accountOf` allows; until then the same token may be used
  // repeatedly.
  sandbox.clock.advance(601_000);
  expect(await signIn()).toMatchObject({ errorCode: 'AUTH050' });
});

test('Apple names a rider the first time only', () => {
  const signIn = () => accounts().signIn({ type: 'APPLE', email: 'ada@relay.example' });
  expect(signIn()).toMatchObject({ firstName: 'Ada', email: 'ada@relay.example' });
  expect(Object.keys(signIn())).toEqual(['token']);
});

test('Zel sends riders only home, with a code that is good once and for a minute', async () => {
  const home = `${sandbox.url}/signin/openid/zel`;
  // Redirects are left unfollowed, as their address is what the test reads. A refused visit gets a
  // page without a `location` header, hence null.
  const visit = async (answer: Record<string, string>, changes = {}) => {
    const query = { client_id: 'velmora-app', redirect_uri: home, state: 'abc', ...changes };
    const { headers } = await fetch(
      `${sandbox.url}/sandbox/zel/velmora?${new URLSearchParams(query)}`,
      { method: 'POST', body: new URLSearchParams(answer), redirect: 'manual' },
    );
    return headers.get('location');
  };
  const zeno = { email: 'zeno@velmora.example' };
  const newCode = async () => new URL((await visit(zeno)) ?? '').searchParams.get('code');
  const exchange = async (code: string | null, type = 'ZEL_OPENID') =>
    (await send(auth('/user/openid-token-exchange'), { code, type })).errorCode;

  expect(await visit(zeno, { client_id: 'other' })).toBeNull();
  expect(await visit(zeno, { redirect_uri: 'https://thief.example/' })).toBeNull();
  expect(await visit({ cancel: 'true' })).toBe(`${home}?error=access_denied&state=abc`);

  // `late` is issued here but redeemed 61 seconds on, one more than a code lasts.
  const [code, late] = [await newCode(), await newCode()];
  expect([await exchange(code), await exchange(code)]).toEqual([undefined, 'AUTH051']);
  expect(await exchange(await newCode(), 'GOOGLE')).toBe('AUTH051');
  sandbox.clock.advance(61_000);
  expect(await exchange(late)).toBe('AUTH051');
});
