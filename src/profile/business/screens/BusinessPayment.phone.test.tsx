/*
 * Renders the payment page with the app's real reducer in its initial state, in which the rider
 * has no group.
 */
import { configureStore } from '@reduxjs/toolkit';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { rootReducer } from '@/shell/rootReducer';
import { BusinessPayment } from './BusinessPayment';

test('without a group of their own, the rider can’t add payment sources to one', async () => {
  const store = configureStore({ reducer: rootReducer });
  const dispatch = jest.spyOn(store, 'dispatch');
  await render(
    <Provider store={store}>
      <BusinessPayment />
    </Provider>,
  );
  // Comparing the whole list also proves that no second button, such as the one for adding a
  // source, is there.
  expect(screen.getAllByRole('button')).toEqual([screen.getByRole('button', { name: 'Done' })]);
  // Without a group there is no id to load cards for either.
  expect(dispatch).not.toHaveBeenCalled();
});
