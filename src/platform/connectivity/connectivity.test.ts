/*
 * Tests the browser's connectivity against a faked `navigator`: first how `onLine` and
 * `effectiveType` map to the app's state, then the life of a subscription.
 */
import { connectivity } from './index.web';
import type { NetInfo } from './types';

function connection(onLine: boolean, effectiveType?: string) {
  // Configurable, because later calls define the property again with other values, which would
  // throw otherwise.
  Object.defineProperty(navigator, 'onLine', { value: onLine, configurable: true });
  // An `EventTarget`, since `subscribe` adds a listener to it. Without a type it stays undefined,
  // as in browsers that don't report the quality.
  const quality = effectiveType && Object.assign(new EventTarget(), { effectiveType });
  Object.defineProperty(navigator, 'connection', { value: quality, configurable: true });
}

test.each<[boolean, string | undefined, NetInfo]>([
  [true, undefined, { type: 'wifi', effectiveType: '4g' }],
  [true, '3g', { type: 'wifi', effectiveType: '4g' }],
  [true, '2g', { type: 'wifi', effectiveType: '2g' }],
  [true, 'slow-2g', { type: 'wifi', effectiveType: '2g' }],
  [false, '4g', { type: 'none', effectiveType: 'unknown' }],
])('online %s with quality %s', async (onLine, effectiveType, state) => {
  connection(onLine, effectiveType);
  expect(await connectivity.fetch()).toEqual(state);
});

test('a listener gets the current state at once, then every change until it is removed', () => {
  connection(true);
  const types: string[] = [];
  const stop = connectivity.subscribe(({ type }) => types.push(type));
  expect(types).toEqual(['wifi']);
  connection(false);
  window.dispatchEvent(new Event('offline'));
  stop();
  // Online again after `stop`: a listener that was still attached would add a second "wifi".
  connection(true);
  window.dispatchEvent(new Event('online'));
  expect(types).toEqual(['wifi', 'none']);
});
