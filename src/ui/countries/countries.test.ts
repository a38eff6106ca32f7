/*
 * Checks the country table, its search and the phone field's reading against the real tables, with
 * no mocks. Each phone case runs twice: first the whole text in one call, as when it is pasted,
 * then key by key, where each call gets the text and country that the call before it returned.
 */
import { countries, countryOfName, searchCountries } from './countries';
import { readPhoneEntry } from './phoneNumber';

test('no two countries are called alike, and each has its flag', () => {
  expect(new Set(countries.map(({ name }) => name)).size).toBe(countries.length);
  expect(countries.filter(({ flag }) => !flag.startsWith('<svg'))).toEqual([]);
  // Compared by identity: the lookup takes the first match, so an earlier country with the same
  // search name would come back instead.
  expect(countries.filter((country) => countryOfName(country.name) !== country)).toEqual([]);
});

test.each([
  ['great brit', 'United Kingdom'],
  ["PEOPLE'S REPUBLIC OF CH", 'China'],
  ['turkiye', 'Türkiye'],
  ['côte d’i', "Côte d'Ivoire"],
  ['uk', 'United Kingdom'],
  ['ind', 'India'],
])('"%s" finds %s first', (text, name) => {
  // A whole name outranks a beginning: "uk" must give the United Kingdom before Ukraine.
  expect(searchCountries(text)[0]?.name).toBe(name);
});

test('the list of the phone field has only countries that can be dialled', () => {
  expect(searchCountries('Antarctica')).toHaveLength(1);
  expect(searchCountries('Antarctica', true)).toEqual([]);
  expect(searchCountries('+43', true).map(({ name }) => name)).toEqual(['Austria']);
});

/**
 * Columns: country shown, typed text, then the expected country, text and number. Austria's
 * leading 0 stays in the text but leaves the number, while Italy's belongs to both.
 */
const cases = [
  ['AT', '', 'AT', '', ''],
  ['AT', '0', 'AT', '0', ''],
  ['AT', '06605550101', 'AT', '0660 5550101', '+436605550101'],
  ['AT', '6605550101', 'AT', '660 5550101', '+436605550101'],
  ['IT', '0655501234', 'IT', '06 5550 1234', '+390655501234'],
  ['IT', '347 555 0188', 'IT', '347 555 0188', '+393475550188'],
  ['AT', '\u202a+49 (151) 555-01234', 'DE', '1515 5501234', '+4915155501234'],
  ['AT', '004915155501234', 'DE', '1515 5501234', '+4915155501234'],
  ['AT', '+44 (0)7400 123456', 'GB', '07400 123456', '+447400123456'],
  ['AT', '+12135550123', 'US', '213 555 0123', '+12135550123'],
  ['AT', '+78005553535', 'RU', '800 555 35 35', '+78005553535'],
  ['AT', '٠٦٦٠٥٥٥٠١٠١', 'AT', '0660 5550101', '+436605550101'],
  ['AT', '+', 'AT', '+', ''],
  ['', '+436605550101', 'AT', '660 5550101', '+436605550101'],
];

test.each(cases)('beside %s, "%s" is %s "%s"', (shown, typed, country, text, number) => {
  expect(readPhoneEntry(typed, shown)).toMatchObject({ country, text, number });

  let entry = readPhoneEntry('', shown);
  for (const key of typed) entry = readPhoneEntry(entry.text + key, entry.country);
  expect(entry.number).toBe(number);

  // Backspace gets through whatever was put between the digits.
  for (const _ of text) entry = readPhoneEntry(entry.text.slice(0, -1), entry.country);
  // One Backspace for each character of the expected text, spaces included, must be enough to
  // empty the number.
  expect(entry.number).toBe('');
});
