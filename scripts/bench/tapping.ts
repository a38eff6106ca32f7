import type { Browser } from '@playwright/test';
import { signIn } from '../../journeys/signIn.ts';
import { createCity } from '../../sandbox/city/city.ts';
import type { Sandbox } from '../../sandbox/start.ts';
import { median } from './numbers.ts';
import { openContext } from './pages.ts';

const ROUNDS = 5;
const VEHICLE = 1001;
const place = { latitude: 48.2067034, longitude: 16.3701653 };

/** Runs in the page: the time from the next touch until a vehicle's sheet shows its main button. */
function timeTap(): Promise<number> {
  return new Promise((resolve) => {
    const listen = ({ timeStamp }: Event) => {
      const look = () => {
        if (!document.querySelector('[aria-label="Reservation"]')?.checkVisibility())
          requestAnimationFrame(look);
        // A timer set within a frame runs after that frame is painted.
        else setTimeout(() => resolve(performance.now() - timeStamp));
      };
      look();
    };
    window.addEventListener('mouseup', listen, { capture: true, once: true });
  });
}

/** How soon a tap on a vehicle shows its sheet. Taps before it have loaded the code, which phones have compiled. */
export async function measureTapping(browser: Browser, { url, world }: Sandbox): Promise<number> {
  const context = await openContext(browser, {
    baseURL: url,
    permissions: ['geolocation'],
    geolocation: place,
  });
  world.use(createCity).vehicles.place(VEHICLE, [place.longitude, place.latitude]);
  const page = await context.newPage();
  await page.addInitScript(() => localStorage.setItem('newslettersChecked', 'true'));
  await signIn(page, world);
  const reserve = page.getByRole('button', { name: 'Reservation', exact: true });
  // Pins are drawn on a canvas, so only a touch tells whether they are there yet.
  while (!(await reserve.isVisible())) {
    await page.mouse.click(195, 392);
    await page.waitForTimeout(500);
  }
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // Swipes the sheet away, because a touch beside it could select another vehicle.
    await page.mouse.move(195, 650);
    await page.mouse.down();
    await page.mouse.move(195, 840, { steps: 8 });
    await page.mouse.up();
    await reserve.waitFor({ state: 'hidden' });
    // The map moved to keep the vehicle in sight above the sheet: this moves it back.
    await page.evaluate(async (center) => (await window.probe.map).jumpTo({ center }), [
      place.longitude,
      place.latitude,
    ] as [number, number]);
    await page.waitForTimeout(1000);
    const tap = page.evaluate(timeTap);
    await page.mouse.click(195, 392, { delay: 50 });
    times.push(await tap);
  }
  await context.close();
  return median(times);
}
