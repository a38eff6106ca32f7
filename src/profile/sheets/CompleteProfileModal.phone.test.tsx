/*
 * Shows the banner to a loaded rider who lacks a required city, then puts an active ride into the
 * same store and expects the button to go.
 */
import { act, screen } from '@testing-library/react-native';
import type { Rental } from '@/core/records/rental';
import { getActiveRentalSuccess } from '@/map/store/actions';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { CompleteProfileModal } from './CompleteProfileModal';

test('the way to a missing city gives way to the buttons of a ride', async () => {
  const state = freshState();
  state.auth.isAuthorized = true;
  state.auth.getCustomer.isLoaded = true;
  state.auth.settings['user.requiredFields'].profile.city.required = true;
  const store = await show(<CompleteProfileModal />, { state });
  expect(screen.getByRole('button', { name: 'Complete your Profile: Profile' })).toBeTruthy();
  // The cast allows a partial rental; the banner asks only whether selectRental finds one.
  const ride = { id: 1, state: 'ACTIVE' } as Rental;
  await act(async () => void store.dispatch(getActiveRentalSuccess([ride])));
  expect(screen.queryByRole('button')).toBeNull();
});
