/*
 * Describes sign-in, sign-up and the forgotten password to the shared fault checks: how a run is
 * prepared, what the rider presses, how often it took effect, and whether app and backend agree
 * afterwards. The last test plays one such fault by hand, a sign-up whose answer is lost.
 */
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { testFaults } from '@/testing/faults';
import { forgotPasswordUser, loginUser, logoutUser, signUpCustomer } from '../actions';

const app = setUpApp({ rider: false });

const isSignedIn = () => app.store.getState().auth.isAuthorized;
let newcomers = 0;

function signedOut(isNew = false) {
  if (isSignedIn()) app.store.dispatch(logoutUser());
  const { email = '', password = '' } = app.world.sampleRiders[0] ?? {};
  // Goes up with each call, so a new rider never gets the address of an earlier run, whose account
  // would be counted too.
  newcomers += 1;
  return { email: isNew ? `new${newcomers}@velmora.example` : email, password };
}

testFaults(app, {
  'sign-in': {
    before: () => signedOut(),
    request: { path: '/sign-in-email' },
    press: loginUser,
    count: isSignedIn,
    // The store may say signed in exactly when a token lies on the device.
    agrees: ({ auth }) => auth.isAuthorized === (localStorage.getItem('secure:TOKEN') !== null),
  },
  'sign-up': {
    before: () => signedOut(true),
    request: { path: '/customers', method: 'POST' },
    // After a garbled answer the account is there, and the rider signs in to it.
    press: (form) =>
      app.world.riders.findByEmail(form.email)
        ? loginUser(form)
        : signUpCustomer({
            ...form,
            branchId: 2,
          }),
    // Counts the accounts instead of looking for one, so that a sign-up carried out twice shows as
    // 2.
    count: ({ email }) =>
      app.world.riders.list().filter(({ customer }) => customer.email === email).length,
    agrees: ({ auth }, { email }) =>
      auth.isAuthorized === Boolean(app.world.riders.findByEmail(email)),
    mayRepeat: true,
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

test('an account whose sign-up got no answer is entered by another press', async () => {
  const press = signUpCustomer({ ...signedOut(true), branchId: 2 });
  // The backend creates the account, and then the answer is lost: the second press meets an
  // existing account.
  app.world.answers.arrange({ path: '/customers', method: 'POST', drop: true, afterEffect: true });
  app.store.dispatch(press);
  await pass(5000);
  dismissAlerts();
  app.store.dispatch(press);
  await pass(5000);
  expect([isSignedIn(), dismissAlerts()]).toEqual([true, []]);
});
