/*
 * Uses fake timers to check which controls ignore a press that comes too soon. A guarded button
 * and a sheet's backdrop are pressed one millisecond before the half second is over and again when
 * it is, while plain controls are pressed with no time passing at all. One shared mock counts the
 * presses that got through, so it is cleared before each test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AccessibilityInfo } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Colors } from '@/core/palette';
import { ButtonSubmit } from './ButtonSubmit';
import { ModalBottom } from './ModalBottom';
import { NavigationItem } from './NavigationItem';
import { NextArrow } from './NextArrow';
import { OverlayHost } from './Overlay';
import { IsInFront } from './PressArea';
import { Sheet } from './Sheet';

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
const pass = (time: number) => act(async () => jest.advanceTimersByTime(time));
const tap = () => fireEvent.press(screen.getByRole('button'));

/**
 * The fixed key lets React keep one button across a rerender. With a new key it would mount
 * another, and the cases would only test a first appearance.
 */
const buy = (inProgress = false) => (
  <ButtonSubmit key="same" guarded text="Buy" inProgress={inProgress} call={call} />
);

test.each([
  ['it has appeared', null, buy()],
  ['its words have changed', <ButtonSubmit key="same" guarded text="Sell" />, buy()],
  ['its work has ended', buy(true), buy()],
  [
    'its screen has come back',
    <IsInFront key="same" value={false}>
      {buy()}
    </IsInFront>,
    <IsInFront key="same" value={true}>
      {buy()}
    </IsInFront>,
  ],
])('a guarded button ignores presses for half a second after %s', async (_, before, after) => {
  const { rerender } = await render(app(before));
  // Lets the first guard run out, so that the half second measured below can only come from the
  // rerender.
  await pass(2000);
  await rerender(app(after));
  await pass(499);
  expect(screen.getByRole('button')).toBeDisabled();
  await tap();
  expect(call).not.toHaveBeenCalled();
  await pass(1);
  await tap();
  expect(call).toHaveBeenCalledTimes(1);
});

test.each([
  [
    'a row of a list',
    <NavigationItem key="row" colors={Colors.colors} title="Wallet" onPress={call} />,
  ],
  ['"Next"', <NextArrow key="next" onPress={call} />],
  [
    "a sheet's main button",
    <ModalBottom key="sheet" isOpen hasButton buttonText="See requirements" buttonOnPress={call} />,
  ],
])('%s takes the first press at once, and each one after it', async (_, control) => {
  await render(app(control));
  // The clock stands still here, so a guard of any length would swallow the first press and leave
  // the count at 0.
  for (const count of [1, 2, 3]) {
    await tap();
    expect(call).toHaveBeenCalledTimes(count);
  }
});

test('a sheet that a double tap has opened stays open', async () => {
  const backdrop = () => screen.getByTestId('sheet-backdrop', { includeHiddenElements: true });
  await render(app(<Sheet isOpen onClose={call} />));
  await pass(499);
  await fireEvent.press(backdrop());
  expect(call).not.toHaveBeenCalled();
  await pass(1);
  await fireEvent.press(backdrop());
  expect(call).toHaveBeenCalledTimes(1);
});

test('a screen reader never announces a new button as disabled', async () => {
  const listeners = jest.mocked(AccessibilityInfo.addEventListener).mock.calls;
  // The handler is looked up among the calls recorded before this test renders, so the reader is
  // already on when the button first appears.
  const hear = listeners.find(([name]) => name === 'screenReaderChanged')?.[1] as (
    is: boolean,
  ) => void;
  hear(true);
  await render(app(buy()));
  expect(screen.getByRole('button')).toBeEnabled();
  // The listener outlives the rendered tree, so it is told that the reader is off again.
  hear(false);
});
