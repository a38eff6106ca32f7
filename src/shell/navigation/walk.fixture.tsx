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

/** They are opened with what a plain backend doesn't have. */
const NOT_PLAIN: RouteName[] = ['CreditCardDetails', 'RidePassPlan', 'RidePassSummary'];

/** What a screen reader says, and what stands in a field. */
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

/** Most rows have a fixed height: a larger text size of the phone's would cut their words. */
const growsWithPhone = ({ type, props, children }: Element) =>
  (type === 'TextInput' || (type === 'Text' && children.join('') !== '')) &&
  props.allowFontScaling !== false;

/** No phone shrinks the app for its keyboard: a screen on which one types must move something itself. */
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

/** Opens each route and looks for what no rider should see. A plain backend has nothing of what a visit `shows`. */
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

/** The card sheet's mock takes a card that no backend lists: the rider hears of it half a minute later, wherever they are. */
const LATE_WORD = 'Payment source added';

/** Whatever the app complains of counts as a fault of the route that is open. */
export function listen() {
  jest.spyOn(console, 'error').mockImplementation(note);
  jest.spyOn(console, 'warn').mockImplementation(note);
  jest.spyOn(Alert, 'alert').mockImplementation((title, message) => {
    if (title !== LATE_WORD) note('alert', title, message);
  });
}
