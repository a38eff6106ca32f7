import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AccessibilityInfo, Alert, AppState } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { showAlert } from '@/platform/alert';
import { ButtonSubmit } from './ButtonSubmit';
import { HeaderBackButton } from './HeaderButtons';
import { Overlay, OverlayHost } from './Overlay';
import { PressArea } from './PressArea';
import { Sheet } from './Sheet';

const alert = jest.spyOn(Alert, 'alert').mockImplementation();
const appState = jest.spyOn(AppState, 'addEventListener');
const call = jest.fn();
beforeEach(() => {
  jest.useFakeTimers();
  call.mockClear();
});
afterEach(() => jest.useRealTimers());

const app = (content: ReactNode) => (
  <GestureHandlerRootView>
    <OverlayHost>{content}</OverlayHost>
  </GestureHandlerRootView>
);
const button = (text: string, inProgress = false) => (
  <ButtonSubmit key="same" text={text} inProgress={inProgress} call={call} />
);
const pass = (time: number) => act(async () => jest.advanceTimersByTime(time));
const tap = () => fireEvent.press(screen.getByRole('button'));

/** "Buy" takes a press so long after the present moment, and no sooner. */
async function expectPressesAfter(time: number) {
  await pass(time - 1);
  expect(screen.getByRole('button')).toBeDisabled();
  await tap();
  expect(call).not.toHaveBeenCalled();
  await pass(1);
  await tap();
  expect(call).toHaveBeenCalledTimes(1);
}

test.each([
  [500, 'it has appeared', null],
  [500, 'its words have changed', button('Sell')],
  [800, 'its work has ended', button('Buy', true)],
])('a button takes no press for %i ms after %s', async (time, _, before) => {
  const { rerender } = await render(app(before));
  await pass(2000);
  await rerender(app(button('Buy')));
  await expectPressesAfter(time);
});

test('in a sheet the half second begins when it has slid in', async () => {
  await render(app(<Sheet isOpen>{button('Buy')}</Sheet>));
  await expectPressesAfter(800);
});

interface Cover {
  name: string;
  draw?: (isUp: boolean) => ReactNode;
  leave?: () => void;
}

test.each<Cover>([
  { name: 'a sheet', draw: (isUp) => <Sheet isOpen={isUp} /> },
  { name: 'a small sheet', draw: (isUp) => <Sheet isOpen={isUp} coverScreen={false} /> },
  { name: 'a dialog', draw: (isUp) => isUp && <Overlay /> },
  { name: 'an alert', leave: () => alert.mock.lastCall?.[2]?.[0]?.onPress?.() },
  {
    name: 'another app',
    leave: () => {
      for (const [, listener] of appState.mock.calls) listener('active');
    },
  },
])('below $name it begins when that has gone', async ({ draw, leave }) => {
  const screens = (isUp: boolean) =>
    app(
      <>
        {button('Buy')}
        {draw?.(isUp)}
      </>,
    );
  const { rerender } = await render(screens(true));
  showAlert('Sure?');
  await pass(2000);
  await act(async () => leave?.());
  await rerender(screens(false));
  await expectPressesAfter(800);
});

test('a sheet that a double tap has opened stays open', async () => {
  const backdrop = () => screen.getByTestId('sheet-backdrop', { includeHiddenElements: true });
  await render(app(<Sheet isOpen onClose={call} />));
  await pass(799);
  await fireEvent.press(backdrop());
  expect(call).not.toHaveBeenCalled();
  await pass(1);
  await fireEvent.press(backdrop());
  expect(call).toHaveBeenCalledTimes(1);
});

test('whoever hears the app is told of no control that only waits', async () => {
  const listeners = jest.mocked(AccessibilityInfo.addEventListener).mock.calls;
  const hear = listeners.find(([name]) => name === 'screenReaderChanged')?.[1] as (
    is: boolean,
  ) => void;
  hear(true);
  await render(app(<Sheet isOpen>{button('Buy')}</Sheet>));
  expect(screen.getByRole('button')).toBeEnabled();
  hear(false);
});

test('whoever types, steps, chooses or goes back loses no press', async () => {
  const form = (isFilled: boolean) =>
    app(<ButtonSubmit text="Save" disabled={!isFilled} call={call} />);
  const { rerender } = await render(form(false));
  await pass(2000);
  await rerender(form(true));
  for (const count of [1, 2, 3]) {
    await tap();
    expect(call).toHaveBeenCalledTimes(count);
  }
  const tab = (name: string) =>
    app(<PressArea accessibilityRole="tab" accessibilityLabel={name} onPress={call} />);
  await rerender(tab('Hidden'));
  await rerender(tab('Shown'));
  await fireEvent.press(screen.getByRole('tab'));
  await rerender(app(<HeaderBackButton onPress={call} />));
  await tap();
  expect(call).toHaveBeenCalledTimes(5);
});
