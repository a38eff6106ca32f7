/*
 * Checks the way of a typed card from the fields to the providers: formatting while typing,
 * finding a problem, and building each provider's request. It also checks that the hosted form's
 * page keeps its values intact.
 */
import { findProblem, formatCvc, formatExpiry, formatNumber } from './cardRules';
import { hostedFormPage } from './hostedForm';
import { adyenCardOf, checkoutCardOf } from './typedCard';

/**
 * Valid as it stands, with six letters in its name; each case below changes only what it tests.
 */
const card = { number: '4242 4242 4242 4242', name: 'Zoë Moß', expires: '03/39', cvc: '123' };

// A 17th digit is dropped when the first 16 already form a valid number, but a valid number of 19
// digits keeps its fifth group. Separators appear only once a further digit follows, so "4242 "
// loses its space.
test.each([
  [formatNumber('4242424242424242'), '4242 4242 4242 4242'],
  [formatNumber('42424242424242424'), '4242 4242 4242 4242'],
  [formatNumber('3782-8224-6310-005'), '3782 822463 10005'],
  [formatNumber('6205500000000000004'), '6205 5000 0000 0000 004'],
  [formatNumber('4242 '), '4242'],
  [formatNumber('٤٢٤٢٤'), '4242 4'],
  [formatExpiry('093'), '09/3'],
  [formatExpiry('09/2030'), '09/30'],
  [formatCvc('12345', '37'), '1234'],
  [formatCvc('12345', '42'), '123'],
])('a field shows %s', (shown, expected) => expect(shown).toBe(expected));

// Even a setting of 0 requires three letters, and spaces don't count: "A B" has two. The number
// ending in 4241 fails its checksum, and an American Express card needs four digits in its CVC.
test.each([
  [{}, 0, undefined],
  [{ name: 'A B' }, 2, 'shortName'],
  [{}, 7, 'shortName'],
  [{}, 6, undefined],
  [{ number: '4242 4242 4242 4241' }, 0, 'incomplete'],
  [{ number: '3782 822463 10005' }, 0, 'incomplete'],
  [{ number: '3782 822463 10005', cvc: '1234' }, 0, undefined],
  [{ expires: '13/39' }, 0, 'incomplete'],
  [{ expires: '01/20' }, 0, 'incomplete'],
  [{ expires: '03/3' }, 0, 'incomplete'],
])('a card with %j, where names need %s letters: %s', (fields, shortest, problem) =>
  expect(findProblem({ ...card, ...fields }, shortest)).toBe(problem),
);

test('each provider gets the expiry in its own form', () => {
  const number = '4242424242424242';
  // Adyen takes text and a full year, Checkout numbers and a year of two digits.
  expect(adyenCardOf(card)).toMatchObject({ number, expiryMonth: '03', expiryYear: '2039' });
  expect(checkoutCardOf(card)).toMatchObject({ number, expiry_month: 3, expiry_year: 39 });
});

test("the hosted form's page sends the address and the set-up unchanged, whatever characters they contain", () => {
  // The quote would end the attribute early, and an unescaped "&amp;" would be read back as "&".
  const url = 'https://pay.example/?a="><script>1</script>&amp;';
  // An HTML parser turns a raw carriage return with line feed into a line feed alone, so this pair
  // survives only if it is escaped.
  const xml = `<T id="1" n='2'>a &amp; b\r\n</T>`;
  const page = new DOMParser().parseFromString(hostedFormPage(url, xml), 'text/html');
  expect(page.querySelector('form')?.getAttribute('action')).toBe(url);
  expect(page.querySelector('[name=params]')?.getAttribute('value')).toBe(xml);
  expect(page.scripts).toHaveLength(1);
});
