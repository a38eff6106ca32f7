import type { Page } from '@playwright/test';
import { createAnalytics } from '../sandbox/analytics/events.ts';
import type { World } from '../sandbox/world.ts';

/** Where the app leaves something that others can read. */
export const PLACES = ['console', 'storage', 'address', 'reports', 'analytics', 'record'] as const;
type Place = (typeof PLACES)[number];

/** Runs in the page before the app. What is overwritten or removed later has been written all the same. */
function listen() {
  const { noteTrace } = Object(window);
  /** With what a console shows when one unfolds it: a failure carries its request. */
  const spell = (value: unknown) => {
    const seen = new Set();
    return JSON.stringify(value, (_, part) => {
      if (typeof part !== 'object' || part === null) return part;
      if (seen.has(part)) return undefined;
      seen.add(part);
      return part instanceof Error ? { ...part, stack: part.stack, cause: part.cause } : part;
    });
  };
  function overhear(owner: object, names: string[], placeOf: (first: unknown) => string) {
    for (const name of names) {
      const original = Reflect.get(owner, name);
      Reflect.set(owner, name, function (this: unknown, ...given: unknown[]) {
        const place = placeOf(given[0]);
        noteTrace(place, place === 'secure' ? given.join(' ') : spell(given));
        return original.apply(this, given);
      });
    }
  }
  overhear(console, ['debug', 'log', 'info', 'warn', 'error'], () => 'console');
  addEventListener('app-report', (event) => noteTrace('reports', spell(Object(event).detail)));
  overhear(History.prototype, ['pushState', 'replaceState'], () => 'address');
  overhear(Storage.prototype, ['setItem'], (key) =>
    String(key).startsWith('secure:') ? 'secure' : 'storage',
  );
}

/** A short number counts only where it is no part of an id, a time or a coordinate. */
function patternOf(secret: string) {
  if (!/^[\d ]+$/.test(secret)) return new RegExp(secret.replace(/\W/g, '\\$&'));
  return new RegExp(`(?<![\\w.-])${secret.replaceAll(' ', ' ?')}(?![\\w-])`);
}

/** Keeps, from the first page on, all that the app writes outside its secure store. */
export async function collectTraces(page: Page, world: World) {
  const written: Record<Place | 'secure', string[]> = {
    console: [],
    storage: [],
    address: [],
    reports: [],
    analytics: [],
    record: [],
    secure: [],
  };
  await page.exposeFunction('noteTrace', (place: keyof typeof written, text: string) => {
    written[place].push(text);
  });
  await page.addInitScript(listen);
  // The page's own address, and every one that it asks for: servers keep them in their logs.
  page.on('request', (request) => written.address.push(decodeURIComponent(request.url())));

  return {
    /** Every token that the app has been given. */
    tokens: () => written.secure.flatMap((entry) => entry.match(/token\S* (\S+)$/i)?.[1] ?? []),

    /** Each text that holds one of the secrets, and where it stands. */
    async search(secrets: string[]) {
      // Notes arrive in their order: after this one, none is under way.
      await page.evaluate(() => Object(window).noteTrace('storage', document.cookie));
      written.analytics = world.use(createAnalytics).map((event) => JSON.stringify(event));
      written.record = world.record.list().map((request) => JSON.stringify(request));
      const patterns = secrets.map(patternOf);
      return PLACES.flatMap((place) =>
        written[place]
          .filter((text) => patterns.some((pattern) => pattern.test(text)))
          .map((text) => ({ place, text })),
      );
    },
  };
}
