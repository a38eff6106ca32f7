import {
  constants,
  createCipheriv,
  createPublicKey,
  publicEncrypt,
  randomBytes,
} from 'node:crypto';
import { createGroups } from '../business/groups.ts';
import { createCity } from '../city/city.ts';
import { CENTRE } from '../city/geometry.ts';
import type { Rider } from '../riders/riders.ts';
import { type Sandbox, startSandbox } from '../start.ts';
import { createAccounts } from '../wallet/accounts.ts';
import { createCharges } from './charges.ts';
import { SHEET_DELAY } from './providers.ts';
import { DEBTOR } from './samples.ts';

const [GOOD, ASKS_BANK, DECLINED, CHARGES_FAIL] = [
  '4242424242424242',
  '4000000000003220',
  '4000000000000002',
  '4000000000000341',
];

let sandbox: Sandbox;
/** Has a complete profile, but neither a payment source nor a balance. */
let rider: Rider;

async function start(tenant: string) {
  sandbox = await startSandbox({ signingKey: 'a'.repeat(40), tenant });
  sandbox.clock.stop();
  const { riders } = sandbox.world;
  rider = riders.add({
    ...riders.list()[0]?.customer,
    email: 'new@velmora.example',
    paymentState: 'NONE',
    paymentSourceIsAvailable: false,
    signupFeeSettled: false,
  });
  rider.balanceInCents = 0;
}
afterEach(() => sandbox.close());

const other = () => sandbox.world.riders.findByEmail(DEBTOR) as Rider;

// biome-ignore lint/suspicious/noExplicitAny: answers are what these tests look into
async function ask(method: string, path: string, body?: object, who = rider): Promise<any> {
  const { tenant, sessions } = sandbox.world;
  const answer = await fetch(`${sandbox.url}/core/${tenant.slug}/front${path}`, {
    method,
    headers: {
      authorization: `Bearer ${sessions.issue(who).accessToken}`,
      ...(body && { 'content-type': 'application/json' }),
    },
    body: body && JSON.stringify(body),
  });
  return answer.json();
}

/** Posts a page's form. Returns the address of a redirect, else the page itself. */
async function post(url: string, fields: Record<string, string> = { decision: 'confirm' }) {
  const body = new URLSearchParams(fields);
  const answer = await fetch(url, { method: 'POST', body, redirect: 'manual' });
  return answer.headers.get('location') ?? answer.text();
}
const decline = (url: string) => post(url, { decision: 'decline' });
const typed = (number: string) => ({ number, owner: 'Zoë Moß', expiry: '09/99', cvc: '123' });
const typeCard = (url: string, number: string) =>
  post(url, { decision: 'confirm', ...typed(number) });

async function encrypted(fields: object) {
  const [e, n] = (await ask('GET', '/payment/cc')).publicKey
    .split('|')
    .map((hex: string) => Buffer.from(hex, 'hex').toString('base64url'));
  const rsa = createPublicKey({ key: { kty: 'RSA', e, n }, format: 'jwk' });
  const [key, nonce] = [randomBytes(32), randomBytes(12)];
  const card = { holderName: 'Zoë Moß', cvc: '123', expiryMonth: '09', expiryYear: '2099' };
  const aes = createCipheriv('aes-256-ccm', key, nonce, { authTagLength: 8 });
  const text = aes.update(JSON.stringify({ ...card, ...fields }));
  return [
    'adyenjs_0_1_19',
    publicEncrypt({ key: rsa, padding: constants.RSA_PKCS1_PADDING }, key).toString('base64'),
    Buffer.concat([nonce, text, aes.final(), aes.getAuthTag()]).toString('base64'),
  ].join('$');
}
const addEncrypted = async (number: string) =>
  ask('POST', '/payment/cc', { token: await encrypted({ number }) });

