/*
 * Takes one rider from sign-up through top-up, three rides and a company account, then signs a
 * second rider in on the same page and looks for anything of hers that stayed or leaked. The steps
 * build on each other: the balance check adds up what earlier steps booked, and the last step
 * searches traces collected since before the sign-up. The helpers drive the page, while `world`
 * reaches the sandbox directly, to move its clock, approve the company's request and compare its
 * records with what the page shows.
 */
import type { Page } from '@playwright/test';
import { createAnalytics } from '../sandbox/analytics/events.ts';
import { createBookings } from '../sandbox/bookings/bookings.ts';
import { createGroups } from '../sandbox/business/groups.ts';
import { sampleGroup, sampleGroupCard } from '../sandbox/business/samples.ts';
import { createCity } from '../sandbox/city/city.ts';
import { CENTRE } from '../sandbox/city/geometry.ts';
import { createCharges } from '../sandbox/payments/charges.ts';
import { SHEET_DELAY } from '../sandbox/payments/providers.ts';
import { createDamages } from '../sandbox/rentals/damages.ts';
import { DECISION_TIME } from '../sandbox/riders/verification.ts';
import type { Sandbox } from '../sandbox/start.ts';
import { createAccounts } from '../sandbox/wallet/accounts.ts';
import { plainVehicle } from '../sandbox/wallet/wallet.fixture.ts';
import { card, chooseWindow, dayAhead, LANTERN_SQUARE, placeOf, showStations } from './booking.ts';
import { holdBeforeCamera, setUpCamera } from './camera.ts';
import { openEmailForm, typeCredentials } from './entrance.ts';
import { expect, test } from './fixtures.ts';
import { button, follow, memoryOf, pressAll, shown } from './page.ts';
import { saveInCardSheet } from './paymentGate.ts';
import { handsOn, passGates, signUp } from './signIn.ts';
import { CATEGORY } from './street.ts';
import { collectTraces, PLACES } from './traces.ts';

setUpCamera('geolocation');
test.use({ geolocation: placeOf(LANTERN_SQUARE), actionTimeout: 60_000 });
test.describe.configure({ timeout: 480_000 });

const MINUTE = 60_000;
/**
 * Amounts are counted in whole cents and take the page's form here: 3880 becomes €38.80.
 */
const euros = (cents: number) => `€${(cents / 100).toFixed(2)}`;
const amex = { number: '3782 822463 10005', owner: 'Nora Brandt', expiry: '09/39', cvc: '7391' };

/** Rides for ten minutes, locks the vehicle and moves it to where rides may end. */
async function rideAndPark(page: Page, { world }: Sandbox, vehicleId: number) {
  // An enabled button shows that the ride has begun. If the clock moved earlier, the ten minutes
  // could be missing from the price.
  await expect(button(page, 'Stop Rental')).toBeEnabled();
  world.clock.advance(10 * MINUTE);
  await button(page, 'Lock the car').click();
  await expect(button(page, 'Unlock the car')).toBeEnabled();
  world.use(createCity).vehicles.place(vehicleId, [CENTRE.longitude, CENTRE.latitude]);
}

