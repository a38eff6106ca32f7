import { createCity } from '../sandbox/city/city.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { expect, test } from './fixtures.ts';
import { button, follow, pressAll } from './page.ts';
import { enter } from './stations.ts';
import { CATEGORY, freeVehicles } from './street.ts';

test('a rider reserves three bikes, buys minutes for the second, cancels it and rides the others', async ({
  page,
  sandbox: { world },
}) => {
  const rider = await enter(page, world);
  const bikes = freeVehicles(world, CATEGORY.bike).slice(0, 3);
  const [first = 0, second = 0, third = 0] = bikes;
  for (const bike of bikes) {
    await follow(page, `vehicle/${bike}`);
    await button(page, 'Reservation').click();
    await expect(button(page, 'Rent')).toBeEnabled();
  }
  await page.reload();
  const edges = await page.evaluateHandle(() => {
    const seen = new Set<number>();
    const look = () => {
      const rent = document.querySelector('[aria-label=Rent]');
      if (rent) seen.add(Math.round(rent.getBoundingClientRect().bottom));
      requestAnimationFrame(look);
    };
    look();
    return seen;
  });
  for (const bike of bikes) {
    await page.getByText(String(bike), { exact: true }).click();
    const { licensePlate = '' } = world.use(createCity).vehicles.find(bike) ?? {};
    await expect(page.getByRole('heading', { name: licensePlate })).toBeVisible();
  }
  // The first bike has a reward, so its sheet is higher. The button stays under the thumb.
  expect(await edges.evaluate((seen) => [...seen])).toHaveLength(1);

  await pressAll(page, `Add time ${second}`, 'Buy');
  await expect(button(page, 'Buy')).toHaveCount(0);
  const reserved = world.use(createRentals).of(rider, ['RESERVATION']);
  const extended = reserved.find(({ vehicle }) => vehicle.id === second);
  const posts = world.record.list({ method: 'POST' }).map(({ path }) => path);
  expect(posts.filter((path) => path.endsWith('/buy-reservation'))).toEqual([
    `/rentals/${extended?.id}/buy-reservation`,
  ]);

  await button(page, `Cancel reservation ${second}`).click();
  await expect(page.getByRole('timer')).toHaveCount(2);
  await page.getByText(String(first), { exact: true }).click();
  await button(page, 'Rent').click();
  // During a ride, a reserved bike is started from its card.
  await button(page, 'Parking').click();
  await button(page, `Rent ${third}`).click();
  await expect(button(page, `Lock ${third}`)).toBeVisible();
  const rides = world.use(createRentals).of(rider, ['ACTIVE']);
  expect(rides.map(({ vehicle }) => vehicle.id)).toEqual([first, third]);
});