async function addBySheet(number: string, query = '') {
  const { clientSecret: token } = await ask('GET', `/payment/cc${query}`);
  await post(`${sandbox.url}/sandbox/card-sheet`, { token, ...typed(number) });
  sandbox.world.clock.advance(SHEET_DELAY);
  await ask('GET', `/payment${query}`);
}

const charges = () =>
  sandbox.world
    .use(createCharges)
    .list()
    .map(({ amountInCents }) => amountInCents);
const bought = () => sandbox.world.use(createAccounts).of(rider).vouchers.length;
const lastFours = () => rider.paymentSources.map(({ last4 }) => last4);
const fee = { branchId: 2, packageCode: 'SIGNUP_BASIC' };

describe('adding a source', () => {
  test('an encrypted card is good once, and only as it was sealed', async () => {
    await start('harbour');
    const token = await encrypted({ number: '378282246310005', cvc: '1234' });
    for (const place of [3, 40, token.length - 30]) {
      const changed = `${token.slice(0, place)}${token[place] === 'A' ? 'B' : 'A'}${token.slice(place + 1)}`;
      expect(await ask('POST', '/payment/cc', { token: changed })).toMatchObject({
        errorCode: 'P103',
      });
    }
    expect(await ask('POST', '/payment/cc', { token })).toEqual({});
    expect((await ask('POST', '/payment/cc', { token })).errorCode).toBe('P104');
    expect(await ask('GET', '/payment')).toMatchObject([
      { brand: 'amex', last4: '0005', owner: 'Zoë Moß', expMonth: 9, expYear: 2099 },
    ]);
    expect(rider.customer).toMatchObject({ paymentState: 'SOURCE_ADDED', signupFeeSettled: false });
  });

  test('what is no card, has expired or is declined is not stored', async () => {
    await start('harbour');
    for (const [fields, errorCode] of [
      [{ number: '4242424242424241' }, 'P101'],
      [{ number: GOOD, expiryYear: '2020' }, 'P101'],
      [{ number: GOOD, expiryMonth: '13' }, 'P101'],
      [{ number: '378282246310005' }, 'P101'],
      [{ number: DECLINED }, 'P102'],
    ] as const) {
      const answer = await ask('POST', '/payment/cc', { token: await encrypted(fields) });
      expect(answer).toMatchObject({ errorCode, userMessage: expect.stringMatching(/\w/) });
    }
    expect(rider.paymentSources).toEqual([]);
  });

  test("the bank's page stores the card once, and never after a decline", async () => {
    await start('harbour');
    const declined = (await addEncrypted(ASKS_BANK)).redirectToUrl;
    expect(await decline(declined)).toBe(`${sandbox.url}/addPayment?success=false`);
    expect(await post(declined)).toMatch(/success=false/);
    expect(lastFours()).toEqual([]);
    const confirmed = (await addEncrypted(ASKS_BANK)).redirectToUrl;
    expect(await post(confirmed)).toBe(`${sandbox.url}/addPayment?success=true`);
    await post(confirmed);
    expect(lastFours()).toEqual(['3220']);
  });

  test("a provider's token is good once and for whoever fetched the set-up; a new card replaces the old", async () => {
    await start('nightline');
    const tokenise = async (number: string) => {
      const { url, publicKey } = await ask('GET', '/payment/cc');
      const card = { number, expiry_month: 9, expiry_year: 99, cvv: '123', name: 'Zoë Moß' };
      const headers = { authorization: publicKey, 'content-type': 'application/json' };
      const answer = await fetch(url, { method: 'POST', headers, body: JSON.stringify(card) });
      return (await answer.json()) as object;
    };
    const token = await tokenise(GOOD);
    expect((await ask('POST', '/payment/cc', token, other())).errorCode).toBe('P104');
    expect(await ask('POST', '/payment/cc', token)).toEqual({});
    expect((await ask('POST', '/payment/cc', token)).errorCode).toBe('P104');
    await ask('POST', '/payment/cc', await tokenise(CHARGES_FAIL));
    expect(lastFours()).toEqual(['0341']);
    expect(rider.customer.signupFeeSettled).toBe(true);
    expect(JSON.stringify([sandbox.world.record.list(), rider])).not.toMatch(/42424242|00000341/);
  });

  test('the hosted form ends on the website either way; its completion tells which', async () => {
    await start('meadow');
    const open = async () => {
      const { url, xml } = await ask('GET', '/payment/cc');
      const form = await post(url, { params: xml });
      expect(await post(url, { params: xml })).toMatch(/P104/);
      return form;
    };
    const website = `${sandbox.url}/core/meadow/front/pay/done`;
    expect(await decline(await open())).toBe(website);
    expect((await ask('POST', '/payment/cc', {})).errorCode).toBe('P102');
    const form = await open();
    expect(await typeCard(form, DECLINED)).toMatch(/Your bank declined/);
    expect(await post(await typeCard(form, ASKS_BANK))).toBe(website);
    expect(await ask('POST', '/payment/cc', {})).toEqual({});
    expect(lastFours()).toEqual(['3220']);
  });

  test('PayPal is listed late; default and delete keep the rider in step', async () => {
    await start('velmora');
    await addBySheet(GOOD);
    await post((await ask('POST', '/payment/paypal', {})).url);
    const [card, ...unlisted] = await ask('GET', '/payment');
    expect(unlisted).toEqual([]);
    sandbox.clock.advance(7000);
    const [paypal] = await ask('GET', '/payment');
    expect(paypal).toMatchObject({ type: 'PAYPAL', owner: 'new@velmora.example' });
    await ask('PUT', '/payment', { sourceId: card.id });
    expect(await ask('GET', '/payment')).toEqual([card, paypal]);
    expect((await ask('DELETE', '/payment', { sourceId: card.id }, other())).errorCode).toBe(
      'X404',
    );
    for (const { id } of [card, paypal]) await ask('DELETE', '/payment', { sourceId: id });
    expect(rider.customer).toMatchObject({ paymentState: 'NONE', paymentSourceIsAvailable: false });
  });

  test("a group's sources are its owner's business alone, and not the owner's own", async () => {
    await start('velmora');
    const query = `?userGroupId=${sandbox.world.use(createGroups).add(rider).id}`;
    await addBySheet(GOOD, query);
    expect(await ask('GET', `/payment${query}`)).toMatchObject([{ last4: '4242' }]);
    expect((await ask('GET', `/payment${query}`, undefined, other())).errorCode).toBe('X404');
    expect([rider.paymentSources, rider.customer.paymentState]).toEqual([[], 'NONE']);
  });
});