test('one rider uses the whole app, and the next one sees nothing of her', async ({
  page,
  sandbox,
}) => {
  const { world } = sandbox;
  const hands = handsOn(page);
  const { see, type } = hands;
  const press = (...names: (string | RegExp)[]) => pressAll(page, ...names);
  // Collecting starts before the sign-up, so that its code and tokens are covered too.
  const traces = await collectTraces(page, world);
  const scooter = plainVehicle(world, CATEGORY.kickScooter);
  world.clock.stop();
  // The last step expects to find the tenant's id in 'reports', so error reporting has to be on.
  world.settings.set('errorhandling', { active: true, sentryDSN: 'https://key@reports.example/1' });

  const nora = await signUp(page, world);
  // Read now, because a later message to the same phone would take its place as the last one.
  // Without a message it is '', which the pattern in the last step refuses.
  const signInCode = world.outbox.last(nora.customer.phone)?.code ?? '';

  await test.step('licence and card', async () => {
    await passGates(page, world, nora, 'verification');
    await press('Add Driving License', 'Pass');
    await see(/^Please check your messages/);
    world.clock.advance(DECISION_TIME);
    await press('Close');
    await hands.closeMenu();
    await press('Complete your Profile: Wallet', 'Credit Card');
    await saveInCardSheet(hands, amex);
    world.clock.advance(SHEET_DELAY);
    await hands.seeButton('Scan a vehicle');
  });

  await test.step('a voucher and a package', async () => {
    await press('Menu', 'Promotions');
    await page.getByRole('textbox').fill('RIDE5');
    await press('Apply', 'OK', 'Close');
    await press('Menu', 'Wallet', 'Add funds');
    await page.getByRole('radio', { name: /Explorer/ }).click();
    await press('Add €50.00 for €45.00', 'BUY', 'OK');
    // 5.00 of welcome, 5.00 from the voucher and 50.00 from the package, for which she pays 45.00.
    await see('€60.00');
    await press('Close');
  });

  await test.step('a scanned scooter with a damage', async () => {
    await holdBeforeCamera(sandbox, scooter.id);
    await press('Scan a vehicle');
    await rideAndPark(page, sandbox, scooter.id);
    await press('Damage report');
    await press('Deck');
    await type('Type description', 'It has a crack');
    await press('Add a photo', 'Take a photo', 'Save', 'OK', 'Back');
    expect(world.use(createDamages).reports()).toMatchObject([
      { vehicleId: scooter.id, part: 'DECK', fileIds: [expect.any(String)] },
    ]);
    await press('Stop Rental', 'Take a photo');
    // The ride costs €3.20. The balance covers it in full, so nothing is left to charge.
    await see('Total: €0.00');
    await press('Done');
  });

  await test.step('a van from a station', async () => {
    await showStations(page);
    await follow(page, `map?bookingBranchId=${LANTERN_SQUARE}`);
    const day = await dayAhead(page, 2);
    await chooseWindow(page, [day, '10:00'], [day, '12:00']);
    await card(page, 'Van').getByRole('button', { name: 'Select' }).click();
    await press('Confirm');
    await see('You have successfully booked');
    const [van] = world.use(createBookings).heldBy(nora);
    if (!van) throw new Error('No booking');
    // Jumps by exactly the time that is left until the booked window opens, which makes the
    // booking due.
    world.clock.advance(van.start - world.clock.now());
    // Switching to the stations loads a due booking at once, without waiting for the poll.
    await press('OK', 'Close', 'Vehicles nearby', 'Book at a station');
    await press('Check in');
    await expect(button(page, 'Lock the car')).toBeEnabled();
    world.clock.advance(90 * MINUTE);
    await press('Stop Rental', 'Start', 'Next', 'Next', 'Done', 'End Rental', 'Take a photo');
    await see('€18.00');
    await see('Total: €0.00');
    await press('Done', 'Menu', 'Rides');
    await expect(page.getByTestId(/^ride /)).toHaveCount(2);
    await press('Close');
  });

  await test.step('a ride on a company’s account', async () => {
    await press('Menu', 'Wallet', 'Business', 'Join an existing company');
    await type('Enter business account code', sampleGroup.code);
    await press('Next');
    await see(/^Your request to join/);
    await press('OK', 'Close');
    const groups = world.use(createGroups);
    const group = groups.list().find(({ code }) => code === sampleGroup.code);
    if (!group) throw new Error('No company');
    // Plays the company's side. The newest request is taken, as she has just sent hers.
    groups.answer(group, group.requests.at(-1)?.id ?? 0, 'APPROVED');
    await press('Menu', 'Wallet');
    await expect(button(page, /^Business ACTIVE/)).toBeVisible();
    await press('Close');
    await press('Vehicles nearby');
    await holdBeforeCamera(sandbox, scooter.id);
    await press('Scan a vehicle', 'Business');
    await rideAndPark(page, sandbox, scooter.id);
    await press('Stop Rental', 'Take a photo');
    // Ten minutes again, so the price is that of the first scooter ride. This time her balance
    // stays as it is, because 'Business' was chosen after the scan.
    await see('€3.20');
    await press('Done');
  });

  await test.step('everything agrees to the cent', async () => {
    // The welcome, the voucher, the package, the scooter and the van. The company pays for the third ride.
    const movements = [500, 500, 5000, -320, -1800];
    // 500 + 500 + 5000 - 320 - 1800 = 3880 cents.
    const balance = movements.reduce((sum, cents) => sum + cents);
    const accounts = world.use(createAccounts);
    expect(accounts.of(nora).movements.map(({ cents }) => cents)).toEqual(movements);
    expect(accounts.shownInCents(nora)).toBe(balance);
    // The list has to match in length as well: the package at its price of 4500 cents, and the
    // company's ride. The scooter and the van must not appear, since the balance paid for them.
    expect(world.use(createCharges).list()).toMatchObject([
      { amountInCents: 4500, paidBy: nora.paymentSources[0]?.id },
      { amountInCents: 320, paidBy: sampleGroupCard.id },
    ]);

    await press('Menu', 'Wallet');
    await see(euros(balance));
    await press('Balance History');
    // The history shows the newest first, hence the reversal: -€18.00, -€3.20, +€50.00, +€5.00,
    // +€5.00. The sign is added here because `euros` would put a minus behind the euro sign.
    await expect(shown(page, /^[+-]€/)).toHaveText(
      movements.map((cents) => `${cents > 0 ? '+' : '-'}${euros(Math.abs(cents))}`).reverse(),
    );
    await follow(page, 'bookings');
    const rides = page.getByTestId(/^ride /);
    await expect(rides).toHaveCount(3);
    // The details of a ride add up to its charge: for the van 18.00 - 1.80 - 16.20 = 0.00, for her
    // first scooter ride 3.20 - 3.20 = 0.00.
    const newestFirst = [
      { charged: '€3.20', details: ['€3.20'] },
      { charged: '€0.00', details: ['€18.00', '-€1.80', '-€16.20'] },
      { charged: '€0.00', details: ['€3.20', '-€3.20'] },
    ];
    for (const [place, { charged, details }] of newestFirst.entries()) {
      await expect(rides.nth(place)).toContainText(charged);
      await rides.nth(place).click();
      await hands.seeButton('Back');
      for (const amount of details) await see(amount);
      await press('Back');
    }
    await follow(page, 'map');
  });

  const jonas = world.sampleRiders.find(({ name }) => name.startsWith('Jonas'));
  if (!jonas) throw new Error('No second rider');

  await test.step('the next rider sees nothing of her', async () => {
    const { email, phone } = nora.customer;
    // Texts by which her data is recognised. The quotation mark in '"0005' ties the digits to the
    // start of a stored string, so that they don't count within a longer number. Empty values are
    // dropped, because every text includes the empty one and the search would always report it.
    const hers = [
      'Nora',
      'Brandt',
      'Heron Lane 4',
      phone,
      email,
      '"0005',
      'Five on us',
      'Lang & Sons',
      'It has a crack',
    ].filter(Boolean);
    const remembered = async () => {
      const memory = await memoryOf(page);
      return hers.filter((each) => memory.includes(each));
    };
    // Shows that the search finds her data while she is signed in. Without this, the empty results
    // below would prove nothing.
    expect(await remembered()).toEqual(expect.arrayContaining(['Brandt', '"0005', 'Lang & Sons']));

    await press('Menu', 'Sign Out', 'Sign in');
    // Before the next rider's data could replace what is left of hers.
    await expect.poll(remembered).toEqual([]);
    // This request carries his password. Its failure is shown and reported.
    world.answers.arrange({ path: '/sign-in-email', status: 500, body: '' });
    await openEmailForm(hands, world);
    await typeCredentials(hands, jonas);
    // The first Next meets the arranged failure, OK dismisses it, and the second Next signs him
    // in.
    await press('Next', 'OK', 'Next', 'Menu');
    await see(jonas.name);
    expect(await remembered()).toEqual([]);

    await press('Rides');
    await see(/^It looks like you haven't tried/);
    await press('Close', 'Menu', 'Wallet');
    await see('€0.00');
    await see('**** 4444');
    await hands.seeButton('Business');
    await press('Balance History');
    await see('You currently have no balances');
    expect(await remembered()).toEqual([]);
  });

  await test.step('nothing has leaked', async () => {
    const tokens = traces.tokens();
    expect(tokens.length, 'two tokens for each rider').toBeGreaterThanOrEqual(4);
    expect(signInCode).toMatch(/^\d{4,}$/);
    await expect.poll(() => world.use(createAnalytics)).not.toEqual([]);
    // The tenant's id is expected in the reports. Finding it shows that they are collected and
    // that the search reads them.
    expect(await traces.search([world.tenant.uuid])).toContainEqual(
      expect.objectContaining({ place: 'reports' }),
    );
    const secrets = [jonas.password, signInCode, amex.number, amex.cvc, ...tokens];
    // Has to come before the part below, which puts these same secrets into the places that are
    // searched.
    expect(await traces.search(secrets)).toEqual([]);

    // Makes sure that the search works: it finds each secret in each place where the test puts it.
    await page.evaluate(async (secrets) => {
      const post = (path: string, body: object) =>
        fetch(path, {
          method: 'POST',
          headers: { 'content-type': 'application/json' },
          body: JSON.stringify(body),
        });
      console.log(Object.assign(new Error('Failed'), { request: { secrets } }));
      localStorage.setItem('draft', String(secrets));
      // The entry is gone again at once, so what the storage holds at the end wouldn't show it.
      // The search has to know of the writing itself.
      localStorage.removeItem('draft');
      history.replaceState({ secrets }, '');
      dispatchEvent(new CustomEvent('app-report', { detail: secrets }));
      await post('/batch/', { batch: [{ event: 'leak', properties: { secrets } }] });
    }, secrets);
    for (const secret of secrets) {
      // The Set drops repeated finds but keeps the order of the first ones, so `search` has to
      // return its results in the order of PLACES.
      const places = new Set((await traces.search([secret])).map(({ place }) => place));
      expect([...places]).toEqual(PLACES);
    }
  });
});
