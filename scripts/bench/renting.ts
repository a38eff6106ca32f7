import type { Browser } from '@playwright/test';
import { signIn } from '../../journeys/signIn.ts';
import { createCity } from '../../sandbox/city/city.ts';
import { createRentals } from '../../sandbox/rentals/rentals.ts';
import type { Sandbox } from '../../sandbox/start.ts';
import type { VehicleCategory } from '../../src/core/records/vehicle.ts';
import { median } from './numbers.ts';
import { openContext } from './pages.ts';

const ROUNDS = 5;
const VEHICLE = 1001;
const place = { latitude: 48.2067034, longitude: 16.3701653 };

/** In the page: the time from the answer to the rental until its button stands still on the screen. */
function waitForRide(): Promise<number> {
  return new Promise((resolve) => {
    let last = Number.NaN;
    let since = 0;
    const look = () => {
      const button = document.querySelector('[aria-label="Stop Rental"]');
      const { bottom } = button?.getBoundingClientRect() ?? { bottom: Number.NaN };
      if (bottom !== last) since = performance.now();
      const stands = bottom === last && bottom <= window.innerHeight;
      last = bottom;
      const answer = performance
        .getEntriesByType('resource')
        .findLast(({ name }) => name.endsWith('/front/rentals')) as PerformanceResourceTiming;
      if (stands && answer?.responseEnd) resolve(since - answer.responseEnd);
      else requestAnimationFrame(look);
    };
    look();
  });
}

/** How soon after the backend's yes the rider sees the ride. */
export async function measureRenting(browser: Browser, { url, world }: Sandbox): Promise<number> {
  const context = await openContext(browser, {
    baseURL: url,
    permissions: ['geolocation'],
    geolocation: place,
  });
  const page = await context.newPage();
  const { vehicles } = world.use(createCity);
  const rentals = world.use(createRentals);
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0);
  if (!rider) throw new Error('There is no sample rider');
  // Vehicles that can't be reserved are rented with one press.
  const answer = await fetch(`${url}/core/velmora/front/vehicles/categories`);
  const categories = (await answer.json()) as VehicleCategory[];
  world.answers.arrange({
    path: '/vehicles/categories',
    times: 0,
    body: categories.map(({ appProperties, ...category }) => ({
      ...category,
      appProperties: { ...appProperties, commands: ['locate'] },
    })),
  });
  await page.addInitScript(() => localStorage.setItem('newslettersChecked', 'true'));
  await signIn(page, world);

  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    vehicles.place(VEHICLE, [place.longitude, place.latitude]);
    await page.reload();
    const rent = page.getByRole('button', { name: 'Rent', exact: true });
    const done = page.getByRole('button', { name: 'Done' });
    // Pins are drawn on a canvas: whether they are there yet shows only by touching them.
    while (!(await rent.isVisible())) {
      // The last ride has ended without the app, which may tell of it now.
      if (await done.isVisible()) await done.click();
      await page.mouse.click(195, 392);
      await page.waitForTimeout(500);
    }
    const ride = page.evaluate(waitForRide);
    await rent.click();
    times.push(await ride);
    for (const { id } of rentals.of(rider, ['ACTIVE'])) {
      rentals.operate(rider, id, { operationType: 'END' });
    }
  }
  world.answers.clear();
  await context.close();
  return median(times);
}
