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

/** Named as if with a hash, so that the browser caches it like the app's own code. */
const BARE_LIBRARY = `maplibre-gl.${'0'.repeat(32)}.mjs`;

/** Puts the bare page into a copy of the app's build, so that the same server delivers both. */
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
    // The map needs WebGL, which a headless browser emulates only with these switches.
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'],
  });
}

/** A browser profile with a phone's screen size, and the probe in each page. */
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
