import { act, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import * as hooks from '@/core/store/hooks';
import { show } from '@/testing/show';
import { addSheetCard, getStripeSetupSuccess } from '../store/actions';
import { StripePaymentSheet } from './StripePaymentSheet';

jest.mock('@/platform/kitScreen', () => ({
  // As if Android had closed the sheet.
  showKit: async (_show: unknown, closed: unknown) => closed,
}));

test("a sheet that says nothing is told in the rider's words, once the card is known to be missing", async () => {
  const told = jest.spyOn(Alert, 'alert').mockImplementation();
  const dispatch = jest.fn();
  jest.spyOn(hooks, 'useDispatch').mockReturnValue(dispatch);
  const store = await show(<StripePaymentSheet />);
  const setup = {
    publicKey: 'key',
    clientSecret: 'secret',
    merchantDisplayName: 'Rides',
    known: ['1111'],
  };
  await act(async () => store.dispatch(getStripeSetupSuccess(setup)));

  const adding = () => dispatch.mock.calls.map(([action]) => action).find(addSheetCard.match);
  await waitFor(() => expect(adding()).toBeDefined());
  expect(told).not.toHaveBeenCalled();
  expect(adding()?.payload.known).toEqual(['1111']);
  adding()?.payload.onMissing?.();
  expect(told.mock.calls.map(([title]) => title)).toEqual(['Payment source could not be added']);
});
