/** By the app's text keys. */
export const german: Record<string, string> = {
  'Profile.welcomeTo': 'Willkommen bei uns',
  'Login.login': ' Anmelden',
  'Login.signUp': 'Registrieren',
  'Login.signUpWithEmail': 'Mit E-Mail registrieren oder anmelden',
  'Login.signUpWithPhone': 'Mit Telefonnummer registrieren oder anmelden',
  'Login.socialLoginButtonText': 'Oder mit einem sozialen Konto verbinden',
};
