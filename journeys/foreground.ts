import type { Page } from '@playwright/test';

/** Sends the app to the background and brings it back. */
export async function leaveAndReturn(page: Page, times = 1) {
  for (let time = 0; time < times; time += 1) {
    await page.evaluate(() => {
      for (const value of ['hidden', 'visible']) {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }
    });
  }
}
