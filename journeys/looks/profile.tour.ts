/*
 * Walks a rider's drawer and account through a browser and hands each state worth a picture to
 * `look` under a name. The tours sign in first, then change the sandbox's customer, settings or
 * answers in place, and load the page again so that the app picks the change up. Before a picture
 * they mostly wait for a text or button that belongs to the new state, because a picture taken too
 * early would show the state before it.
 */
import { UNVERIFIED_RIDER } from '../../sandbox/riders/sampleRiders.ts';
import { pressAll } from '../page.ts';
import { handsOn, signIn } from '../signIn.ts';
import { drawer, seeSpinner, signInAs, slashes } from './account.ts';
import { expect, tour } from './tour.ts';

const typing = { keyboard: true };

tour('the drawer', async ({ page, sandbox: { world }, look }) => {
  const { see, seeButton } = handsOn(page);
  // Each name doubles as the link's url. That is enough here, because the tour looks for the
  // link's button but never opens it.
  const links = ['Prices', 'Where to park'].map((name) => ({ name, url: name, active: true }));
  world.settings.set('navigation', {
    custom_link_collections: [{ name: 'Good to know', icon: 'info', active: true, links }],
  });
  const { customer } = await signIn(page, world);
  await pressAll(page, 'Menu');
  await see('Mia Lindner');
  await look('profile/drawer', drawer);

  // This edits the customer object that the sandbox holds, not the page. Without the reload after
  // it, the drawer would still show the data it loaded before.
  Object.assign(customer, { lastName: 'Oberhuber-Lindqvist', ridesKilometers: 12_345.6 });
  await page.reload();
  await pressAll(page, 'Menu', 'Good to know');
  await seeButton('Prices');
  // Opening the group of links can leave the drawer scrolled, so the long name is brought back
  // into view before the picture.
  await page.getByText(/Oberhuber/).scrollIntoViewIfNeeded();
  await look('profile/drawer-long', drawer);

  Object.assign(customer, {
    firstName: 'Maximiliane Theodora',
    lastName: 'Schwarzenberger-Hinterleitner',
  });
  await page.goto('/');
  await pressAll(page, 'Menu');
  await see(/Schwarzenberger/);
  await look('profile/drawer-longest', drawer);
});

tour('what the account lacks', async ({ page, sandbox: { world }, look }) => {
  const { press, see, seeButton, closeMenu } = handsOn(page);
  const { customer } = await signInAs(page, world, UNVERIFIED_RIDER);
  await press('Close');
  await see('Documents missing');
  await look('profile/drawer-unverified', drawer);
  await closeMenu();
  await see('Verification');
  await look('profile/banner');

  customer.licenseVerificationState = 'REJECTED';
  await page.reload();
  await press('Menu');
  await see('Documents rejected');
  await look('profile/drawer-rejected', drawer);

  // With `times: 0` the failure holds for any number of requests, so a repeated request cannot
  // succeed and replace the error before the picture.
  world.answers.arrange({ path: '/customers', status: 500, body: {}, times: 0 });
  await page.goto('/profile');
  await seeButton('Try again');
  await look('account/failed');
});

tour.describe('the account', () => {
  tour.use({ tenant: 'summit' });

  tour('its editors and its end', async ({ page, sandbox: { world }, look }) => {
    const { press, see, seeButton } = handsOn(page);
    // Playwright matches names by substring and ignores case unless told otherwise. Without
    // `exact`, 'Day' would also match a field named 'Birthday'.
    const field = (name: string) => page.getByRole('textbox', { name, exact: true });
    // A row is a button that holds its title next to other content, so it is found by the exact
    // text inside it and not by its whole name.
    const row = (name: string) =>
      page
        .getByRole('button')
        .filter({ has: page.getByText(name, { exact: true }), visible: true });
    const { customer } = await signIn(page, world);
    customer.email = 'maximiliane.oberhuber-lindqvist@velmora.example';
    await page.goto('/profile');
    await see('Full Name');
    await look('account/rows');

    // The key names the picture, the first entry is the title of the row to click and the second
    // the label of the field to focus. For `phone`, the row 'Phone' opens, 'Your phone number'
    // gets the focus, and the picture is `account/phone`.
    const editors = {
      name: ['Full Name', 'Last Name'],
      email: ['Email', 'Email'],
      birthday: ['Birthday', 'Day'],
      phone: ['Phone', 'Your phone number'],
      city: ['City', 'City'],
      street: ['Street', 'Street'],
      postcode: ['Postcode', 'Postcode'],
    } as const;
    for (const [name, [title, label]] of Object.entries(editors)) {
      await row(title).click();
      await field(label).focus();
      await look(`account/${name}`, { ...typing, ...slashes });
      await press('Close');
    }
    // The country, the newsletters and the helmet size have no text field to focus, so they are
    // handled outside the loop.
    await row('Country').click();
    await seeButton('Save');
    await look('account/country');
    await pressAll(page, /Austria$/);
    await seeButton('Austria');
    await look('account/countries');
    await press('Austria');
    await press('Close');
    await row('Newsletters').click();
    await seeButton('Save');
    await look('account/newsletters');
    await press('Close');
    await row('Helmet Size').click();
    await expect(page.getByRole('option', { selected: true })).toBeVisible();
    await look('account/helmet');
    // The request to save never gets its answer, which keeps the spinner on screen for the
    // picture. Loading the profile again afterwards leaves that waiting page behind.
    world.answers.arrange({ method: 'PATCH', path: '/customers', hang: true });
    await press('Confirm');
    await seeSpinner(page);
    await look('account/saving');

    await page.goto('/profile');
    await press('Delete Account');
    await see('REMEMBER:');
    await look('account/delete');
    await press('Delete');
    await see('Thank you');
    await look('account/deleted');
  });
});
