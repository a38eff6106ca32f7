/*
 * Takes riders through whole bookings in the browser: by keyboard, with extras and another place
 * of return, from the list of bookings, and in a race for the last van. Each test signs in,
 * chooses a station, days, times and a vehicle on the screen, then compares the result with the
 * bookings that the sandbox holds. Disturbed answers are arranged just before the press or page
 * load that they are meant for. Times are worked out on the page's clock and in its time zone, so
 * that they equal what the rider sees.
 */
import type { Page } from '@playwright/test';
import { createBookings } from '../sandbox/bookings/bookings.ts';
import { createHandOver } from '../sandbox/bookings/handOver.ts';
import { createTutorials } from '../sandbox/tenants/tutorials.ts';
import {
  bookingsOf,
  card,
  chooseWindow,
  dayAhead,
  dayButton,
  LANTERN_SQUARE,
  openStation,
  placeOf,
  showStations,
  turn,
  wheel,
} from './booking.ts';
import { expect, test } from './fixtures.ts';
import { button, pressAll, shown, tapPin } from './page.ts';
import { signIn } from './signIn.ts';

test.use({ permissions: ['geolocation'], geolocation: placeOf(LANTERN_SQUARE) });

const HOUR = 3_600_000;
const CAR = 15;
const select = (page: Page, name: string) =>
  card(page, name).getByRole('button', { name: 'Select' });
const booked = (page: Page) => expect(shown(page, 'You have successfully booked')).toBeVisible();
/**
 * A date and time without a zone is read in the page's own zone, so this must run in the page, not
 * in the test's process. In Berlin in summer, 07:30 becomes 05:30 in UTC.
 */
const instantOf = (page: Page, day: string, time: string) =>
  page.evaluate((local) => new Date(local).toISOString(), `${day}T${time}`);

test('a rider books a van by keyboard alone, only once though the answer is lost, and adds it to the calendar', async ({
  page,
  sandbox: { world },
}) => {
  const rider = await signIn(page, world);
  await showStations(page);
  await tapPin(page, shown(page, 'Schedule your booking'), 422);
  const day = await dayAhead(page, 2);

  // Reaches the control as a rider without a mouse would, then presses the given keys on it. It
  // waits for the control to be enabled first, because Tab passes over a disabled button.
  async function keys(control: ReturnType<Page['getByRole']>, ...pressed: string[]) {
    await expect(control).toBeEnabled();
    for (let tabs = 0; !(await control.evaluate((own) => own === document.activeElement)); tabs++) {
      // Ends the loop with a clear failure if 40 presses don't reach the control; otherwise Tab
      // would go round the page until the test times out.
      expect(tabs, 'presses of Tab').toBeLessThan(40);
      await page.keyboard.press('Tab');
    }
    for (const key of pressed) await page.keyboard.press(key);
  }
  // The first press chooses the day of pick-up, the second the same day for the return.
  await keys(dayButton(page, day), 'Enter', 'Enter');
  // Fifteen steps of half an hour are 7.5 hours: from midnight, that is the 07:30 expected below.
  await keys(wheel(page, 'Pick-up time'), ...Array(15).fill('ArrowDown'));
  await keys(wheel(page, 'Return time'), ...Array(6).fill('PageUp'), 'ArrowUp');
  await keys(button(page, 'Next step'), 'Enter');
  await keys(page.getByRole('radio', { name: /Personal trip/ }), 'Enter');
  await keys(button(page, 'Next step'), 'Enter');
  await keys(select(page, 'Van'), 'Enter');
  // The booking takes effect, but its answer arrives unreadable. This has to be arranged before
  // the press that sends the request.
  world.answers.arrange({ path: '/bookings', method: 'POST', garbled: true, afterEffect: true });
  await keys(button(page, 'Confirm'), 'Enter');

  await booked(page);
  const [startTime, endTime] = [
    await instantOf(page, day, '07:30'),
    await instantOf(page, day, '11:00'),
  ];
  expect(bookingsOf(world, rider)).toMatchObject([{ startTime, endTime }]);
  // A single request: the app has to find out that the booking exists without sending it again.
  expect(world.record.list({ method: 'POST', path: '/bookings' })).toHaveLength(1);
  await button(page, 'Add to My Calendar').click();
  await expect(page.getByRole('dialog', { name: 'Calendar' })).toContainText(
    new RegExp(`Booking Van.*${startTime}.*${endTime}`),
  );
});

