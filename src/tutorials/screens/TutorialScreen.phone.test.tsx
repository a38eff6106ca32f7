/*
 * Checks when the step handed to `openTutorial` runs: once after the end of the tutorial, not on a
 * double tap, and not for a tutorial that was left earlier. The tests go through the real
 * navigation service and the step that `opening` keeps at module level.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { NavigationService, navigationRef, type ParamList } from '@/core/navigation';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { openTutorial } from '../opening';
import { Tutorial } from './TutorialScreen';

const Stack = createNativeStackNavigator<ParamList>();
const Nothing = () => null;

/**
 * Over 'Map' the tutorial can be popped. As the first screen it can't, and the empty
 * `onUnhandledAction` keeps that pop quiet.
 */
const showStack = (first: 'Map' | 'Tutorial') =>
  show(
    <NavigationContainer ref={navigationRef} onUnhandledAction={() => {}}>
      <Stack.Navigator initialRouteName={first}>
        <Stack.Screen name="Map" component={Nothing} />
        <Stack.Screen name="Tutorial" component={Tutorial} />
      </Stack.Navigator>
    </NavigationContainer>,
  );

test('two presses on Skip run the waiting step once', async () => {
  const step = jest.fn();
  // As the only screen of its stack, it stays and can be pressed again, like a screen that is still sliding out.
  await showStack('Tutorial');
  await act(async () => openTutorial({}, step));
  await press('Skip');
  await press('Skip');
  expect(step).toHaveBeenCalledTimes(1);
});

test('a double tap on the last "Next" begins no ride', async () => {
  const step = jest.fn();
  await showStack('Tutorial');
  await act(async () => openTutorial({}, step));
  for (const _ of [1, 2, 3]) await press('Next');
  // Follows at once on the tap that brought up the last slide, like the second half of a double
  // tap.
  await fireEvent.press(screen.getByRole('button', { name: 'Done' }));
  expect(step).not.toHaveBeenCalled();
  await press('Done');
  expect(step).toHaveBeenCalledTimes(1);
});

test('a step that waited for a closed tutorial is not run by a later one', async () => {
  const step = jest.fn();
  await showStack('Map');
  await act(async () => openTutorial({}, step));
  // Leaves the tutorial without finishing it, so the step is still waiting.
  await act(async () => NavigationService.navigate('Map'));
  // Passes no params, so `isAwaited` is unset and Skip must ignore the old step.
  await act(async () => NavigationService.navigate('Tutorial'));
  await press('Skip');
  expect(navigationRef.getCurrentRoute()?.name).toBe('Map');
  expect(step).not.toHaveBeenCalled();
});
