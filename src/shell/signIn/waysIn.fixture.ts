import { NavigationService } from '@/core/navigation';
import { socialSignIn } from '@/platform/socialSignIn';
import type { SocialAnswer } from '@/platform/socialSignIn/types';
import { loginZel, logoutUser } from '@/signin/store/actions';
import { setUpApp } from '@/testing/app';
import { createSocialAccounts } from '../../../sandbox/signin/socialAccounts';

/** The signed-out app, with kits whose answers the test sets. The test's file must mock "@/platform/socialSignIn". */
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
    /** The screens that were opened since `signOut`. */
    opened,
    accounts,
    isSignedIn,
    kitAnswers,
    /** Signs out, and answers with an unused phone number and e-mail address. */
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