test.describe('where a booking has every step', () => {
  test.use({ tenant: 'harbour' });

  test('a rider books a child seat and a return in Lindmere; the next booking starts without either', async ({
    page,
    sandbox: { world },
  }) => {
    world.use(createTutorials).replace([]);
    const rider = await signIn(page, world);
    await showStations(page);
    await tapPin(page, shown(page, 'Choose a Destination'), 422);
    await page.getByRole('radio', { name: 'Arvenholm' }).click();
    await page.getByRole('radio', { name: 'Lindmere' }).click();
    await button(page, 'Next').click();
    await tapPin(page, shown(page, /^Garnet Street/), 360);
    await expect(shown(page, "0:00'")).toBeVisible();
    await button(page, 'Set Station').click();
    const [first, second] = [await dayAhead(page, 1), await dayAhead(page, 2)];
    await chooseWindow(page, [first, '09:15'], [second, '10:00']);
    await select(page, 'City car').click();
    await button(page, 'Next').click();
    await page.getByRole('checkbox', { name: /Child seat/ }).click();
    await button(page, 'Next').click();
    await expect(shown(page, /^RETURN \(.*10:00/)).toBeVisible();
    // Read while the summary is still open, to compare what the rider was told with the price that
    // the backend stores.
    const total = await shown(page, 'Total:').locator('..').innerText();
    // The first try fails for lack of a network. The second has to work from the same summary,
    // with the choices still in place.
    await page.context().setOffline(true);
    await button(page, 'Confirm').click();
    await expect(page.getByRole('alertdialog')).toContainText('check your network connection');
    await button(page, 'OK').click();
    await page.context().setOffline(false);
    // Holds the answer back, so that the message about saving can be seen and the rider can go to
    // another screen meanwhile. The success then has to appear there, once `letGo` is called.
    const letGo = world.answers.hold({ path: '/bookings', method: 'POST' });
    await button(page, 'Confirm').click();
    await expect(shown(page, 'Your booking is being saved.')).toBeVisible();
    await pressAll(page, 'Menu', 'Rides');
    await expect(shown(page, 'Past Rides')).toBeVisible();
    letGo();
    await booked(page);
    const [one] = bookingsOf(world, rider);
    expect(one).toMatchObject({ endBranchId: 31, additions: [{ code: 'CHILD_SEAT' }] });
    expect(total).toContain(`€${one?.price.priceGross.toFixed(2)}`);

    // On a busy machine, the first press may come before the sheet takes any.
    await expect(async () => {
      const ok = button(page, 'OK');
      // `isVisible` doesn't wait. If an earlier round has already closed the message, this one
      // skips the press and looks only for the next button.
      if (await ok.isVisible()) await ok.click({ timeout: 3000 });
      await expect(button(page, 'Close')).toBeVisible({ timeout: 3000 });
    }).toPass();
    await expect(page.getByTestId(`booking ${one?.id}`)).toBeVisible();
    await button(page, 'Close').click();
    await button(page, 'Set Custom Location').click();
    // Presses again if the first press had no effect. The short limit on the inner check leaves
    // time for another round.
    await expect(async () => {
      await button(page, 'Done').click();
      await expect(shown(page, 'Schedule your booking')).toBeVisible({ timeout: 3000 });
    }).toPass();
    await chooseWindow(page, [first, '12:00'], [first, '13:00']);
    await select(page, 'Van').click();
    await button(page, 'Next').click();
    // The child seat of the booking before must not be carried over into this one.
    await expect(page.getByRole('checkbox', { name: /Child seat/ })).not.toBeChecked();
    await button(page, 'Next').click();
    await button(page, 'Confirm').click();
    await booked(page);
    // The second booking in the list. The empty list of additions matches only an empty one, so a
    // seat that was carried over unseen would fail here.
    expect(bookingsOf(world, rider)[1]).toMatchObject({
      startPosition: { type: 'Point' },
      endBranchId: undefined,
      additions: [],
    });
  });
});

test('from the list of bookings, a rider adds a vehicle, edits a booking and extends a ride', async ({
  page,
  sandbox: { world, clock },
}) => {
  const rider = await signIn(page, world);
  const bookings = world.use(createBookings);
  const day = await dayAhead(page, 2);
  const wish = { branchId: LANTERN_SQUARE, vehicleCategoryId: CAR, additions: ['CHILD_SEAT'] };
  const [startTime, endTime] = [
    await instantOf(page, day, '10:00'),
    await instantOf(page, day, '12:00'),
  ];
  const { id } = bookings.add(rider, { ...wish, startTime, endTime });

  await page.goto('/bookings?rideType=upcomingRides');
  await button(page, /Add more vehicles/).click();
  await expect(select(page, 'City car')).toBeVisible();
  // The booking is for a car, so the vehicles offered as an addition to it must not include the
  // van.
  await expect(card(page, 'Van')).toBeHidden();
  await select(page, 'City car').click();
  // When a connection breaks, the browser repeats the request by itself.
  world.answers.arrange({ path: '/bookings', method: 'POST', drop: true, afterEffect: true });
  await button(page, 'Confirm').click();
  await button(page, 'OK').click();
  // The list has to have exactly these two: a repeated request that booked again would add a
  // third. The new booking takes over the times of the first and points to it.
  expect(bookingsOf(world, rider)).toMatchObject([
    { id },
    { linkedBookingId: id, startTime, endTime },
  ]);

  // Some backends list only the codes of the extras.
  const body = [{ ...bookings.get(rider, id), additions: wish.additions }];
  // Arranged before the page is loaded again, so that the app starts the edit from a list in which
  // the seat is a mere code instead of an object.
  world.answers.arrange({ path: '/bookings/', method: 'GET', status: 200, body, times: 0 });
  await page.goto('/bookings?rideType=upcomingRides');
  await button(page, 'Edit').click();
  await dayButton(page, day).click();
  await dayButton(page, day).click();
  await turn(page, 'Pick-up time', '11:00');
  await button(page, 'Next step').click();
  // The edit begins with the earlier choices filled in, so the test goes on without choosing the
  // kind of trip again.
  await expect(page.getByRole('radio', { name: /Personal trip/ })).toBeChecked();
  await button(page, 'Next step').click();
  await select(page, 'City car').click();
  await expect(shown(page, 'Child seat:')).toBeVisible();
  await button(page, 'Confirm').click();
  await button(page, 'OK').click();
  // Looks into the sandbox's bookings, not at the arranged answer, which still has the old time.
  // The seat must have survived the edit although the app knew only its code.
  expect(bookings.get(rider, id)).toMatchObject({
    startTime: await instantOf(page, day, '11:00'),
    additions: [{ code: 'CHILD_SEAT' }],
  });

  // A booking that runs from now until two hours from now on the sandbox's clock, which makes it
  // one that can be picked up at once.
  const [from, until] = [0, 2].map((hours) => new Date(clock.now() + hours * HOUR).toISOString());
  const running = bookings.add(rider, { ...wish, startTime: from, endTime: until });
  world.use(createHandOver).pickUp(rider, running.id);
  await page.goto('/bookings');
  await button(page, 'Choose a list').click();
  await page.getByRole('radio', { name: 'Active Ride' }).click();
  await button(page, 'Extend').click();
  const tomorrow = await dayAhead(page, 1);
  // One press is enough here: the ride has begun, so only its return can move. That is also why
  // the wheel for the pick-up has to be absent.
  await dayButton(page, tomorrow).click();
  await expect(wheel(page, 'Pick-up time')).toBeHidden();
  await turn(page, 'Return time', '18:00');
  await button(page, 'Next step').click();
  const total = await shown(page, 'Total:').locator('..').innerText();
  await button(page, 'Confirm').click();
  await expect(shown(page, 'You have successfully edited')).toBeVisible();
  const extended = bookings.get(rider, running.id);
  expect(extended).toMatchObject({
    startTime: from,
    endTime: await instantOf(page, tomorrow, '18:00'),
  });
  expect(total).toContain(`€${extended.price.priceGross.toFixed(2)}`);
});

test('when two riders confirm the last van at once, only one gets it', async ({
  page,
  browser,
  sandbox: { world, url },
}) => {
  // A page made by the browser itself has a context of its own, so the second rider's sign-in
  // doesn't replace the first one's.
  const other = await browser.newPage({
    baseURL: url,
    viewport: page.viewportSize(),
    locale: 'en-GB',
    timezoneId: 'Europe/Berlin',
  });
  const day = await dayAhead(page, 2);
  const toVehicles = async (each: Page) => {
    await openStation(each, LANTERN_SQUARE);
    await chooseWindow(each, [day, '08:00'], [day, '10:00']);
  };
  const pages = [page, other];
  const riders = [];
  // Both riders have to get as far as the summary before either confirms. Otherwise the second
  // would see that the van is gone and the race would not happen.
  for (const [index, each] of pages.entries()) {
    riders.push(await signIn(each, world, world.sampleRiders[index]));
    await toVehicles(each);
    await select(each, 'Van').click();
  }
  await Promise.all(pages.map((each) => button(each, 'Confirm').click()));
  // Waits until both requests have answers. Either may come first, so the list is sorted: 409, 200
  // becomes 200, 409.
  await expect
    .poll(() =>
      world.record
        .list({ method: 'POST', path: '/bookings' })
        .map(({ status }) => status)
        .sort(),
    )
    .toEqual([200, 409]);

  // Who wins is open, so the sandbox decides which page is checked for success: the first rider's
  // if that rider has a booking, else the other's.
  const [winner, loser] =
    riders[0] && bookingsOf(world, riders[0]).length ? [page, other] : [other, page];
  await booked(winner);
  await expect(loser.getByRole('alertdialog')).toContainText('has just been booked');
  await button(loser, 'OK').click();
  // The other rider is back on the map, and finds the vehicles that are left.
  await toVehicles(loser);
  await expect(card(loser, 'Van')).toContainText('Not available');
  await expect(select(loser, 'City car')).toBeVisible();
  // Closes the context that was made for this page as well.
  await other.close();
});
