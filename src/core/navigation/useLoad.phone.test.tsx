/*
 * Takes both hooks through the same visit with hand-driven focus and app state: open, return in
 * front, return while covered, uncover.
 */
import { act, renderHook } from '@testing-library/react-native';
import { appStates } from '@/platform/appState';
import { useLoad, useReload } from './useLoad';

/**
 * Jest lifts `jest.mock` above this line and lets its factory use outer variables only if their
 * names begin with "mock".
 */
const mockFocus = { isFocused: true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockFocus.isFocused,
}));

test.each([
  ['useLoad', useLoad, 1],
  ['useReload', useReload, 0],
])('%s asks again for the page in front once the rider is back', async (_, useIt, first) => {
  let become: Parameters<typeof appStates.subscribe>[0] = () => {};
  jest.spyOn(appStates, 'subscribe').mockImplementation((listener) => {
    become = listener;
    return () => {};
  });
  const comeBack = () =>
    act(async () => {
      // Needed first: "active" without an earlier "background" counts as no return.
      become('background');
      become('active');
    });
  mockFocus.isFocused = true;
  const load = jest.fn();
  const { rerender } = await renderHook(() => useIt(load));
  expect(load).toHaveBeenCalledTimes(first);
  await comeBack();
  expect(load).toHaveBeenCalledTimes(first + 1);

  // While another page covers it, it waits.
  mockFocus.isFocused = false;
  await comeBack();
  expect(load).toHaveBeenCalledTimes(first + 1);
  mockFocus.isFocused = true;
  // Changing `mockFocus` draws nothing by itself; this render lets the hook see the new focus.
  await rerender(undefined);
  expect(load).toHaveBeenCalledTimes(first + 2);
});
