/*
 * Connects the form shared with signing up to the store, in its `login` mode. The form collects
 * the entries, and this screen turns them into actions for signing in or for a forgotten password.
 */
import { useDispatch, useSelector } from '@/core/store/hooks';
import { SignUpForm } from '../components/SignUpForm';
import { type StepScreenProps, stepOf, stepOptions } from '../steps';
import { forgotPasswordUser, loginUser } from '../store/actions';
import { selectAuthenticationInProgress, selectCustomerInProgress } from '../store/selectors';

export const loginNavigationOptions = stepOptions('Login.headerTitle');

/** Signs in with e-mail address and password. */
export function LoginScreen(props: StepScreenProps) {
  const dispatch = useDispatch();
  const isSigningIn = useSelector(selectAuthenticationInProgress);
  // Counts as progress too, so the form stays busy while the customer loads and not only during
  // the sign-in itself.
  const isCustomerLoading = useSelector(selectCustomerInProgress);
  return (
    <SignUpForm
      {...stepOf(props)}
      login
      inProgress={isSigningIn || isCustomerLoading}
      onSubmit={({ email, password }) => dispatch(loginUser({ email, password }))}
      forgotPassword={(email) => dispatch(forgotPasswordUser({ email }))}
    />
  );
}
