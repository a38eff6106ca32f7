/*
 * Takes riders through adding a card or PayPal, paying sign-up fees, invoices and damage
 * protection, and renting a vehicle. The screens are worked through `handsOn`, while the outcome
 * is read from the sandbox: charges, rentals, invoices and payment sources. Charges are compared
 * as a whole list, so a missing, extra or repeated one fails the test. What takes time in the
 * sandbox is either brought about by moving its clock or awaited with `hands.until`.
 */
import { createCity } from '../sandbox/city/city.ts';
import { CENTRE } from '../sandbox/city/geometry.ts';
import { createCharges } from '../sandbox/payments/charges.ts';
import { createInvoices } from '../sandbox/payments/invoices.ts';
import { createSources } from '../sandbox/payments/sources.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { createTutorials } from '../sandbox/tenants/tutorials.ts';
import type { World } from '../sandbox/world.ts';
import { expect, test } from './fixtures.ts';
import { button, follow, framedPage, memoryOf, tapPin } from './page.ts';
import { addFirstCard, goodCard, payFee, saveInCardSheet } from './paymentGate.ts';
import { handsOn, passGates, signIn, signUp, tabOf } from './signIn.ts';

const KICK_SCOOTER = 12;

/**
 * The browser reports this position as the rider's. The invoice test puts a vehicle on the same
 * spot to have its pin where `tapPin` touches.
 */
const place = { latitude: 48.2067034, longitude: 16.3701653 };
test.use({ permissions: ['geolocation'], geolocation: place });

/**
 * Lists the charges of all riders in cents, so an empty list means that nobody has paid anything.
 */
const charged = (world: World) =>
  world
    .use(createCharges)
    .list()
    .map(({ amountInCents }) => amountInCents);

/**
 * Turns traffic off and takes the first match near the centre. It searches anew at each call, so a
 * test that needs the same vehicle twice has to keep the result.
 */
function kickScooter(world: World) {
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  const [vehicle] = vehicles.near(CENTRE.latitude, CENTRE.longitude, 1, [KICK_SCOOTER]);
  if (!vehicle) throw new Error('No kick scooter is free');
  return vehicle;
}

/**
 * An Amex number has 15 digits and its code four, unlike `goodCard`. The expected source below
 * follows from these values: the number ends in 0005, and 09/30 becomes the year 2030. The owner's
 * name checks letters beyond ASCII.
 */
const amex = { number: '3782 822463 10005', owner: 'Zoë Moß', expiry: '09/30', cvc: '7391' };

// Each tenant with the charges expected after sign-up, in cents: 500 stands for 5.00, and an empty
// list for a tenant without a fee.
for (const [tenant, fees] of Object.entries({
  velmora: [],
  harbour: [500],
  nightline: [],
  meadow: [],
  summit: [900],
})) {
  test.describe(tenant, () => {
    test.use({ tenant });
    test('a new rider adds a card, pays what is due and rides', async ({
      page,
      sandbox: { world },
    }) => {
      const hands = handsOn(page);
      const logged: string[] = [];
      // Listening on the context also covers pages that a payment provider opens beside the app.
      page.context().on('console', (message) => logged.push(message.text()));
      // Without tutorials none can cover the screens below, and `payFee` does not look for a Skip
      // button.
      world.use(createTutorials).replace([]);
      const { code } = kickScooter(world);

      const rider = await signUp(page, world);
      // Stops at the payment step, so that the card can be entered here with this test's own
      // values.
      await passGates(page, world, rider, 'payment');
      await addFirstCard(hands, world, rider, amex);
      await payFee(hands, world);
      await hands.seeButton('Menu');

      // Opened without a reload, so whatever the card form left in the app's store is still there
      // for the check at the end.
      await follow(page, `vehicle/${code}`);
      await hands.press('Reservation');
      await hands.press('No');
      await hands.press('Rent');
      // These tenants want the vehicle's code scanned, so the rider types it instead.
      if (world.settings.get('rental').qrUnlock) {
        await hands.press('Enter code instead');
        await hands.type('Enter code', code);
      }
      await hands.until(() => world.use(createRentals).of(rider, ['ACTIVE']).length === 1);
      expect(rider.paymentSources).toMatchObject([
        { brand: 'amex', last4: '0005', owner: 'Zoë Moß', expYear: 2030 },
      ]);
      // The ride is still running, so the sign-up fee is all that may have been charged.
      expect(charged(world)).toEqual(fees);

      const kept = JSON.stringify([
        world.riders.list(),
        world.record.list(),
        logged,
        await memoryOf(page),
      ]);
      // Proves that the store's content was really read. Otherwise the next check could pass
      // because there was nothing to search.
      expect(kept).toContain('creditCards');
      // Finds the start of the number with or without its space. The security code is sought in
      // quotes, as 7391 could also occur inside some other number. The optional backslash is there
      // because `memoryOf` returns JSON text, whose quotes are escaped when it is turned into JSON
      // again.
      expect(kept).not.toMatch(/3782 ?822463|"7391\\?"/);
    });
  });
}

