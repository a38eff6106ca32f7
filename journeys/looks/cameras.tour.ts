/*
 * Captures the screens that use the camera: scanning, typing a code instead, unlocking, the
 * parking photo and the report of a damage. Each tour picks a vehicle from the sandbox world and
 * holds its code before the camera before the rider signs in, so the scanner finds it as soon as
 * it opens. Which vehicle is held decides the outcome, a refusal or an unlocked ride. Short-lived
 * states are stretched by delaying an answer or by stopping timers and animations.
 */
import type { Page } from '@playwright/test';
import { addBookings } from '../../sandbox/bookings/due.fixture.ts';
import { createTerms } from '../../sandbox/riders/terms.ts';
import { LANTERN_SQUARE, placeOf } from '../booking.ts';
import { holdBeforeCamera, setUpCamera } from '../camera.ts';
import { button, pressAll, shown } from '../page.ts';
import { signIn } from '../signIn.ts';
import { enter } from '../stations.ts';
import { CATEGORY, freeVehicles, parkedRide, sampleRider } from '../street.ts';
import { expect, tour } from './tour.ts';

// Called outside the tours, so it holds for the whole file. The tour of the booked car sets just a
// position and relies on the permission for it from here.
setUpCamera('geolocation');

/** Keeps the open padlock on the screen, by dropping the timer of one second that would close it. */
const holdPause = (page: Page) =>
  page.evaluate(() => {
    // Kept so that the replacement can pass other timers on instead of calling itself. Any timer
    // of exactly 1000 ms is dropped, not just that of the padlock. It returns 0, which no real
    // timer has, so clearing it later does nothing.
    const start = window.setTimeout;
    Object(window).setTimeout = (work: TimerHandler, delay?: number, ...rest: unknown[]) =>
      delay === 1000 ? 0 : start(work, delay, ...rest);
  });

tour('scanning, typing, and the parking photo', async ({ page, sandbox, look }) => {
  const { world } = sandbox;
  // The ids fall back to 0 when too few vehicles are free. The first is for the refused scan, the
  // second for the typed code.
  const [taken = 0, free = 0] = freeVehicles(world, CATEGORY.bike);
  // Another rider has this vehicle, so scanning it ends in a refusal.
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
  // Holds back the start of the rental for four seconds, long enough to look at "Unlocking...".
  world.answers.arrange({ method: 'POST', path: '/rentals', delay: 4000 });
  // No button follows, because a complete code is sent by itself.
  await page.getByRole('textbox').fill(String(free));
  await expect(page.getByRole('status', { name: 'Unlocking...' })).toBeVisible();
  await look('camera/unlocking');
  await pressAll(page, 'Park', 'Stop Rental');
  await expect(button(page, 'Take a photo')).toBeEnabled();
  await look('camera/parking');
});

tour('a scan unlocks', async ({ page, sandbox, look }) => {
  const { world } = sandbox;
  await holdBeforeCamera(sandbox, freeVehicles(world, CATEGORY.bike)[0] ?? 0);
  await signIn(page, world);
  // Has to come after signing in, as loading a page would restore the real timer, and before the
  // scan, which starts the timer.
  await holdPause(page);
  await pressAll(page, 'Scan a vehicle');
  await page.getByRole('status', { name: 'Unlocked' }).evaluate(async (padlock) => {
    // A function, because the animations have to be counted anew in each frame. If fewer than
    // three ever ran, the loop would go on until the tour times out.
    const motions = () => padlock.getAnimations({ subtree: true });
    // The animations of lock, shackle and word start a moment after these appear.
    while (motions().length < 3) await new Promise(requestAnimationFrame);
    // At this moment the shackle is open, and nothing has faded yet.
    for (const motion of motions()) {
      // Paused before the time is set, so that it stays there. Each animation then stands 900 ms
      // into its own course, and the look is the same in every run.
      motion.pause();
      motion.currentTime = 900;
    }
  });
  await look('camera/unlocked');
});

tour('reporting a damage', async ({ page, sandbox, look }) => {
  const { world } = sandbox;
  // Every fifth vehicle has a known damage.
  const id = freeVehicles(world, CATEGORY.moped).find((id) => id % 5 === 0) ?? 0;
  // No rider is given here, in contrast to the refused scan above.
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
  // The button is enabled once the camera is ready, so the look doesn't catch it starting.
  await expect(button(page, 'Take a photo')).toBeEnabled();
  await look('damage/camera');
  await pressAll(page, 'Take a photo');
  // Saving becomes possible after the photo is taken, so this also waits for the photo.
  await expect(button(page, 'Save')).toBeEnabled();
  await look('damage/description');
  await pressAll(page, 'Save');
  await expect(shown(page, 'Thank you for reporting')).toBeVisible();
  await look('damage/thanks');
  // Leads back to the choice of parts, where the report just made can be seen.
  await pressAll(page, 'OK');
  await expect(shown(page, 'Select damaged parts')).toBeVisible();
  await look('damage/parts-reported');
});

tour.describe(() => {
  tour.use({ tenant: 'summit' });

  tour('what comes up over the camera', async ({ page, sandbox, look }) => {
    const { world } = sandbox;
    await holdBeforeCamera(sandbox, freeVehicles(world, CATEGORY.moped)[0] ?? 0);
    // New terms are published before the rider enters, so they still have to be accepted. They
    // come up after the tutorial is done.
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

tour.describe(() => {
  tour.use({ tenant: 'harbour', geolocation: placeOf(LANTERN_SQUARE) });

  tour('the code of a booked car', async ({ page, sandbox, look }) => {
    const { world } = sandbox;
    // A bike is held before the camera although a car is booked, which brings about the message on
    // the wrong code.
    await holdBeforeCamera(sandbox, freeVehicles(world, CATEGORY.bike)[0] ?? 0);
    addBookings(world, await enter(page, world), { endBranchId: 31 });
    // Goes from the map through the check-in to the camera. The note on the deposit has to be
    // confirmed before the wrong code is reported, hence "OK" twice below.
    await pressAll(page, 'Book at a station', 'Check in', 'Scan to Start');
    await expect(shown(page, 'Credit Card Deposit')).toBeVisible();
    await pressAll(page, 'OK');
    await expect(page.getByRole('alertdialog')).toBeVisible();
    await look('pick-up/camera-wrong-code');
    await pressAll(page, 'OK');
    await expect(button(page, 'Enter code instead')).toBeVisible();
    await look('pick-up/camera');
    await pressAll(page, 'Enter code instead');
    // Two digits leave the field open for the look, unlike the full code in the first tour, which
    // is sent at once.
    await page.getByRole('textbox').fill('09');
    await look('pick-up/code', { keyboard: true });
  });
});
