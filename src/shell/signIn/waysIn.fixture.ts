import { NavigationService } from '@/core/navigation';
import { socialSignIn } from '@/platform/socialSignIn';
import type { SocialAnswer } from '@/platform/socialSignIn/types';
import { loginZel, logoutUser } from '@/signin/store/actions';
import { setUpApp } from '@/testing/app';
import { createSocialAccounts } from '../../../sandbox/signin/socialAccounts';

/** The signed-out app, with kits whose answer the test sets. Its file mocks "@/platform/socialSignIn". */
export function setUpWaysIn() {
  const app = setUpApp({ rider: false });
  const opened: string[] = [];
  let newcomers = 0;

  const accounts = () => app.world.use(createSocialAccounts);
  const isSignedIn = () => app.store.getState().auth.isAuthorized;
  const kitAnswers = (answer: SocialAnswer | Promise<SocialAnswer>) =>
    jest.mocked(socialSignIn.signIn).mockResolvedValue(answer);

  beforeAll(() => {
    NavigationService.navigate = (...[name]) => void opened.push(name);
  });

  return {
    app,
    /** The screens that were asked for since `signOut`. */
    opened,
    accounts,
    isSignedIn,
    kitAnswers,
    /** Answers with a number and an address that nobody has. */
    signOut() {
      if (isSignedIn()) app.store.dispatch(logoutUser());
      opened.length = 0;
      app.world.record.clear();
      newcomers += 1;
      return { phone: `+43660777${1000 + newcomers}`, email: `new${newcomers}@mail.example` };
    },
    /** The rider chooses this account in the provider's dialog. */
    choose(type: string, email: string) {
      const { token, ...person } = accounts().signIn({ type, email, firstName: 'Ada' });
      kitAnswers({ token, person });
    },
    returnFromZel: (email: string) => loginZel(accounts().authorize({ email })),
  };
}
