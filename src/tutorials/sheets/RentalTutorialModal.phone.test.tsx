/*
 * Plays a tutorial of two slides through the sheet and notes in `order` what happens. The tests
 * can so check the sequence of storing, closing and going on with the ride, and also that a step
 * is absent. `order` is shared, so `open` empties it before it renders.
 */
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import { DONT_SHOW_AGAIN_PREFIX } from '@/core/constants';
import { storage } from '@/platform/storage';
import { authReducer } from '@/signin/store/reducer';
import { press } from '@/testing/press';
import { RentalTutorialModal } from './RentalTutorialModal';

const store = configureStore({ reducer: { auth: authReducer } });
const order: string[] = [];
const onClose = () => order.push('closed');

/**
 * With `singleView` the end of the tutorial dismisses it without a tick; otherwise the checkbox
 * decides.
 */
async function open(singleView: boolean) {
  order.length = 0;
  const tutorial = {
    id: 9,
    trigger: ['START_RENTAL' as const],
    slides: [{ title: 'Helmet on' }, { title: 'Off you go' }],
    doNotShowAgain: true,
    customerSupport: true,
    singleView,
  };
  await render(
    <GestureHandlerRootView>
      <Provider store={store}>
        <RentalTutorialModal
          displayPreRentalTutorial
          rentalTutorialData={{ tutorial, callbackFunction: () => order.push('ride') }}
          onClose={onClose}
        />
      </Provider>
    </GestureHandlerRootView>,
  );
}

test('the ride goes on after the last slide, once the dismissal is stored', async () => {
  await storage.setItem(DONT_SHOW_AGAIN_PREFIX, '7');
  // Replaces a single write, which is noted in `order` instead of being stored. Id 9 must be added
  // to the 7 that is already there.
  const write = jest.spyOn(storage, 'setItem').mockImplementationOnce(async (key, value) => {
    order.push(`${key}: ${value}`);
  });
  await open(false);
  // The checkbox belongs to the last slide, and this is the first.
  expect(screen.queryByRole('checkbox')).toBeNull();
  await press('Next');
  expect(screen.getByText('Off you go')).toBeOnTheScreen();
  await press(/./, 'checkbox');
  await press('Done');
  // The sheet closes only after an awaited write, so the result may come later than the press.
  await waitFor(() => expect(order).toEqual([`${DONT_SHOW_AGAIN_PREFIX}: 7, 9`, 'closed', 'ride']));
  write.mockRestore();
});

test('a double tap on "Next" begins no ride', async () => {
  await open(true);
  await press('Next');
  // Comes right after the press that turned "Next" into "Done", and must be ignored.
  await fireEvent.press(screen.getByRole('button', { name: 'Done' }));
  expect(order).toEqual([]);
});

test('leaving by the arrow of the first slide starts no ride', async () => {
  await open(true);
  await press('Next');
  await press('Back');
  expect(screen.getByText('Helmet on')).toBeOnTheScreen();
  // On the first slide the arrow closes the sheet. Nothing is dismissed, even with `singleView`.
  await press('Back');
  expect(order).toEqual(['closed']);
  // The tenant has no phone number.
  expect(screen.queryByRole('button', { name: 'Call Support' })).toBeNull();
});
