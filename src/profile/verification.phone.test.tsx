/*
 * Plays one rider's way through the mounted app: a failed start of the identity check, three
 * decisions, and edits during which the record reloads. The sandbox holds the true record and the
 * app sees a change only after `reloadRider`, so each change is followed by one. The steps build
 * on each other and share one signed-in rider.
 */
import { act, screen } from '@testing-library/react-native';
import { isOn, NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { getCustomer } from '@/signin/store/actions';
import { selectCustomerInProgress } from '@/signin/store/selectors';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';
import { UNVERIFIED_RIDER } from '../../sandbox/riders/sampleRiders';
import { createVerification, DECISION_TIME } from '../../sandbox/riders/verification';
import type { Sandbox } from '../../sandbox/start';

/**
 * The SDK is mocked; `decide` sets what its next launch does.
 */
const { launchVeriff } = jest.requireMock('@veriff/react-native-sdk').default;

let sandbox: Sandbox;
afterAll(() => sandbox.close());

/** What the poll does each minute. */
async function reloadRider() {
  await act(async () => store.dispatch(getCustomer({ forceReload: true })));
  // The dispatch returns before the request has ended, so the progress is awaited.
  await hands.until(() => !selectCustomerInProgress(store.getState()));
}

test('a rider can go on after a failed start, a refusal, and while their record reloads', async () => {
  sandbox = await startBackend();
  const { world, clock } = sandbox;
  const decide = (decision: 'RETRY' | 'REJECTED' | 'VERIFIED') =>
    launchVeriff.mockImplementation(async ({ sessionToken }: { sessionToken: string }) => {
      // The decision goes to the sandbox under the token that the app passed on. The app itself
      // hears only that the check is done.
      world.use(createVerification).finish(sessionToken, decision);
      return { status: 'STATUS_DONE' };
    });
  // Arranged before the app starts, so that the first request for a check fails and "Try again"
  // appears.
  world.answers.arrange({ path: '/verification/init', status: 500, body: '' });
  await mountApp();
  const rider = await signIn(
    world,
    world.sampleRiders.find(({ email }) => email === UNVERIFIED_RIDER),
  );
  await hands.press('Try again');

  // Each check needs a new token, since a token can be used only once.
  for (const decision of ['RETRY', 'REJECTED', 'VERIFIED'] as const) {
    decide(decision);
    await hands.press('Add Driving License');
    await hands.see(/^Please check your messages/);
    // The sandbox's decision takes effect only after this time, so the reload must come later.
    clock.advance(DECISION_TIME);
    await reloadRider();
    // Reads the sandbox's record. That the app accepts the decision shows in the next round, which
    // needs the button again after `RETRY` and `REJECTED`.
    expect(rider.customer.licenseVerificationState).toBe(decision);
  }

  // A later check may refuse the licence, and then accept it again.
  await act(async () => NavigationService.navigate('Map'));
  rider.customer.licenseVerificationState = 'RETRY';
  await reloadRider();
  await hands.seeButton('Complete your Profile: Verification');
  rider.customer.licenseVerificationState = 'VERIFIED';
  await reloadRider();

  await act(async () => NavigationService.navigate('EditProfile'));
  await hands.press('Full Name: Uma Verhoef');
  await hands.type('Last Name', 'van der Berg');
  await reloadRider();
  // The reload brings a record with the old name, which must not overwrite the text being typed.
  expect(screen.getByLabelText('Last Name')).toHaveDisplayValue('van der Berg');
  await act(async () => NavigationService.back());
  await hands.press('Helmet Size: Select helmet size');
  await reloadRider();
  // The wheel wasn't turned, so the picker confirms the size at which it opened, here L.
  await hands.press('Confirm');
  await hands.seeButton('Helmet Size: L');

  // No gate stops a rider who has paid the fee and removed their last card.
  Object.assign(rider.customer, { paymentState: 'NONE', signupFeeSettled: true });
  await act(async () => NavigationService.navigate('Map'));
  await reloadRider();
  await hands.press('Complete your Profile: Wallet');
  await hands.until(() => isOn('Payment'));
});
