import { act, screen } from '@testing-library/react-native';
import { isOn, NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { getCustomer, isSignedIn } from '@/signin/store/actions';
import { selectCustomerInProgress } from '@/signin/store/selectors';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';
import { UNVERIFIED_RIDER } from '../../sandbox/riders/sampleRiders';
import { createVerification, DECISION_TIME } from '../../sandbox/riders/verification';
import type { Sandbox } from '../../sandbox/start';
import { endReport } from './store/actions';
import { verificationStateSelector } from './store/verificationSelectors';

const { launchVeriff } = jest.requireMock('@veriff/react-native-sdk').default;

let sandbox: Sandbox;
afterAll(() => sandbox.close());

/** What the poll does each minute. */
async function reloadRider() {
  await act(async () => store.dispatch(getCustomer({ forceReload: true })));
  await hands.until(() => !selectCustomerInProgress(store.getState()));
}

test('a rider gets through a failed start, a second try and reloads without meeting a dead end', async () => {
  sandbox = await startBackend();
  const { world, clock } = sandbox;
  const decide = (decision: 'RETRY' | 'VERIFIED', time: number) =>
    launchVeriff.mockImplementation(async ({ sessionToken }: { sessionToken: string }) => {
      world.use(createVerification).finish(sessionToken, decision);
      clock.advance(time);
      return { status: 'STATUS_DONE' };
    });
  world.answers.arrange({ path: '/verification/init', status: 500, body: '' });
  await mountApp();
  const rider = await signIn(
    world,
    world.sampleRiders.find(({ email }) => email === UNVERIFIED_RIDER),
  );
  await hands.press('Try again');

  // A token finishes only once.
  for (const [decision, isAtOnce] of [
    ['RETRY', false],
    ['RETRY', true],
    ['VERIFIED', false],
  ] as const) {
    launchVeriff.mockClear();
    decide(decision, isAtOnce ? DECISION_TIME : 0);
    await hands.press('Add Driving License');
    await hands.until(() => launchVeriff.mock.calls.length > 0);
    if (!isAtOnce) {
      await hands.see(/^Please check your messages/);
      clock.advance(DECISION_TIME);
    }
    await reloadRider();
    expect(rider.customer.licenseVerificationState).toBe(decision);
    if (isAtOnce) {
      // The record reads as before the check: for a minute that counts as not yet reported, also on a page opened anew.
      await act(async () => NavigationService.navigate('Map'));
      await act(async () => NavigationService.navigate('DrivingLicense'));
      await hands.see(/^Please check your messages/);
      expect(screen.getByRole('button', { name: 'Add Driving License' })).toBeDisabled();
      await act(async () => store.dispatch(endReport()));
    }
  }

  // A later check may refuse it, and accept it again.
  await act(async () => NavigationService.navigate('Map'));
  rider.customer.licenseVerificationState = 'RETRY';
  await act(async () => store.dispatch(isSignedIn()));
  await hands.seeButton('Complete your Profile: Verification');
  rider.customer.licenseVerificationState = 'VERIFIED';
  await act(async () => NavigationService.navigate('DrivingLicense'));
  await hands.until(() => verificationStateSelector(store.getState()) === 'VERIFIED');

  await act(async () => NavigationService.navigate('EditProfile'));
  await hands.press('Full Name: Uma Verhoef');
  await hands.type('Last Name', 'van der Berg');
  await reloadRider();
  expect(screen.getByLabelText('Last Name')).toHaveDisplayValue('van der Berg');
  await act(async () => NavigationService.back());
  await hands.press('Helmet Size: Select helmet size');
  await reloadRider();
  await hands.press('Confirm');
  await hands.seeButton('Helmet Size: L');

  // No gate stops a rider who has paid the fee and removed their last card.
  Object.assign(rider.customer, { paymentState: 'NONE', signupFeeSettled: true });
  await act(async () => NavigationService.navigate('Map'));
  await reloadRider();
  await hands.press('Complete your Profile: Wallet');
  await hands.until(() => isOn('Payment'));
});
