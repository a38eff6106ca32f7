/*
 * Checks that bookings keep their meaning where clocks are difficult: in other time zones, near
 * the end of a month and over a change to or from summer time. Bookings are partly made on the
 * screen and partly put into the sandbox, which fills a station so that the wheels have hours to
 * leave out. Where a test moves the sandbox's clock, it sets the page's clock to the same instant
 * before the rider signs in, since the days on the screen are counted from there.
 */
import type { Page } from '@playwright/test';
import { createBookings } from '../sandbox/bookings/bookings.ts';
import { cityZone } from '../sandbox/bookings/zones.ts';
import { DAY, HOUR } from '../sandbox/server/clock.ts';
import {
  bookingsOf,
  card,
  chooseWindow,
  dayAhead,
  dayButton,
  LANTERN_SQUARE,
  openStation,
  wheel,
} from './booking.ts';
import { expect, test } from './fixtures.ts';
import { button, shown } from './page.ts';
import { signIn } from './signIn.ts';

const [CAR, VAN] = [15, 16];
/** A station with one car and one van. */
const ORCHARD_PARK = 28;

const iso = (instant: number) => new Date(instant).toISOString();
const timesOn = (page: Page, name: 'Pick-up time' | 'Return time') =>
  wheel(page, name).getByRole('option').allInnerTexts();
const select = (page: Page, name: string) =>
  card(page, name).getByRole('button', { name: 'Select' }).click();

test.describe('a phone that travels', () => {
  // The test changes the time zone, which works only when none is configured.
  test.use({ timezoneId: [async ({ browserName: _ }, use) => use(undefined), { scope: 'test' }] });

  test('days, wheels, summary and backend agree in every zone', async ({
    page,
    sandbox: { world },
  }) => {
    const rider = await signIn(page, world);
    const device = await page.context().newCDPSession(page);
    const zones = ['Europe/Berlin', 'America/Los_Angeles', 'Pacific/Auckland', 'Asia/Kathmandu'];
    for (const [index, timeZone] of zones.entries()) {
      // Gives an instant as "YYYY-MM-DD HH:MM" in the zone of this round, whatever the zone of the
      // test's process. The cut at 16 characters drops the seconds.
      const local = (instant = '') =>
        new Date(instant).toLocaleString('sv', { timeZone }).slice(0, 16);
      await device.send('Emulation.setTimezoneOverride', { timezoneId: timeZone });
      await openStation(page, ORCHARD_PARK);

      // The hours booked in the previous time zone are taken in this one, too.
      const before = bookingsOf(world, rider).at(-1);
      if (before) {
        // An hour after the start is well inside the booking of 3.5 hours. Its day can differ in
        // the new zone: 08:30 in Berlin is usually 23:30 of the day before in Los Angeles, so the
        // day is taken from the converted instant.
        const middle = iso(Date.parse(before.startTime) + HOUR);
        const [day = '', time = ''] = local(middle).split(' ');
        await expect(dayButton(page, day)).toHaveAccessibleName(/Partly available/);
        await dayButton(page, day).click();
        await dayButton(page, day).click();
        await expect(wheel(page, 'Pick-up time')).toBeVisible();
        const hours = (await timesOn(page, 'Pick-up time')).map((each) => each.slice(0, 2));
        expect(hours).not.toContain(time.slice(0, 2));
        // An empty list would pass the check above, too. This makes sure that the rest of the day
        // is still on offer.
        expect(hours.length).toBeGreaterThan(36);
        await page.keyboard.press('Escape');
        await expect(wheel(page, 'Pick-up time')).toBeHidden();
      }

      // Days 2, 5, 8 and 11 from now: far enough apart that a booking made in one zone can't touch
      // the day chosen in the next.
      const day = await dayAhead(page, 2 + 3 * index);
      await chooseWindow(page, [day, '07:30'], [day, '11:00']);
      await select(page, 'Van');
      // The summary writes the day without a leading zero, so "04" becomes 4.
      const moment = new RegExp(`^\\w{3} ${Number(day.slice(8))} \\w{3}, `);
      await expect(shown(page, moment)).toHaveText([/ 07:30$/, / 11:00$/]);
      await button(page, 'Confirm').click();
      await expect(shown(page, 'You have successfully booked')).toBeVisible();
      const { startTime, endTime } = bookingsOf(world, rider).at(-1) ?? {};
      expect([local(startTime), local(endTime)]).toEqual([`${day} 07:30`, `${day} 11:00`]);
      // The rider has just taken the station's one van. With its one car gone for the same hours
      // as well, nothing is left then, and the next round can expect a gap in the wheel.
      world
        .use(createBookings)
        .add(undefined, { branchId: ORCHARD_PARK, vehicleCategoryId: CAR, startTime, endTime });
    }
  });
});

