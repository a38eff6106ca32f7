/*
 * Buys credit, memberships and passes as a rider with a card, and follows the money into the rides
 * they pay for. Each test signs in through `asJonas`, which returns the rider's record and short
 * ways to press and see. Rides are mostly made directly in the backend with `takeRide` or
 * `rideTenMinutes`, so the page has to be opened or loaded again before it shows them. `chargesOf`
 * gives the final word: the amounts in cents, in order, that the card has paid.
 */
import type { Page } from '@playwright/test';
import { createCity } from '../sandbox/city/city.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { createTutorials } from '../sandbox/tenants/tutorials.ts';
import {
  chargesOf,
  plainVehicle,
  riderNamed,
  rideTenMinutes,
  takeRide,
} from '../sandbox/wallet/wallet.fixture.ts';
import type { World } from '../sandbox/world.ts';
import { expect, test } from './fixtures.ts';
import { button, pressAll, tapPin } from './page.ts';
import { handsOn, signIn, tabOf } from './signIn.ts';

/**
 * The same numbers as `cityCar` and `van` in `CATEGORY` of street.ts.
 */
const CAR = 15;
const VAN = 16;
/**
 * The rider stands here, and the van is placed here too.
 */
const place = { latitude: 48.2067034, longitude: 16.3701653 };
test.use({ permissions: ['geolocation'], geolocation: place });

/** Jonas has a card and no balance. */
async function asJonas(page: Page, world: World) {
  const jonas = riderNamed(world, 'jonas');
  // Without photo, confirmation and tutorials, nothing comes between the presses that the tests
  // list.
  world.settings.set('rental', { takePhotoAfterRental: false, endRentalConfirmation: false });
  world.use(createTutorials).replace([]);
  // `signIn` needs the sample rider, not the record in `jonas`. If none had this id, it would be
  // given `undefined` and sign in the first one.
  await signIn(
    page,
    world,
    world.sampleRiders.find(({ id }) => id === jonas.id),
  );
  const press = (...names: (string | RegExp)[]) => pressAll(page, ...names);
  return { jonas, press, see: handsOn(page).see };
}

test.describe('harbour', () => {
  test.use({ tenant: 'harbour' });

  test('a rider buys credit once though the connection breaks, and finds the ride it paid for in the history', async ({
    page,
    sandbox: { world },
  }) => {
    const { jonas, press, see } = await asJonas(page, world);
    // When a connection breaks, the browser repeats the request by itself.
    world.answers.arrange({ path: '/packages/buy', drop: true, afterEffect: true });
    await press('Menu', 'Wallet', 'Add funds', 'Add €12.00 for €10.80', 'Credit Card', 'BUY', 'OK');
    await see('€12.00');
    await expect(page.getByRole('button', { name: 'Vouchers 1' })).toBeVisible();

    // The ride happens in the backend only, so the wallet is closed and opened again to show it:
    // €12.00 less €3.20 leaves €8.80.
    takeRide(world, jonas);
    await press('Close', 'Menu', 'Wallet');
    await see('€8.80');
    await press('Balance History');
    await see('+€12.00');
    await press(/-€3\.20/);
    await see('Total: €0.00');
    // The card has paid €10.80 once, although the purchase was sent twice. The ride adds nothing,
    // because the balance has covered it.
    expect(chargesOf(world, jonas)).toEqual([1080]);
  });
});

test('a membership and a promotion code make a ride cheaper, as promised', async ({
  page,
  sandbox: { world, url },
}) => {
  const { jonas, press, see } = await asJonas(page, world);
  await press('Menu', 'Wallet', /^Membership/, 'Get Started', 'Become a member');
  await see('€6.90/monthly');
  // A cancelled membership still counts until it runs out, so the ride below gets its reduction of
  // €0.48.
  await press('Buy', 'OK', /^Membership/, 'Cancel Membership');
  await see('EXPIRING');

  await page.goto(`${url}/promotions?code=FOURRIDES`);
  await press('OK');
  await see('4/4 trips €0.50 off each rental');

  rideTenMinutes(world, jonas);
  await page.goto(url);
  await press('Stop Rental');
  // The ride costs €3.20 before the reductions: less €0.48 and €0.50, that leaves €2.22.
  for (const text of ['-€0.48', '-€0.50', 'Total: €2.22']) await see(text);
  await press('Done', 'Menu', 'Promotions');
  await see('3/4 trips €0.50 off each rental');
  // €6.90 for the membership, then €2.22 for the ride.
  expect(chargesOf(world, jonas)).toEqual([690, 222]);
});

