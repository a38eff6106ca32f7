/*
 * Runs tables of examples through the e-mail and password checks, and tries one Arabic address
 * with and without the option for it.
 */
import { isEmailValid, isPasswordValid } from './entries';

// The two entries with 50,000 repeats end in a mismatch, so a pattern that backtracks heavily
// would stall here.
test.each([
  ['mia@velmora.example', true],
  ['mia.l+rides@sub.velmora.example', true],
  ['"mia lindner"@velmora.example', true],
  ['mia@[192.168.0.1]', true],
  [' mia@velmora.example', false],
  ['mia@velmora.example ', false],
  ['mia..l@velmora.example', false],
  ['.mia@velmora.example', false],
  ['mia.@velmora.example', false],
  ['mia@velmora.e', false],
  ['mia@velmora', false],
  ['mia@@velmora.example', false],
  [`${'a'.repeat(50_000)}@`, false],
  [`a@${'a-'.repeat(50_000)}`, false],
])('e-mail address %.40s', (email, isValid) => {
  expect(isEmailValid(email)).toBe(isValid);
});

// "Abcdefg1" has exactly eight characters and passes. Each of the others breaks a single rule:
// "Abcdef1" has seven characters.
test.each([
  ['Abcdefg1', true],
  ['Abcdef1', false],
  ['Abcdefgh', false],
  ['abcdefg1', false],
  ['ABCDEFG1', false],
])('password %s', (password, isValid) => {
  expect(isPasswordValid(password)).toBe(isValid);
});

test('an Arabic domain is valid only where that is allowed', () => {
  const address = 'mia@مثال.مصر';
  expect([isEmailValid(address), isEmailValid(address, { takesArabic: true })]).toEqual([
    false,
    true,
  ]);
});
