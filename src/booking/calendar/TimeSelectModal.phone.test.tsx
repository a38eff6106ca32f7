/*
 * Checks that a time counts from the moment a wheel passes it, not only once the wheel rests. The
 * wheel is replaced by a mock that draws nothing, and the test calls its handler directly. The
 * result is read from the actions that reach the store.
 */
import Wheel from '@quidone/react-native-wheel-picker';
import { configureStore, type UnknownAction } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import { setBookingData } from '@/map/store/actions';
import { press } from '@/testing/press';
import { freshState } from '@/testing/state';
import { OverlayHost } from '@/ui/components/Overlay';
import { dayAhead, pressDay } from '../phone.fixture';
import { BookingCalendar } from '../screens/BookingCalendar';

jest.mock('@quidone/react-native-wheel-picker', () => ({
  __esModule: true,
  default: jest.fn(() => null),
}));

test('"Apply" takes the time that a wheel shows, even while it still turns', async () => {
  const actions: UnknownAction[] = [];
  // Records each action and leaves the state as it is, so what the test sees comes from the
  // calendar itself.
  const reducer = (state = freshState(), action: UnknownAction) => {
    actions.push(action);
    return state;
  };
  await render(
    <GestureHandlerRootView>
      <Provider store={configureStore({ reducer })}>
        <BookingCalendar filterComponent />
        <OverlayHost />
      </Provider>
    </GestureHandlerRootView>,
  );
  await pressDay(2);
  await pressDay(2);
  // The wheel that is drawn last is for the return time.
  const { data, onValueChanging } = jest.mocked(Wheel).mock.lastCall?.[0] ?? {};
  // Stays at -1 if the wheel does not offer this time.
  const index = data?.findIndex(({ value }) => value === '11:00') ?? -1;
  // Only the handler for a turning wheel is called, and none for its coming to rest.
  await act(async () => onValueChanging?.({ index, item: { value: '11:00' } }));
  await press('Apply');
  // The last such action counts, as earlier steps may have sent some too.
  const { payload } = actions.findLast(setBookingData.match) ?? {};
  expect(payload?.endTime).toContain(`${dayAhead(2).format('YYYY-MM-DD')}T11:00`);
});
