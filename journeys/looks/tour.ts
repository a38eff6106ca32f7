import { readFileSync, rmSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { installProbe } from '../../scripts/bench/probe.ts';
import { expect, test } from '../fixtures.ts';
import { audit, scrollBack, scrollOn } from './audit.ts';
import { findInGerman } from './german.ts';
import { type Phone, phones } from './phones.ts';
import { PICTURES } from './sheets.ts';

interface LookOptions {
  /** Makes the window smaller by the keyboard's height. The field in focus must stay in sight. */
  keyboard?: boolean;
  /** Faults that are intended. Say why next to each. */
  except?: RegExp[];
}

export interface LookFixtures {
  phone: Phone;
  /** Photographs and checks the screen, also what one has to scroll to. `name` is "area/screen". */
  look(name: string, options?: LookOptions): Promise<void>;
}

/** Android's font, so that texts are as wide as on a phone, whatever fonts this machine has. */
const phoneFont = [400, 500, 700].map((weight) => ({
  weight: String(weight),
  data: readFileSync(
    `node_modules/@fontsource/roboto/files/roboto-latin-${weight}-normal.woff2`,
    'base64',
  ),
}));

/** Waits until texts and pictures rest and the map is drawn. */
const comeToRest = (page: Page) =>
  page.evaluate(async () => {
    const places = () =>
      [...document.querySelectorAll('[dir=auto], input, img')]
        .map((each) => {
          const { x, y } = each.getBoundingClientRect();
          return [Math.round(x), Math.round(y), Object(each).complete];
        })
        .join();
    let last = '';
    for (let still = 0, turns = 0; still < 3 && turns < 25; turns++) {
      await new Promise((resolve) => setTimeout(() => requestAnimationFrame(resolve), 120));
      const now = places();
      const isDrawn = window.probe.findMap()?.loaded() ?? true;
      still = now === last && isDrawn ? still + 1 : 0;
      last = now;
    }
  });

const isFocusInSight = () => {
  const field = document.activeElement;
  if (!field?.matches('input, textarea')) return false;
  // Phones scroll to the field in focus by themselves.
  field.scrollIntoView({ block: 'nearest' });
  const { x, y, width, height } = field.getBoundingClientRect();
  const [top = null] = document.elementsFromPoint(x + width / 2, y + Math.min(height, 44) / 2);
  // The field for a code is covered by its cells.
  return top === field || Boolean(field.nextElementSibling?.contains(top));
};

/** A walk through the app that photographs its screens. It is written in English and runs on every phone. */
export const tour = test.extend<LookFixtures>({
  phone: [phones[0] as Phone, { option: true }],
  sandbox: async ({ sandbox, phone }, use) => {
    sandbox.world.settings.set('theme', { darkMode: phone.dark });
    await use(sandbox);
  },
  page: async ({ page, phone }, use) => {
    await page.addInitScript(installProbe);
    await page.addInitScript((faces) => {
      for (const { weight, data } of faces) {
        const bytes = Uint8Array.from(atob(data), (letter) => letter.charCodeAt(0));
        document.fonts.add(new FontFace('Roboto', bytes, { weight }));
      }
    }, phoneFont);
    if (phone.locale === 'de-DE') findInGerman(page);
    await use(page);
  },
  look: async ({ page, phone }, use) => {
    const browser = await page.context().newCDPSession(page);
    const setBars = (insets: Phone['bars']) =>
      browser.send('Emulation.setSafeAreaInsetsOverride', { insets });
    await setBars(phone.bars);

    await use(async (name, { keyboard, except = [] } = {}) => {
      const faults = new Set<string>();
      const bars = keyboard ? { ...phone.bars, bottom: 0 } : phone.bars;
      await comeToRest(page);
      if (keyboard) {
        await page.setViewportSize({ ...phone.size, height: phone.size.height - phone.keyboard });
        await setBars(bars);
        await comeToRest(page);
        if (!(await page.evaluate(isFocusInSight))) faults.add('no field in focus is in sight');
      }
      const folder = `${PICTURES}/${name}/${phone.name}`;
      rmSync(folder, { recursive: true, force: true });
      for (let fold = 0; ; fold++) {
        await page.screenshot({ path: `${folder}/${fold}.png` });
        for (const fault of await page.evaluate(audit, bars)) faults.add(fault);
        if (!(await page.evaluate(scrollOn))) break;
        await comeToRest(page);
      }
      await page.evaluate(scrollBack);
      if (keyboard) {
        await page.setViewportSize(phone.size);
        await setBars(phone.bars);
      }
      const unmeant = [...faults].filter((fault) => !except.some((each) => each.test(fault)));
      expect.soft(unmeant.join('\n'), name).toBe('');
    });
  },
});

export { expect };
