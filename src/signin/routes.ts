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

/** The ways in. */
export const signInRoutes = {
  LoginOptions: () => ({ component: LoginOptionsScreen, options: loginOptionsNavigationOptions }),
  PhoneRegistration: () => ({
    component: PhoneRegistration,
    options: phoneRegistrationNavigationOptions,
  }),
  VerificationCode: () => ({
    component: VerificationCode,
    options: verificationCodeNavigationOptions,
  }),
  SocialLogin: () => ({ component: SocialLogin, options: socialLoginNavigationOptions }),
  Login: () => ({ component: LoginScreen, options: loginNavigationOptions }),
  SignUp: () => ({ component: SignUpScreen, options: signUpNavigationOptions }),
} satisfies RouteTable<SignedOutRouteName>;

/** What a rider is asked once they are in. */
export const registrationRoutes = {
  Phone: () => ({ component: Phone, options: registrationNavigationOptions }),
  FirstAndLastName: () => ({ component: FirstAndLastName, options: registrationNavigationOptions }),
  Email: () => ({ component: Email, options: registrationNavigationOptions }),
  Birthday: () => ({ component: Birthday, options: registrationNavigationOptions }),
  Country: () => ({ component: Country, options: registrationNavigationOptions }),
  CityStreetPostcode: () => ({
    component: CityStreetPostcode,
    options: registrationNavigationOptions,
  }),
  SignUpScreen: () => ({ component: SignUpScreen, options: signUpNavigationOptions }),
} satisfies RouteTable;
