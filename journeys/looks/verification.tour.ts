/*
 * Photographs how a licence is checked: by a kit, by a web flow inside the page, and by
 * photographed documents. The first tour is one chain from loading through failure, retry and
 * processing to the finished check, so its steps can't change places. Answers are arranged ahead
 * of the request they are meant for, and the rider's state is changed directly in the sandbox.
 */
import { UNVERIFIED_RIDER } from '../../sandbox/riders/sampleRiders.ts';
import { holdBeforeCamera, setUpCamera } from '../camera.ts';
import { button, shown } from '../page.ts';
import { handsOn, signIn } from '../signIn.ts';
import { openRoute, seeSpinner, signInAs } from './account.ts';
import { expect, tour } from './tour.ts';

setUpCamera();

tour('by a kit', async ({ page, sandbox: { world }, look }) => {
  const { press, see, seeButton } = handsOn(page);
  world.answers.arrange({ path: '/verification/init', hang: true });
  const { customer } = await signInAs(page, world, UNVERIFIED_RIDER);
  // Makes sure the hanging answer has met its request. Otherwise the failure arranged further down
  // could be used up by this first request instead of the one after the reload.
  await world.record.until({ path: '/verification/init' });
  await seeSpinner(page);
  await look('verification/loading');
  world.answers.arrange({ path: '/verification/init', status: 500, body: '' });
  await page.reload();
  await shown(page, 'Verification').click();
  await see(/^We could not prepare the check/);
  await look('verification/failed');
  await press('Try again');
  await seeButton('Add Driving License');
  await look('verification/open');
  await press('Add Driving License');
  await seeButton('Pass');
  await look('verification/kit');
  await press('Pass');
  await see(/^Please check your messages. we will inform you after/);
  await look('verification/processing');
  // Stands in for the result of the check. The app doesn't know of this change until `goto` loads
  // it afresh.
  customer.licenseVerificationState = 'VERIFIED';
  await page.goto('/');
  await seeButton('Menu');
  await openRoute(page, 'DrivingLicense');
  // The button is disabled once the licence is verified, so it tells this screen from the earlier
  // one with the same button.
  await expect(button(page, 'Add Driving License')).toBeDisabled();
  await look('verification/done');
});

tour.describe('in a web flow', () => {
  tour.use({ tenant: 'harbour' });

  tour('inside the page', async ({ page, sandbox: { world }, look }) => {
    await signInAs(page, world, UNVERIFIED_RIDER);
    await handsOn(page).press('Add Driving License');
    // The check runs in an iframe here, so its button is looked for inside the frame.
    await expect(page.frameLocator('iframe').getByRole('button', { name: 'Pass' })).toBeVisible();
    await look('verification/web');
  });
});

tour.describe('by documents', () => {
  tour.use({ tenant: 'nightline' });

  tour('chosen and photographed', async ({ page, sandbox, look }) => {
    const { press, seeButton } = handsOn(page);
    await holdBeforeCamera(sandbox, 1001);
    await signInAs(page, sandbox.world, UNVERIFIED_RIDER);
    await seeButton('Proof of Address');
    await look('verification/documents');
    await press('Proof of License');
    // Waiting until the button is enabled avoids a picture of a camera that can't take a photo
    // yet.
    await expect(button(page, 'Take a photo')).toBeEnabled();
    await look('verification/camera');
    // Holds the upload open, so the other document's button stays disabled while the picture is
    // taken.
    sandbox.world.answers.arrange({ path: '/files/', hang: true });
    await press('Take a photo');
    await expect(button(page, 'Proof of Address')).toBeDisabled();
    await look('verification/sending');
  });

  tour('checked', async ({ page, sandbox: { world }, look }) => {
    await signIn(page, world);
    await handsOn(page).seeButton('Menu');
    await openRoute(page, 'DrivingLicense');
    await expect(button(page, 'Proof of Address')).toBeDisabled();
    await look('verification/documents-done');
  });
});
