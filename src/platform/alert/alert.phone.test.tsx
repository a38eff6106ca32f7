/*
 * Tests the alerts of the phone with the system's own alert replaced by a mock that shows nothing.
 * The tests play the system and the rider: they take the callbacks from the mock's last call and
 * run them. The queue outlives a single test, so each one closes its last alert, or the next
 * test's alert would wait behind it.
 */
import { Alert, AppState, Platform } from 'react-native';
import { askAlert, showAlert } from '.';

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
const titles = () => alert.mock.calls.map(([title]) => title);
beforeEach(() => alert.mockClear());

test('the system gets one alert at a time, and an alert that it closes by itself counts as dismissed', async () => {
  const answer = askAlert('First', undefined, [{ text: 'Yes', answer: true }]);
  showAlert('Second');
  expect(titles()).toEqual(['First']);
  alert.mock.lastCall?.[3]?.onDismiss?.();
  expect(await answer).toBeUndefined();
  expect(titles()).toEqual(['First', 'Second']);
  alert.mock.lastCall?.[2]?.[0]?.onPress?.();
});

test('an alert waits while the app is in the background', () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  AppState.currentState = 'background';
  showAlert('Later');
  expect(titles()).toEqual([]);
  // Plays the rider's return by calling the listener that the waiting alert has registered.
  listen.mock.lastCall?.[1]('active');
  expect(titles()).toEqual(['Later']);
  alert.mock.lastCall?.[2]?.[0]?.onPress?.();
});

test('an alert that Android may have dropped while the rider left is shown again and answered once', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  AppState.currentState = 'active';
  const answer = askAlert('End the ride?', undefined, [{ text: 'Yes', answer: true }]);
  const change = listen.mock.lastCall?.[1];
  change?.('background');
  change?.('active');
  // The app left within a second of showing the alert, so Android gets it twice. The late
  // dismissal of the first one must not settle the answer.
  expect(titles()).toHaveLength(Platform.OS === 'android' ? 2 : 1);
  // If the first one was still open, the system dismisses it when the second is shown.
  if (Platform.OS === 'android') alert.mock.calls[0]?.[3]?.onDismiss?.();
  alert.mock.lastCall?.[2]?.[0]?.onPress?.();
  expect(await answer).toBe(true);
});

test('a question that appears without a press ignores a tap in its first moment', async () => {
  const choices = [
    { text: 'No', style: 'cancel', answer: false },
    { text: 'Yes', answer: true },
  ] as const;
  const answer = askAlert('Let them in?', undefined, [...choices], { isUnasked: true });
  const sayYes = () => alert.mock.lastCall?.[2]?.[1]?.onPress?.();
  sayYes();
  // The early tap has closed the system's alert, so it was shown again instead of answered.
  expect(titles()).toHaveLength(2);
  // 600 ms is past the 500 ms in which taps are ignored.
  const passed = performance.now() + 600;
  jest.spyOn(performance, 'now').mockReturnValue(passed);
  sayYes();
  expect(await answer).toBe(true);
});