test('a tap on the selected time stops the wheel from turning away from it', async ({
  page,
  sandbox: { world },
}) => {
  await signIn(page, world);
  await openStation(page, ORCHARD_PARK);
  const day = await dayAhead(page, 3);
  await dayButton(page, day).click();
  await dayButton(page, day).click();
  const times = wheel(page, 'Return time');
  await expect(times).toBeVisible();
  // Moves the wheel and taps within one call, so that the page can't settle on another time in
  // between. The tap has to bring the wheel back at once.
  const [before, after] = await times.evaluate((list) => {
    const place = list.scrollTop;
    list.scrollTop -= 40;
    list.querySelector<HTMLElement>('[aria-selected=true]')?.click();
    return [place, list.scrollTop];
  });
  expect(after).toBe(before);
});

test('late in a month, a rider moves a booking from the next month into this one, with both in sight', async ({
  page,
  sandbox: { world, clock },
}) => {
  // High enough for the calendar to show both months, which the test needs.
  await page.setViewportSize({ width: 390, height: 1100 });
  // Goes ahead day by day to the 20th, so that 13 days later is in the next month whatever the
  // length of this one: the 2nd after 31 days, the 5th after 28.
  while (new Date(clock.now()).getUTCDate() !== 20) clock.advance(DAY);
  await page.clock.setSystemTime(clock.now());
  const rider = await signIn(page, world);
  const start = clock.now() + 13 * DAY;
  const wish = { branchId: ORCHARD_PARK, vehicleCategoryId: VAN, additions: [] };
  world
    .use(createBookings)
    .add(rider, { ...wish, startTime: iso(start), endTime: iso(start + HOUR) });
  await page.goto('/bookings?rideType=upcomingRides');
  await button(page, 'Edit').click();
  const tomorrow = await dayAhead(page, 1);
  await dayButton(page, tomorrow).click();
  await dayButton(page, tomorrow).click();
  // The wheels appear only if both presses counted as a new window in this month, although the old
  // one lies in the next.
  await expect(wheel(page, 'Pick-up time')).toBeVisible();
});

// The van costs €9 an hour.
test('a booking over a clock change costs the hours that really pass', async ({
  page,
  sandbox: { world, clock },
}) => {
  // The clock changes take turns, so two rounds cover one in spring and one in autumn.
  for (let round = 0; round < 2; round++) {
    // Noon in UTC on the day of the next clock change. The sandbox's clock can only move ahead.
    let noon = (Math.floor(clock.now() / DAY) + 5) * DAY + 12 * HOUR;
    // Goes on until the city's distance from UTC differs between two noons; the change then lies
    // in between.
    while (cityZone(noon) === cityZone(noon - DAY)) noon += DAY;
    const isSpring = cityZone(noon) > cityZone(noon - DAY);
    const [eve = '', day = ''] = [noon - DAY, noon].map((instant) => iso(instant).slice(0, 10));
    // The search begins 5.5 days after the last midnight in UTC. Three days less is still 2.5 days
    // after it, so the clock moves ahead, as it must.
    clock.advance(noon - 3 * DAY - clock.now());
    await page.clock.setSystemTime(clock.now());
    // The sign-in expires before the next clock change.
    if (round > 0) await page.evaluate(() => localStorage.clear());
    await signIn(page, world);
    // From 14:00 to 16:00 on the city's clocks.
    const [startTime, endTime] = [2, 4].map((hours) => iso(noon + hours * HOUR - cityZone(noon)));
    // Takes both of the station's vehicles, so that these hours disappear from the wheel.
    for (const vehicleCategoryId of [CAR, VAN]) {
      world
        .use(createBookings)
        .add(undefined, { branchId: ORCHARD_PARK, vehicleCategoryId, startTime, endTime });
    }

    await openStation(page, ORCHARD_PARK);
    await dayButton(page, day).click();
    await dayButton(page, day).click();
    await expect(wheel(page, 'Pick-up time')).toBeVisible();
    const times = await timesOn(page, 'Pick-up time');
    // In spring, the clocks skip 02:30. In autumn it comes twice, but the wheel may list it only
    // once.
    expect(times.filter((time) => time === '02:30')).toHaveLength(isSpring ? 0 : 1);
    // The times from 14:00 to 15:30 are taken. Had the app used the distance from UTC before the
    // change, the gap would be an hour off.
    expect(times[times.indexOf('13:30') + 1]).toBe('16:00');

    if (!isSpring) {
      // 02:30 comes twice: from the first one to 03:00 it is an hour and a half.
      await openStation(page, LANTERN_SQUARE);
      await chooseWindow(page, [day, '02:30'], [day, '03:00']);
      await expect(card(page, 'Van')).toContainText(`€${1.5 * 9} incl. VAT`);
    }

    await openStation(page, LANTERN_SQUARE);
    await chooseWindow(page, [eve, '21:00'], [day, '07:00']);
    // The clocks show ten hours from 21:00 to 07:00. In spring, nine pass and cost €81; in autumn,
    // eleven cost €99.
    await expect(card(page, 'Van')).toContainText(`€${(isSpring ? 9 : 11) * 9} incl. VAT`);
  }
});
