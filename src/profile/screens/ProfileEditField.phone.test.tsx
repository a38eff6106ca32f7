import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { ProfileEditField } from './ProfileEditField';

test.each([
  ['mia@example.org', '', false],
  ['mia@example.org', 'mia@example.com', true],
  ['', '', true],
])('an address that was "%s" and becomes "%s": saved is %s', async (email, typed, isSaved) => {
  const state = freshState();
  Object.assign(state.auth.getCustomer.customer, { email, phone: '+436601234567' });
  const props = { route: { params: { field: 'email' } } };
  const store = await show(
    <ProfileEditField {...(props as ComponentProps<typeof ProfileEditField>)} />,
    { state },
  );
  await fireEvent.changeText(screen.getByLabelText('Email'), typed);
  await fireEvent.press(screen.getByText('Save'));
  expect(store.getState().auth.getCustomer.inProgress).toBe(isSaved);
});
