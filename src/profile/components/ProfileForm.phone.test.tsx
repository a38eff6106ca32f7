/*
 * Draws the profile with the same error twice. Without a loaded record the first button must be
 * the one to try again; with one, the form must come up in spite of the error.
 */
import { screen } from '@testing-library/react-native';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { ProfileForm } from './ProfileForm';

test.each([
  [false, 'No connection', 'Try again'],
  [true, 'No connection', 'Delete Account'],
])(
  'with a record that has loaded (%s), and the error "%s", the first button is "%s"',
  async (isLoaded, errors, expected) => {
    const state = freshState();
    Object.assign(state.auth, { isAuthorized: true });
    Object.assign(state.auth.getCustomer, { isLoaded, errors });
    await show(<ProfileForm />, { state });
    expect(screen.getAllByRole('button')[0]).toHaveAccessibleName(expected);
  },
);
