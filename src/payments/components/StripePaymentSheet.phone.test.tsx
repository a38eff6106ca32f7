/*
 * Checks that a card sheet closed without an answer ends in an alert that no source was added. The
 * mocked `showKit` never shows anything and resolves at once with the value meant for a closed
 * sheet.
 */
import { act, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import * as hooks from '@/core/store/hooks';
import { show } from '@/testing/show';
import { getStripeSetupSuccess } from '../store/actions';
import { StripePaymentSheet } from './StripePaymentSheet';

jest.mock('@/platform/kitScreen', () => ({
  // As if Android had closed the sheet.
  showKit: async (_show: unknown, closed: unknown) => closed,
}));

test('a rider whose card sheet closes without an answer reads that no card was added', async () => {
  const told = jest.spyOn(Alert, 'alert').mockImplementation();
  // Swallows what the component dispatches, so mounting it starts no request; the test feeds the
  // real store itself.
  jest.spyOn(hooks, 'useDispatch').mockReturnValue(jest.fn());
  const store = await show(<StripePaymentSheet />);
  const setup = { publicKey: 'key', clientSecret: 'secret', merchantDisplayName: 'Rides' };
  await act(async () => store.dispatch(getStripeSetupSuccess(setup)));
  await waitFor(() => expect(told).toHaveBeenCalled());
  // Compares the whole list of titles, so a second alert would fail the test too.
  expect(told.mock.calls.map(([title]) => title)).toEqual(['Payment source could not be added']);
});
