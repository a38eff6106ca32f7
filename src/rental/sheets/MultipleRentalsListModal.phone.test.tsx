import { act, screen } from '@testing-library/react-native';
import { initialFlags } from '@/map/mapScreen/flags';
import { getActiveRentalSuccess } from '@/map/store/actions';
import { settle } from '@/testing/press';
import { show } from '@/testing/show';
import { MultipleRentalsListModal } from './MultipleRentalsListModal';

const rides = ['A1', 'B2', 'C3'].map((code, id) => ({
  id,
  state: 'ACTIVE',
  vehicle: { id, code },
})) as Parameters<typeof getActiveRentalSuccess>[0];

test('a card that moves under the finger, as another ride ends elsewhere, takes no press at once', async () => {
  const store = await show(<MultipleRentalsListModal />, {
    actions: [getActiveRentalSuccess(rides)],
    mapScreen: { flags: { ...initialFlags(), rentalsList: 'checkOut' }, setFlag() {} },
  });
  await settle();
  const end = () => screen.getByRole('button', { name: 'Check Out B2' });
  expect(end()).toBeEnabled();
  await act(() => store.dispatch(getActiveRentalSuccess(rides.slice(1))));
  expect(end()).toBeDisabled();
  await settle();
  expect(end()).toBeEnabled();
});
