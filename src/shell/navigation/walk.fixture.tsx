import { format } from 'node:util';
import { act, screen, waitFor } from '@testing-library/react-native';
import type { ComponentRef } from 'react';
import { Alert, DeviceEventEmitter, View } from 'react-native';
import {
  type Destination,
  NavigationService,
  navigationRef,
  type RouteName,
} from '@/core/navigation';
import { englishTranslations } from '@/core/texts/english';
import { avoidsKeyboard } from '@/platform/webView';
import type { World } from '../../../sandbox/world';
import type { Visits } from './visits.fixture';

const TEXT_KEY = `\\b(${Object.keys(englishTranslations).join('|')})\\.\\w`;
const NO_TEXT = new RegExp(`${TEXT_KEY}|undefined|\\bnull\\b|NaN|Invalid Date|\\[object |\\{\\{`);

/** Routes that need data which a plain backend doesn't have. */
const NOT_PLAIN: RouteName[] = ['CreditCardDetails', 'RidePassPlan', 'RidePassSummary'];

/** Properties with texts that a screen reader says or a field shows. */
const TOLD = ['accessibilityLabel', 'aria-label', 'accessibilityHint', 'placeholder', 'value'];

type Element = NonNullable<typeof screen.root>;

/** The screens below the one in front are hidden from screen readers. */
const isBehind = ({ props, type }: Element) => props['aria-hidden'] && type === 'RNSScreen';

function textsOf(node: Element | string): string[] {
  if (typeof node === 'string') return [node];
  if (isBehind(node)) return [];
  const told = TOLD.map((name) => node.props[name]).filter((each) => typeof each === 'string');
  const isLine = node.children.every((child) => typeof child === 'string');
  return [...told, ...(isLine ? [node.children.join('')] : node.children.flatMap(textsOf))].filter(
    Boolean,
  );
}

const texts = () => (screen.root ? textsOf(screen.root) : []);

const inFront = (node: Element | string): Element[] =>
  typeof node === 'string' || isBehind(node) ? [] : [node, ...node.children.flatMap(inFront)];

const takesTyping = ({ type, props }: Element) =>
  type === 'TextInput' || (props.originWhitelist && !avoidsKeyboard);

/** Most rows have a fixed height, so a text that grows with the phone's text size would be cut. */
const growsWithPhone = ({ type, props, children }: Element) =>
  (type === 'TextInput' || (type === 'Text' && children.join('') !== '')) &&
  props.allowFontScaling !== false;

/** Phones don't shrink the app when the keyboard opens, so a screen with a field must make room itself. */
async function givesWayToKeyboard() {
  const styles = () => JSON.stringify(inFront(screen.root ?? '').map(({ props }) => props.style));
  const before = styles();
  jest
    .mocked<ComponentRef<typeof View>['measureInWindow']>(Object(View).prototype.measureInWindow)
    .mockImplementation((tell) => tell(0, 0, 390, 844));
  const endCoordinates = { screenX: 0, screenY: 508, width: 390, height: 336 };
  await act(async () => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates }));
  const hasMoved = styles() !== before;
  await act(async () => DeviceEventEmitter.emit('keyboardDidHide', {}));
  return hasMoved;
}

export const faults: string[] = [];
let visited = 'the start';
const note = (...said: unknown[]) =>
  void faults.push(`${visited}: ${format(...said).slice(0, 600)}`);

/** Opens each route and looks for what no rider should see. With a plain backend, `shows` is not checked. */
export async function visitAll<Names extends RouteName>(visits: Visits<Names>, world: World) {
  const { isPlain } = world.tenant;
  for (const route of Object.keys(visits) as Names[]) {
    const visit = visits[route];
    if (isPlain && (visit.reach || NOT_PLAIN.includes(route))) continue;
    visited = route;
    if (visit.reach) await visit.reach(world);
    else {
      await act(async () => NavigationService.navigate('Map'));
      await visit.before?.(world);
      const to = { route, params: visit.params?.(world) } as Destination;
      await act(async () => NavigationService.navigate(to.route, to.params));
    }
    await waitFor(() => {
      const opened = route === 'BookingStack' ? 'BookingCalendar' : route;
      expect(navigationRef.getCurrentRoute()?.name).toBe(opened);
      const { shows } = visit;
      const text = typeof shows === 'string' ? shows : expect.stringMatching(shows);
      if (!isPlain) expect(texts()).toContainEqual(text);
      expect(world.record.list().filter(({ status }) => !status)).toEqual([]);
    });
    for (const text of texts()) if (NO_TEXT.test(text)) note(`shows "${text}"`);
    const elements = inFront(screen.root ?? '');
    if (elements.some(growsWithPhone)) note('has words that the phone’s text size may cut');
    if (elements.some(takesTyping) && !(await givesWayToKeyboard()))
      note('stays behind the keyboard');
  }
}

/** The card from the card sheet's mock never reaches the backend's list, so this alert comes half a minute later. */
const LATE_WORD = 'Payment source added';

/** Errors, warnings and alerts count as faults of the route that is open. */
export function listen() {
  jest.spyOn(console, 'error').mockImplementation(note);
  jest.spyOn(console, 'warn').mockImplementation(note);
  jest.spyOn(Alert, 'alert').mockImplementation((title, message) => {
    if (title !== LATE_WORD) note('alert', title, message);
  });
}
