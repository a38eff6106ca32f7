/*
 * Tests what opens on top of the map: the roaming notice, the vehicle filter, the sheet of a place
 * with opening hours, and the radar. The tests act through the page and then check the other side
 * as well, in the requests the sandbox recorded and the notices it pushed. Time is moved by the
 * sandbox's clock, so closing hours and the radar's start are reached without waiting.
 */
import { createCity } from '../sandbox/city/city.ts';
import { CENTRE, toLngLat } from '../sandbox/city/geometry.ts';
import { pointsOfInterest } from '../sandbox/city/places.ts';
import { MINUTE } from '../sandbox/server/clock.ts';
import { expect, test } from './fixtures.ts';
import { button, tapPin } from './page.ts';
import { signIn } from './signIn.ts';
import { bodiesOf } from './street.ts';
import { goToNight, passTime } from './time.ts';

test.use({ permissions: ['geolocation'], geolocation: CENTRE });

test('a rider from Lindmere is told about roaming once, and filters the map', async ({
  page,
  sandbox: { world },
}) => {
  const rider = world.sampleRiders.find(({ about }) => about.includes('Lindmere'));
  const notice = page.getByRole('dialog', { name: 'Roaming Info' });
  // The notice may cover the map before `signIn` has seen it.
  await Promise.all([signIn(page, world, rider), notice.getByRole('button').click()]);

  await button(page, 'Filter vehicles').click();
  const moped = page.getByRole('checkbox', { name: 'Scooter', exact: true });
  await moped.click();
  // The second click undoes the first. The selection is then the one already in force, so "Go" has
  // nothing to apply and stays disabled.
  await moped.click();
  await expect(button(page, 'Go')).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Car' }).click();
  await page.getByRole('checkbox', { name: 'Bike' }).click();
  const nextCategories = async () => {
    const answer = await page.waitForResponse(/\/front\/vehicles\?.*categoryId/);
    const vehicles: { categoryId: number }[] = await answer.json();
    // Reduces the vehicles to their distinct categories: 15, 14, 15 becomes `[14, 15]`. `sort`
    // without a comparator compares as text, which matches the order of numbers only while the ids
    // have equally many digits.
    return [...new Set(vehicles.map(({ categoryId }) => categoryId))].sort();
  };
  // Starts listening before the click and is awaited after it. An answer that arrives before the
  // listening starts would be missed.
  const filtered = nextCategories();
  await button(page, 'Go').click();
  expect(await filtered).toEqual([14, 15, 16]);
  await expect(button(page, 'Go')).toHaveCount(0);

  // Forgets the requests made before the filter, so the check with `every` below covers those sent
  // from here on.
  world.record.clear();
  await page.mouse.move(60, 600);
  await page.mouse.down();
  await page.mouse.move(260, 250, { steps: 5 });
  await page.mouse.up();
  // Written the other way round on purpose: it passes if the answer holds no category outside the
  // filter. `[14, 16]` is fine, because the new part of the map may lack a category, while `[14,
  // 1]` fails.
  expect([14, 15, 16]).toEqual(expect.arrayContaining(await nextCategories()));
  expect(world.record.list({ path: '/vehicles' }).every(({ query }) => query.categoryId)).toBe(
    true,
  );
  await expect(notice).toHaveCount(0);

  await button(page, 'Filter vehicles').click();
  await page.getByRole('checkbox', { name: 'Car' }).click();
  await button(page, 'Go').click();
  // Reads the newest request afresh at each poll, since the one caused by "Go" may not have been
  // recorded yet. Query values are text, hence `'14'`. Without "Car", 15 and 16 are gone.
  const lastFilter = () => world.record.list({ path: '/vehicles' }).at(-1)?.query.categoryId;
  await expect.poll(lastFilter).toBe('14');
});

test.describe('at a place that is open past midnight', () => {
  // Looked up while the tests are being collected, because `test.use` needs the position before a
  // test starts. The coordinates come with the longitude first.
  const late = pointsOfInterest().find(
    ({ record }) => record.translationKeys?.name === 'The Old Ferryman',
  );
  const [longitude = 0, latitude = 0] = late?.record.position.coordinates ?? [];
  test.use({ geolocation: { longitude, latitude } });

  test('the rider sees the hours of the day before until closing time', async ({
    page,
    sandbox: { world, clock },
  }) => {
    world.use(createCity).vehicles.fill(1);
    // Half past one at night lies within hours of 18:00 to 03:00 that began the day before. The 91
    // minutes added below lead to 03:01, just past closing.
    await goToNight(page, clock, 1.5);
    await signIn(page, world);
    await tapPin(page, page.getByText('The Old Ferryman'), 418);
    const hours = page.getByRole('button', { name: /Open now|Closed/ });
    await expect(hours).toContainText(/Open now\s*18:00 - 03:00/);
    await expect(page.getByRole('link', { name: 'Website' })).toBeVisible();
    await passTime(page, clock, 91 * MINUTE);
    await expect(hours).toContainText(/Closed\s*Closed/);
    await page.mouse.click(60, 130);
    await expect(page.getByText('The Old Ferryman')).toHaveCount(0);
  });
});

