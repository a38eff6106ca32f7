/*
 * Puts sign-in, sign-up and the forgotten password through a shared set of faults, then checks
 * cases of their own: refusals, repeated tries, quick reports and corrected addresses. Each case
 * starts from signedOut, which ends a session left by the test before and supplies the form. The
 * backend lives on between tests, so new riders need new addresses and mails are counted as a
 * difference.
 */
import { forgotPasswordUser, loginUser, logoutUser, signUpCustomer } from '@/signin/store/actions';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { testFaults } from '@/testing/faults';

const app = setUpApp({ rider: false });

const isSignedIn = () => app.store.getState().auth.isAuthorized;
let newcomers = 0;

/**
 * Gives the details of an existing rider, or with isNew an address not used before together with
 * the same password.
 */
function signedOut(isNew = false) {
  if (isSignedIn()) app.store.dispatch(logoutUser());
  const { email = '', password = '' } = app.world.sampleRiders[0] ?? {};
  newcomers += 1;
  return { email: isNew ? `new${newcomers}@velmora.example` : email, password };
}

testFaults(app, {
  'sign-in': {
    before: () => signedOut(),
    request: { path: '/sign-in-email' },
    press: loginUser,
    count: isSignedIn,
    // The store and the device must tell the same story: a rider is signed in exactly when a token
    // is stored.
    agrees: ({ auth }) => auth.isAuthorized === (localStorage.getItem('secure:TOKEN') !== null),
  },
  'sign-up': {
    before: () => signedOut(true),
    request: { path: '/customers', method: 'POST' },
    press: (form) => signUpCustomer({ ...form, branchId: 2 }),
    count: ({ email }) =>
      app.world.riders.list().filter(({ customer }) => customer.email === email).length,
    agrees: ({ auth }, { email }) =>
      auth.isAuthorized === Boolean(app.world.riders.findByEmail(email)),
  },
  'forgotten password': {
    before: () => signedOut(),
    request: { path: '/customers/reset/*' },
    press: ({ email }) => forgotPasswordUser({ email }),
    count: ({ email }) => app.world.outbox.messages(email).length,
    agrees: () => true,
    mayRepeat: true,
    thanks: /Check your email/,
  },
});

test('after a refused sign-up, the password is not tried for a sign-in', async () => {
  app.store.dispatch(signUpCustomer({ ...signedOut(), branchId: 2 }));
  await pass(5000);
  expect(dismissAlerts()).toEqual([expect.stringContaining('already has an account')]);
  // A refusal is a clear answer, so the sign-in that settles a lost answer must not be sent.
  expect([isSignedIn(), app.world.record.list({ path: '/sign-in-email' })]).toEqual([false, []]);
});

test('a rider who keeps trying to sign up on a broken backend gets in once it works', async () => {
  const form = signedOut(true);
  app.world.answers.arrange({
    path: '/customers',
    method: 'POST',
    status: 500,
    body: '',
    times: 4,
  });
  // The backend fails four requests, so the fifth press at the latest meets one that works.
  for (let press = 0; press < 5; press++) {
    app.store.dispatch(signUpCustomer({ ...form, branchId: 2 }));
    await pass(25_000);
    dismissAlerts();
  }
  expect(isSignedIn()).toBe(true);
});

test('a failed sign-up is reported within seconds', async () => {
  const form = signedOut(true);
  // Both paths fail, because a sign-up without a clear answer is settled by trying to sign in.
  for (const path of ['/customers', '/sign-in-email']) {
    app.world.answers.arrange({ path, method: 'POST', status: 500, body: '', times: 0 });
  }
  app.store.dispatch(signUpCustomer({ ...form, branchId: 2 }));
  await pass(4000);
  expect(dismissAlerts()).toHaveLength(1);
  expect(app.store.getState().auth.signUpCustomer.inProgress).toBe(false);
});

test('a corrected address gets its mail at once, and only that mail is reported', async () => {
  const { email } = signedOut();
  const before = app.world.outbox.messages(email).length;
  app.world.answers.arrange({ path: '/customers/reset/*', delay: 12_000 });
  app.store.dispatch(forgotPasswordUser({ email: `x${email}` }));
  await pass(1000);
  // The second request ends the wait for the first, so its mail arrives within 3 seconds despite
  // the delay of 12.
  app.store.dispatch(forgotPasswordUser({ email }));
  await pass(3000);
  expect([app.world.outbox.messages(email).length - before, dismissAlerts().length]).toEqual([
    1, 1,
  ]);
  // Goes past the 12 seconds of the first request, whose late answer must not cause another alert.
  await pass(15_000);
  expect(dismissAlerts()).toEqual([]);
});
