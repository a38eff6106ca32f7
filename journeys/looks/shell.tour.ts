/*
 * Pictures the app's frame around its main screens: start, help, tutorials, the card shown after a
 * crash, and requests for permissions. Some states can be reached by pressing, others are forced
 * by an arranged answer, a change in the sandbox or an action sent straight to the app's store.
 */
import { createTutorials } from '../../sandbox/tenants/tutorials.ts';
import { follow } from '../page.ts';
import { handsOn, signIn } from '../signIn.ts';
import { dispatch, openRoute, seeAlert, seeSpinner } from './account.ts';
import { expect, tour } from './tour.ts';

tour('the start', async ({ page, sandbox: { world }, look }) => {
  world.answers.arrange({ path: '/api/tenant', status: 503, times: 0 });
  await page.goto('/');
  await seeAlert(page);
  await look('shell/unreachable');
  // The failure has no limit, so without this line 'Retry' would run into it again. The settings
  // then hang instead, which holds the app on its splash screen.
  world.answers.clear();
  world.answers.arrange({ path: '/settings', hang: true });
  await handsOn(page).press('Retry');
  await world.record.until({ path: '/settings' });
  await look('shell/splash');
  // A required version this high is above the app's own, so after the reload the app asks for an
  // update instead of starting.
  world.settings.requireVersion('99.0.0');
  await page.reload();
  await handsOn(page).seeButton('Update');
  await look('shell/update');
});

tour('help', async ({ page, sandbox: { world }, look }) => {
  const { press, see } = handsOn(page);
  // These pages load inside an iframe, so a heading within the frame is the sign that the content
  // has arrived. Closing the page at the end lets the next one be opened.
  const lookAtPage = async (name: string) => {
    await expect(page.frameLocator('iframe').getByRole('heading').first()).toBeVisible();
    await look(`help/${name}`);
    await press('Close');
  };
  await signIn(page, world);
  await press('Menu');
  await press('Help Center');
  await lookAtPage('faq');
  await press('Menu');
  await press('Riding safely');
  await lookAtPage('own-link');
  await openRoute(page, 'Terms');
  await lookAtPage('terms');
  await openRoute(page, 'Privacy');
  await lookAtPage('privacy');
  await openRoute(page, 'Feedback');
  await lookAtPage('contact');
  // Set up after the contact page was pictured in full, because from here on its request is never
  // answered.
  await page.route('**/contact?*', () => {});
  await openRoute(page, 'Feedback');
  await seeSpinner(page);
  await look('help/contact-loading');
  await press('Close');
  await openRoute(page, 'Debug');
  await see('Enter code');
  await look('shell/debug');
});

tour('tutorials', async ({ page, sandbox: { world }, look }) => {
  const { press, see, seeButton } = handsOn(page);
  await signIn(page, world);
  await press('Menu');
  await press('Tutorial');
  await see('Find one nearby');
  await look('tutorial/first');
  // Runs for slides 1, 2 and 3, so three presses lead from the first slide to the fourth, where
  // 'Done' takes the place of 'Next'.
  for (let slide = 1; slide < 4; slide++) await press('Next');
  await seeButton('Done');
  await look('tutorial/last');
  await press('Done');
  // With the tenant's own tutorials gone, the app falls back to the ones it brings along.
  world.use(createTutorials).replace([]);
  await follow(page, 'tutorial');
  await see('Electric Engine');
  await look('tutorial/built-in');
});

tour.describe('a screen that fails', () => {
  // The tour below provokes a TypeError on purpose. The group keeps this allowance away from the
  // other tours, where such an error would be a real one.
  tour.use({ allowedErrors: [/TypeError/] });

  tour('gives way to a card', async ({ page, sandbox: { world }, look }) => {
    await signIn(page, world);
    // The app expects an object here, and null makes a screen throw while it draws itself.
    await dispatch(page, { type: '[AUTH] set netinfo', payload: null });
    await handsOn(page).seeButton("Alright, let's try again");
    await look('shell/error');
  });
});

tour('a permission that was refused', async ({ page, sandbox: { world }, look }) => {
  const { press, see } = handsOn(page);
  await signIn(page, world);
  await press('Locate me');
  await see('Location Permissions');
  await look('shell/location');
  // Browsers ask for the camera themselves, so only phones show this screen.
  const payload = { type: 'camera', headerTitle: 'PermissionManagement.headerCamera' };
  await dispatch(page, { type: '[AUTH] set state permission', payload });
  await see('Camera Permissions');
  await look('shell/camera');
});
