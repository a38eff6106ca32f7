/**
 * Supplies the built-in English for getting in: login, sign-up, terms, permissions, tutorial and
 * roaming notices. Keys are case-sensitive, so `Terms.Privacy` is one text while `Privacy` is a
 * group with its own entries. Some wordings begin or end with a blank, such as ' and our ', and
 * the lookup hands them out untrimmed, so trimming one here changes what is shown.
 * `Login.maxResend` with resendAttempts 3 reads "You cannot resend more than 3 times." A
 * translation may use only the placeholders found in the English wording, so renaming
 * `{{seconds}}` here also affects the German text.
 */
export const signin = {
  Login: {
    headerTitle: 'Login',
    validation: 'Please insert your login info',
    errorTitle: 'Alert',
    email: 'name@example.com',
    password: 'Password',
    slogan: '',
    login: ' Log in',
    signInAgree: 'By clicking Sign in you agree to our',
    and: 'and',
    signUp: 'Sign up',
    enterPhone: 'Enter your phone number',
    placeholderPhone: 'Your phone number',
    noCountry: 'No country of this name',
    enterCode: 'Enter the code sent.',
    codeDescription: 'It can take up to 1 minute to receive the code.',
    resendTimer: '{{seconds}} seconds until next resend is available.',
    maxResend: 'You cannot resend more than {{resendAttempts}} times.',
    resendCode: 'Resend Code',
    enterEmail: 'Enter your email',
    socialLoginButtonText: 'Or connect using a social account',
    socialLoginTitle: 'Choose an account',
    apple: 'Sign in with Apple',
    google: 'Sign in with Google',
    facebook: 'Sign in with Facebook',
    emailLogin: 'Sign in with Email',
    zel: 'Sign in with Zel',
    signUpWithPhone: 'Sign up or login with your phone number',
    signUpWithEmail: 'Sign up or login with your email',
    phoneNumberUsage:
      'We will send you an sms to verify your phone number. By entering your phone number you consent that the app will use your phone number to be able to send you a verification code.',
  },
  SignUp: {
    password: 'create password',
    email: 'name@example.com',
    noSpam: 'You’ll receive an Email to verify identity, but we’ll never spam.',
    passwordNote: 'Choose a password with at least',
    minCharacters: '{{minCharacters}} characters',
    oneNumber: 'one number',
    oneUpperCase: 'one upper case',
    oneLowerCase: 'one lower case',
    insert: 'Enter password',
    forgotPass: 'Forgot Password?',
    and: 'and',
  },
  Terms: {
    headerTitle: 'Please accept our Terms & Conditions and our Privacy Policy.',
    link: '',
    Please: 'Please review our new ',
    Terms: 'Terms & Conditions',
    And: ' and our ',
    Data: 'Data Policy',
    Accept: ' and accept them to use our service.',
    acceptTerms: 'I accept the ',
    acceptPrivacy: 'I accept the ',
    Privacy: 'Privacy guidelines',
    acceptAdditionalTerms: 'I accept the ',
    additionalTermsUrlLabel: 'Additional Terms URL',
  },
  Privacy: {
    headerTitle: 'Privacy Policy',
    link: '',
  },
  FAQ: {
    headerTitle: 'FAQ',
    link: '',
  },
  Feedback: {
    headerTitle: 'Help',
    link: '',
  },
  PermissionManagement: {
    headerCamera: 'Camera',
    headerLocation: 'Location',
    cameraPermission: 'Camera Permissions',
    locationPermission: 'Location Permissions',
    cameraDesc:
      'Please enable the camera permissions on your phone and allow the app to use camera.',
    locationDesc:
      'Please enable the location permissions on your phone and allow the app to show your position on the map.',
    exactLocation:
      'Choose the exact location: an approximate one can be kilometers away from where you stand.',
  },
  Tutorial: {
    header: 'Tutorial',
    skip: 'Skip',
    slide01: 'Electric Engine',
    slide01Description:
      'Our vehicles ride silently, so others may not hear you coming. Fold the side stand before you set off.',
    slide02: 'Safety first',
    slide02Description:
      'The helmet case holds two helmets and hygiene caps. Keep your phone out of it: you need it to open the case.',
    slide03: 'Dead Easy',
    slide03Description:
      'Press the green button on the handle and ride. There is no key: your app is the key.',
    slide04: 'Welcome to our service',
    slide04Description:
      'Select a vehicle on the map and reserve it. Standing next to it, start your rental: the helmet case opens, too.',
    dontShowAgain: "Please don't show this tutorial again!",
  },
  Newsletter: {
    title: 'Newsletter',
    description:
      'I would like to receive recent Updates and Promotions via Email. No worries. We will not spam you.',
  },
  InternationalisationModal: {
    title: 'Roaming Info',
    description:
      "Seems like you are not in the country of your initial sign-up. While you are 'roaming' you can only use your pay-as-you-go payment methods.",
    ok: 'OK',
    walletRoamingModal: {
      title: 'Roaming Active',
      description:
        'Unfortunately you cannot use your balance while traveling abroad. If you would like to change your home country, please contact our support.',
    },
  },
};
