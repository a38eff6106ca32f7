/*
 * What riders type to sign in. No two neighbouring pieces of a pattern can match the same
 * characters, so a check takes no longer than the text is long.
 */

const LOCAL_PART = /[^\s<>()[\]\\.,;:@"]+(?:\.[^\s<>()[\]\\.,;:@"]+)*|".+"/;
const DOMAIN = /\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-z\d-]+\.)+[a-z]{2,}/;
const ADDRESS = new RegExp(`^(?:${LOCAL_PART.source})@(?:${DOMAIN.source})$`, 'i');

/** A whole e-mail address with nothing around it. */
export const isEmailValid = (email: string) => ADDRESS.test(email);

export const MIN_PASSWORD_LENGTH = 8;

/** What a new password needs, each told to the rider while they type. */
export const passwordHints = (password: string) => ({
  hasUpperCase: /[A-Z]/.test(password),
  hasLowerCase: /[a-z]/.test(password),
  hasNumber: /[0-9]/.test(password),
  hasEightChars: password.length >= MIN_PASSWORD_LENGTH,
});

export const isPasswordValid = (password: string) =>
  Object.values(passwordHints(password)).every(Boolean);
