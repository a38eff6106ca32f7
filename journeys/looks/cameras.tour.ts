import { createTerms } from '../../sandbox/riders/terms.ts';
import { holdBeforeCamera, setUpCamera } from '../camera.ts';
import { button, pressAll, shown } from '../page.ts';
import { signIn } from '../signIn.ts';
import { enter } from '../stations.ts';
import { CATEGORY, freeVehicles, parkedRide, sampleRider } from '../street.ts';
import { expect, tour } from './tour.ts';

setUpCamera();

tour('scanning, typing, and the parking photo', async ({ page, sandbox, look }) => {
  const { world } = sandbox;
  const [taken = 0, free = 0] = freeVehicles(world, CATEGORY.bike);
  parkedRide(world, taken, sampleRider(world, 1));
  await holdBeforeCamera(sandbox, taken);
  await signIn(page, world);
  await pressAll(page, 'Scan a vehicle');
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await look('camera/scan-refused');
  await pressAll(page, 'OK');
  await expect(button(page, 'Enter code instead')).toBeVisible();
  await look('camera/scan');
  await pressAll(page, 'Enter code instead');
  await look('camera/code', { keyboard: true });
  world.answers.arrange({ method: 'POST', path: '/rentals', delay: 4000 });
  await page.getByRole('textbox').fill(String(free));
  await expect(page.getByRole('status', { name: 'Unlocking...' })).toBeVisible();
  await look('camera/unlocking');
  await pressAll(page, 'Park', 'Stop Rental');
  await expect(button(page, 'Take a photo')).toBeEnabled();
  await look('camera/parking');
});

tour('reporting a damage', async ({ page, sandbox, look }) => {
  const { world } = sandbox;
  // Every fifth vehicle has a known damage.
  const id = freeVehicles(world, CATEGORY.moped).find((id) => id % 5 === 0) ?? 0;
  parkedRide(world, id);
  await holdBeforeCamera(sandbox, id);
  await signIn(page, world);
  await pressAll(page, 'Damage report');
  await expect(page.getByLabel(/: known damage$/)).toBeVisible();
  await look('damage/parts');
  await page.getByRole('button').filter({ visible: true }).last().click();
  await expect(shown(page, 'Take a photo')).toBeVisible();
  await look('damage/description-empty', { keyboard: true });
  await page.getByRole('textbox').fill('A long scratch from the front to the back, and a dent.');
  await pressAll(page, 'Add a photo');
  await expect(button(page, 'Take a photo')).toBeEnabled();
  await look('damage/camera');
  await pressAll(page, 'Take a photo');
  await expect(button(page, 'Save')).toBeEnabled();
  await look('damage/description');
  await pressAll(page, 'Save');
  await expect(shown(page, 'Thank you for reporting')).toBeVisible();
  await look('damage/thanks');
  await pressAll(page, 'OK');
  await expect(shown(page, 'Select damaged parts')).toBeVisible();
  await look('damage/parts-reported');
});

tour.describe(() => {
  tour.use({ tenant: 'summit' });

  tour('what comes up over the camera', async ({ page, sandbox, look }) => {
    const { world } = sandbox;
    await holdBeforeCamera(sandbox, freeVehicles(world, CATEGORY.moped)[0] ?? 0);
    world.use(createTerms).publish(2);
    await enter(page, world);
    await pressAll(page, 'Scan a vehicle');
    await expect(button(page, 'Next')).toBeVisible();
    await look('camera/tutorial');
    await pressAll(page, 'Next');
    await page.getByRole('checkbox').click();
    await pressAll(page, 'Done');
    await expect(shown(page, /^Please accept our Terms/)).toBeVisible();
    await look('camera/terms');
  });
});
