/** The screens of signing in, for the shell's stacks. */
export { LoginOptionsScreen, loginOptionsNavigationOptions } from './LoginOptionsScreen';
export { LoginScreen, loginNavigationOptions } from './LoginScreen';
export { SignUpScreen, signUpNavigationOptions } from './SignUpScreen';
