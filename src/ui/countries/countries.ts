import * as flags from 'country-flag-icons/string/3x2';
import english from 'i18n-iso-countries/langs/en.json';
import { getCountryCallingCode, isSupportedCountry } from 'libphonenumber-js/min';

export interface Country {
  /** Two capital letters. */
  code: string;
  /** The everyday English name, which the backend stores. */
  name: string;
  /** "+43"; "" for a country without one. */
  prefix: string;
  /** An SVG document. */
  flag: string;
  /** All its names, in the form of `plain`. */
  searchNames: string[];
}

/** Countries whose first standard name is not the everyday one. */
const EVERYDAY_NAMES: Record<string, string> = {
  CI: "Côte d'Ivoire",
  CN: 'China',
  FK: 'Falkland Islands',
  FM: 'Micronesia',
  GM: 'Gambia',
  IR: 'Iran',
  LA: 'Laos',
  MD: 'Moldova',
  MK: 'North Macedonia',
  PS: 'Palestine',
  RU: 'Russia',
  SY: 'Syria',
  TW: 'Taiwan',
  TZ: 'Tanzania',
  US: 'United States',
  VA: 'Vatican City',
  VG: 'British Virgin Islands',
  VI: 'U.S. Virgin Islands',
};

/** Lower case without accents, and with the plain apostrophe: phones type a curled one. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/’/g, "'")
    .trim()
    .toLowerCase();

const flagsByCode: Record<string, unknown> = flags;

/** Sorted by name. */
export const countries: readonly Country[] = Object.entries(english.countries)
  .map(([code, listed]) => {
    const names = [EVERYDAY_NAMES[code] ?? [], listed].flat();
    return {
      code,
      name: names[0] ?? code,
      prefix: isSupportedCountry(code) ? `+${getCountryCallingCode(code)}` : '',
      flag: String(flagsByCode[code] ?? ''),
      searchNames: names.map(plain),
    };
  })
  .sort((one, other) => (plain(one.name) < plain(other.name) ? -1 : 1));

export const countryOfCode = (code = '') =>
  countries.find((country) => country.code === code.toUpperCase());

export const countryOfName = (name: string) =>
  countries.find(({ searchNames }) => searchNames.includes(plain(name)));

/**
 * Countries with a name that begins with the text come first. With `withPrefix`, dialling prefixes are searched, too.
 */
export function searchCountries(text: string, withPrefix = false): Country[] {
  const wanted = plain(text);
  const offered = countries.filter(({ prefix }) => prefix || !withPrefix);
  const named = (fits: (name: string) => boolean) =>
    offered.filter(({ searchNames }) => searchNames.some(fits));
  const dialled = withPrefix && /^\+?\d+$/.test(wanted) ? `+${wanted.replace('+', '')}` : undefined;
  if (dialled) return offered.filter(({ prefix }) => prefix.startsWith(dialled));
  return [
    ...new Set([
      ...(wanted ? named((name) => name === wanted) : []),
      ...named((name) => name.startsWith(wanted)),
      ...named((name) => name.includes(wanted)),
    ]),
  ];
}
