/*
 * Maps route names to screens, in one table for riders who are signed out and another for the
 * steps that collect missing details. Each entry is a function that returns the component, its
 * header options and, for some, a `begun` mark. `satisfies` checks the tables but keeps their
 * exact keys, so the type checker still knows each route by name.
 */
import type { RouteTable, SignedOutRouteName } from '@/core/navigation';
import { LoginOptionsScreen, loginOptionsNavigationOptions } from './screens/LoginOptionsScreen';
import { LoginScreen, loginNavigationOptions } from './screens/LoginScreen';
import { PhoneRegistration, phoneRegistrationNavigationOptions } from './screens/PhoneRegistration';
import { Birthday } from './screens/registration/Birthday';
import { CityStreetPostcode } from './screens/registration/CityStreetPostcode';
import { Country } from './screens/registration/Country';
import { Email } from './screens/registration/Email';
import { FirstAndLastName } from './screens/registration/FirstAndLastName';
import { Phone } from './screens/registration/Phone';
import { registrationNavigationOptions } from './screens/registration/StepPage';
import { SignUpScreen, signUpNavigationOptions } from './screens/SignUpScreen';
import { SocialLogin, socialLoginNavigationOptions } from './screens/SocialLogin';
import { VerificationCode, verificationCodeNavigationOptions } from './screens/VerificationCode';

/** The screens for signing in and signing up. */
export const signInRoutes = {
  // This entry and SocialLogin have no `begun` mark. They only offer ways to sign in, while the
  // marked ones hold the forms.
  LoginOptions: () => ({ component: LoginOptionsScreen, options: loginOptionsNavigationOptions }),
  PhoneRegistration: () => ({
    component: PhoneRegistration,
    options: phoneRegistrationNavigationOptions,
    begun: 'signIn',
  }),
  VerificationCode: () => ({
    component: VerificationCode,
    options: verificationCodeNavigationOptions,
    begun: 'signIn',
  }),
  SocialLogin: () => ({ component: SocialLogin, options: socialLoginNavigationOptions }),
  Login: () => ({ component: LoginScreen, options: loginNavigationOptions, begun: 'signIn' }),
  // The same component is also in `registrationRoutes`, under the name SignUpScreen and with
  // another `begun` value.
  SignUp: () => ({ component: SignUpScreen, options: signUpNavigationOptions, begun: 'signIn' }),
} satisfies RouteTable<SignedOutRouteName>;

/** The steps that ask a signed-in rider for missing details. */
export const registrationRoutes = {
  // The steps share one set of header options, so a change to `registrationNavigationOptions`
  // shows in all of them except SignUpScreen.
  Phone: () => ({ component: Phone, options: registrationNavigationOptions, begun: 'form' }),
  FirstAndLastName: () => ({
    component: FirstAndLastName,
    options: registrationNavigationOptions,
    begun: 'form',
  }),
  Email: () => ({ component: Email, options: registrationNavigationOptions, begun: 'form' }),
  Birthday: () => ({ component: Birthday, options: registrationNavigationOptions, begun: 'form' }),
  Country: () => ({ component: Country, options: registrationNavigationOptions, begun: 'form' }),
  CityStreetPostcode: () => ({
    component: CityStreetPostcode,
    options: registrationNavigationOptions,
    begun: 'form',
  }),
  // Keeps the options of the sign-up form, but is marked as `form` like the other steps here, not
  // as `signIn`.
  SignUpScreen: () => ({
    component: SignUpScreen,
    options: signUpNavigationOptions,
    begun: 'form',
  }),
} satisfies RouteTable;
