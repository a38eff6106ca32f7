/*
 * Checks how addresses from outside are read, built and opened, with the platform's links replaced
 * by two mocks. The parsing helpers depend on their arguments alone and run on tables of inputs,
 * while the opening tests look at both the returned value and whether `open` was reached. The
 * mocks are shared, so the last group resets them before each test and makes both succeed; a test
 * that needs a failure overrides just the next call.
 */
import { links } from '@/platform/links';
import { getAddressStreet, getUrlParams, openExternalURL, phoneAddress } from './addresses';

// Jest lifts this call above the imports, so addresses.ts gets the same two mocks.
jest.mock('@/platform/links', () => ({ links: { canOpen: jest.fn(), open: jest.fn() } }));
const { canOpen, open } = jest.mocked(links);

test.each([
  ['https://a.example/?a=1&b&c=', { a: '1', b: 'true', c: 'true' }],
  ['https://a.example/', {}],
  ['velmora://map?name=Caf%C3%A9%20Nord&name=2', { name: '2' }],
  ['?price=100%&off=%E0%A4%A', { price: '100%', off: '%E0%A4%A' }],
  ['?a=1=2&=3&b=4?c=5', { a: '1', b: '4' }],
  ['?a=1#top', { a: '1#top' }],
  ['?__proto__=1&constructor=2&prototype=3&%5F_proto__=4&a=5', { a: '5' }],
])('the parameters of %s', (url, expected) => {
  const parameters = getUrlParams(url, 'true');
  expect(parameters).toEqual(expected);
  // toEqual ignores the order of keys and keys that hold undefined, so the names are compared as
  // well.
  expect(Object.keys(parameters)).toEqual(Object.keys(expected));
});

test.each([
  ['+43 (0)1 555-01 00', 'tel:+43015550100'],
  ['*123#', 'tel:*123%23'],
])('the number %s is dialled as %s', (phone, address) => {
  expect(phoneAddress(phone)).toBe(address);
});

test('the street is what stands before the first comma', () => {
  expect(getAddressStreet('Mill Lane 4, 1010 Vienna, Austria')).toBe('Mill Lane 4');
  expect(getAddressStreet('Mill Lane 4')).toBe('Mill Lane 4');
});

describe('opening an address from outside', () => {
  beforeEach(() => {
    // The reset drops the prepared answers along with the recorded calls, so both answers have to
    // be set again.
    jest.resetAllMocks();
    canOpen.mockResolvedValue(true);
    open.mockResolvedValue();
  });

  test.each(['https://a.example', 'tel:+431234', 'mailto:a@b.example', 'velmora://map'])(
    'hands %s to the system',
    async (url) => {
      expect(await openExternalURL(url)).toBeUndefined();
      expect(open).toHaveBeenCalledWith(url);
    },
  );

  test.each([
    'javascript:alert(1)',
    ' JavaScript:alert(1)',
    'java\nscript:alert(1)',
    '\u0001javascript:alert(1)',
    `${' '.repeat(500)}javascript:alert(1)`,
    'data:text/html,hello',
    'file:///etc/hosts',
    'content://contacts',
    'blob:https://a.example/1',
    'intent://scan#Intent;end',
  ])('never opens %j', async (url) => {
    expect(await openExternalURL(url)).toBe(false);
    expect(open).not.toHaveBeenCalled();
  });

  test('tries even if the system says no, and returns false if either step fails', async () => {
    canOpen.mockResolvedValueOnce(false);
    open.mockRejectedValueOnce(new Error('nobody there'));
    expect(await openExternalURL('whatsapp://send')).toBe(false);
    expect(open).toHaveBeenCalledTimes(1);

    canOpen.mockRejectedValueOnce(new Error('no answer'));
    expect(await openExternalURL('whatsapp://send')).toBe(false);
    // Still the one call from above: when canOpen itself rejects, `open` is not reached.
    expect(open).toHaveBeenCalledTimes(1);
  });
});
