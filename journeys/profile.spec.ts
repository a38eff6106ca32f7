import type { Page } from '@playwright/test';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import type { Rider } from '../sandbox/riders/riders.ts';
import { UNVERIFIED_RIDER } from '../sandbox/riders/sampleRiders.ts';
import { createVerification, DECISION_TIME } from '../sandbox/riders/verification.ts';
import type { World } from '../sandbox/world.ts';
import { expect, test } from './fixtures.ts';
import { button } from './page.ts';
import { handsOn, passGates, signIn, signUp } from './signIn.ts';

const CAR = 13;

const signInUnverified = (page: Page, world: World) =>
  signIn(
    page,
    world,
    world.sampleRiders.find(({ email }) => email === UNVERIFIED_RIDER),
  );

const carNeedsLicence = (world: World, rider: Rider) =>
  world
    .use(createRentals)
    .requirements(rider, CAR)
    .some(({ rentalRequirement }) => rentalRequirement === 'LICENSE');

test.describe('the account', () => {
  test.use({ tenant: 'summit', timezoneId: 'America/Los_Angeles' });

  test('is changed field by field; the rider is thanked once a request to delete it has arrived', async ({
    page,
    sandbox: { world },
  }) => {
    const { press, type, see, seeButton } = handsOn(page);
    await signIn(page, world);
    await page.goto('/profile');
    // The same day, also in a time zone west of Greenwich.
    await seeButton('Birthday: 17/05/1994');

    await press('Full Name: Mia Lindner');
    await type('First Name', 'Jan Peter');
    await type('Last Name', 'van der Berg');
    await expect(button(page, 'Save')).toBeEnabled();
    await button(page, 'Save').evaluate((save: HTMLElement) => [save.click(), save.click()]);
    await seeButton('Full Name: Jan Peter van der Berg');

    await press('Country: Austria');
    await press('Country: Austria');
    await type('Type to search', 'Po');
    await press('Portugal');
    await press('Save');
    await seeButton('Country: Portugal');

    await press('Helmet Size: Select helmet size');
    await page.getByText('XL', { exact: true }).click();
    await expect(page.getByRole('option', { selected: true })).toHaveText('XL');
    await press('Confirm');
    await seeButton('Helmet Size: XL');

    const saves = world.record
      .list({ method: 'PATCH', path: '/customers' })
      .map(({ body }) => body);
    expect(saves).toEqual([
      { firstName: 'Jan Peter', lastName: 'van der Berg' },
      { country: 'Portugal' },
      { customProperties: expect.objectContaining({ helmetSize: 'XL' }) },
    ]);

    await press('Email: mia@velmora.example');
    await type('Email', 'jonas@velmora.example');
    await press('Save');
    await see('This e-mail address is already in use.');
    await press('OK');
    await seeButton('Email: mia@velmora.example');
    await expect(page.getByRole('alertdialog')).toHaveCount(0);

    const letGo = world.answers.hold({ path: '/customers/request-deletion' });
    await press('Delete Account');
    await press('Delete');
    await world.record.until({ path: '/customers/request-deletion' });
    await expect(page.getByText('Thank you')).toHaveCount(0);
    letGo();
    await see('Thank you');
    expect(world.record.list({ path: '/customers/request-deletion' })).toHaveLength(1);
    await press('OK');
    await seeButton('Menu');
  });
});

