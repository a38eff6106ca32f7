/*
 * Checks the list of rentals in its ending mode against a real store: what happens to a card that
 * changes place, and which rental a card's top case button addresses.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import type { Rental } from '@/core/records/rental';
import { initialFlags } from '@/map/mapScreen/flags';
import {
  getActiveRentalSuccess,
  getVehiclesCategoriesSuccess,
  rentalOperation,
} from '@/map/store/actions';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { MultipleRentalsListModal } from './MultipleRentalsListModal';

/**
 * The ids are the array indexes, so B2 has id 1. All three share category 3, the id of the moped
 * below.
 */
const rides = ['A1', 'B2', 'C3'].map(
  (code, id) => ({ id, state: 'ACTIVE', vehicle: { id, code, categoryId: 3 } }) as Rental,
);
const moped = { id: 3, name: 'Moped', appProperties: { tailbox: 'true' } };

async function showList() {
  const store = await show(<MultipleRentalsListModal />, {
    actions: [getVehiclesCategoriesSuccess([moped])],
    mapScreen: { flags: { ...initialFlags(), rentalsList: 'checkOut' }, setFlag() {} },
  });
  // Spied on after the first draw, so earlier dispatches are not recorded. The spy still passes
  // actions on, which hold relies on.
  const dispatch = jest.spyOn(store, 'dispatch');
  const hold = (rentals: Rental[]) => act(() => store.dispatch(getActiveRentalSuccess(rentals)));
  await hold(rides);
  return { dispatch, hold };
}

test('a card that moves under the finger, because another ride has ended, ignores presses at first', async () => {
  const { hold } = await showList();
  const end = () => screen.getByRole('button', { name: 'Check Out B2' });
  await waitFor(() => expect(end()).toBeEnabled());
  // Without A1, B2 moves from place 1 to place 0. Its key changes from "1 1" to "0 1", so React
  // mounts a new card.
  await hold(rides.slice(1));
  expect(end()).toBeDisabled();
  await waitFor(() => expect(end()).toBeEnabled());
});

test("each vehicle's top case opens from its own card, so that its helmet can be taken and returned", async () => {
  const { dispatch } = await showList();
  await press('Tailbox B2');
  expect(dispatch).toHaveBeenCalledWith(rentalOperation({ rentalId: 1, state: 'OPEN_TAILBOX' }));
});
