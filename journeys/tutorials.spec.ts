import { createTutorials } from '../sandbox/tenants/tutorials.ts';
import { expect, test } from './fixtures.ts';
import { signIn } from './signIn.ts';

test('a rider who opens the menu for the first time sees its tutorial', async ({
  page,
  sandbox,
}) => {
  sandbox.world.use(createTutorials).replace([
    {
      id: 5,
      trigger: ['MENU'],
      slides: [
        { title: 'Your account', description: 'Here you find your rides.' },
        { title: 'Help', description: 'And whom to call.' },
      ],
      vehicleCategoryIds: [],
      singleView: false,
      doNotShowAgain: false,
      customerSupport: false,
    },
  ]);
  // Only tenants with both modes have a button that does nothing but open the menu.
  sandbox.world.settings.set('booking', { booking: true, freeFloating: true });
  sandbox.world.settings.set('tutorial', { mandatory: true });
  await signIn(page, sandbox.world);
  // Reloads, because the sign-in may still be on its way to the map and would close the menu.
  await page.goto('/');
  const menu = page.getByRole('button', { name: 'Menu' });
  const firstRow = page.getByRole('button', { name: 'Rides', exact: true });

  await menu.click();
  await expect(page.getByText('Your account')).toBeInViewport();
  // The back key doesn't close a mandatory tutorial.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('And whom to call.')).toBeInViewport();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(firstRow).toBeInViewport();

  await page.keyboard.press('Escape');
  await menu.click();
  await expect(firstRow).toBeInViewport();
});
