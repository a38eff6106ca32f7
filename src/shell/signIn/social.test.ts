/*
 * Signs riders in through a mocked kit for Google, Apple and Facebook, and through a return to the
 * app for Zel. The tests arrange the kit's and the backend's answers, dispatch a sign-in, let time
 * pass and then read the requests, the alerts and the signed-in rider. They cover when an account
 * may be created, and answers that arrive after the rider has moved on.
 */
import { socialSignIn } from '@/platform/socialSignIn';
import type { SocialAnswer } from '@/platform/socialSignIn/types';
import {
  isSignedIn as appReturned,
  loginApple,
  loginFacebook,
  loginGoogle,
} from '@/signin/store/actions';
import { dismissAlerts, pass } from '@/testing/app';
import { setUpWaysIn } from './waysIn.fixture';

jest.mock('@/platform/socialSignIn', () => ({ socialSignIn: { signIn: jest.fn() } }));

const { app, accounts, signOut, choose, kitAnswers, isSignedIn, returnFromZel } = setUpWaysIn();

let newcomer = '';
beforeEach(async () => {
  newcomer = signOut().email;
  await pass(2000);
  dismissAlerts();
});

async function press(action: { type: string }, milliseconds = 15_000) {
  app.store.dispatch(action);
  await pass(milliseconds);
}
const sent = (path: string, method = 'POST') => app.world.record.list({ path, method });
const signedInAs = () => app.store.getState().auth.getCustomer.customer.email;

test.each([
  ['a failure of the backend', { status: 500, body: '' }],
  ['a garbled answer', { garbled: true }],
  ['a broken connection', { drop: true }],
])('after %s, no account is created', async (_, fault) => {
  choose('GOOGLE', newcomer);
  app.world.answers.arrange({ path: '/social-login', ...fault });
  await press(loginGoogle());
  // None of these faults says that the account is unknown, so signing up now could create one for
  // a rider who already has one.
  expect(sent('/customers/social-sign-up')).toEqual([]);
  expect(dismissAlerts()).toHaveLength(1);
});

test('a token that both sign-in and sign-up refuse is reported once', async () => {
  kitAnswers({ token: 'forged' });
  await press(loginGoogle());
  // The refused sign-in leads to one attempt to sign up. Only the second refusal may raise an
  // alert, otherwise the rider would see two for one press.
  expect(sent('/customers/social-sign-up')).toHaveLength(1);
  expect(dismissAlerts()).toEqual([expect.stringContaining('token is not valid')]);
});

test('a Google account is not joined to an existing account with the same e-mail address', async () => {
  choose('GOOGLE', 'mia@velmora.example');
  await press(loginGoogle());
  expect(isSignedIn()).toBe(false);
  expect(dismissAlerts()).toEqual([expect.stringContaining('already has an account')]);
});

test.each([
  [{ firstName: 'Ada' }, [{ firstName: 'Ada' }]],
  [{}, []],
])(
  'the name that Apple gives for a new rider (%j) is saved, and only once',
  async (person, bodies) => {
    kitAnswers({ token: accounts().signIn({ type: 'APPLE', email: newcomer }).token, person });
    await press(loginApple());
    expect(sent('/customers', 'PATCH').map(({ body }) => body)).toEqual(bodies);
    expect(localStorage.getItem('lastUsedLoginOption')).toBe('APPLE');

    // The account exists by now, so the name must not be sent a second time.
    signOut();
    await press(loginApple());
    expect([signedInAs(), sent('/customers', 'PATCH')]).toEqual([newcomer, []]);
  },
);

test('a dialog may stay open for minutes, but no longer counts once the rider has opened another', async () => {
  const leaveOpen = () => {
    let answer = (_: SocialAnswer) => {};
    // A promise runs its executor at once, so `answer` is already the real resolver when it is
    // returned.
    kitAnswers(new Promise((resolve) => (answer = resolve)));
    return answer;
  };
  const answerOfGoogle = leaveOpen();
  await press(loginGoogle(), 70_000);
  const answerOfFacebook = leaveOpen();
  await press(loginFacebook(), 70_000);
  // Opening Facebook's dialog has ended the Google sign-in, so nothing waits for this answer any
  // more. Facebook's own answer, after 85 seconds, still counts.
  answerOfGoogle(accounts().signIn({ type: 'GOOGLE', email: 'greta@velmora.example' }));
  await pass(15_000);
  expect(isSignedIn()).toBe(false);

  answerOfFacebook(accounts().signIn({ type: 'FACEBOOK', email: newcomer }));
  await pass(15_000);
  expect([signedInAs(), dismissAlerts()]).toEqual([newcomer, []]);
});

test('a late sign-up does not replace the rider who has signed in meanwhile', async () => {
  choose('GOOGLE', newcomer);
  app.world.answers.arrange({ path: '/customers/social-sign-up', delay: 36_000 });
  await press(loginGoogle(), 26_000);
  // Zel begins after 26 seconds, while the sign-up is held back for 36. The late answer falls into
  // these 30 seconds, when the other rider is signed in.
  await press(returnFromZel('zeno@velmora.example'), 30_000);
  // The backend did create the account, so the answer that came too late was a success and not a
  // failure.
  expect(app.world.riders.findByEmail(newcomer)).toBeDefined();
  expect(signedInAs()).toBe('zeno@velmora.example');
});

test('a failing kit is reported, a cancelled one is not, and the rider can try again after both', async () => {
  kitAnswers('cancelled');
  await press(loginGoogle(), 1000);
  expect(dismissAlerts()).toEqual([]);
  jest.mocked(socialSignIn.signIn).mockRejectedValue(new Error('No Play services'));
  await press(loginGoogle(), 1000);
  expect(dismissAlerts()).toHaveLength(1);
  // Signing in normally after a cancelled and a failed attempt shows that neither leaves the way
  // in blocked.
  choose('GOOGLE', 'greta@velmora.example');
  await press(loginGoogle());
  expect(isSignedIn()).toBe(true);
});

test("an answer that was requested while signed out does not undo the rider's roaming", async () => {
  Object.assign(app.world.riders.findByEmail('greta@velmora.example') ?? {}, { homeBranchId: 3 });
  app.world.answers.arrange({ path: '/branches/resolve', delay: 19_000, afterEffect: true });
  app.store.dispatch(appReturned());
  // The request has to leave before the sign-in begins, or its answer would no longer be one from
  // the signed-out time. Its delay of 19 seconds then ends within the 30 seconds below.
  while (sent('/branches/resolve', 'GET').length === 0) await pass(1000);
  choose('GOOGLE', 'greta@velmora.example');
  await press(loginGoogle(), 30_000);
  expect(app.store.getState().auth.checkIfUserIsInHomeCountry.isUserInRoaming).toBe(true);
});
