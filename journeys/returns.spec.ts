import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { signInScreen } from './signIn.ts';

const RETURN = '/buyPackage?success=true';

/** Starts the app and returns the list of links that reach it from then on. */
async function runApp(page: Page) {
  const heard: string[] = [];
  await page.exposeFunction('hear', (link: string) => heard.push(link));
  await page.addInitScript(`addEventListener('app-link', (event) => hear(event.detail))`);
  await page.goto('/login');
  await expect(signInScreen(page)).toBeVisible();
  return heard;
}

test('a return link goes to one running app, and starts the app only if none is running', async ({
  page,
  context,
  sandbox,
}) => {
  const second = await context.newPage();
  await second.goto(RETURN);
  await expect(signInScreen(second)).toBeVisible();
  const heard = [await runApp(second), await runApp(page)];

  // A return link inside the app's own web view is left to that view.
  await page.evaluate(
    (src) =>
      new Promise((onload) =>
        document.body.append(Object.assign(document.createElement('iframe'), { src, onload })),
      ).then(() => {}),
    '/addPayment?success=true',
  );

  const opened = context.waitForEvent('page');
  await page.evaluate(() => {
    const tab = window.open('/sandbox');
    if (tab) tab.opener = null;
  });
  const outside = await opened;
  await outside.waitForURL('**/sandbox');
  await outside.evaluate((link) => location.assign(link), RETURN);
  await expect.poll(() => outside.isClosed()).toBe(true);
  await expect.poll(() => heard.flat()).toEqual([sandbox.url + RETURN]);
  await expect(page.frameLocator('iframe').locator('#root')).toBeEmpty();
});
