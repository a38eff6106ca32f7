/*
 * Connects the shared form to the store for signing up with an e-mail address. What a submit does
 * depends on whether this address already got an account: it either creates one or only signs in.
 * The form is busy during each stage of the way.
 */
import { selectMainSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { SignUpForm } from '../components/SignUpForm';
import { type StepScreenProps, stepOf, stepOptions } from '../steps';
import { loginUser, signUpCustomer } from '../store/actions';
import {
  selectAuthenticationInProgress,
  selectCustomerInProgress,
  selectSignedUpEmail,
  selectSignUpInProgress,
} from '../store/selectors';

export const signUpNavigationOptions = stepOptions('Login.signUp');

/** Makes an account for an e-mail address, and signs in with it. */
export function SignUpScreen(props: StepScreenProps) {
  const dispatch = useDispatch();
  const { mainBranchId } = useSelector(selectMainSettings);
  // Compared as exact text at each submit. After a failed sign-in, submitting the same address
  // again signs in, while a changed address signs up anew.
  const signedUpEmail = useSelector(selectSignedUpEmail);
  const isSigningUp = useSelector(selectSignUpInProgress);
  const isSigningIn = useSelector(selectAuthenticationInProgress);
  // Sign-up, sign-in and loading the customer have separate flags; leaving one out would free the
  // form between the stages.
  const isCustomerLoading = useSelector(selectCustomerInProgress);
  return (
    <SignUpForm
      {...stepOf(props)}
      inProgress={isSigningUp || isSigningIn || isCustomerLoading}
      onSubmit={({ email, password, newsletterOptions }) =>
        dispatch(
          // If only the sign-in after the sign-up failed, the account exists already.
          email === signedUpEmail
            ? loginUser({ email, password })
            : signUpCustomer({ email, password, branchId: mainBranchId, newsletterOptions }),
        )
      }
    />
  );
}
