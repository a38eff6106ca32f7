import { cpSync, rmSync } from 'node:fs';
import {
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  chromium,
  type Page,
} from '@playwright/test';
import { findBrowser, provideBrowser } from '../browser.ts';
import { buildWebApp } from '../webApp.ts';
import { installProbe } from './probe.ts';

/** In the name a hash's place: the browser keeps the file as it keeps the app's own code. */
const BARE_LIBRARY = `maplibre-gl.${'0'.repeat(32)}.mjs`;

/** The app's build with the bare page beside it: both come from the same server in the same way. */
export async function buildPages(): Promise<string> {
  const folder = '.build/bench';
  const app = await buildWebApp();
  rmSync(folder, { recursive: true, force: true });
  cpSync(app, folder, { recursive: true });
  cpSync('scripts/bench/bare.html', `${folder}/bare.html`);
  cpSync('node_modules/maplibre-gl/dist/maplibre-gl.mjs', `${folder}/${BARE_LIBRARY}`);
  return folder;
}

export function openBrowser(): Promise<Browser> {
  provideBrowser();
  return chromium.launch({
    executablePath: findBrowser(),
    // The map needs WebGL, which a browser without a screen only plays when told so.
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'],
  });
}

/** A browser profile on a phone's screen, with the probe in each page. */
export async function openContext(
  browser: Browser,
  options: BrowserContextOptions = {},
): Promise<BrowserContext> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-GB',
    ...options,
  });
  await context.addInitScript(installProbe);
  return context;
}

export async function openPage(browser: Browser, address: string): Promise<Page> {
  const page = await (await openContext(browser)).newPage();
  await page.goto(address, { waitUntil: 'commit' });
  return page;
}
