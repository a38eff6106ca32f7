/*
 * Goes through the phone form in the mounted app against a test backend whose answers are arranged
 * or held back. It checks when Next is enabled, that the number is locked during a request, and
 * that a reopened form isn't blocked by an old request.
 */
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands } from '@/testing/signIn';

test('a code can be requested only with six characters and all terms accepted, also the additional ones', async () => {
  const { world, close } = await startBackend();
  const termsAndConditions = { additionalTermsAndConditionsText: 'House rules' };
  // Has a text but no address, so the third consent appears without a link.
  world.answers.arrange({ path: '/termsandconditions', status: 200, body: { termsAndConditions } });
  // Far from every branch.
  world.answers.arrange({ path: '/branches/resolve', status: 200, body: {} });
  const app = await mountApp();
  const next = () => app.getByRole('button', { name: 'Next' });
  await hands.press('Sign in');
  await hands.press('Enter your phone number');

  // The country code counts: "+43660" has six characters and is just long enough, while "+4366"
  // further down has five.
  await hands.type('Your phone number', '660');
  await hands.switchOn(/^I accept the Terms/);
  await hands.switchOn(/^I accept the Privacy/);
  expect(next()).toBeDisabled();
  await hands.switchOn(/^I accept the House rules/);
  // With no branch found, the terms are still requested, only without a branch in the query.
  expect(world.record.list({ path: '/termsandconditions' }).at(-1)?.query).toEqual({});
  await app.findByRole('button', { name: 'Next', disabled: false });
  await hands.type('Your phone number', '66');
  expect(next()).toBeDisabled();

  // The number can't be changed between the request for its code and the code screen, which names it.
  await hands.type('Your phone number', '6605550199');
  const path = '/customers/create-or-sign-in-with-phone-number';
  const letGo = world.answers.hold({ path });
  await hands.press('Next');
  await hands.until(() => app.getByLabelText('Your phone number').props.editable === false);
  // A request that hangs doesn't block the form when it is closed and opened again.
  await hands.press('Close');
  await hands.press('Enter your phone number');
  await hands.type('Your phone number', '6605550198');
  await hands.switchOn(/^I accept the Terms/);
  await hands.switchOn(/^I accept the Privacy/);
  await hands.switchOn(/^I accept the House rules/);
  expect(next()).toBeEnabled();
  await hands.press('Next');
  // The second number is shown while the first request is still held, so the new request has
  // replaced it.
  await hands.see(/\+436605550198$/);
  letGo();
  await close();
});