test('a newcomer has to repeat the identity check, passes it, and is greeted by name in the chat', async ({
  page,
  sandbox: { world, clock },
}) => {
  const { press, see, seeButton, closeMenu } = handsOn(page);
  const rider = await signUp(page, world);
  await passGates(page, world, rider, 'verification');
  const check = async (choice: string) => {
    await press('Add Driving License');
    await page
      .getByRole('dialog', { name: 'Identity check' })
      .getByRole('button', { name: choice })
      .click();
  };
  const processing =
    'Please check your messages: we will inform you after the verification is done.';
  /** Lets the check be decided. Opening the wallet reloads the rider's record, as the poll does each minute. */
  const decide = async () => {
    clock.advance(DECISION_TIME);
    await press('Wallet');
    await press('Close');
  };

  await check('Cancel');
  await expect(button(page, 'Add Driving License')).toBeEnabled();
  expect(rider.customer.licenseVerificationState).toBe('UNVERIFIED');

  await check('Retry');
  await see(processing);
  await press('Close');
  await closeMenu();
  // A licence that is still being checked doesn't keep the rider from the payment step.
  await press('Complete your Profile: Wallet');
  await see('Payment method');
  await press('Back');
  await press('Menu');
  await decide();

  await press('Complete your Profile: Verification');
  await check('Pass');
  await see(processing);
  expect(carNeedsLicence(world, rider)).toBe(true);
  await press('Close');
  await decide();
  await seeButton('Complete your Profile: Wallet');
  expect(carNeedsLicence(world, rider)).toBe(false);

  await press('Menu');
  await press('Support chat');
  await see(/Hello Nora Brandt/);
  await press('Dismiss');
});

test.describe('the identity check as a web page', () => {
  test.use({ tenant: 'harbour' });

  test('closes when it is finished or the rider leaves it, and leaving it changes nothing', async ({
    page,
    sandbox: { world, clock },
  }) => {
    const { press, see, seeButton } = handsOn(page);
    const rider = await signInUnverified(page, world);
    const flow = page.locator('iframe[allow=camera]');
    const check = async (choice: string) => {
      await press('Add Driving License');
      await flow.contentFrame().getByRole('button', { name: choice }).click();
      await seeButton('Add Driving License');
    };

    await press('Add Driving License');
    const waysOut = [
      () => page.keyboard.press('Escape'),
      () => press('Close'),
      () => press('Back'),
    ];
    for (const leave of waysOut) {
      await expect(flow).toBeVisible();
      await leave();
      await press('Stay');
    }
    await press('Back');
    await press('Leave');
    await expect(flow).toHaveCount(0);
    await check('Cancel');
    expect(rider.customer.licenseVerificationState).toBe('UNVERIFIED');
    await check('Retry');
    await expect(button(page, 'Add Driving License')).toBeDisabled();

    clock.advance(DECISION_TIME);
    await page.reload();
    await press('Complete your Profile: Verification');
    await see(/^Please verify your driving license again/);
    // The check's last page may not lead back to the app.
    await press('Add Driving License');
    const address = await flow.getAttribute('src');
    world.use(createVerification).finish(address?.split('/').at(-1) ?? '');
    await press('Back');
    await press('Leave');
    await expect(button(page, 'Add Driving License')).toBeDisabled();
    clock.advance(DECISION_TIME);
    await page.goto('/profile');
    await seeButton('Driving License: Verified');
    expect(carNeedsLicence(world, rider)).toBe(false);
  });
});

test.describe('documents', () => {
  test.use({ tenant: 'nightline' });

  test('are ticked off once they are uploaded, and checked when all are there', async ({
    page,
    sandbox: { world },
  }) => {
    const { press, see } = handsOn(page);
    const { customer } = await signInUnverified(page, world);
    const choose = async (name: string) => {
      const chooser = page.waitForEvent('filechooser');
      await press(name);
      await (await chooser).setFiles('sandbox/assets/vehicles/car.png');
    };

    const letGo = world.answers.hold({
      method: 'PATCH',
      path: '/customers',
      status: 500,
      body: '',
    });
    await choose('Proof of Address');
    await expect(button(page, 'Proof of License')).toBeDisabled();
    letGo();
    await press('OK');
    await choose('Proof of Address');
    await expect.poll(() => world.riders.find(customer.id)?.fileIds).toHaveLength(1);
    await expect(button(page, 'Proof of License')).toBeEnabled();
    expect(customer.manualVerificationState).toBe('UNVERIFIED');

    await press('Proof of License');
    await press('Close');
    await press('Proof of License');
    await choose('Choose a picture');
    await see('You have edited your profile successfully');
    expect(customer.manualVerificationState).toBe('PROCESSING');
    await press('OK');
    await press('Menu');
    await see('Documents processing');
    await expect(button(page, 'Support chat')).toHaveCount(0);
  });
});
