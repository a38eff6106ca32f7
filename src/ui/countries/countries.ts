import * as flags from 'country-flag-icons/string/3x2';
import english from 'i18n-iso-countries/langs/en.json';
import { getCountryCallingCode, isSupportedCountry } from 'libphonenumber-js/min';

export interface Country {
  /** Two capital letters. */
  code: string;
  /** The everyday one, in English: the backend stores it as it stands. */
  name: string;
  /** "+43"; "" where nobody has a phone of that country. */
  prefix: string;
  /** An SVG document. */
  flag: string;
  /** Every name that it goes by, in the form of `plain`. */
  searchNames: string[];
}

/** Where the first name of the standard is not the one that people say. */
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

/** Small letters without accents, and the one apostrophe: phones type a curled one. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/’/g, "'")
    .trim()
    .toLowerCase();

const flagsByCode: Record<string, unknown> = flags;

/** By their names. */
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

/** Those with a name that begins so come first. Where the prefixes show, they are found as well. */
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
