/*
 * Checks of what riders type to sign in. No two neighbouring pieces of a pattern match the same characters, so every
 * check runs in linear time.
 */

const LOCAL_PART = /[^\s<>()[\]\\.,;:@"]+(?:\.[^\s<>()[\]\\.,;:@"]+)*|".+"/;
const IP_ADDRESS = /\[\d{1,3}(?:\.\d{1,3}){3}\]/;

function addressWith(letters: string) {
  const domain = `${IP_ADDRESS.source}|(?:[${letters}\\d-]+\\.)+[${letters}]{2,}`;
  return new RegExp(`^(?:${LOCAL_PART.source})@(?:${domain})$`, 'i');
}

const ADDRESS = addressWith('a-z');
const ADDRESS_WITH_ARABIC = addressWith('a-z\u0623-\u064a');

/** The whole text is an e-mail address. `takesArabic`: its domain may be Arabic. */
export const isEmailValid = (email: string, { takesArabic = false } = {}) =>
  (takesArabic ? ADDRESS_WITH_ARABIC : ADDRESS).test(email);

/** In characters, including the "+". */
export const SHORTEST_PHONE = 7;

export const MIN_PASSWORD_LENGTH = 8;

/** Which rules a new password meets. */
export const passwordHints = (password: string) => ({
  hasUpperCase: /[A-Z]/.test(password),
  hasLowerCase: /[a-z]/.test(password),
  hasNumber: /[0-9]/.test(password),
  hasEightChars: password.length >= MIN_PASSWORD_LENGTH,
});

export const isPasswordValid = (password: string) =>
  Object.values(passwordHints(password)).every(Boolean);
