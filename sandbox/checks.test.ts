/*
 * Tests over real HTTP what the backend has to enforce by itself: sign-in limits, the end of
 * sessions, signatures, a vehicle's distance and repeated requests. Each test gets its own
 * sandbox, sends requests through `send`, and looks into the sandbox's world for what a client
 * can't see, such as mails and codes. Time passes only where a test needs it, by advancing the
 * sandbox's clock.
 */
import { createHash } from 'node:crypto';
import { request } from 'node:http';
import { createRentals } from './rentals/rentals.ts';
import type { Rider } from './riders/riders.ts';
import { type Sandbox, startSandbox } from './start.ts';

// What no app can check: "What the backend must check" in docs/backend.md.

const signingKey = 'k'.repeat(40);
/**
 * In milliseconds, as the sandbox's clock counts.
 */
const DAY = 24 * 3600_000;

/**
 * Replaced before each test, so locks, sessions and mails don't carry over. The helpers read it
 * when called, not when defined.
 */
let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await startSandbox({ signingKey });
});
afterEach(() => sandbox.close());

const core = (path: string) => `/core/velmora/front${path}`;
const auth = (path: string) => `/auth/api/${sandbox.world.tenant.uuid}${path}`;

/**
 * `token` is taken out of the headers and sent as a bearer token; the other entries go out as they
 * are. An answer that isn't JSON gives an undefined body instead of an error.
 */
async function send(
  method: string,
  path: string,
  body?: object,
  { token, ...headers }: Record<string, string> = {},
) {
  const answer = await fetch(sandbox.url + path, {
    method,
    headers: {
      ...headers,
      ...(token && { authorization: `Bearer ${token}` }),
      ...(body && { 'content-type': 'application/json' }),
    },
    body: body && JSON.stringify(body),
  });
  return { status: answer.status, body: await answer.json().catch(() => undefined) };
}

const sample = (index = 0) => {
  const { id, email, password } = Object(sandbox.world.sampleRiders[index]);
  return { email, password, rider: sandbox.world.riders.find(id) as Rider };
};
/**
 * Returns the body whatever the status, so a refused sign-in shows its `errorCode` here.
 */
const signIn = async (form = sample()) =>
  (await send('POST', auth('/sign-in-email'), { email: form.email, password: form.password })).body;

/**
 * Takes the time from the sandbox's clock, in whole seconds, so a signature still fits after a
 * test has advanced it. The key stands at both ends of the hashed text.
 */
function signed(value: string) {
  const timestamp = Math.floor(sandbox.clock.now() / 1000);
  const text = `${signingKey}${timestamp}${value}${signingKey}`;
  return `timestamp=${timestamp}&signature=${createHash('sha256').update(text).digest('hex')}`;
}

/**
 * Asks for a code as the app would, then reads it from the outbox; empty when none was sent.
 */
async function codeFor(phoneNumber: string) {
  const path = `/customers/create-or-sign-in-with-phone-number?${signed(phoneNumber)}`;
  await send('POST', core(path), { phoneNumber });
  return sandbox.world.outbox.last(phoneNumber)?.code ?? '';
}
const enterCode = (phoneNumber: string, code: string) =>
  send('POST', auth('/sign-in-phone-number'), { phoneNumber, code });

test('a number that was only typed into a profile signs nobody in to that account', async () => {
  const phone = '+436605557788';
  const { accessToken } = await signIn();
  await send('PATCH', core('/customers'), { phone }, { token: accessToken });
  const { body } = await enterCode(phone, await codeFor(phone));
  const { referralCode } = (
    await send('GET', core('/customers'), undefined, { token: body.accessToken })
  ).body;
  // Another referral code means another account: the phone number led to a new rider, not to the
  // one who typed it in.
  expect(referralCode).not.toBe(sample().rider.customer.referralCode);
});

test('passwords and codes can be guessed ten times, whatever device guesses', async () => {
  // Ten wrong passwords use up the tries, so the right one fails next.
  for (let i = 0; i < 10; i++) await signIn({ ...sample(), password: 'wrong' });
  expect(await signIn()).toMatchObject({ errorCode: 'AUTH002' });
  const phone = '+436605557788';
  for (let i = 0; i < 10; i++) await enterCode(phone, 'none');
  // Even a freshly sent, correct code is refused after ten wrong ones.
  expect((await enterCode(phone, await codeFor(phone))).body).toMatchObject({
    errorCode: 'AUTH002',
  });
  // Sixteen minutes later the right password works again.
  sandbox.clock.advance(16 * 60_000);
  expect(await signIn()).toHaveProperty('accessToken');
});

