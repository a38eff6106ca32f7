/*
 * Checks what the map shows and opens, for visitors and for signed-in riders: which requests the
 * app sends at the start and in what order, and how it reaches a vehicle by its pin or by a link.
 * The tests about vehicles first switch the traffic off and place vehicle 1001 themselves, so its
 * position is known before the page loads. Screens are checked in the page, requests in the
 * sandbox's record.
 */
import { createCity } from '../sandbox/city/city.ts';
import { toLngLat } from '../sandbox/city/geometry.ts';
import { expect, test } from './fixtures.ts';
import { leaveAndReturn } from './foreground.ts';
import { button, follow, tapPin } from './page.ts';
import { signIn, signInScreen } from './signIn.ts';

const VEHICLE = 1001;
const center = { latitude: 48.2067034, longitude: 16.3701653 };

test('a visitor sees the city, and a tap on a vehicle leads to signing in', async ({
  page,
  sandbox,
}) => {
  const { record, use } = sandbox.world;
  const { vehicles } = use(createCity);
  vehicles.setTraffic(false);
  // Longitude comes first here, unlike in `center`.
  vehicles.place(VEHICLE, [center.longitude, center.latitude]);
  await page.goto('/');
  const { query } = await record.until({ path: '/vehicles' });
  expect({ latitude: Number(query.lat), longitude: Number(query.lng) }).toEqual(center);
  const together = ['/vehicles', '/vehicles/categories', '/tutorials', '/branches'];
  const after = '/branches/resolve';
  // Waiting for each path first makes sure that it has a place in the list; `indexOf` gives -1 for
  // a path that was never asked for.
  for (const path of [...together, after]) await record.until({ path });
  const asked = record.list({ service: 'core' }).map(({ path }) => path);
  const placesOf = (paths: string[]) => paths.map((path) => asked.indexOf(path));
  // The four requests may come in any order among themselves. With `/settings` at 0, the four at 1
  // to 4 and `/branches/resolve` at 5, both checks hold: 0 < 1 and 4 < 5.
  expect(asked.indexOf('/settings')).toBeLessThan(Math.min(...placesOf(together)));
  expect(Math.max(...placesOf(together))).toBeLessThan(asked.indexOf(after));
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  await tapPin(page, signInScreen(page), 405);
});

test.describe('when the pictures of the pins fail to load', () => {
  test.use({ allowedErrors: [/map_pins/] });

  test('the rider still sees the vehicles', async ({ page, sandbox }) => {
    const { vehicles } = sandbox.world.use(createCity);
    vehicles.setTraffic(false);
    vehicles.place(VEHICLE, [center.longitude, center.latitude]);
    // Set up before the page loads, or the first pictures could arrive before they are stopped.
    await page.route('**/map_pins/**', (route) => route.abort());
    await page.goto('/');
    await tapPin(page, signInScreen(page), 405);
  });
});

test('the link on a vehicle leads to signing in first, then to the vehicle', async ({
  page,
  sandbox,
}) => {
  const { record, use } = sandbox.world;
  const { vehicles } = use(createCity);
  vehicles.setTraffic(false);
  vehicles.place(VEHICLE, [center.longitude, center.latitude]);
  await page.goto(`/vehicle/${VEHICLE}`);
  await expect(signInScreen(page)).toBeVisible();

  // The phone may end the app while the rider reads the e-mail with the code.
  await page.goto('/');
  // Leaves out what was asked before signing in, so the vehicle and its terms have to be asked for
  // afterwards, although the address no longer names the vehicle.
  record.clear();
  await signIn(page, sandbox.world);
  await expect(page.getByRole('button', { name: 'Reservation' })).toBeVisible();
  await record.until({ path: `/vehicles/${VEHICLE}` });
  expect(record.list({ path: '/termsandconditions' }).at(-1)?.query).toEqual({
    vehicleId: String(VEHICLE),
  });
  // A press beside the vehicle deselects it, once the map is drawn.
  await expect(async () => {
    // The short timeout lets `toPass` click again if a click came too early.
    await page.mouse.click(60, 300);
    await expect(button(page, 'Reservation')).toBeHidden({ timeout: 2000 });
  }).toPass();
});

// The same test runs twice: a position is set both times, but with the empty list the page has no
// permission to read it.
for (const permissions of [['geolocation'], []]) {
  test.describe(permissions.length > 0 ? 'with a position' : 'without a position', () => {
    test.use({ geolocation: center, permissions });

    test('a scanned vehicle opens, though it is far from the visible map and filtered out', async ({
      page,
      context,
      sandbox,
    }) => {
      const { vehicles } = sandbox.world.use(createCity);
      vehicles.setTraffic(false);
      // Without the rider's position, only the city around the map's centre can be searched.
      const [longitude, latitude] = toLngLat([600, permissions.length > 0 ? 20_000 : 3000]);
      vehicles.place(VEHICLE, [longitude, latitude]);
      await signIn(page, sandbox.world);
      await button(page, 'Filter vehicles').click();
      await page.getByRole('checkbox', { name: 'Bike' }).click();
      await button(page, 'Go').click();

      // A vehicle that the rider's radar has found may be some streets away.
      await context.setGeolocation({ latitude: latitude - 0.02, longitude });
      // The rider now stands 0.02 degrees of latitude, a little over 2 km, south of the vehicle.
      await leaveAndReturn(page);
      // The first search for the vehicle, in miles around the rider, gets no answer.
      sandbox.world.answers.arrange({ path: '/vehicles', query: { rad: '5' }, status: 502 });
      await follow(page, `vehicle/${VEHICLE}`);
      await expect(button(page, 'Reservation')).toBeVisible();
    });
  });
}

test('a rider switches the map between stations and vehicles nearby', async ({ page, sandbox }) => {
  sandbox.world.settings.set('booking', { booking: true, freeFloating: true });
  await signIn(page, sandbox.world);
  const stations = page.getByRole('button', { name: 'Book at a station' });
  await stations.click();
  // Each device shows this introduction once.
  await page.getByRole('button', { name: 'Get Started' }).click();
  // The button of the chosen view is disabled, which is how the test can tell that the map has
  // switched.
  await expect(stations).toBeDisabled();
  await page.getByRole('button', { name: 'Vehicles nearby' }).click();
  await stations.click();
  await expect(page.getByRole('button', { name: 'Get Started' })).toBeHidden();
  await expect(stations).toBeDisabled();
});
