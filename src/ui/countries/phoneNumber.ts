import {
  AsYouType,
  formatIncompletePhoneNumber,
  isSupportedCountry,
  parsePhoneNumberFromString,
} from 'libphonenumber-js/min';
import metadata from 'libphonenumber-js/min/metadata';
import { toDigits } from '@/core/utils/text';
import { countryOfCode } from './countries';

export interface PhoneEntry {
  /** The code of the country whose flag shows. */
  country: string;
  /** Drawn before the text; "" when the text has a prefix of its own. */
  prefix: string;
  /** The typed digits, in groups. */
  text: string;
  /** "+" and digits, or "" without any. */
  number: string;
}

/** The longest number of any country, with the longest way to dial abroad before it. */
const MOST_DIGITS = 19;

/** Separates the groups only by spaces, because Backspace could never get past a closing bracket. */
const inGroups = (text: string) => text.replace(/\D+/g, ' ').trim();

/** What the field shows and reports for a typed or pasted text. */
export function readPhoneEntry(typed: string, country: string): PhoneEntry {
  const digits = toDigits(typed).slice(0, MOST_DIGITS);
  // Numbers copied from the contacts begin with invisible direction marks.
  const hasPlus = /^[^\d٠-٩۰-۹]*\+/.test(typed);
  if (hasPlus || !isSupportedCountry(country)) return readInternational(digits, country);

  const typing = new AsYouType(country);
  const national = typing.input(digits);
  // "0049 …" means the same as "+49 …".
  if (typing.isInternational() && typing.getCallingCode()) {
    return readInternational(toDigits(typing.getNumberValue() ?? ''), country);
  }

  const prefix = countryOfCode(country)?.prefix ?? '';
  const whole = parsePhoneNumberFromString(digits, country);
  const number = whole?.isPossible() ? whole.number : (typing.getNumber()?.number ?? '');
  // The leading 0 of a national number is shown but not reported.
  const grouped =
    number === prefix + digits
      ? formatIncompletePhoneNumber(number).slice(prefix.length)
      : national;
  return {
    country,
    prefix,
    number,
    text: toDigits(grouped) === digits ? inGroups(grouped) : digits,
  };
}

function readInternational(digits: string, shown: string): PhoneEntry {
  const typing = new AsYouType();
  typing.input(`+${digits}`);
  const callingCode = typing.getCallingCode() ?? '';
  // Several countries may share a prefix; the first in the list is the largest.
  const country = [typing.getCountry(), shown, metadata.country_calling_codes[callingCode]?.[0]]
    .map((code) => countryOfCode(code))
    .find((candidate) => candidate?.prefix === `+${callingCode}`);
  if (!country) {
    return { country: shown, prefix: '', text: `+${digits}`, number: digits && `+${digits}` };
  }
  return readPhoneEntry(digits.slice(callingCode.length), country.code);
}
