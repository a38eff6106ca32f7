/*
 * Presses buttons as a hasty rider does and checks that the second tap does nothing on whatever
 * has taken the first button's place. `tapTwice` does both taps; after it, trial clicks and the
 * sandbox's rentals show that the app stands just one step further. A trial click waits until a
 * button can be pressed but doesn't press it, so it leaves the state alone.
 */
import type { Page } from '@playwright/test';
import { CENTRE } from '../sandbox/city/geometry.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { dockingStationsOf } from '../sandbox/stations/docks.ts';
import { card, chooseWindow, dayAhead, LANTERN_SQUARE } from './booking.ts';
import { expect, test } from './fixtures.ts';
import { button, follow, pressAll, shown } from './page.ts';
import { enter, pressPin } from './stations.ts';
import { bodiesOf } from './street.ts';

/** Presses the button, and then whatever is at the same place. */
async function tapTwice(page: Page, name: string | RegExp) {
  // The taps below bypass Playwright's own checks, so this trial waits until the button is
  // visible, enabled and uncovered.
  await button(page, name).click({ trial: true });
  await button(page, name).evaluate(async (element: HTMLElement) => {
    // Measured before the click, since the button may be gone afterwards.
    const { x, y, width, height } = element.getBoundingClientRect();
    element.click();
    // Timed within the page: while the app is busy, this waits, too.
    await new Promise((resolve) => setTimeout(resolve, 250));
    // For a button at x 20, y 100, 200 wide and 40 high, the second tap lands at 160, 120.
    // `closest` climbs from an icon or text to its button; where there is none, nothing is
    // pressed.
    document
      .elementFromPoint(x + width * 0.7, y + height / 2)
      ?.closest('button')
      ?.click();
  });
}

test.use({ permissions: ['geolocation'], geolocation: CENTRE });

test.describe('from a dock', () => {
  test.use({ tenant: 'harbour' });

  test('a rider who double-taps every button rides like everybody else', async ({
    page,
    sandbox: { world },
  }) => {
    // Without a photo and a confirmation, Stop Rental leads straight to the rating.
    world.settings.set('rental', { takePhotoAfterRental: false, endRentalConfirmation: false });
    world.settings.set('dockingStations', { manualVehicleSelection: false });
    world.settings.set('support.methods', { phone: '' });
    world.settings.set('booking', { booking: false });
    const rider = await enter(page, world);
    // Asks this rider about the newsletter.
    await page.addInitScript(() => localStorage.removeItem('newslettersChecked'));
    // The script added above runs when a page loads, so this one has to be loaded again.
    await page.reload();
    // Read anew at each call. The empty list doesn't limit the states, so an unwanted second
    // rental would show up here as well.
    const states = () =>
      world
        .use(createRentals)
        .of(rider, [])
        .map(({ state, phaseState }) => `${state} ${phaseState}`);
    const [dock] = dockingStationsOf(world);
    if (!dock) throw new Error('No dock');
    await pressPin(page, dock.position.coordinates, dock.name);

    await tapTwice(page, /^Bike \(/);
    await button(page, 'Reservation').click({ trial: true });
    // Four sheets and questions open over the vehicle's.
    await button(page, 'Filter vehicles').click();
    await page.getByRole('checkbox', { name: 'Car' }).click();
    await tapTwice(page, 'Go');
    await button(page, 'Radar').click();
    await tapTwice(page, 'Set radar');
    await button(page, 'Reservation').click({ trial: true });
    expect(states()).toEqual([]);
    await tapTwice(page, 'Reservation');
    await tapTwice(page, 'No');
    await button(page, 'Add time').click();
    await tapTwice(page, 'Buy');
    await button(page, 'Rent').click({ trial: true });
    // A reservation has no phase yet, hence the word `undefined`.
    expect(states()).toEqual(['RESERVATION undefined']);
    await tapTwice(page, 'Rent');
    await tapTwice(page, 'Park');
    await button(page, 'Drive').click({ trial: true });
    // Drive is offered now; had the second tap pressed it, the ride would no longer be parking.
    expect(states()).toEqual(['ACTIVE PARKING']);
    world.clock.advance(120_000);
    await button(page, 'Filter vehicles').click();
    await page.getByRole('checkbox', { name: 'Car' }).click();
    await tapTwice(page, 'Go');
    await button(page, 'Stop Rental').click({ trial: true });
    expect(states()).toEqual(['ACTIVE PARKING']);
    await tapTwice(page, 'Stop Rental');
    await expect(shown(page, 'Rate your ride')).toBeVisible();
    await button(page, 'Done').click();

    await tapTwice(page, 'Menu');
    await button(page, 'Tutorial').click({ trial: true });
  });
});

test('the second tap of a double tap presses nothing on the next screen', async ({
  page,
  sandbox: { world },
}) => {
  world.settings.set('booking', { properties: { featuresDescriptionScreen: true } });
  world.settings.set('rental', { showAdditionsScreen: true });
  await enter(page, world);
  await button(page, 'Menu').click();
  await tapTwice(page, 'Wallet');
  await button(page, 'Add payment method').click({ trial: true });

  await follow(page, `map?bookingBranchId=${LANTERN_SQUARE}`);
  const day = await dayAhead(page, 2);
  await chooseWindow(page, [day, '10:00'], [day, '12:00']);
  await card(page, 'City car').getByRole('button', { name: 'Select' }).click();
  await expect(page.getByRole('tab', { name: 'FEATURES' })).toBeVisible();
  await tapTwice(page, 'Next');
  // Had the second tap counted, the app would already have left the screen with the additions.
  await button(page, 'Next').click({ trial: true });
  await expect(shown(page, 'Child seat')).toBeVisible();
});

test('a double tap on a payment provider opens its page once', async ({
  page,
  sandbox: { world },
}) => {
  await enter(page, world);
  await pressAll(page, 'Menu', 'Wallet', 'Add payment method');
  await tapTwice(page, 'PayPal');
  await button(page, 'PayPal').click({ trial: true });
  // The app's own page and a single one for PayPal.
  expect(page.context().pages()).toHaveLength(2);
  expect(bodiesOf(world, '/payment/paypal')).toHaveLength(1);
});
