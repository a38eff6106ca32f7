/*
 * Tests on phones how `showKit` treats a kit that falls silent: Android ends with `closed` and
 * passes a later answer to `onLate`, while iOS waits for the kit itself. App states are sent by
 * hand.
 */
import { AppState, Platform } from 'react-native';
import { showKit } from './kitScreen';

const listeners = new Set<(state: string) => void>();
jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
  listeners.add(listener as never);
  return { remove: () => listeners.delete(listener as never) };
});
const become = (state: string) => {
  for (const listener of [...listeners]) listener(state);
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('if Android silently closes a kit’s screen, the app stops waiting, but a late answer still counts', async () => {
  // `show` replaces this with its promise's `resolve`, so the test decides when the kit answers.
  let answer = (_: string) => {};
  const onLate = jest.fn();
  const told = jest.fn();
  const ended = showKit(
    () => new Promise<string>((resolve) => (answer = resolve)),
    'closed',
    onLate,
  );
  void ended.then(told);

  // The rider takes their time, also in another app.
  become('background');
  await jest.advanceTimersByTimeAsync(600_000);
  // The kit opens its next screen.
  become('active');
  // 1000 ms are less than the limit of 5000 ms, and "background" then clears the countdown.
  await jest.advanceTimersByTimeAsync(1000);
  become('background');
  await jest.advanceTimersByTimeAsync(600_000);
  expect(told).not.toHaveBeenCalled();

  become('active');
  await jest.advanceTimersByTimeAsync(6000);
  const isAndroid = Platform.OS === 'android';
  expect(told.mock.calls).toEqual(isAndroid ? [['closed']] : []);
  answer('done');
  // No time passes, but the callbacks of the answered promise get to run.
  await jest.advanceTimersByTimeAsync(0);
  expect(onLate.mock.calls).toEqual(isAndroid ? [['done']] : []);
  expect(await ended).toBe(isAndroid ? 'closed' : 'done');
  expect(listeners.size).toBe(0);
});
