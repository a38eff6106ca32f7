import type { Page } from '@playwright/test';
import { RIDER_WITH_HISTORY } from '../sandbox/stations/samples.ts';
import { expect, test } from './fixtures.ts';
import { button, shown } from './page.ts';
import { enter } from './stations.ts';

/** Scrolls until the list has this many cards, and returns their ids. */
async function scrollThrough(page: Page, cards: RegExp, count: number) {
  const ids = () =>
    page.getByTestId(cards).evaluateAll((all) => all.map((card) => card.dataset.testid));
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 500);
    expect(await ids()).toHaveLength(count);
  }).toPass({ intervals: [300], timeout: 60_000 });
  return ids();
}

test('a rider sees each ride of a long history once, though a page fails, and cancels a booking at the second try', async ({
  page,
  sandbox: { world },
}) => {
  const hanna = world.sampleRiders.find(({ email }) => email === RIDER_WITH_HISTORY);
  await enter(page, world, hanna);
  const pagesOf = (path: string) =>
    world.record
      .list({ method: 'GET' })
      .filter((each) => each.path.startsWith(path) && each.query.page !== undefined)
      .map(({ query, status }) => `${query.page}:${status}`);

  await page.goto('/bookings?rideType=canceledRides');
  await expect(page.getByRole('heading', { name: 'Canceled Rides' })).toBeVisible();
  expect(new Set(await scrollThrough(page, /^booking /, 14)).size).toBe(14);

  world.answers.arrange({ path: '/rentals', query: { page: '1' }, status: 500, body: '' });
  await button(page, 'Choose a list').click();
  await page.getByRole('radio', { name: 'Past Rides' }).click();
  await expect(page.getByRole('radio')).toHaveCount(0);
  await page.mouse.wheel(0, 2000);
  await button(page, 'Try again').click();
  expect(new Set(await scrollThrough(page, /^ride /, 23)).size).toBe(23);
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    expect(pagesOf('/rentals').join(' ')).toBe('0:200 1:500 1:200 2:200 3:200 4:200 5:200');
  }).toPass();

  await button(page, 'Choose a list').click();
  await page.getByRole('radio', { name: 'Upcoming Rides' }).click();
  const body = { errorCode: 'B999', userMessage: 'Not now.' };
  world.answers.arrange({ method: 'DELETE', path: '/bookings/*', status: 409, body });
  await button(page, 'Cancel').click();
  await expect(page.getByRole('alertdialog')).toContainText(
    /Estimated cancellation fee: €\d+\.\d\d/,
  );
  await button(page, 'YES').click();
  await button(page, 'OK').click();
  await expect(shown(page, 'B999 Not now.')).toBeVisible();
  await button(page, 'Try again').click();
  await expect(shown(page, 'There are no upcoming rides.')).toBeVisible();
  expect(world.record.list({ method: 'DELETE' })).toHaveLength(2);
});