test.describe('harbour', () => {
  test.use({ tenant: 'harbour' });
  test('one bank declines the sign-up fee, another pays it, though the app reloads meanwhile', async ({
    page,
    sandbox: { world },
  }) => {
    const hands = handsOn(page);
    world.use(createTutorials).replace([]);
    const rider = await signUp(page, world);
    await passGates(page, world, rider, 'payment');
    // Stops before the purchase is confirmed, because the two banks open differently: one in a
    // frame inside the app, the other in its own tab.
    const buyBy = async (method: string, offer: RegExp) => {
      await hands.press(method);
      await page.getByRole('radio', { name: offer }).click();
      await hands.press('Buy Ride Pass');
    };

    await buyBy('Apaya', /^Basic/);
    await hands.press('Active');
    await (await framedPage(page)).getByRole('button', { name: 'Decline' }).click();
    await hands.see('Package buy failed');
    await hands.press('OK');

    // The link claims success although the bank declined. It must neither create a charge nor
    // settle the fee.
    await follow(page, 'buyPackage?success=true');
    await hands.press('OK');
    expect([charged(world), rider.customer.signupFeeSettled]).toEqual([[], false]);

    await hands.press('Close');
    await page.getByRole('button', { name: /: Wallet$/ }).click();
    await buyBy('Bancontact', /^Plus/);
    // The bank has its own tab, so it stays open while the app's page is reloaded.
    const bank = await tabOf(page, () => hands.press('Active'));
    await hands.see('Payment is being processed');
    await page.reload();
    await page.getByRole('button', { name: /: Wallet$/ }).click();
    // The pending payment must outlive the reload, or the rider might pay a second time.
    await hands.see('Payment is being processed');
    await bank.getByRole('button', { name: 'Confirm' }).click();
    await hands.see('Package buy successful');
    await hands.press('OK');
    await hands.press('Close');
    await hands.seeButton('Menu');
    // The pass for 1500 settles the fee by itself: there is no separate 500, and the declined
    // attempt left no charge.
    expect([charged(world), rider.customer.signupFeeSettled]).toEqual([[1500], true]);
  });

  test('a new rider adds PayPal and pays the sign-up fee with it', async ({
    page,
    sandbox: { world },
  }) => {
    const hands = handsOn(page);
    world.use(createTutorials).replace([]);
    const rider = await signUp(page, world);
    await passGates(page, world, rider, 'payment');
    await hands.confirmPage?.(() => hands.press('PayPal'));
    await hands.see('Payment source added');
    await hands.press('OK');
    await hands.press('Buy Ride Pass');
    // The backend learns of a new source some seconds after it was added, so the clock moves on
    // before the purchase is confirmed.
    world.clock.advance(7000);
    await hands.press('Active');
    await hands.press('OK');
    await hands.seeButton('Menu');
    expect(charged(world)).toEqual([500]);
  });
});

