/*
 * Tests `useLink` with a real navigator and a faked app state. `arrive` opens the Promotions
 * screen with a link, `become` moves the app between states, and `follow` records which links the
 * hook hands over. The mocks live as long as the module, so they are reset before each test.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { View } from 'react-native';
import { appStates } from '@/platform/appState';
import type { AppStateName } from '@/platform/appState/types';
import { NavigationService, navigationRef, type ParamList, useLink } from '.';

const Stack = createNativeStackNavigator<ParamList>();
const follow = jest.fn();
const listeners = new Set<(state: AppStateName) => void>();
const current = jest.spyOn(appStates, 'current');
// Keeps the subscribers in a set, so that `become` can call them in place of the platform.
jest.spyOn(appStates, 'subscribe').mockImplementation((listener) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
});

/**
 * Changes the current state before telling the listeners, so that one which reads `current` again
 * sees the same state.
 */
const become = (state: AppStateName) =>
  act(() => {
    current.mockReturnValue(state);
    for (const listener of listeners) listener(state);
  });

const link = { deeplinkPath: 'promotions', code: 'SPRING' };
/**
 * Copies the link each time, so a second arrival brings a new object with equal content.
 */
const arrive = () => act(() => NavigationService.navigate('Promotions', { link: { ...link } }));

function Promotions() {
  useLink('Promotions', follow);
  return null;
}

beforeEach(async () => {
  follow.mockClear();
  current.mockReturnValue('active');
  await render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Map" component={View} />
        <Stack.Screen name="FAQ" component={View} />
        <Stack.Screen name="Promotions" component={Promotions} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
});

test('a link that arrives before the app is active waits until it is', async () => {
  await become('inactive');
  await arrive();
  expect(follow).not.toHaveBeenCalled();
  await become('active');
  expect(follow.mock.calls).toEqual([[link]]);
});

test('a return to the app or the screen follows no link again, but the same link can arrive twice', async () => {
  await arrive();
  expect(follow.mock.calls).toEqual([[link]]);
  // The link is gone from the parameters once followed, which is why coming back finds nothing to
  // follow. `toEqual` also accepts a `link` key whose value is `undefined`.
  expect(navigationRef.getCurrentRoute()?.params).toEqual({});

  await become('background');
  await become('active');
  await act(() => NavigationService.navigate('FAQ'));
  await act(() => NavigationService.back());
  expect(follow).toHaveBeenCalledTimes(1);

  // Promotions is already in front, so this only gives the mounted screen new parameters.
  await arrive();
  expect(follow).toHaveBeenCalledTimes(2);
});
