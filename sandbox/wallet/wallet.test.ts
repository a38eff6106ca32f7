/*
 * Tests the wallet from purchase to ride, mostly through HTTP requests to a freshly started
 * sandbox, and reaches into the same `world` for rides, charges and the clock. `start` has to run
 * first, since the helpers read the sandbox, world and rider that it sets. The clock is stopped,
 * so time passes only where a test or a ride advances it. Most expectations rest on one fixture
 * ride, which costs €3.20 before benefits.
 */
import { createInvoices } from '../payments/invoices.ts';
import { createRentals } from '../rentals/rentals.ts';
import type { Rider } from '../riders/riders.ts';
import { DAY } from '../server/clock.ts';
import { type Sandbox, startSandbox } from '../start.ts';
import type { World } from '../world.ts';
import { createBills } from './bills.ts';
import { endOf } from './memberships.ts';
import { createPackages } from './packages.ts';
import { chargesOf, KICK_SCOOTER, plainVehicle, riderNamed, takeRide } from './wallet.fixture.ts';

let sandbox: Sandbox;
let world: World;
let jonas: Rider;

async function start(tenant = 'velmora') {
  sandbox = await startSandbox({ signingKey: 'a'.repeat(40), tenant });
  ({ world } = sandbox);
  world.clock.stop();
  jonas = riderNamed(world, 'jonas');
}
// The optional call covers a first start that failed before there was a sandbox to close.
afterEach(() => sandbox?.close());

// biome-ignore lint/suspicious/noExplicitAny: answers are what these tests look into
async function ask(rider: Rider, method: string, path: string, body?: object): Promise<any> {
  // A new token is issued for each request, so a test may advance the clock by weeks between two
  // calls. Refusals are parsed like any other answer, which is why the tests look at error codes
  // and not at the HTTP status.
  const answer = await fetch(`${sandbox.url}/core/${world.tenant.slug}/front${path}`, {
    method,
    headers: {
      authorization: `Bearer ${world.sessions.issue(rider).accessToken}`,
      ...(body && { 'content-type': 'application/json' }),
    },
    body: body && JSON.stringify(body),
  });
  return answer.json();
}

const buy = (packageCode: string, branchId = 2) =>
  ask(jonas, 'POST', '/packages/buy', { packageCode, branchId });
/**
 * The code is encoded because one test sends it with spaces around it.
 */
const redeem = (code: string, rider = jonas, branch = 2) =>
  ask(rider, 'POST', `/vouchers/redeem?branch=${branch}&code=${encodeURIComponent(code)}`);
const plan = (what: string, code: string) => ask(jonas, 'POST', `/subscriptions/${what}/${code}`);
const purchased = (rider = jonas) => ask(rider, 'GET', '/vouchers?constraint');
/**
 * The message only has to contain a word character, so its wording can change freely.
 */
const refused = (errorCode: string) => ({ errorCode, userMessage: expect.stringMatching(/\w/) });
const charged = () => chargesOf(world, jonas);

/** What the app shows as the balance, which the history must add up to. */
async function shown(rider = jonas) {
  const [{ id, value, remainingVouchersGrossValue }] = await ask(rider, 'GET', '/balances');
  const history: { type: string; value: number }[] = await ask(
    rider,
    'GET',
    `/balances/${id}/history`,
  );
  // Rounds to whole cents, because adding two decimal amounts can leave a tiny binary remainder
  // that would fail an exact comparison.
  const balance = Math.round((value + remainingVouchersGrossValue) * 100) / 100;
  // Runs with every call, so a test that asks for the balance also checks that the history
  // explains it.
  expect(history.reduce((sum, movement) => sum + movement.value, 0)).toBeCloseTo(balance);
  return { balance, history: history.map(({ type, value }) => `${type} ${value}`) };
}

/**
 * Flattens a ride into its rebates in the order they were applied, followed by the price that is
 * left, such as ['PACKAGE 1.8', 1.4].
 */
function ride() {
  const { price, appliedRebates = [] } = takeRide(world, jonas);
  return [
    ...appliedRebates.map(({ type, amountGross }) => `${type} ${amountGross}`),
    price?.priceGross,
  ];
}

