import { expect, type Locator, type Page } from '@playwright/test';

// Screens below the one in front stay in the page, hidden.

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true });

/** An outside page inside the app, once it can be touched: while its screen slides in, a touch is lost. */
export async function framedPage(page: Page) {
  await page.locator('iframe').click({ trial: true });
  return page.frameLocator('iframe');
}

/** One button after the other, each as soon as it takes presses. */
export async function pressAll(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await button(page, name).click();
}

/** Pins are drawn on a canvas: whether one is there yet shows only by touching it, until `opens` shows. */
export const tapPin = (page: Page, opens: Locator, y: number) =>
  expect(async () => {
    await page.mouse.click(195, y);
    await expect(opens).toBeEnabled({ timeout: 2000 });
  }).toPass();

/** A link that reaches the running app, as on a phone: the page is not loaded anew. */
export const follow = (page: Page, path: string) =>
  page.evaluate((path) => {
    dispatchEvent(new CustomEvent('app-link', { detail: `${location.origin}/${path}` }));
  }, path);

/** All that the page holds: the app's store, which React has below its root, and both storages. */
export const memoryOf = (page: Page) =>
  page.evaluate(() => {
    const root = Object(document.getElementById('root'));
    let node =
      root[Object.keys(root).find((key) => key.startsWith('__reactContainer')) ?? ''].stateNode
        .current;
    while (!node.memoizedProps?.store) node = node.child;
    return JSON.stringify([node.memoizedProps.store.getState(), localStorage, sessionStorage]);
  });
