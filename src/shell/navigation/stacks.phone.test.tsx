/*
 * Mounts the signed-out stack on its own, without a backend and with a map home that draws
 * nothing. The tests move through the shared navigationRef and NavigationService, so the container
 * must be rendered before the first navigate.
 */
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { configureStore } from '@reduxjs/toolkit';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { begunHere, NavigationService, navigationRef } from '@/core/navigation';
import { links } from '@/platform/links';
import { authReducer } from '@/signin/store/reducer';
import { press } from '@/testing/press';
import { SignedOut } from './stacks';

jest.mock('../MapHome', () => ({ MapHome: () => null }));

test('signed-out riders find a way back from every page', async () => {
  await render(
    <Provider store={configureStore({ reducer: { auth: authReducer } })}>
      <NavigationContainer ref={navigationRef}>
        <SignedOut />
      </NavigationContainer>
    </Provider>,
  );
  // Close has to land on the map, which is also where the next round starts.
  for (const name of ['Terms', 'Privacy', 'Feedback', 'PermissionManagement'] as const) {
    await act(async () => NavigationService.navigate(name));
    expect(navigationRef.getCurrentRoute()?.name).toBe(name);
    await press('Close');
    expect(navigationRef.getCurrentRoute()?.name).toBe('Map');
  }
  await act(async () => NavigationService.navigate('PhoneRegistration'));
  expect(begunHere()).toBe('signIn');
});

test('a screen ignores touches while it slides in', async () => {
  // The stub counts the calls and keeps the real function from running.
  const openSettings = jest.spyOn(links, 'openSettings').mockResolvedValue();
  await render(
    <Provider store={configureStore({ reducer: { auth: authReducer } })}>
      <NavigationContainer ref={navigationRef}>
        <SignedOut />
      </NavigationContainer>
    </Provider>,
  );
  await act(async () => NavigationService.navigate('PermissionManagement'));
  // This touch comes straight after the navigation and must be lost. The later one goes through
  // the press helper, and a count of one shows that the first was dropped, not merely delayed.
  await userEvent.press(screen.getByRole('button', { name: 'Settings' }));
  expect(openSettings).not.toHaveBeenCalled();
  await press('Settings');
  expect(openSettings).toHaveBeenCalledTimes(1);
});

test('clock and battery can be read on the background of each screen', async () => {
  // Only the dark flag differs between the two themes; the colours stay those of DefaultTheme.
  const app = (dark: boolean) => (
    <Provider store={configureStore({ reducer: { auth: authReducer } })}>
      <NavigationContainer ref={navigationRef} theme={{ ...DefaultTheme, dark }}>
        <SignedOut />
      </NavigationContainer>
    </Provider>
  );
  // Gives one value for each element with a status bar style, the bottom screen of the stack
  // first.
  const looks = () =>
    screen.root
      ?.queryAll(({ props }) => props.statusBarStyle)
      .map(({ props }) => props.statusBarStyle);
  const { rerender } = await render(app(false));
  await act(async () => NavigationService.navigate('LoginOptions'));
  await act(async () => NavigationService.navigate('PhoneRegistration'));
  // The three values belong to Map, LoginOptions and PhoneRegistration. LoginOptions stays 'light'
  // in both themes because its own options win over the stack's; the other two follow the theme.
  expect(looks()).toEqual(['dark', 'light', 'dark']);
  await rerender(app(true));
  expect(looks()).toEqual(['light', 'light', 'light']);
});
