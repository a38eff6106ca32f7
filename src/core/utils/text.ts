import { hasText, strings } from '../texts/strings';

/** "activeButton" becomes "ACTIVE_BUTTON": the tenant's colour keys in the palette's spelling. */
export const camelToSnake = (text: string) => text.replace(/(\w)([A-Z])/g, '$1_$2').toUpperCase();

/** "CARGO_TRIKE" becomes "Cargo trike", "nightFee" "Night fee". */
export function plainWords(kind: string): string {
  const words = kind.replace(/([a-z])([A-Z])/g, '$1 $2').replace(/_/g, ' ');
  return words.charAt(0).toUpperCase() + words.slice(1).toLowerCase();
}

/** The text for a kind that the backend names. A kind that is newer than the app is written out plainly. */
export const kindText = (key: string, kind = '', options?: Record<string, unknown>) =>
  hasText(key) ? strings(key, options) : plainWords(kind);

/** "12.50" with the decimal sign of the rider's language. */
export const decimalText = (digits: string) => digits.replace('.', strings('DecimalSign') || '.');

/**
 * Cuts a text that is too long, its three full stops included in `maximum`. Backends send a number for a
 * name or a card's last digits, too.
 */
export function limitTextLength<Text extends string | undefined>(
  text: Text,
  maximum: number,
): Text | string {
  const whole = String(text ?? '');
  return whole.length > maximum ? `${whole.slice(0, maximum - 3)}...` : text;
}

/** Arabic and Persian keypads type digits of their own, which no backend knows. */
export const withPlainDigits = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) & 0xf));

/** Keeps only the digits. */
export const toDigits = (text: string) => withPlainDigits(text).replace(/\D/g, '');

export const checkIsStringValid = (value: unknown): value is string =>
  typeof value === 'string' && value.length > 0;

/** Whether there is a text for this key. */
export const checkIsValidDescriptionKey = (value: unknown): value is string =>
  checkIsStringValid(value) && hasText(value);
