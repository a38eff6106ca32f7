import { test as base, expect } from '@playwright/test';
import { type Sandbox, startSandbox } from '../sandbox/start.ts';
import { signingKey } from '../scripts/signingKey.ts';

interface Fixtures {
  /** `test.use({ tenant: 'harbour' })`: the app starts in that tenant, and `sandbox.world` is its backend. */
  tenant: string | undefined;
  /** A city of the test's own; `sandbox.world` sees and changes what the backend knows. */
  sandbox: Sandbox;
  /** Errors in the browser's console that this test expects. */
  allowedErrors: RegExp[];
}

/** The browser logs each refused request as an error. How the app handles it is for the test to check. */
const refusedRequest = /^Failed to load resource: .* https?:\/\/[^/]+\/(api|auth|core)\//;
/** Analytics are sent in the background, also while a test is offline. */
const unsentEvents = /^Failed to load resource: net::ERR_INTERNET_DISCONNECTED .*\/batch\/$/;

export const test = base.extend<Fixtures>({
  allowedErrors: [[], { option: true }],
  tenant: [undefined, { option: true }],
  sandbox: async ({ tenant }, use) => {
    const sandbox = await startSandbox({ signingKey, appFolder: '.build/web', tenant });
    await use(sandbox);
    await sandbox.close();
  },
  baseURL: ({ sandbox }, use) => use(sandbox.url),
  context: async ({ context, sandbox, tenant }, use) => {
    if (tenant) {
      await context.addInitScript(
        ({ origin, uuid }) => {
          // As if the rider had typed the tenant's code. A tenant that the test chooses later stays.
          if (location.origin !== origin || localStorage.getItem('activeTenant')) return;
          localStorage.setItem('activeTenant', uuid);
        },
        { origin: sandbox.url, uuid: sandbox.world.tenant.uuid },
      );
    }
    await use(context);
  },
  page: async ({ page, allowedErrors }, use) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(String(error)));
    page.on('console', (message) => {
      if (message.type() === 'error') errors.push(`${message.text()} ${message.location().url}`);
    });
    await use(page);
    const allowed = [refusedRequest, unsentEvents, ...allowedErrors];
    const unexpected = errors.filter((error) => !allowed.some((each) => each.test(error)));
    expect(unexpected, 'errors in the console of the browser').toEqual([]);
  },
});

export { expect };