describe('buying', () => {
  beforeEach(() => start('harbour'));

  test('nothing is granted without money, and the fee is taken once', async () => {
    expect((await ask('POST', '/packages/buy', fee)).errorCode).toBe('U143');
    await addEncrypted(CHARGES_FAIL);
    expect((await ask('POST', '/packages/buy', fee)).errorCode).toBe('P102');
    expect([charges(), bought(), await ask('GET', '/invoices')]).toEqual([[], 0, []]);
    await addEncrypted(GOOD);
    expect(await ask('POST', '/packages/buy', fee)).toEqual({});
    expect((await ask('POST', '/packages/buy', fee)).errorCode).toBe('P105');
    expect([charges(), bought(), rider.customer.signupFeeSettled]).toEqual([[500], 1, true]);
  });

  test('of two open pages of the bank only one takes the fee', async () => {
    await post((await addEncrypted(ASKS_BANK)).redirectToUrl);
    const first = (await ask('POST', '/packages/buy', fee)).redirectUrl;
    const second = (await ask('POST', '/packages/buy', fee)).redirectUrl;
    expect(charges()).toEqual([]);
    expect(await post(first)).toBe(`${sandbox.url}/buyPackage?success=true`);
    expect(await post(second)).toMatch(/paid already/);
    expect([charges(), bought()]).toEqual([[500], 1]);
  });

  test('a push payment voids the older page, and stands in for a source', async () => {
    const push = async () =>
      (await ask('POST', '/packages/buy?push', { ...fee, pushMethod: 'SOFORT' })).url;
    const lacks = async () =>
      (await ask('GET', '/rentals/requirements?vehicleCategoryId=12')).map(
        (missing: { rentalRequirement: string }) => missing.rentalRequirement,
      );
    const [older, newer] = [await push(), await push()];
    expect(await post(older)).toMatch(/success=false/);
    expect(rider.customer.paymentState).toBe('PUSH_INITIATED');
    expect(await lacks()).toEqual(['PAYMENT_SOURCE', 'SIGNUP_FEE_SOURCE']);
    await post(newer);
    await post(newer);
    expect([charges(), rider.customer.paymentState]).toEqual([[500], 'PUSH_COMPLETED']);
    expect(await lacks()).toEqual([]);
    sandbox.world.settings.set('payment.methods', { obligatory: true });
    expect(await lacks()).toEqual(['PAYMENT_SOURCE']);
  });

  test("Apple Pay's token pays once", async () => {
    const [, { code: packageCode }] = await ask('GET', '/packages?branchId=2&hasValue=true');
    const data = { version: 'EC_v1', data: 'a', signature: 'b', header: { transactionId: '1' } };
    const order = { branchId: 2, packageCode, token: JSON.stringify(data) };
    expect((await ask('POST', '/packages/buy', { ...order, token: '{}' })).errorCode).toBe('P103');
    await ask('POST', '/packages/buy', order);
    expect((await ask('POST', '/packages/buy', order)).errorCode).toBe('P104');
    expect([charges().length, bought()]).toEqual([1, 1]);
  });
});

