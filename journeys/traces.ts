import type { Page } from '@playwright/test';
import { createAnalytics } from '../sandbox/analytics/events.ts';
import type { World } from '../sandbox/world.ts';

/** The places where others can read what the app writes. */
export const PLACES = ['console', 'storage', 'address', 'reports', 'analytics', 'record'] as const;
type Place = (typeof PLACES)[number];

/** Runs in the page before the app. Notes everything when it is written, even if the app removes it later. */
function listen() {
  const { noteTrace } = Object(window);
  /** As text, with the fields of errors, such as a failed request: a console shows them, too. */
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

/** A number counts only where it isn't part of an id, a time or a coordinate. */
function patternOf(secret: string) {
  if (!/^[\d ]+$/.test(secret)) return new RegExp(secret.replace(/\W/g, '\\$&'));
  return new RegExp(`(?<![\\w.-])${secret.replaceAll(' ', ' ?')}(?![\\w-])`);
}

/** Collects all that the app writes. Call it before the first page is open. */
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
  // The addresses of the page and of all its requests: servers keep them in their logs.
  page.on('request', (request) => written.address.push(decodeURIComponent(request.url())));

  return {
    /** Every token that the app has been given. */
    tokens: () => written.secure.flatMap((entry) => entry.match(/token\S* (\S+)$/i)?.[1] ?? []),

    /** All texts outside the secure store that contain one of the secrets, with their places. */
    async search(secrets: string[]) {
      // Notes arrive in order, so after this one all earlier ones are here.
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
