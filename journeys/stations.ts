import { expect, type Page } from '@playwright/test';
import type { GeoJSONSource } from 'maplibre-gl';
import { createCity } from '../sandbox/city/city.ts';
import type { SampleRider } from '../sandbox/riders/sampleRiders.ts';
import type { World } from '../sandbox/world.ts';
import { installProbe } from '../scripts/bench/probe.ts';
import { button, shown } from './page.ts';
import { signIn } from './signIn.ts';

/** Signs in on a device that has already seen all introductions. `pinOf` and `pressPin` work only after this. */
export async function enter(page: Page, world: World, sample?: SampleRider) {
  world.use(createCity).vehicles.setTraffic(false);
  await page.addInitScript(installProbe);
  await page.addInitScript(() => {
    const tutorials = ['APP_START', 'SIGNUP', 'MENU', 'FIRST_RENTAL'].map(
      (type) => `isTutorialSeen[${type}]`,
    );
    for (const key of ['newslettersChecked', 'isModeInfoDialogSeen', ...tutorials]) {
      localStorage.setItem(key, 'true');
    }
  });
  const rider = await signIn(page, world, sample);
  // The probe knows only a page's first map, and signing in has made a second one.
  await page.goto('/');
  await expect(button(page, 'Menu')).toBeVisible();
  return rider;
}

/** What a pin shows, by its record's id. `source` is the beginning of the name of its source on the map. */
export const pinOf = (page: Page, source: string, id: number) =>
  page.evaluate(
    async ([source, id]) => {
      const map = await window.probe.map;
      // On a slow machine, the style may not have loaded yet.
      const { sources = {} } = map.getStyle() ?? {};
      const name = Object.keys(sources).find((each) => each.startsWith(source));
      const data = name && (await map.getSource<GeoJSONSource>(name)?.getData());
      const features = data && data.type === 'FeatureCollection' ? data.features : [];
      return features.find((each) => (each.id ?? each.properties?.key) === id)?.properties;
    },
    [source, id] as const,
  );

/** Moves the place into the upper half of the map and touches its pin until `opens` shows. */
export async function pressPin(page: Page, place: readonly number[], opens: string | RegExp) {
  const [lng = 0, lat = 0] = place;
  await expect(async () => {
    const { x, y } = await page.evaluate(
      async (center) => {
        const map = await window.probe.map;
        const drawn = map.once('idle');
        map.easeTo({ center, zoom: 17.5, offset: [0, -innerHeight / 4], duration: 0 });
        await drawn;
        return map.project(center);
      },
      { lng, lat },
    );
    await page.mouse.click(x, y - 16);
    await expect(shown(page, opens).first()).toBeVisible({ timeout: 3000 });
  }).toPass({ timeout: 45_000 });
}