test('a new address ends the other sessions, and the old one hears of it', async () => {
  // Two sessions of the same rider; the change is made with the first.
  const [mine, other] = [await signIn(), await signIn()];
  const { email } = sample();
  await send(
    'PATCH',
    core('/customers'),
    { email: 'new@velmora.example' },
    { token: mine.accessToken },
  );
  const read = async (token: string) =>
    (await send('GET', core('/customers'), undefined, { token })).status;
  expect([await read(mine.accessToken), await read(other.accessToken)]).toEqual([200, 401]);
  // The other session must not come back through its refresh token either.
  expect((await send('POST', auth('/refresh-token'), other)).status).toBe(401);
  expect(sandbox.world.outbox.last(email)?.subject).toContain('has changed');
});

test('a new password ends every session; its link leads to the server, whatever a request calls it', async () => {
  const { accessToken } = await signIn();
  const { email } = sample();
  const { port } = new URL(sandbox.url);
  const path = core(`/customers/reset/${email}?${signed(email)}`);
  // Uses `node:http` to send a Host header that differs from the address it connects to.
  await new Promise((resolve) => {
    const headers = { host: 'evil.example' };
    request({ port, host: '127.0.0.1', path, method: 'POST', headers }, resolve).end();
  });
  // The link is the last word of the mail.
  const link = sandbox.world.outbox.last(email)?.text.split(' ').at(-1) ?? '';
  expect(link.startsWith(sandbox.url)).toBe(true);
  const { pathname, searchParams } = new URL(link);
  // Follows the link with its token, then tries the session opened before the change.
  await send('POST', pathname, { token: searchParams.get('token'), password: 'Abcdefg2' });
  expect((await send('GET', core('/customers'), undefined, { token: accessToken })).status).toBe(
    401,
  );
});

test('a refresh token is good once', async () => {
  const tokens = await signIn();
  expect((await send('POST', auth('/refresh-token'), tokens)).status).toBe(200);
  expect((await send('POST', auth('/refresh-token'), tokens)).status).toBe(401);
});

test('a code starts a ride only near its vehicle', async () => {
  sandbox.world.use(createRentals).rentNearbyOnly(true);
  const { accessToken: token } = await signIn();
  const rent = (position: Record<string, string>) =>
    send(
      'POST',
      core('/rentals'),
      { startRentalState: 'ACTIVE', vehicleCode: '1001' },
      { token, ...position },
    );
  expect((await rent({ 'device-position': '48.1;16.2' })).body).toMatchObject({
    errorCode: 'R307',
  });
  // The refused try must not have taken the vehicle: the same code starts the ride now, sent
  // without a position.
  expect((await rent({})).status).toBe(200);
});

// All requests here carry the same key. Each sign-in makes new tokens, so an equal body proves
// that the stored answer came back.
test('an idempotency key is bound to its rider or body, and forgotten after a day', async () => {
  const key = { 'idempotency-key': 'k1' };
  const form = ({ email, password } = sample()) => ({ email, password });
  const enter = (body: object) => send('POST', auth('/sign-in-email'), body, key);
  const first = (await enter(form())).body;
  expect((await enter(form())).body).toEqual(first);
  // The same key with another body is judged afresh, so a wrong password gets no stored tokens.
  expect((await enter({ ...form(), password: 'wrong' })).status).toBe(401);
  expect((await enter(form(sample(1)))).body).not.toEqual(first);
  sandbox.world.answers.ignoresKeys = true;
  expect((await enter(form())).body).not.toEqual(first);
  // Makes keys count again, yet the first answer is still held.
  sandbox.world.answers.clear();
  expect((await enter(form())).body).toEqual(first);
  // One millisecond past the day.
  sandbox.clock.advance(DAY + 1);
  expect((await enter(form())).body).not.toEqual(first);
});

test('the signature opens no account', async () => {
  const { status } = await send('GET', core(`/customers?${signed(sample().email)}`));
  // A valid signature without a token reads no profile.
  expect(status).toBe(401);
});
