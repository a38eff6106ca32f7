/*
 * Checks that a time still being turned is kept when the rider saves it. The wheel is replaced by
 * a mock that draws nothing, so the test calls the properties that the wheel was given.
 */
import Wheel from '@quidone/react-native-wheel-picker';
import { configureStore } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import { press } from '@/testing/press';
import { freshState } from '@/testing/state';
import { OverlayHost } from '@/ui/components/Overlay';
import { RadarModal } from './RadarModal';

jest.mock('@quidone/react-native-wheel-picker', () => ({
  __esModule: true,
  default: jest.fn(() => null),
}));

test('"Save Time" takes the time that the wheels show, even while one is still turning', async () => {
  await render(
    <GestureHandlerRootView>
      <Provider store={configureStore({ reducer: (state = freshState()) => state })}>
        <RadarModal />
        <OverlayHost />
      </Provider>
    </GestureHandlerRootView>,
  );
  await press('Edit');
  // The first of the three wheels is the day's.
  const { onValueChanging } = jest.mocked(Wheel).mock.calls.at(-3)?.[0] ?? {};
  // Reports a passing value only, not a settled one. Day 2 counts from today, so the row must then
  // show the day after tomorrow.
  await act(async () => onValueChanging?.({ index: 2, item: { value: 2 } }));
  await press('Save Time');
  screen.getByText(new RegExp(`^${dayjs().add(2, 'day').format('MMM DD')}, `));
});
