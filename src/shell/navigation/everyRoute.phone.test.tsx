import '@/testing/camera';
import { format } from 'node:util';
import { act, screen, waitFor } from '@testing-library/react-native';
import { Alert, LogBox } from 'react-native';
import {
  type Destination,
  NavigationService,
  navigationRef,
  type RouteName,
} from '@/core/navigation';
import { englishTranslations } from '@/core/texts/english';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';
import { createTutorials } from '../../../sandbox/tenants/tutorials';
import type { World } from '../../../sandbox/world';
import { signedIn, signedOut, type Visits } from './visits.fixture';

jest.mock('@/platform/map', () => require('@/platform/map/mock'));

const TEXT_KEY = `\\b(${Object.keys(englishTranslations).join('|')})\\.\\w`;
const NO_TEXT = new RegExp(`${TEXT_KEY}|undefined|\\bnull\\b|NaN|Invalid Date|\\[object |\\{\\{`);

/** What a screen reader says, and what stands in a field. */
const TOLD = ['accessibilityLabel', 'aria-label', 'accessibilityHint', 'placeholder', 'value'];

type Element = NonNullable<typeof screen.root>;

/** Of the screen in front: those below it are hidden from screen readers. */
function textsOf(node: Element | string): string[] {
  if (typeof node === 'string') return [node];
  if (node.props['aria-hidden'] && node.type === 'RNSScreen') return [];
  const told = TOLD.map((name) => node.props[name]).filter((each) => typeof each === 'string');
  const isLine = node.children.every((child) => typeof child === 'string');
  return [...told, ...(isLine ? [node.children.join('')] : node.children.flatMap(textsOf))].filter(
    Boolean,
  );
}

const texts = () => (screen.root ? textsOf(screen.root) : []);

const faults: string[] = [];
let visited = 'the start';
const note = (...said: unknown[]) =>
  void faults.push(`${visited}: ${format(...said).slice(0, 600)}`);

async function visitAll<Names extends RouteName>(visits: Visits<Names>, world: World) {
  for (const route of Object.keys(visits) as Names[]) {
    visited = route;
    const visit = visits[route];
    if (visit.reach) await visit.reach(world);
    else {
      await act(async () => NavigationService.navigate('Map'));
      await visit.before?.(world);
      const to = { route, params: visit.params?.(world) } as Destination;
      await act(async () => NavigationService.navigate(to.route, to.params));
    }
    await waitFor(() => {
      const inFront = route === 'BookingStack' ? 'BookingCalendar' : route;
      expect(navigationRef.getCurrentRoute()?.name).toBe(inFront);
      const { shows } = visit;
      expect(texts()).toContainEqual(
        typeof shows === 'string' ? shows : expect.stringMatching(shows),
      );
      expect(world.record.list().filter(({ status }) => !status)).toEqual([]);
    });
    for (const text of texts()) if (NO_TEXT.test(text)) note(`shows "${text}"`);
  }
}

test('every route opens without an error, a warning or a text that is none', async () => {
  jest.spyOn(console, 'error').mockImplementation(note);
  // As on a developer's phone, which keeps quiet about what the app has declared harmless.
  const declared = jest.spyOn(LogBox, 'ignoreLogs');
  jest.spyOn(console, 'warn').mockImplementation((...said) => {
    const harmless = declared.mock.calls.flat(2);
    if (!harmless.some((pattern) => format(...said).match(pattern))) note(...said);
  });
  jest.spyOn(Alert, 'alert').mockImplementation((title, message) => note('alert', title, message));
  const { world, close } = await startBackend({ tenant: 'harbour' });
  world.use(createTutorials).replace([]);
  world.settings.set('booking', { properties: { endDestinationEnabled: false } });
  await mountApp();
  await hands.seeButton('Sign in');
  await visitAll(signedOut, world);

  await act(async () => NavigationService.navigate('Map'));
  await signIn(
    world,
    world.sampleRiders.find(({ name }) => name.startsWith('Vera')),
  );
  await visitAll(signedIn, world);
  await close();
  expect(faults).toEqual([]);
}, 300_000);
