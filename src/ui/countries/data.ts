/** Large tables. Components reach them through `useCountryData` alone, so that they load on demand. */
export { countryOfCode, countryOfName, searchCountries } from './countries';
export { readPhoneEntry } from './phoneNumber';