describe('in velmora', () => {
  beforeEach(() => start());

  test('credit counts once, and pays the ride in place of the card', async () => {
    await buy('CREDIT_12');
    expect(await shown()).toEqual({ balance: 12, history: ['PACKAGE 12'] });
    expect(takeRide(world, jonas)).toMatchObject({
      price: { priceGross: 0 },
      appliedRebates: [{ type: 'PACKAGE', amountGross: 3.2, voucherable: { value: 12 } }],
    });
    // The history comes newest first. The ride took 3.20 of the 12, and the card has paid only the
    // 10.80 for the package.
    expect(await shown()).toEqual({ balance: 8.8, history: ['RENTAL -3.2', 'PACKAGE 12'] });
    expect(charged()).toEqual([1080]);
  });

  // Each row holds the code, then the first and the second ride. CREDIT_5 has 5 - 3.20 = 1.80 left
  // for the second, so 1.40 remains to be paid; TWENTY takes 20% of 3.20, which is 0.64, both
  // times.
  test.each([
    ['CREDIT_5', ['PACKAGE 3.2', 0], ['PACKAGE 1.8', 1.4]],
    ['RIDE5', ['PROMOTION 3.2', 0], ['PROMOTION 1.8', 1.4]],
    ['TWENTY', ['PROMOTION 0.64', 2.56], ['PROMOTION 0.64', 2.56]],
    ['PLAN_UNLOCK', ['SUBSCRIPTION 1', 2.2], ['SUBSCRIPTION 1', 2.2]],
    ['PLAN_CREDIT', ['SUBSCRIPTION 3.2', 0], ['SUBSCRIPTION 3.2', 0]],
    ['PASS_DAY', ['PACKAGE 3.2', 0], ['PACKAGE 3.2', 0]],
  ])('two rides with %s', async (code, first, second) => {
    // The spelling of the code picks the way to get it: PLAN for a membership, an underscore for a
    // package, anything else is redeemed. A new row has to follow this.
    if (code.startsWith('PLAN')) await plan('buy', code);
    else await (code.includes('_') ? buy(code) : redeem(code));
    expect([ride(), ride()]).toEqual([first, second]);
    await shown();
  });

  test('each benefit takes from what the one before has left, and only one code acts', async () => {
    await plan('buy', 'PLAN_SAVER');
    await redeem('TWENTY');
    await redeem('FOURRIDES');
    // 15% of 3.20 is 0.48, which leaves 2.72; FOURRIDES then takes 0.50. TWENTY would have taken
    // 0.54, so the larger benefit is not what decides between codes.
    expect(ride()).toEqual(['SUBSCRIPTION 0.48', 'PROMOTION 0.5', 2.22]);
    expect(charged()).toEqual([690, 222]);
    expect(await ask(jonas, 'GET', '/vouchers?branchId=2&page=0&size=30&active')).toMatchObject([
      { voucherableCode: 'FOURRIDES', remainingNumberOfRentals: 3, numberOfRentals: 4 },
      { voucherableCode: 'TWENTY', remainingNumberOfRentals: 10 },
    ]);

    Object.assign(jonas.paymentSources[0] ?? {}, { behaviour: 'CHARGES_FAIL' });
    ride();
    // The failed charge does not undo the ride; its 2.22 stays behind as an unpaid invoice.
    expect(world.use(createInvoices).unpaid(jonas)).toMatchObject([{ amountInCents: 222 }]);
  });

  test('half a cent of a discount goes to the rider; a company gets no benefit', async () => {
    await plan('buy', 'PLAN_SAVER');
    jonas.balanceInCents = 100;
    const due = (isBusiness: boolean) =>
      world
        .use(createBills)
        .ride(jonas, { price: { priceGross: 4.1 }, appliedRebates: [] }, { isBusiness }).dueInCents;
    // 15% of 410 cents is 61.5, rounded up to 62, and the balance pays another 100, which leaves
    // 248. The business ride touches neither.
    expect([due(true), due(false)]).toEqual([410, 410 - 62 - 100]);
  });

  test('a pass pays its rides and no more, leaves a code alone, and is sold again once used up', async () => {
    await buy('PASS_3_RIDES');
    await redeem('FOURRIDES');
    expect(await buy('PASS_3_RIDES')).toMatchObject(refused('W103'));
    // Three rides empty the pass while the code keeps its own four, which the next rides use up.
    // The eighth ride costs the full price.
    expect([ride(), ride(), ride()]).toEqual(Array(3).fill(['PACKAGE 3.2', 0]));
    expect([ride(), ride(), ride(), ride()]).toEqual(Array(4).fill(['PROMOTION 0.5', 2.7]));
    expect(ride()).toEqual([3.2]);
    await buy('PASS_3_RIDES');
    expect(await purchased()).toMatchObject([{ status: 'ACTIVE' }, { status: 'USED_UP' }]);
    // The second pass still has all its rides, so only its end can explain the full price. A
    // voucher counts as expired from the very moment of `until`.
    world.clock.advance(7 * DAY);
    expect(ride()).toEqual([3.2]);
  });

  test('credit that ends first is spent first, and its rest leaves as a correction', async () => {
    await buy('CREDIT_12');
    await buy('CREDIT_25');
    ride();
    world.clock.advance(30 * DAY);
    // The ride took 3.20 from the 25, although the 12 was bought first. The remaining 21.80 leaves
    // when that credit ends, and the 12 stays whole.
    expect(await shown()).toEqual({
      balance: 12,
      history: ['CORRECTION -21.8', 'RENTAL -3.2', 'PACKAGE 25', 'PACKAGE 12'],
    });
    expect(await purchased()).toMatchObject([{ status: 'EXPIRED' }, { status: 'ACTIVE' }]);
  });

  test('credit pays the minutes of a cancelled reservation, a pass does not', async () => {
    await buy('CREDIT_12');
    await buy('PASS_3_RIDES');
    const rentals = world.use(createRentals);
    const { id } = rentals.create(jonas, {
      vehicleId: plainVehicle(world, KICK_SCOOTER).id,
      startRentalState: 'RESERVATION',
      paidReservationMinutes: 15,
    });
    rentals.cancel(jonas, id);
    // The 15 reserved minutes cost 0.75, although the stopped clock let no time pass before the
    // cancellation.
    expect((await shown()).balance).toBe(11.25);
    expect((await purchased())[0].remainingNumberOfRentals).toBe(3);
    expect(charged()).toEqual([1080, 750]);
  });

  test("a sale is at the branch's price, within its limit, and granted once", async () => {
    await buy('CREDIT_12', 3);
    expect(await buy('CREDIT_12', 4)).toMatchObject(refused('W101'));
    await buy('CREDIT_5');
    expect(await buy('CREDIT_5')).toMatchObject(refused('W102'));
    // Only the two accepted purchases were charged; the refused ones cost nothing. CREDIT_12 is
    // 9.00 at branch 3 and 10.80 at branch 2.
    expect(charged()).toEqual([900, 400]);

    const packages = world.use(createPackages);
    const sale = packages.demandSale(jonas, 2, 'CREDIT_50');
    packages.grant(sale);
    // The grant is remembered by the sale object itself, so the same `sale` must be passed twice.
    // A second `demandSale` would give a new object that could be granted again.
    packages.grant(sale);
    expect((await shown()).balance).toBe(12 + 5 + 50);
  });

  test('a membership renews itself and is refilled, until its card fails', async () => {
    const { validUntil } = await plan('buy', 'PLAN_UNLOCK');
    expect(await plan('buy', 'PLAN_SAVER')).toMatchObject(refused('W301'));
    expect(await plan('cancel', 'PLAN_SAVER')).toMatchObject(refused('W302'));
    await plan('cancel', 'PLAN_UNLOCK');
    // Reactivating keeps the end that was already paid for and does not charge again.
    expect(await plan('reactivate', 'PLAN_UNLOCK')).toMatchObject({
      autoRenewal: 'ACTIVE',
      validUntil,
    });
    ride();
    world.clock.advance(7 * DAY);
    expect(await ask(jonas, 'GET', '/subscriptions')).toMatchObject([
      { remainingNumberOfRentals: 10 },
    ]);
    // The plan, the ride at 3.20 - 1, and the renewal, which also sets the used ride back to 10.
    expect(charged()).toEqual([390, 220, 390]);

    Object.assign(jonas.paymentSources[0] ?? {}, { behaviour: 'CHARGES_FAIL' });
    world.clock.advance(7 * DAY);
    expect(await ask(jonas, 'GET', '/subscriptions')).toEqual([]);
    expect(await plan('buy', 'PLAN_SAVER')).toMatchObject(refused('P102'));
    expect(await purchased()).toMatchObject([{ status: 'EXPIRED' }]);
  });

  test.each([
    ['cancel', [3.2], [690, 272, 320]],
    ['reactivate', ['SUBSCRIPTION 0.48', 2.72], [690, 272, 690, 272]],
  ])('after "%s" a membership acts up to its end, and then', async (what, after, charges) => {
    await plan('buy', 'PLAN_SAVER');
    const { validUntil } = await plan(what, 'PLAN_SAVER');
    // Leaves 11 minutes. The first ride ends one minute before the membership does; the second
    // starts within it but ends 9 minutes after, so the benefit depends on the end of the ride.
    world.clock.advance(Date.parse(validUntil) - world.clock.now() - 11 * 60_000);
    expect(ride()).toEqual(['SUBSCRIPTION 0.48', 2.72]);
    expect(ride()).toEqual(after);
    expect(charged()).toEqual(charges);
  });

  test('a code is good once, in its time and its city', async () => {
    // Spaces and lower case do not matter in a code.
    expect(await redeem(' ride5 ')).toMatchObject({ status: 'ACTIVE', remainingValueGross: 5 });
    const tries = {
      RIDE5: 'W202',
      LASTSUMMER: 'W202',
      LINDMERE: 'W203',
      FREESTART: 'W201',
      '': 'W201',
    };
    for (const [code, errorCode] of Object.entries(tries)) {
      expect(await redeem(code)).toMatchObject(refused(errorCode));
    }
    // The refusal at branch 2 has not used the code up: at branch 3 it still adds 2 to the 5 from
    // before.
    await redeem('LINDMERE', jonas, 3);
    expect((await shown()).balance).toBe(7);
  });

  test('an invitation gives both riders credit, once for each new rider', async () => {
    const mia = riderNamed(world, 'mia');
    const friend = world.riders.add({});
    await redeem('MIA2RIDE', friend);
    for (const [code, rider] of [
      ['MIA2RIDE', friend],
      ['JONAS4U', friend],
      ['MIA2RIDE', mia],
      ['MIA2RIDE', jonas],
      ['ELLANEW', riderNamed(world, 'ella')],
    ] as const) {
      expect(await redeem(code, rider)).toMatchObject(refused('W202'));
    }
    // The sign-up credit of 5 and one referral of 3: the refused attempts have added nothing.
    expect(await shown(friend)).toEqual({ balance: 8, history: ['REFERRAL 3', 'SIGNUP 5'] });
    expect((await shown(mia)).balance).toBe(15.5);
  });

  test("the sample rider's history adds up, comes in pages, and is hers alone", async () => {
    const vera = riderNamed(world, 'vera');
    expect((await shown(vera)).history).toHaveLength(130);
    const path = `/balances/${vera.id}/history?page=2&size=50`;
    // Pages count from 0, so page 2 holds what is left after 100 of the 130 movements.
    expect(await ask(vera, 'GET', path)).toHaveLength(30);
    expect(await ask(jonas, 'GET', path)).toMatchObject({ errorCode: 'X404' });
  });

  test('each ride in her history opens, and has cost what its row says', async () => {
    const vera = riderNamed(world, 'vera');
    const rows = await ask(vera, 'GET', `/balances/${vera.id}/history?type=RENTAL&size=50`);
    // The sample history has 8 rounds with 8 rides each, 64 in all, so a page of 50 is full.
    expect(rows).toHaveLength(50);
    for (const { value, rentalId, createdAt } of rows) {
      // The app shows no row for a ride that took nothing from the balance.
      if (value === 0) continue;
      // A movement carries the time at which its ride ended, and its value is the price with the
      // sign turned.
      expect(await ask(vera, 'GET', `/rentals/${rentalId}`)).toMatchObject({
        endTime: createdAt,
        price: { priceGross: -value },
      });
    }
  });
});