test('a rider who keeps tapping Confirm buys the pass once', async ({
  page,
  sandbox: { world },
}) => {
  const { press } = await asJonas(page, world);
  await press('Menu', 'Ride Pass', /^Three rides/, 'Back', /^Day pass/, 'Buy');
  // A trial waits until the button could be clicked, but doesn't click. So the loop below starts
  // when the sheet has come to rest.
  await button(page, 'Confirm').click({ trial: true });
  // The thanks wait for the new list. Until then the button stays busy.
  world.answers.arrange({ path: '/vouchers', delay: 1000 });
  // Presses the button in every frame until its sheet has slid out.
  const presses = await button(page, 'Confirm').evaluate(async (confirm: HTMLButtonElement) => {
    let taken = 0;
    while (confirm.isConnected) {
      const { x, y, width } = confirm.getBoundingClientRect();
      // Counts the frames in which the button is enabled, before pressing it. The first press has
      // to disable it by the next frame and for good, which leaves the count at 1.
      if (!confirm.disabled) taken++;
      // Presses only where a finger would hit the button, not when something else lies over this
      // point near its upper edge.
      if (confirm.contains(document.elementFromPoint(x + width / 2, y + 4))) confirm.click();
      await new Promise(requestAnimationFrame);
    }
    return taken;
  });
  expect(presses).toBe(1);
  await press('OK');
  // The list has to match in length too, so a second purchase would fail. The pass is the one
  // opened last, not the one left with 'Back'.
  expect(world.record.list({ method: 'POST', path: '/packages/buy' })).toMatchObject([
    { body: { packageCode: 'PASS_DAY' } },
  ]);
});

test.describe('nightline', () => {
  test.use({ tenant: 'nightline' });

  test('a rider needs a pass for a van, which the bank has to approve', async ({
    page,
    sandbox: { world, url },
  }) => {
    const van = plainVehicle(world, VAN);
    world.use(createCity).vehicles.place(van.id, [place.longitude, place.latitude]);
    const { jonas, press, see } = await asJonas(page, world);
    // With this behaviour, 'Confirm' opens a page of the bank in a new tab, where `buyPass` gives
    // the answer.
    Object.assign(jonas.paymentSources[0] ?? {}, { behaviour: 'ASKS_BANK' });
    const buyPass = async (answer: 'Confirm' | 'Decline') => {
      await press(/^Three rides/, 'Buy');
      const bank = await tabOf(page, () => press('Confirm'));
      await bank.getByRole('button', { name: answer }).click();
    };
    const tapVan = (name: string) => tapPin(page, button(page, name), 392);

    await tapVan('See requirements');
    await press('See requirements', 'Purchase ride pass');
    await buyPass('Decline');
    await see('Ride pass purchase failed');
    await press('OK');
    // A purchase that the bank has declined costs nothing.
    expect(chargesOf(world, jonas)).toEqual([]);

    await buyPass('Confirm');
    await press('OK');
    await see('3 of 3 rentals left');
    // Uses up all three rentals of the pass, so the next ride has to be paid in full.
    for (let ride = 0; ride < 3; ride++) takeRide(world, jonas);
    await page.goto(`${url}/buyRidePass`);
    await see('USED UP');
    const { price, vehicle } = takeRide(world, jonas);
    expect(price?.priceGross).toBe(3.2);
    // Moves the vehicle aside, because its pin would cover the van's.
    world.use(createCity).vehicles.place(vehicle.id, [place.longitude + 0.002, place.latitude]);

    await buyPass('Confirm');
    await press('OK');
    await see('Active:');
    // The first pass, the fourth ride and the second pass: €7.50, €3.20 and €7.50. The three rides
    // on the pass don't appear.
    expect(chargesOf(world, jonas)).toEqual([750, 320, 750]);
    await page.goto(url);
    await tapVan('Reservation');
    await press('Reservation');
    // The press returns before the backend has the reservation, so the test asks until it is
    // there.
    await expect
      .poll(() => world.use(createRentals).of(jonas, ['RESERVATION']))
      .toMatchObject([{ vehicle: { id: van.id } }]);
  });
});

test.describe('meadow', () => {
  test.use({ tenant: 'meadow' });

  test('a rider needs a balance for a car, and buys it from the list of requirements', async ({
    page,
    sandbox: { world, url },
  }) => {
    const car = plainVehicle(world, CAR);
    const { jonas, press, see } = await asJonas(page, world);
    // Opens the car by its address, without having to find its pin on the map.
    await page.goto(`${url}/map?vehicleId=${car.id}`);
    await press('See requirements');
    await see('You need a balance of €10 for a car.');
    // The package brings €12.00, which is enough for the €10 that a car requires.
    await press('Buy Package', 'Add €12.00 for €10.80', 'BUY', 'OK');
    await see('€12.00');
    await page.goto(`${url}/map?vehicleId=${car.id}`);
    await press('Reservation');
    await expect
      .poll(() => world.use(createRentals).of(jonas, ['RESERVATION']))
      .toMatchObject([{ vehicle: { id: car.id } }]);
  });
});