test('when the card can’t pay a ride, the rider has to pay its invoice before the next one', async ({
  page,
  sandbox: { world },
}) => {
  const hands = handsOn(page);
  const rentals = world.use(createRentals);
  const jonas = world.sampleRiders.find(({ email }) => email.startsWith('jonas'));
  const rider = await signIn(page, world, jonas);
  // Starts in the wallet and ends once the new card is the first source in the backend. For the
  // first card that means waiting for 0341.
  const addCard = async (number: string) => {
    await hands.press('Add payment method');
    await hands.press('Credit Card');
    await saveInCardSheet(hands, { ...goodCard, number });
    await hands.seeButton('Menu');
    await hands.until(() => rider.paymentSources[0]?.last4 === number.slice(-4));
  };
  await hands.press('Menu');
  await hands.press('Wallet');
  await addCard('4000 0000 0000 0341');

  const { id } = rentals.create(rider, {
    startRentalState: 'ACTIVE',
    vehicleId: kickScooter(world).id,
  });
  // The ride is started and ended straight in the sandbox, without the app. The card can't pay its
  // price, which leaves an unpaid invoice.
  const price = rentals.operate(rider, id, { operationType: 'END' }).price?.priceGross ?? 0;
  const reserve = async () => {
    await follow(page, `vehicle/${kickScooter(world).code}`);
    await hands.press('Reservation');
  };
  // The button on the screen and the one in the alert share a name, so the second press is limited
  // to the alert.
  const pay = async () => {
    await hands.press('Pay');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Pay' }).click();
  };

  world.use(createCity).vehicles.place(kickScooter(world).id, [place.longitude, place.latitude]);
  await page.reload();
  await tapPin(page, button(page, 'See requirements'), 392);
  await hands.press('See requirements');
  await hands.press('Pay invoices');
  await hands.see(`€${price.toFixed(2)}`);
  await pay();
  await hands.see(/Your bank declined/);
  await hands.press('OK');
  // `pay` looks for a button in an alert, so the old alert has to be gone before the next attempt.
  await expect(page.getByRole('alertdialog')).toBeHidden();

  await hands.press('Back');
  await addCard(goodCard.number);
  // With the requirements hidden, the app no longer stops the rider beforehand. The reservation
  // itself is refused, and closing that message leads to the invoices.
  world.settings.set('rental', { displayRentalRequirements: false });
  await page.reload();
  await hands.seeButton('Menu');
  await reserve();
  await hands.see('Error U134');
  await hands.press('OK');
  await pay();
  await hands.see('Thank you for paying your invoices.');
  await hands.press('Done');
  await hands.press('Close');
  await reserve();
  await hands.until(() => rentals.of(rider, ['RESERVATION']).length === 1);
  // The price is in euros and the charge in cents, so 2.5 would be charged as 250. One entry shows
  // that the declined attempts cost nothing.
  expect([charged(world), world.use(createInvoices).unpaid(rider)]).toEqual([[price * 100], []]);
});

test('in the wallet a rider adds PayPal, changes the default and takes damage protection', async ({
  page,
  sandbox: { world },
}) => {
  const hands = handsOn(page);
  const rider = await signIn(page, world);
  // Joins the types in the order of the sources, so one text shows both what exists and what comes
  // first.
  const types = () =>
    world
      .use(createSources)
      .of(rider)
      .map(({ type }) => type)
      .join();
  await hands.press('Menu');
  await hands.press('Wallet');
  await hands.press('Add payment method');
  await hands.confirmPage?.(() => hands.press('PayPal'));
  await hands.see('Payment source added');
  await hands.press('OK');
  world.clock.advance(7000);
  await hands.seeButton(`Details of ${rider.customer.email}`);

  await hands.press('Details of **** 4242');
  const makeDefault = page.getByRole('switch', { name: 'Default Payment Source' });
  // The first change of the default fails: the switch must fall back to off, and the same touch
  // must work afterwards.
  world.answers.arrange({ path: '/payment', method: 'PUT', status: 500, body: '' });
  await makeDefault.click();
  await hands.press('OK');
  await expect(makeDefault).not.toBeChecked();
  await makeDefault.click();
  // The card moves to the front once it is the default.
  await hands.until(() => types() === 'CARD,PAYPAL');
  await expect(makeDefault).toBeChecked();
  await hands.press('Back');

  await hands.press(`Details of ${rider.customer.email}`);
  await hands.press('Remove');
  await hands.until(() => types() === 'CARD');

  await hands.press('Insurance');
  await hands.press('Get Started');
  await hands.press('Active');
  await hands.seeButton('Insurance ACTIVE');
  await hands.see('€12.50');

  // The message depends on the link alone, as no purchase is under way here.
  await follow(page, 'wallet?success=false');
  await hands.see('Package buy failed');
});
