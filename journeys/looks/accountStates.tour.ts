/*
 * Leads the app into account states that an ordinary sign-in doesn't show, and calls `look` with a
 * name at each of them. The tours change the sandbox's world, or the customer object that signing
 * in returns, and then load the page so that the app picks up the change. Nothing is reset at the
 * end of a tour, but the loop over the notices has to restore the customer between its rounds.
 */
import { UNVERIFIED_RIDER } from '../../sandbox/riders/sampleRiders.ts';
import { createTutorials } from '../../sandbox/tenants/tutorials.ts';
import { button, pressAll } from '../page.ts';
import { handsOn, signIn } from '../signIn.ts';
import { drawer, signInAs } from './account.ts';
import { expect, tour } from './tour.ts';

tour('further terms, and no more codes', async ({ page, sandbox: { world }, look }) => {
  const { press, type, see } = handsOn(page);
  const phone = '+436605550188';
  const termsAndConditions = { additionalTermsAndConditionsText: 'House rules of the campus' };
  const body = { branchId: 2, termsAndConditions };
  world.answers.arrange({
    method: 'GET',
    path: '/termsandconditions',
    status: 200,
    body,
    times: 0,
  });
  // Stored before the app starts, under a key that ends in the phone number, so that three resends
  // already count as used and the next one is refused.
  await page.addInitScript((phone) => localStorage.setItem(`resend${phone}`, '3'), phone);
  await page.goto('/login');
  await press('Enter your phone number');
  await type('Your phone number', phone);
  // The two usual consents and the further terms. The count is awaited first because `all()` takes
  // the switches present at that moment and doesn't wait for more.
  await expect(page.getByRole('switch')).toHaveCount(3);
  for (const each of await page.getByRole('switch').all()) await each.click();
  await look('signin/phone-further-terms');
  await pressAll(page, 'Next', 'Resend Code');
  await see('You cannot resend more than 3 times.');
  await page.getByRole('textbox', { name: 'Enter the code sent.' }).focus();
  await look('signin/code-spent', { keyboard: true });
});

tour('a licence to be shown again', async ({ page, sandbox: { world }, look }) => {
  const { see, seeButton } = handsOn(page);
  const { customer } = await signInAs(page, world, UNVERIFIED_RIDER);
  await seeButton('Add Driving License');
  // This is the backend's own record, so the app sees the new state once it has reloaded.
  customer.licenseVerificationState = 'RETRY';
  await page.reload();
  await see('Verification');
  await pressAll(page, 'Menu');
  await see(/^Please (retry to )?verify your driving license/);
  await look('profile/drawer-retry', drawer);
  await page.getByText(/^Please (retry to )?verify your driving license/).click();
  await expect(button(page, 'Add Driving License')).toBeVisible();
  await look('verification/retry');
});

tour('the other notices of the account', async ({ page, sandbox: { world }, look }) => {
  const { press, see, closeMenu } = handsOn(page);
  const { customer } = await signIn(page, world);
  await press('Menu');
  await press('Support chat');
  await expect(button(page, 'Dismiss')).toBeVisible();
  await look('help/chat', drawer);

  // A copy, because the rounds below write into `customer` itself.
  const whole = { ...customer };
  for (const [name, lack, notice, step] of [
    ['processing', { licenseVerificationState: 'PROCESSING' }, 'Documents processing', ''],
    ['payment', { paymentState: 'NONE' }, 'Charge Payment Balance', '3/3'],
    ['incomplete', { street: '' }, 'Complete your Profile', '1/3'],
  ] as const) {
    // First restores the whole customer, then takes one thing away. In the second round the
    // licence is back to its old state and only the payment is lacking.
    Object.assign(customer, whole, lack);
    await page.goto('/');
    await press('Menu');
    await see(notice);
    await look(`profile/drawer-${name}`, drawer);
    await closeMenu();
    // The round with an empty step has no banner to look at, so it ends with the drawer.
    if (!step) continue;
    await see(step);
    await look(`profile/banner-${name}`);
  }
});

tour('a tutorial of one slide that must be read', async ({ page, sandbox: { world }, look }) => {
  world.settings.set('tutorial', { mandatory: true });
  // Replaced before signing in, so that the app can't load the usual tutorials first. Opening the
  // menu then triggers this one.
  world.use(createTutorials).replace([
    {
      id: 5,
      trigger: ['MENU'],
      slides: [
        { title: 'Your account', description: 'Here you find help, your data and your rides.' },
      ],
      vehicleCategoryIds: [],
      singleView: false,
      doNotShowAgain: false,
      customerSupport: false,
    },
  ]);
  await signIn(page, world);
  await page.goto('/');
  await pressAll(page, 'Menu');
  await handsOn(page).see('Your account');
  await look('tutorial/single');
});