describe('rides', () => {
  beforeEach(() => start('velmora'));

  const rent = (more: object = {}) => {
    const { vehicles } = sandbox.world.use(createCity);
    const vehicle = vehicles
      .near(CENTRE.latitude, CENTRE.longitude, 1, [12])
      .find(({ pricing }) => !pricing?.discount);
    return ask('POST', '/rentals', { startRentalState: 'ACTIVE', vehicleId: vehicle?.id, ...more });
  };
  async function ride(more?: object) {
    const { id } = await rent(more);
    await ask('POST', `/rentals/${id}/operation`, { operationType: 'PARK' });
    sandbox.clock.advance(10 * 60_000);
    const { price } = await ask('POST', `/rentals/${id}/operation`, { operationType: 'END' });
    return Math.round(price.priceGross * 100);
  }

  test('the balance pays first; damage protection costs five cents a minute', async () => {
    await addBySheet(GOOD);
    const plain = await ride();
    rider.balanceInCents = 10_000;
    expect(await ride({ additions: ['INSURANCE'] })).toBe(plain + 50);
    rider.balanceInCents = 30;
    await ride();
    expect(charges()).toEqual([plain, plain - 30]);
  });

  test('a failed charge is an invoice, which stops the next ride until it is paid once', async () => {
    await addBySheet(CHARGES_FAIL);
    const price = await ride();
    expect(await ask('GET', '/invoices?unpaid=true')).toMatchObject([
      { price: { grossPrice: price / 100 }, retryable: true },
    ]);
    expect((await rent()).errorCode).toBe('U134');
    expect((await ask('POST', '/invoices/retry', {})).errorCode).toBe('P102');
    await addBySheet(GOOD);
    rider.balanceInCents = 700;
    expect(await ask('POST', '/invoices/retry', {})).toEqual({});
    await ask('POST', '/invoices/retry', {});
    expect([charges(), rider.balanceInCents]).toEqual([[price], 700]);
    expect((await rent()).state).toBe('ACTIVE');
  });

  test('an invoice that is not retryable stays', async () => {
    await ask('POST', '/invoices/retry', {}, other());
    expect(charges()).toEqual([250, 1000]);
    expect(await ask('GET', '/invoices?unpaid=true', undefined, other())).toHaveLength(1);
  });
});
