/*
 * Disturbs single requests of the sign-in and checks that the app and the sandbox's backend still
 * agree afterwards. Each entry given to `testFaults` prepares a rider in `before`, names the
 * request to disturb and the action that sends it, and compares the store, the opened screens or
 * the backend's records in `count` and `agrees`. The helpers read the backend's side from
 * `app.world`. The entries share one app, so each begins with a sign-out and a new rider. The last
 * test plays through one lost answer by hand.
 */
import type { RootState } from '@/core/store/state';
import {
  createSignInWithPhone,
  editCustomer,
  loginApple,
  loginGoogle,
  resendCode,
  signInWithPhone,
} from '@/signin/store/actions';
import { dismissAlerts, pass } from '@/testing/app';
import { testFaults } from '@/testing/faults';
import { createPhoneCodes } from '../../../sandbox/signin/phoneCodes';
import { setUpWaysIn } from './waysIn.fixture';

// Jest hoists this above the imports, so the fixture and the sagas get the same mock, whose
// answers `choose` sets.
jest.mock('@/platform/socialSignIn', () => ({ socialSignIn: { signIn: jest.fn() } }));

const { app, opened, signOut, choose, isSignedIn, returnFromZel } = setUpWaysIn();

type Newcomer = ReturnType<typeof signOut>;

const messagesTo = ({ phone }: Newcomer) => app.world.outbox.messages(phone).length;
const sendCode = ({ phone }: Newcomer) => app.world.use(createPhoneCodes).send(phone, 2);
/**
 * A sign-up by phone is found by its number and one with a provider by its e-mail address, so
 * either match counts.
 */
const accountsOf = ({ phone, email }: Newcomer) =>
  app.world.riders
    .list()
    .filter(({ customer }) => customer.phone === phone || customer.email === email);
const firstNameOf = (who: Newcomer) => accountsOf(who)[0]?.customer.firstName ?? '';

/**
 * `Number` turns the flag into 0 or 1: signed out there must be no account, signed in exactly one.
 * A second account for the same rider fails too.
 */
const isInIfAccountStands = ({ auth }: RootState, who: Newcomer) =>
  accountsOf(who).length === Number(auth.isAuthorized);
/**
 * The store and the stored token must tell the same: both signed in or both not. A social login
 * that is still marked as under way fails as well.
 */
const hasTokenIfIn = ({ auth }: RootState) =>
  auth.isAuthorized === (localStorage.getItem('secure:TOKEN') !== null) &&
  auth.socialLoginUnderWay === undefined;
const knowsName = ({ auth }: RootState, who: Newcomer) =>
  auth.getCustomer.customer.firstName === firstNameOf(who);

/** Signs out and answers with a new rider, for whom `prepare` has run. */
const newcomer = (prepare?: (who: Newcomer) => unknown) => async () => {
  // Has to come before `prepare`, because it empties the list of opened screens and the record of
  // requests.
  const who = signOut();
  await prepare?.(who);
  return who;
};

const CODE_REQUEST = { path: '/customers/create-or-sign-in-with-phone-number' };
const PATCH = { path: '/customers', method: 'PATCH' };

testFaults<Newcomer>(app, {
  'code request': {
    before: newcomer(),
    request: CODE_REQUEST,
    press: ({ phone }) => createSignInWithPhone({ phoneNumber: phone, branchId: 2 }),
    count: messagesTo,
    // If the answer was lost, the backend refuses to send another code, which also leads to the code screen.
    agrees: (_, who) => Number(opened.includes('VerificationCode')) === messagesTo(who),
    mayRepeat: true,
  },
  resend: {
    before: newcomer((who) => {
      sendCode(who);
      // Puts 31 seconds of the sandbox's clock between the first code and the resend, which uses
      // the same path as a first request.
      app.sandbox.clock.advance(31_000);
    }),
    request: CODE_REQUEST,
    press: ({ phone }) => resendCode({ phoneNumber: phone, branchId: 2 }),
    count: messagesTo,
    // A resend must open no screen, whether it works or not.
    agrees: () => opened.length === 0,
  },
  code: {
    before: newcomer(sendCode),
    request: { path: '/sign-in-phone-number' },
    press(who) {
      // After a garbled answer the code is used up, so the rider asks for another.
      if (accountsOf(who).length > 0) sendCode(who);
      // Looks the code up at each press, so a repeated press uses the newest one.
      return signInWithPhone(who.phone, app.world.outbox.last(who.phone)?.code ?? '');
    },
    count: (who) => accountsOf(who).length,
    agrees: isInIfAccountStands,
    mayRepeat: true,
  },
  'exchange of a code from Zel': {
    before: newcomer(),
    request: { path: '/user/openid-token-exchange' },
    press: () => returnFromZel('zeno@velmora.example'),
    count: isSignedIn,
    agrees: hasTokenIfIn,
  },
  'sign-in with an account': {
    before: newcomer(() => choose('GOOGLE', 'greta@velmora.example')),
    request: { path: '/social-login' },
    press: () => loginGoogle(),
    count: isSignedIn,
    // Fails if the state holds the e-mail address of some other rider.
    agrees: (state) =>
      hasTokenIfIn(state) &&
      ['', 'greta@velmora.example'].includes(state.auth.getCustomer.customer.email),
  },
  'sign-up with an account': {
    before: newcomer(({ email }) => choose('GOOGLE', email)),
    request: { path: '/customers/social-sign-up' },
    press: () => loginGoogle(),
    count: (who) => accountsOf(who).length,
    agrees: (state, who) => hasTokenIfIn(state) && isInIfAccountStands(state, who),
  },
  "Apple's name": {
    before: newcomer(({ email }) => choose('APPLE', email)),
    request: PATCH,
    // The sign-in goes on without the name, and a registration step asks for it.
    press: () => (isSignedIn() ? editCustomer({ firstName: 'Ada' }) : loginApple()),
    isTold: () => opened.includes('FirstAndLastName'),
    count: (who) => firstNameOf(who) === 'Ada',
    agrees: knowsName,
    mayRepeat: true,
  },
  'a step of the profile': {
    before: newcomer(async ({ email }) => {
      choose('GOOGLE', email);
      // The whole sign-up runs before the press, and it may already save the name Ada. That is why
      // the entry counts Nora, which only the pressed edit writes.
      app.store.dispatch(loginGoogle());
      await pass(10_000);
    }),
    request: PATCH,
    press: () => editCustomer({ firstName: 'Nora', lastName: 'Brandt' }),
    count: (who) => firstNameOf(who) === 'Nora',
    // The next step, `Birthday`, must have opened exactly if the backend holds the new name.
    agrees: (state, who) =>
      knowsName(state, who) && opened.includes('Birthday') === (firstNameOf(who) === 'Nora'),
    mayRepeat: true,
  },
});

test('a code whose answer got lost still lets the rider in', async () => {
  const who = signOut();
  sendCode(who);
  // Made once and dispatched twice, so the second press sends the same code, which the backend has
  // already used.
  const press = signInWithPhone(who.phone, app.world.outbox.last(who.phone)?.code ?? '');
  // With `afterEffect`, the backend carries out the sign-in and only its answer is dropped.
  app.world.answers.arrange({ path: '/sign-in-phone-number', drop: true, afterEffect: true });
  app.store.dispatch(press);
  await pass(5000);
  dismissAlerts();
  app.store.dispatch(press);
  await pass(5000);
  expect(isSignedIn()).toBe(true);
});
