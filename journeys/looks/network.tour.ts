/*
 * Shows the app on a slow connection, without one, and with a backend that never answers. The
 * first tour fakes the browser's own signals inside the page, while the second leaves requests
 * hanging in the sandbox and shortens the app's timeout to 1000 so that the wait stays brief.
 */
import { handsOn, signIn } from '../signIn.ts';
import { CATEGORY, freeVehicles, parkedRide } from '../street.ts';
import { tour } from './tour.ts';

tour('slow, then gone', async ({ page, sandbox: { world }, look }) => {
  const { press, see } = handsOn(page);
  await page.addInitScript(() => {
    // An EventTarget accepts listeners just as the browser's own object does. It is put in place
    // by an init script, since the app may read the connection while it starts.
    const connection = Object.assign(new EventTarget(), { effectiveType: '2g' });
    Object.defineProperty(navigator, 'connection', { value: connection });
  });
  await signIn(page, world);
  await see('Slow internet connection');
  await look('network/slow');
  await press('Close');
  await page.evaluate(() => {
    Object.defineProperty(navigator, 'onLine', { value: false });
    // Redefining onLine raises no event, so it is sent by hand, and only after the value has
    // changed, so that a listener reading it finds false.
    dispatchEvent(new Event('offline'));
  });
  await see("We're unable to load");
  await look('network/offline');
});

tour('a ride that gets no answer', async ({ page, sandbox: { world }, look }) => {
  const { press, see, seeButton } = handsOn(page);
  world.settings.set('network.handling', { requestTimeout: 1000 });
  parkedRide(world, freeVehicles(world, CATEGORY.bike)[0] ?? 0);
  await signIn(page, world);
  await seeButton('Stop Rental');
  // Requests may hang only once "Stop Rental" is visible; earlier, the ride itself might not load.
  world.answers.arrange({ path: '/rentals/*/operation', hang: true });
  world.answers.arrange({ path: '/rentals', hang: true, times: 0 });
  await press('Drive');
  await see("We're unable to connect");
  await look('network/press-unanswered');
  await press('OK');
  await look('network/time-out');
  await press('Call Support');
  await seeButton('Cancel');
  await look('network/call');
});
