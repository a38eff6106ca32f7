/** Paths by which the client chooses a base address. They can't be in `endpoints/`, which imports the client. */
export const SIGN_IN_AUTH = '/sign-in-email';
export const SIGN_IN_WITH_PHONE = '/sign-in-phone-number';
export const LOGIN_SOCIAL = '/social-login';
export const OPEN_ID_TOKEN_EXCHANGE = '/user/openid-token-exchange';

/** Only these exact paths go to the tenant's auth service; the same path with a query does not. */
export const AUTH_PATHS: readonly string[] = [
  SIGN_IN_AUTH,
  SIGN_IN_WITH_PHONE,
  LOGIN_SOCIAL,
  OPEN_ID_TOKEN_EXCHANGE,
];

/** Every path that begins with it goes to the smart stations' service. */
export const DOCKING_STATIONS = '/smart-stations';

/** Writes below these paths wait for a bank. */
export const PAYMENT_PATHS: readonly string[] = [
  '/payment',
  '/packages/buy',
  '/invoices/retry',
  '/subscriptions/buy',
];

/** Reports that the app sends by itself; no rider waits for them. */
export const REPORT_PATHS: readonly string[] = ['/userevents', '/onesignal/session'];
