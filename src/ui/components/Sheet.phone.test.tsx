/*
 * Plays a race in Sheet: one drag dismisses the sheet, and a second one catches it before the
 * closing has been rendered. The mock keeps the pan gesture that Sheet creates, so the test can
 * drive it directly. In the end `onClose` must have been called exactly once and the sheet must be
 * gone.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';
import { GestureHandlerRootView, type PanGesture, State } from 'react-native-gesture-handler';
import { createGestureController } from 'react-native-gesture-handler/jest-utils';
import { Sheet } from './Sheet';

/**
 * Jest lets a hoisted mock factory use an outer variable only if its name begins with `mock`.
 */
const mockDrags: { pan?: PanGesture } = {};
jest.mock('react-native-gesture-handler', () => {
  const kit = jest.requireActual('react-native-gesture-handler');
  const usePanGesture = (config: object) => {
    mockDrags.pan = kit.usePanGesture(config);
    return mockDrags.pan;
  };
  return { ...kit, usePanGesture };
});

test('a sheet that is caught while it slides out still reports that it has closed', async () => {
  const onClose = jest.fn();
  await render(
    <GestureHandlerRootView>
      <Sheet isOpen onClose={onClose} coverScreen={false} accessibilityLabel="Ride">
        <View />
      </Sheet>
    </GestureHandlerRootView>,
  );
  // No real layout happens here. With a height of 0 the sheet would report its closing without
  // sliding out.
  const layout = { x: 0, y: 0, width: 390, height: 300 };
  await fireEvent(screen.getByLabelText('Ride'), 'layout', { nativeEvent: { layout } });
  const pan = mockDrags.pan as PanGesture;
  const finger = createGestureController(pan);
  const drag = (translationY: number) => {
    finger.begin({ y: 10 });
    finger.activate();
    finger.update({ translationY });
  };
  // Let go at 250 without speed, the sheet is nearer to 300, its closed place, than to 0.
  await act(() => {
    drag(250);
    finger.end({ velocityY: 0 });
    // Caught before the app knows that the sheet is closing.
    drag(-50);
  });
  // By then the gesture is disabled, so the kit cancels the drag.
  const { handlerTag, detectorCallbacks } = pan;
  // If this weren't ignored, the speed would shift the target by -2000 * 0.15 = -300, and the
  // sheet would spring open again.
  await act(() =>
    detectorCallbacks.jsEventHandler?.({
      handlerTag,
      oldState: State.ACTIVE,
      state: State.CANCELLED,
      handlerData: { velocityY: -2000 } as never,
    }),
  );
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
  expect(screen.queryByLabelText('Ride')).toBeNull();
});
