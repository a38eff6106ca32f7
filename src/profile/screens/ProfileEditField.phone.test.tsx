/*
 * Tests the e-mail editor through its Save button: an incomplete address is accepted, an empty one
 * only if the field isn't required.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { ProfileEditField } from './ProfileEditField';

test.each([
  ['mia@example', true, true],
  ['', true, false],
  ['', false, true],
])(
  'an e-mail address that is changed to "%s" (required: %s) is saved: %s',
  async (typed, required, isSaved) => {
    const state = freshState();
    state.auth.getCustomer.customer.email = 'mia@example.org';
    const props = { route: { params: { field: 'email', required } } };
    const store = await show(
      <ProfileEditField {...(props as ComponentProps<typeof ProfileEditField>)} />,
      { state },
    );
    await fireEvent.changeText(screen.getByLabelText('Email'), typed);
    await fireEvent.press(screen.getByText('Save'));
    // The flag tells whether an edit was dispatched: it turns true with the request and stays
    // false when the editor refuses to save.
    expect(store.getState().auth.getCustomer.inProgress).toBe(isSaved);
  },
);
