/*
 * Checks which web addresses and card holder names are accepted, and that very long input is
 * judged quickly.
 */
import { isCreditCardNameValid, isValidURL, isValidUrl } from './validation';

// The host's last two characters must be letters, and the rest must form labels. So 'abc' passes
// as 'a' and 'bc', while 'ab' leaves nothing in front.
test.each([
  ['example.com', true],
  ['https://www.my-shop.example.com:8080/a/b%20c/?x=1&y=2#top', true],
  ['HTTP://EXAMPLE.COM', true],
  ['192.168.0.1/status', true],
  ['abc', true],
  ['ab', false],
  ['two words.com', false],
  ['-shop.com', false],
  ['shop-.com', false],
  ['shop..com', false],
  ['example.c0', false],
  ['ftp://example.com', false],
  ['', false],
  [42, false],
])('a whole address: %j is %j', (value, expected) => {
  expect(isValidUrl(value)).toBe(expected);
});

// The IP address fails because a full stop followed by at least two letters is needed.
test.each([
  ['https://example.com/ride?id=1', true],
  ['https://192.168.0.1', false],
  ['http://example.com', false],
  ['see https://example.com', false],
  ['https://nowhere', false],
])('a secure address: %s is %j', (text, expected) => {
  expect(isValidURL(text)).toBe(expected);
});

// An empty name passes, as the pattern only looks for misplaced blanks and dashes.
test.each([
  ['Anna Berg', true],
  ['Anna Berg-Lund', true],
  ['', true],
  [' Anna', false],
  ['-Anna', false],
  ['Anna  Berg', false],
  ['Anna- Berg', false],
])('a card holder: "%s" is %j', (name, expected) => {
  expect(isCreditCardNameValid(name)).toBe(expected);
});

// If a pattern could match the same characters in several ways, these would take longer than a test may.
test.each([
  ['letters', 'a'.repeat(300_000)],
  ['dashes', `a${'-'.repeat(300_000)}`],
  ['labels', 'a-b.'.repeat(100_000)],
  ['numbers', '1.'.repeat(150_000)],
  ['steps of a path', `example.com${'/a'.repeat(150_000)}`],
])('endless %s do not hold the app up', (_, text) => {
  // The final '!' fits no address, so the pattern fails only at the end, where backtracking would
  // cost the most.
  for (const address of [text, `${text}!`, `https://${text}!`]) {
    isValidUrl(address);
    isValidURL(address);
    isCreditCardNameValid(address);
  }
});
