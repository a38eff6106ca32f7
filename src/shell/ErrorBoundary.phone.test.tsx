/*
 * Draws a component that throws inside the boundary and checks the card, the reports and the way
 * back. The flag decides whether the next attempt fails, so the test covers a failed retry as well
 * as a successful one.
 */
import { configureStore } from '@reduxjs/toolkit';
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { captureException } from '@/core/telemetry/errorReporter';
import { authReducer } from '@/signin/store/reducer';
import { press } from '@/testing/press';
import { ErrorBoundary } from './ErrorBoundary';

jest.mock('@/core/telemetry/errorReporter');

let isBroken = true;

function Screen() {
  if (isBroken) throw new Error('No such vehicle');
  return <Text>Map</Text>;
}

test('a screen that can’t be drawn is replaced by a card, whose button tries again', async () => {
  // React also logs caught errors to the console, which would clutter the test's output.
  jest.spyOn(console, 'error').mockImplementation();
  await render(
    <Provider store={configureStore({ reducer: { auth: authReducer } })}>
      <ErrorBoundary>
        <Screen />
      </ErrorBoundary>
    </Provider>,
  );
  expect(screen.getByText('Oops, something went wrong!')).toBeOnTheScreen();
  expect(screen.getByText(/contact \S+@\S+$/)).toBeOnTheScreen();
  expect(captureException).toHaveBeenCalledTimes(1);

  const retry = () => press("Alright, let's try again");
  await retry();
  // The retry draws the screen anew, it throws again, and that counts as a second report.
  expect(captureException).toHaveBeenCalledTimes(2);
  isBroken = false;
  await retry();
  expect(screen.getByText('Map')).toBeOnTheScreen();
});
