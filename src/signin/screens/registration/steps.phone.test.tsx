/*
 * Signs in a rider whose record lacks a phone number and a postcode, and walks through the two
 * steps that ask for them. The backend's settings decide which fields are shown. On the way the
 * test checks the button, the alert and a reload in the background, and at the end what was sent.
 */
import { act, fireEvent } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { store } from '@/core/store/access';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';
import { getCustomer } from '../../store/actions';

test('the steps ask for what the rules demand, and send hidden fields unchanged', async () => {
  const alert = jest.spyOn(Alert, 'alert');
  const { world, close } = await startBackend();
  const hidden = { required: false, visible: false };
  world.settings.set('user.requiredFields', {
    // A required field is shown even if the tenant has forgotten to make it visible.
    profile: {
      phone: { required: true },
      city: hidden,
      street: hidden,
      postcode: { required: true, visible: false },
    },
  });
  const mia = world.riders.findByEmail('mia@velmora.example');
  // Has to happen before the sign-in, which leads to the steps for what is missing. Street and
  // city keep their values and turn up again in the last request.
  Object.assign(mia?.customer ?? {}, { phone: '', postcode: '' });
  const app = await mountApp();
  await signIn(world);

  // 6605 is long enough to enable the button and 660 is not, which pins the shortest length.
  await hands.type('Your phone number', '6605');
  await app.findByRole('button', { name: 'Next', disabled: false });
  await hands.type('Your phone number', '660');
  expect(app.getByRole('button', { name: 'Next' })).toBeDisabled();
  await hands.type('Your phone number', '0660 5550101');
  await hands.press('Next');

  const postcode = await app.findByLabelText('Postcode');
  expect(app.queryByLabelText('City')).toBeNull();
  // If a poll that reloads the record locked the field, the keyboard would close.
  const letGo = world.answers.hold({ method: 'GET', path: '/customers' });
  // The answer is held back, so the reload is still running when the field is checked.
  await act(() => void store.dispatch(getCustomer({ forceReload: true })));
  expect(postcode).toBeEnabled();
  letGo();
  await hands.until(() => !store.getState().auth.getCustomer.inProgress);
  // The postcode is required and still empty, so the return key brings the alert and sends
  // nothing.
  await fireEvent(postcode, 'submitEditing');
  expect(alert.mock.lastCall?.[1]).toMatch(/^Complete your input/);
  await hands.type('Postcode', '1040');
  await fireEvent(postcode, 'submitEditing');
  await hands.seeButton('Menu');
  // Each step sends one request. The typed 0660 5550101 arrives without its leading zero and space
  // and with +43 in front.
  expect(world.record.list({ method: 'PATCH' }).map(({ body }) => body)).toEqual([
    { phone: '+436605550101' },
    { street: 'Wren Street 8', city: 'Arvenholm', postcode: '1040' },
  ]);
  await close();
});