test.describe('the radar', () => {
  test.use({ tenant: 'meadow' });

  test('reports nothing before its start time, then one vehicle, and is over', async ({
    page,
    sandbox: { world },
  }) => {
    const { vehicles } = world.use(createCity);
    vehicles.setTraffic(false);
    // Takes a vehicle away and puts it back, which makes it newly free. Its place lies within the
    // radius of 350 m chosen below. It is called once before the radar's start and once after.
    const freeOne = () => {
      vehicles.take(1001);
      vehicles.putBack(1001, toLngLat([300, 0]));
    };
    await signIn(page, world);
    await button(page, 'Radar').click();
    await button(page, 'Edit').click();
    const start = new Date(Date.now() + 20 * 60_000);
    // The wheels show Berlin time, whatever zone the machine is in. `14:05:09` gives the hour `14`
    // and the minute `05`, and the seconds are dropped.
    const [hour = '', minute = ''] = start
      .toLocaleTimeString('en-GB', { timeZone: 'Europe/Berlin' })
      .split(':');
    const wheel = (name: string) => page.getByRole('listbox', { name });
    const turn = (name: string, to: string) =>
      wheel(name).getByRole('option', { name: to }).dispatchEvent('click');
    // Shortly before midnight the start falls on the next day. At 23:50 it is 00:10, and if
    // today's wheel has no hour `00`, the day is moved on by one first.
    if (!(await wheel('Hour').getByRole('option', { name: hour }).count())) {
      await wheel('Day').press('ArrowDown');
    }
    await turn('Hour', hour);
    await turn('Minute', minute);
    await button(page, 'Save Time').click();

    // The sheet changes its height. The slider can be measured once it rests.
    await button(page, 'Set radar').click({ trial: true });
    const slider = page.getByRole('slider', { name: 'Radius' });
    await slider.hover();
    const { x = 0, y = 0, width = 0 } = (await slider.boundingBox()) ?? {};
    // Takes hold 10 pixels from the right end and drags to the middle. For a slider at 20 that is
    // 300 wide, that is from 310 to 170. The text is then accepted from 490 to 509 m, as a drag
    // isn't exact to the metre.
    await page.mouse.move(x + width - 10, y + 22);
    await page.mouse.down();
    // Thumbs drag at a slant: that must not move the sheet.
    await page.mouse.move(x + width / 2, y + 150, { steps: 30 });
    await page.mouse.up();
    await expect(page.getByText(/^(49|50)\d m$/)).toBeVisible();
    // `End` goes to the largest radius, and 13 steps down from there lead to 350 m, wherever the
    // drag ended.
    for (const key of ['End', ...Array<string>(13).fill('PageDown')]) await slider.press(key);
    await expect(page.getByText('350 m')).toBeVisible();
    await button(page, 'Set radar').click();

    const banner = page.getByRole('button', { name: /Radar\s*\w/ });
    await expect(banner).toBeVisible();
    expect(bodiesOf(world, '/radars')).toEqual([
      {
        startTime: expect.stringContaining(`T${hour}:${minute}:00+0`),
        position: { type: 'Point', coordinates: [CENTRE.longitude, CENTRE.latitude] },
        radius: 350,
      },
    ]);
    await banner.click();
    // Opened from the banner, the radar is unchanged, so there is nothing to save yet.
    await expect(button(page, 'Save')).toBeDisabled();
    await button(page, 'Close').click();

    // The radar starts 20 minutes from now, so this vehicle must not cause a notice. The clock
    // then moves 21 minutes, past the start, and the same vehicle comes free again.
    freeOne();
    expect(world.push.notices()).toEqual([]);
    world.clock.advance(21 * 60_000);
    freeOne();
    await expect(page.getByText('A vehicle is free')).toBeVisible();
    // One find ends the radar: the banner goes, and exactly one notice has been pushed.
    await expect(banner).toHaveCount(0);
    expect(world.push.notices()).toHaveLength(1);
  });
});
