import { expect, type Locator, type Page } from '@playwright/test';

// Covered screens stay in the page, hidden, so these find only what is visible.

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true });

/** An outside page inside the app. Waits until its screen has slid in, because touches before that are lost. */
export async function framedPage(page: Page) {
  await page.locator('iframe').click({ trial: true });
  return page.frameLocator('iframe');
}

/** Presses these buttons one after the other. */
export async function pressAll(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await button(page, name).click();
}

/** Touches the map at this height until `opens` shows: on a canvas, nothing else tells whether a pin is there yet. */
export const tapPin = (page: Page, opens: Locator, y: number) =>
  expect(async () => {
    await page.mouse.click(195, y);
    await expect(opens).toBeEnabled({ timeout: 2000 });
  }).toPass();

/** Opens a link in the running app, as on a phone: without reloading the page. */
export const follow = (page: Page, path: string) =>
  page.evaluate((path) => {
    dispatchEvent(new CustomEvent('app-link', { detail: `${location.origin}/${path}` }));
  }, path);

/** The text of all that the page holds: the app's store, which is found through React's root, and both storages. */
export const memoryOf = (page: Page) =>
  page.evaluate(() => {
    const root = Object(document.getElementById('root'));
    let node =
      root[Object.keys(root).find((key) => key.startsWith('__reactContainer')) ?? ''].stateNode
        .current;
    while (!node.memoizedProps?.store) node = node.child;
    return JSON.stringify([node.memoizedProps.store.getState(), localStorage, sessionStorage]);
  });
