/*
 * Runs a whole sandbox and checks over real HTTP what an app gets from it, from the directory and
 * sign-in to files, settings, arranged failures and push notices. Each test has a freshly started
 * sandbox that is closed afterwards, so changed riders, settings and clocks don't reach the next
 * one. `send` makes most requests, `core` and `auth` build the addresses, and `signed` adds the
 * signature that sign-up, password reset and phone codes need. The sandbox runs in the same
 * process, so tests also use `sandbox.world` directly to read messages, move time or arrange
 * answers.
 */
import { createHash } from 'node:crypto';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Sandbox, startSandbox } from './start.ts';

/**
 * Three characters 13 times make 39, and one "x" fills the key up to 40.
 */
const signingKey = 'Ab3'.repeat(13).padEnd(40, 'x');

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await startSandbox({ signingKey });
});
afterEach(() => sandbox.close());

interface Answer {
  status: number;
  // biome-ignore lint/suspicious/noExplicitAny: answers are what these tests look into
  body: any;
}

/**
 * Parses the answer only if its content type says JSON and gives other answers as text. JSON that
 * breaks off makes `JSON.parse` throw a SyntaxError, which the test of arranged answers counts on.
 * Without a body no content type is sent, and without a token no authorization.
 */
async function send(method: string, address: string, body?: unknown, token?: string) {
  const response = await fetch(address, {
    method,
    headers: {
      ...(body !== undefined && { 'content-type': 'application/json' }),
      ...(token && { authorization: `Bearer ${token}` }),
    },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  const text = await response.text();
  const isJson = response.headers.get('content-type')?.includes('json');
  return { status: response.status, body: isJson ? JSON.parse(text) : text } as Answer;
}

const core = (path: string) => `${sandbox.url}/core/velmora/front${path}`;
const auth = (path: string) => `${sandbox.url}/auth/api/${sandbox.world.tenant.uuid}${path}`;

/**
 * Builds the query for calls that must prove they know the signing key: a SHA-256 hash in hex over
 * key, timestamp in seconds, value and key again. The value must be exactly the email or phone
 * number that the call is about.
 */
function signed(value: string, timestamp = Math.floor(Date.now() / 1000)) {
  const message = `${signingKey}${timestamp}${value}${signingKey}`;
  const signature = createHash('sha256').update(message).digest('hex');
  return `?timestamp=${timestamp}&signature=${signature}`;
}

/**
 * Signs in a sample rider, counted from 0. Checking the status here makes a failed sign-in show at
 * once, not later as a missing token.
 */
async function signIn(index = 0) {
  const { email, password } = sandbox.world.sampleRiders[index] ?? {};
  const { status, body } = await send('POST', auth('/sign-in-email'), { email, password });
  expect(status).toBe(200);
  return body as { accessToken: string; refreshToken: string };
}

test('the directory leads to services that answer at the address that was called', async () => {
  const { uuid, code } = sandbox.world.tenant;
  const { body } = await send('GET', `${sandbox.url}/api/tenant?uuid=${uuid}`);
  expect(body).toEqual((await send('GET', `${sandbox.url}/api/tenant?code=${code}`)).body);
  for (const address of [body.authUrl, body.coreUrl]) {
    // The directory has to build these from the address it was called at, as the sandbox's own
    // address differs from start to start.
    expect(address.startsWith(sandbox.url)).toBe(true);
    expect((await send('GET', address)).status).toBe(200);
  }
  // An unknown code is answered with an empty object.
  expect((await send('GET', `${sandbox.url}/api/tenant?code=0000`)).body).toEqual({});
});

test('addresses without a file open the app, and nothing outside its folder is served', async () => {
  // The secret lies next to the served folder, one level above its files, so only a path that
  // climbs out could reach it.
  const root = mkdtempSync(join(tmpdir(), 'sandbox-'));
  mkdirSync(join(root, 'app'));
  writeFileSync(join(root, 'app/index.html'), 'the app');
  writeFileSync(join(root, 'secret.txt'), 'secret');
  const served = await startSandbox({ signingKey, appFolder: join(root, 'app') });
  const get = async (path: string) => (await send('GET', served.url + path)).status;
  try {
    // The path has no file ending, and the dot in the query must not be taken for one, so the
    // app's page is the answer.
    expect((await send('GET', `${served.url}/vehicle/AB12?x=1.5`)).body).toBe('the app');
    expect(await get('/missing.js')).toBe(404);
    expect(await get('/core/velmora/front/missing')).toBe(404);
    // Encoded on purpose of the test: `fetch` would resolve a plain "../" before sending, while
    // "%2f" doesn't count as a slash there and reaches the server as written.
    expect(await get('/%2e%2e%2fsecret.txt')).toBe(404);
  } finally {
    // This sandbox isn't the shared one that `afterEach` closes, so it is closed here, even when
    // an expectation fails.
    await served.close();
    rmSync(root, { recursive: true });
  }
});

test('browser pages of other addresses may read every answer, refusals included', async () => {
  for (const path of ['/auth', '/core/velmora', '/core/velmora/front/customers', '/nothing.js']) {
    const response = await fetch(sandbox.url + path);
    expect(response.headers.get('access-control-allow-origin')).toBe('*');
    // Browsers ask with OPTIONS before they send a header of the app's own, and go on only if the
    // answer names that header.
    const consent = await fetch(sandbox.url + path, { method: 'OPTIONS' });
    expect(consent.headers.get('access-control-allow-headers')).toContain('Device-Position');
  }
});

test('a new rider signs up, signs in and renews the sign-in once for each refresh token', async () => {
  const email = 'new+rider@velmora.example';
  const form = { email, password: 'Sunny-day1', branchId: 2, newsletterOptions: { news: true } };
  const signUp = (query: string, body = form) => send('POST', core(`/customers${query}`), body);

  expect((await signUp('')).status).toBe(401);
  // The signature covers the address in capitals while the form holds it in small letters, so the
  // two don't match.
  expect((await signUp(signed(email.toUpperCase()))).status).toBe(401);
  // The hash fits its timestamp here, but the timestamp is an hour old.
  expect((await signUp(signed(email, Date.now() / 1000 - 3600))).status).toBe(401);
  expect((await signUp(signed(email), { ...form, password: 'sunnyday' })).status).toBe(400);
  // The refused attempts must not have created the rider, or this sign-up would get the 409 that
  // the next one gets.
  expect((await signUp(signed(email))).body).toMatchObject({
    email,
    newsletterOptions: form.newsletterOptions,
  });
  expect((await signUp(signed(email))).status).toBe(409);

  const first = await send('POST', auth('/sign-in-email'), { email, password: form.password });
  const renew = (refreshToken: string) => send('POST', auth('/refresh-token'), { refreshToken });
  // An access token can't stand in for a refresh token.
  expect((await renew(first.body.accessToken)).status).toBe(401);
  const second = await renew(first.body.refreshToken);
  // The renewal above has used up this token; only the new pair works on.
  expect((await renew(first.body.refreshToken)).status).toBe(401);
  const { body } = await send('GET', core('/customers'), undefined, second.body.accessToken);
  expect(body).toMatchObject({ email, paymentState: 'NONE' });
});

test('each tenant has riders of its own: a token opens only the one that gave it', async () => {
  const { accessToken } = await signIn();
  const customers = (tenant: string, token?: string) =>
    send('GET', `${sandbox.url}/core/${tenant}/front/customers`, undefined, token);
  expect((await customers('velmora', accessToken)).status).toBe(200);
  // The error codes tell a token of another tenant apart from no token at all.
  expect((await customers('harbour', accessToken)).body.errorCode).toBe('U106.1');
  expect((await customers('velmora')).body.errorCode).toBe('JWT006');
});

test('riders change their profile, not what the backend found out about them', async () => {
  const { accessToken } = await signIn(2);
  // Only the name takes effect. The two states sent along are ignored without an error: the answer
  // is still 200 and shows them as they were.
  const { status, body } = await send(
    'PATCH',
    core('/customers'),
    { lastName: 'Novak', licenseVerificationState: 'REJECTED', paymentState: 'NONE', id: 1 },
    accessToken,
  );
  expect(status).toBe(200);
  expect(body).toMatchObject({
    firstName: 'Ella',
    lastName: 'Novak',
    licenseVerificationState: 'VERIFIED',
    paymentState: 'SOURCE_ADDED',
  });
  // Born at this moment, the rider is 0 years old.
  const tooYoung = { birthdate: new Date().toISOString() };
  expect((await send('PATCH', core('/customers'), tooYoung, accessToken)).status).toBe(400);
  const taken = { email: sandbox.world.sampleRiders[0]?.email };
  expect((await send('PATCH', core('/customers'), taken, accessToken)).status).toBe(409);
});

test('the mail for a new password holds a link that works once', async () => {
  const { email } = sandbox.world.sampleRiders[0] as { email: string };
  // The email is encoded for the path but signed as plain text.
  const path = `/customers/reset/${encodeURIComponent(email)}${signed(email)}`;
  expect((await send('POST', core(path), {})).status).toBe(200);
  // Takes the first web address in the newest mail to the rider. Without a mail the text is empty
  // and `new URL` throws, which fails the test here.
  const link = new URL(/http\S+/.exec(sandbox.world.outbox.last(email)?.text ?? '')?.[0] ?? '');
  const choose = (password: string) =>
    fetch(link, {
      method: 'POST',
      body: new URLSearchParams({ token: link.searchParams.get('token') ?? '', password }),
    });
  // A password that is turned down must not use up the link, since the next try with the same
  // token has to succeed. After that success the token is spent, hence 410.
  expect((await choose('weak')).status).toBe(400);
  expect((await choose('Brand-new1')).status).toBe(200);
  expect((await choose('Brand-new2')).status).toBe(410);
  const { status } = await send('POST', auth('/sign-in-email'), { email, password: 'Brand-new1' });
  expect(status).toBe(200);
});

test('a phone code signs in once, and not after it has run out or was guessed at', async () => {
  const phoneNumber = '+436605550199';
  const request = async () => {
    const path = `/customers/create-or-sign-in-with-phone-number${signed(phoneNumber)}`;
    return (await send('POST', core(path), { phoneNumber, branchId: null })).body.errorCode;
  };
  // The default is worked out at each call, so it is the code sent last, even after a new request.
  const enter = async (code = sandbox.world.outbox.last(phoneNumber)?.code ?? '') =>
    (await send('POST', auth('/sign-in-phone-number'), { phoneNumber, code })).status;

  await request();
  // Asking again while a code is still unused gives an error code, and the code sent last goes on
  // to work.
  expect(await request()).toBe('AUTH203');
  expect(await enter()).toBe(200);
  expect(await enter()).toBe(401);

  await request();
  // Moves the sandbox's time by 11 minutes, 660,000 ms, without waiting for them.
  sandbox.clock.advance(11 * 60_000);
  expect(await enter()).toBe(401);

  await request();
  // Five wrong guesses spoil the code, so even the right one is refused afterwards.
  for (let guess = 0; guess < 5; guess += 1) expect(await enter('none')).toBe(401);
  expect(await enter()).toBe(401);
});

test('files need a sign-in and are served again as they came', async () => {
  // The byte 255 can't occur in UTF-8 text, so the comparison below fails if the file passes
  // through a string on its way.
  const bytes = new Uint8Array([137, 80, 78, 71, 0, 255]);
  const upload = (token: string, type = 'image/png') => {
    // No content type is set for the form, because `fetch` has to add the boundary that it chose
    // itself.
    const body = new FormData();
    body.append('multipart', new Blob([bytes], { type }), 'parked.png');
    return fetch(core('/files/?public=true'), {
      method: 'POST',
      headers: { authorization: token },
      body,
    });
  };
  const { accessToken } = await signIn();
  expect((await upload('')).status).toBe(401);
  expect((await upload(`Bearer ${accessToken}`, 'text/html')).status).toBe(415);
  const { id } = (await (await upload(`Bearer ${accessToken}`)).json()) as { id: string };
  expect((await fetch(core(`/files/${id}`))).status).toBe(404);
  const headers = { authorization: `Bearer ${accessToken}` };
  const served = await fetch(core(`/files/${id}`), { headers });
  expect(new Uint8Array(await served.arrayBuffer())).toEqual(bytes);

  const attach = (token: string) => send('PATCH', core('/customers'), { fileIds: [id] }, token);
  // A rider can't attach a file that another one uploaded; the answer is the same 404 as for a
  // file that doesn't exist.
  expect((await attach((await signIn(1)).accessToken)).status).toBe(404);
  expect((await attach(accessToken)).status).toBe(200);
});

test('changed settings lay over the samples, and only the asked keys are answered', async () => {
  // Asks for one real key and one that doesn't exist; the latter is left out of the answer.
  const read = async () => (await send('GET', core('/settings?branchIds=&keys=rental,none'))).body;
  const [before] = await read();
  await send('PATCH', `${sandbox.url}/sandbox/settings`, { rental: { minYears: 21 } });
  // The patch goes into the sample value field by field: `minYears` changes and the others stay.
  expect(await read()).toEqual([{ key: 'rental', value: { ...before.value, minYears: 21 } }]);
  await send('DELETE', `${sandbox.url}/sandbox/settings`);
  expect(await read()).toEqual([before]);
});

test('arranged answers replace the next matching request, before or after its effect', async () => {
  const { answers, record } = sandbox.world;
  const settings = core('/settings?keys=theme');
  // Each arrangement serves one request, in the order they were made, so three failures come first
  // and the fourth request gets the usual answer.
  answers.arrange({ path: '/settings', status: 503 });
  answers.arrange({ path: '/settings', garbled: true });
  answers.arrange({ path: '/settings', drop: true });
  expect((await send('GET', settings)).status).toBe(503);
  await expect(send('GET', settings)).rejects.toThrow(SyntaxError);
  await expect(send('GET', settings)).rejects.toThrow('fetch failed');
  expect((await send('GET', settings)).status).toBe(200);

  const { accessToken } = await signIn();
  const rename = (lastName: string) => send('PATCH', core('/customers'), { lastName }, accessToken);
  // The client sees a broken connection both times. Only with `afterEffect` is the change carried
  // out before the answer is lost, so the stored name is the second one.
  answers.arrange({ path: '/customers', drop: true });
  await expect(rename('Lost')).rejects.toThrow();
  answers.arrange({ path: '/customers', drop: true, afterEffect: true });
  await expect(rename('Kept')).rejects.toThrow();
  expect(sandbox.world.riders.find(1001)?.customer.lastName).toBe('Kept');

  answers.arrange({ path: '/rentals/*/operation', hang: true });
  // The `catch` is attached at once, so that the failure caused by closing isn't an unhandled
  // rejection.
  const unanswered = fetch(core('/rentals/7/operation'), { method: 'POST' }).catch(() => 'ended');
  // Closing before the request has arrived would test a refused connection instead of a hanging
  // answer.
  await record.until({ path: '/rentals/7/operation' });
  // `afterEach` closes the sandbox again, so `close` has to bear a second call.
  await sandbox.close();
  expect(await unanswered).toBe('ended');
});

test('the record tells who asked for what, without secrets', async () => {
  const { password } = sandbox.world.sampleRiders[0] as { password: string };
  const tokens = await signIn();
  await send('POST', auth('/refresh-token'), { refreshToken: tokens.refreshToken });
  await send('GET', core('/balances?branchId=2'), undefined, tokens.accessToken);
  const { body } = await send('GET', `${sandbox.url}/sandbox/requests`);
  // The newest entry is the request for balances, so reading the record doesn't show up in its own
  // answer.
  expect(body.at(-1)).toMatchObject({
    method: 'GET',
    service: 'core',
    path: '/balances',
    query: { branchId: '2' },
    rider: 1001,
    status: 200,
  });
  // Searching the whole record as one text finds a secret in whatever field it might be.
  const text = JSON.stringify(body);
  for (const secret of [password, tokens.accessToken, tokens.refreshToken]) {
    expect(text).not.toContain(secret);
  }
});

test('a push notice reaches the devices of its rider', async () => {
  const { accessToken } = await signIn();
  await send('POST', core('/onesignal/session'), { deviceId: 'mine' }, accessToken);
  // Without a token this device belongs to no rider.
  await send('POST', core('/onesignal/session'), { deviceId: 'other' });
  const open = async (deviceId: string) => {
    const { body } = await fetch(`${sandbox.url}/sandbox/push?deviceId=${deviceId}`);
    const reader = (body as ReadableStream<Uint8Array>).getReader();
    const next = async () => new TextDecoder().decode((await reader.read()).value);
    // Reads the opening line of the stream, so the device is listening before any notice is sent.
    await next();
    return next;
  };
  const [mine, other] = [await open('mine'), await open('other')];
  sandbox.world.push.send({ riderId: 1001, body: 'A scooter is free', launchURL: '/vehicle/AB12' });
  sandbox.world.push.send({ body: 'For all' });
  expect(await mine()).toContain('A scooter is free');
  // The first notice read here is the one for all, which shows that the rider's own notice never
  // came to this device.
  expect(await other()).toContain('For all');
});
