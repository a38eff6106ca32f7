import { expect, type Page } from '@playwright/test';
import type { GeoJSONSource } from 'maplibre-gl';
import { createCity } from '../sandbox/city/city.ts';
import type { SampleRider } from '../sandbox/riders/sampleRiders.ts';
import type { World } from '../sandbox/world.ts';
import { installProbe } from '../scripts/bench/probe.ts';
import { button, shown } from './page.ts';
import { signIn } from './signIn.ts';

/** Signs in on a device that has answered every question of a first time, and whose map a test can look into. */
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
  // The probe holds on to the first map of a page, and signing in has brought another.
  await page.goto('/');
  await expect(button(page, 'Menu')).toBeVisible();
  return rider;
}

/** What the pin of a source shows, by its record's id. Sources of pictures have them in their names, too. */
export const pinOf = (page: Page, source: string, id: number) =>
  page.evaluate(
    async ([source, id]) => {
      const map = await window.probe.map;
      // A slow machine has no style yet.
      const { sources = {} } = map.getStyle() ?? {};
      const name = Object.keys(sources).find((each) => each.startsWith(source));
      const data = name && (await map.getSource<GeoJSONSource>(name)?.getData());
      const features = data && data.type === 'FeatureCollection' ? data.features : [];
      return features.find((each) => (each.id ?? each.properties?.key) === id)?.properties;
    },
    [source, id] as const,
  );

/** Brings a place into the upper half of the map and touches the pin that stands there, until `opens` shows. */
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
