/*
 * Feeds day/month/year texts to checkBirthDate and compares the whole result: a date with an empty
 * message, a refusal, or nothing while the input is unfinished.
 */
import { checkBirthDate } from './birthDate';

const read = (text: string, latest?: Date) => {
  const [day = '', month = '', year = ''] = text.split('/');
  return checkBirthDate({ day, month, year }, latest);
};
const invalid = { message: 'Please enter a valid date.' };

// 1 January 1900 is itself refused, so 2 January is the first day accepted. A year of three digits
// or an empty day gives neither a date nor a message.
test.each([
  ['1/5/2000', { date: new Date('2000-05-01T00:00:00Z'), message: '' }],
  ['29/02/2000', { date: new Date('2000-02-29T00:00:00Z'), message: '' }],
  ['02/01/1900', { date: new Date('1900-01-02T00:00:00Z'), message: '' }],
  ['29/02/2001', invalid],
  ['31/04/2000', invalid],
  ['00/04/2000', invalid],
  ['01/13/2000', invalid],
  ['01/01/1900', invalid],
  ['01/01/2999', invalid],
  ['01/01/200', {}],
  ['/01/2000', {}],
])('%s', (text, expected) => {
  expect(read(text)).toEqual(expected);
});

test('the message names the minimum age', () => {
  const latest = new Date();
  latest.setFullYear(latest.getFullYear() - 18);
  const year = latest.getFullYear();
  expect(read(`01/01/${year - 1}`, latest).date).toBeDefined();
  expect(read(`31/12/${year + 1}`, latest).message).toBe(
    'You must be at least 18 years old to use our services.',
  );
});
