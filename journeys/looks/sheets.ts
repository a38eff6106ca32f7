/*
 * Joins the single pictures that the tours leave on disk into one sheet per screen, with a column
 * for each phone. It first collects the screens whose pictures are newer than their sheet, then
 * lays out only those in a browser page and photographs that page.
 */
import { existsSync, globSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, relative } from 'node:path';
import { chromium } from '@playwright/test';
import { findBrowser } from '../../scripts/browser.ts';
import { type Phone, phones } from './phones.ts';

export const PICTURES = '.build/looks/single';
const SHEETS = '.build/looks';

/**
 * `inline-flex` makes the body as wide as its columns, so a screenshot of the body fits the sheet
 * exactly.
 */
const STYLE = `
  body { display: inline-flex; gap: 8px; margin: 0; padding: 8px; background: #888 }
  figure { position: relative; margin: 0 0 8px; overflow: hidden }
  img { display: block }
  i { position: absolute; inset-inline: 0; background: #f0f3 }`;

/** One phone's pictures from top to bottom, with the system's bars tinted. */
function column(screen: string, { name, size, bars }: Phone) {
  const folder = `${screen}/${name}`;
  if (!existsSync(folder)) return '';
  const figures = readdirSync(folder).map(
    (file) => `<figure>
      <img src="data:image/png;base64,${readFileSync(`${folder}/${file}`, 'base64')}">
      <i style="top: 0; height: ${bars.top}px"></i>
      <i style="top: ${size.height - bars.bottom}px; height: ${bars.bottom}px"></i>
    </figure>`,
  );
  return `<div>${figures.join('')}</div>`;
}

/** After the tours: lays the pictures of each screen side by side, where one of them is new. */
export default async function makeSheets() {
  const stale = new Map<string, string>();
  for (const picture of globSync(`${PICTURES}/**/0.png`)) {
    // Two steps up from `single/ride/cancel/<phone>/0.png` is the screen `single/ride/cancel`, and
    // its sheet becomes `.build/looks/ride/cancel.png`.
    const screen = dirname(dirname(picture));
    const sheet = `${SHEETS}/${relative(PICTURES, screen)}.png`;
    // A sheet that does not exist yet counts as made at time 0, so any picture is newer.
    const made = statSync(sheet, { throwIfNoEntry: false })?.mtimeMs ?? 0;
    if (statSync(picture).mtimeMs > made) stale.set(screen, sheet);
  }
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage();
  for (const [screen, path] of stale) {
    const columns = phones.map((phone) => column(screen, phone));
    await page.setContent(`<style>${STYLE}</style>${columns.join('')}`);
    await page.locator('body').screenshot({ path });
  }
  await browser.close();
  console.log(`${stale.size} new sheets of pictures in ${SHEETS}`);
}
