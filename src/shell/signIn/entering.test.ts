/*
 * Starts sign-ins whose answers come late, fail or never come, and checks that one the rider has
 * given up can't touch the session that follows it. The `waysIn` table pairs a way in with the
 * request path to slow down, and each pair runs against three kinds of answer. `press` dispatches
 * an action and lets time pass, so the numbers given to it decide what is still under way when the
 * next action comes.
 */
import * as actions from '@/signin/store/actions';
import { dismissAlerts, pass } from '@/testing/app';
import { createPhoneCodes } from '../../../sandbox/signin/phoneCodes';
import { setUpWaysIn } from './waysIn.fixture';

jest.mock('@/platform/socialSignIn', () => ({ socialSignIn: { signIn: jest.fn() } }));

const { app, signOut, choose, isSignedIn, returnFromZel } = setUpWaysIn();

const credentials = (index: number) => {
  const { email = '', password = '' } = app.world.sampleRiders[index] ?? {};
  return { email, password };
};
const token = () => localStorage.getItem('secure:TOKEN');
const signedInAs = () => app.store.getState().auth.getCustomer.customer.email;
async function press(action: { type: string }, milliseconds: number) {
  app.store.dispatch(action);
  await pass(milliseconds);
}

let newcomer = { phone: '', email: '' };
beforeEach(async () => {
  newcomer = signOut();
  await pass(2000);
  dismissAlerts();
});

/**
 * The actions are built by functions because this table is read before `beforeEach` has filled
 * `newcomer`; built at once, they would carry an empty phone number and e-mail address.
 */
const waysIn: [string, string, () => { type: string }][] = [
  ['by e-mail', '/sign-in-email', () => actions.loginUser(credentials(0))],
  [
    'by a new account',
    '/customers',
    () => actions.signUpCustomer({ ...credentials(0), email: newcomer.email, branchId: 2 }),
  ],
  [
    'by asking for a code',
    '/customers/create-or-sign-in-with-phone-number',
    () => actions.createSignInWithPhone({ phoneNumber: newcomer.phone, branchId: 2 }),
  ],
  [
    'by a code',
    '/sign-in-phone-number',
    () => {
      app.world.use(createPhoneCodes).send(newcomer.phone, 2);
      const code = app.world.outbox.last(newcomer.phone)?.code ?? '';
      return actions.signInWithPhone(newcomer.phone, code);
    },
  ],
  [
    'with Google',
    '/social-login',
    () => {
      choose('GOOGLE', 'greta@velmora.example');
      return actions.loginGoogle();
    },
  ],
  [
    'by another code',
    '/customers/create-or-sign-in-with-phone-number',
    () => actions.resendCode({ phoneNumber: newcomer.phone, branchId: 2 }),
  ],
  ['with Zel', '/user/openid-token-exchange', () => returnFromZel('zeno@velmora.example')],
];

describe.each(waysIn)('a slow sign-in %s', (_, path, way) => {
  test.each([
    ['works', {}],
    ['is refused', { status: 403, body: { errorCode: 'X1', userMessage: 'Too late.' } }],
    ['is never answered', { hang: true }],
  ])(
    'that was given up and then %s does not affect the rider who signed in after it',
    async (_, answer) => {
      app.world.answers.arrange({
        path,
        method: 'POST',
        delay: 12_000,
        afterEffect: true,
        ...answer,
      });
      await press(way(), 3000);
      await press(actions.loginUser(credentials(1)), 4000);
      // The second rider's token is kept before the slow answer is due. The slow answer has 12
      // seconds of delay and only about 7 have passed, so it falls into the 40 seconds below. If
      // it stored or removed tokens, the comparison would fail.
      const held = token();
      expect([isSignedIn(), signedInAs()]).toEqual([true, credentials(1).email]);

      await pass(40_000);
      expect([token(), signedInAs(), dismissAlerts()]).toEqual([held, credentials(1).email, []]);
    },
  );
});

test('a sign-in that is given up after its tokens were stored leaves none behind', async () => {
  app.world.settings.set('rental', { dockingStations: true });
  await press(actions.isSignedIn(), 5000);
  app.world.answers.arrange({ path: '/stations', service: 'stations', delay: 15_000 });
  await press(actions.loginUser(credentials(0)), 1000);
  // With docking stations on, `admit$` waits for `/stations` after the tokens are stored and
  // before `loginUserSuccess`. The delay of 15 seconds holds the sign-in in that gap: a token
  // exists, but nobody is signed in.
  expect([token() !== null, isSignedIn()]).toEqual([true, false]);

  // The rider returns to the app. The start finds those tokens, but they are removed before it ends.
  app.world.answers.arrange({ path: '/branches/resolve', delay: 8000 });
  await press(actions.isSignedIn(), 1000);
  // This way in removes the earlier tokens first and, with a wrong password, gets none of its own.
  // A token at the end could therefore only come from the sign-in that was given up.
  await press(actions.loginUser({ ...credentials(1), password: 'Wrong-1234' }), 40_000);
  expect([token(), isSignedIn()]).toEqual([null, false]);
  expect(dismissAlerts()).toEqual([expect.stringContaining('do not match')]);
  app.world.settings.reset();
});
