/*
 * Tests on phones that `runIdentityCheck` doesn't wait forever on Android for a kit that stays
 * silent. App states are sent by calling the captured listeners, and fake timers let minutes pass
 * at once.
 */
import { AppState, Platform } from 'react-native';
import { runIdentityCheck } from '.';

const { launchVeriff } = jest.requireMock('@veriff/react-native-sdk').default;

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

test('if Android silently closes the identity check, it ends as cancelled', async () => {
  launchVeriff.mockReturnValue(new Promise(() => {}));
  const told = jest.fn();
  void runIdentityCheck({ token: 'once', primary: '#112233' }).then(told);

  // The rider takes their time.
  become('background');
  // Ten minutes in the background end nothing, because the countdown starts only with "active".
  await jest.advanceTimersByTimeAsync(600_000);
  expect(told).not.toHaveBeenCalled();
  become('active');
  await jest.advanceTimersByTimeAsync(6000);
  // 6000 ms exceed the limit of 5000 ms, so Android has given up, while iOS still waits.
  expect(told.mock.calls).toEqual(Platform.OS === 'android' ? [['cancelled']] : []);
  expect(listeners.size).toBe(0);
});