test.each([
  ['nightline', 16, 'RIDE_PASS', 'PASS_DAY'],
  ['meadow', 15, 'USER_HAVE_ENOUGH_BALANCE', 'CREDIT_12'],
])(
  '%s hands over category %i only with %s',
  async (tenant, categoryId, rentalRequirement, code) => {
    // These cases stand outside the describe block, so they start a sandbox of their own tenant.
    await start(tenant);
    const vehicleId = plainVehicle(world, categoryId).id;
    const rent = () => ask(jonas, 'POST', '/rentals', { vehicleId, startRentalState: 'ACTIVE' });
    const { requirements } = world.use(createRentals);
    expect(requirements(jonas, KICK_SCOOTER)).toEqual([]);
    expect(requirements(jonas, categoryId)).toMatchObject([{ rentalRequirement }]);
    expect(await rent()).toMatchObject(refused('U140'));
    // One purchase lifts the demand: a day pass for the van, or 12 of credit against the 10 that a
    // car needs. Category 15 is no car by its own number, so this also covers the look at the
    // parent.
    await buy(code);
    expect(await rent()).toMatchObject({ state: 'ACTIVE' });
  },
);

test.each([
  ['MONTHLY', '2027-02-28T10:00'],
  ['FIRST_OF_MONTH', '2027-02-01T00:00'],
  ['YEARLY', '2028-01-31T10:00'],
  ['FIRST_OF_YEAR', '2028-01-01T00:00'],
] as const)('%s from 31 January ends at %s', (interval, end) => {
  // February has no 31st, so a month ends on its last day at the same time of day; the FIRST_OF
  // intervals end at midnight instead. Both sides are in UTC, so the machine's time zone does not
  // matter here.
  expect(endOf(interval, Date.parse('2027-01-31T10:00Z'))).toBe(Date.parse(`${end}Z`));
});
