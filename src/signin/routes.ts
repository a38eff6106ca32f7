import type { RouteTable, SignedOutRouteName } from '@/core/navigation';
import { LoginOptionsScreen, loginOptionsNavigationOptions } from './screens/LoginOptionsScreen';
import { LoginScreen, loginNavigationOptions } from './screens/LoginScreen';
import { SignUpScreen, signUpNavigationOptions } from './screens/SignUpScreen';

/** The ways in. */
export const signInRoutes: RouteTable<SignedOutRouteName> = {
  LoginOptions: { component: LoginOptionsScreen, options: loginOptionsNavigationOptions },
  Login: { component: LoginScreen, options: loginNavigationOptions },
  SignUp: { component: SignUpScreen, options: signUpNavigationOptions },
};

/** What a rider is asked once they are in. */
export const registrationRoutes: RouteTable = {};
