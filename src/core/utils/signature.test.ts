/*
 * Compares the signature with one from Node's own SHA-256, independent of the library in use.
 */
import { createHash } from 'node:crypto';
import { buildValues } from '@/platform/buildValues';
import { generateSignatureHash } from './signature';

test('signs key, time, value and key, exactly as they are', () => {
  // The 999 milliseconds show that the time is cut, not rounded up to 1714557601.
  jest.useFakeTimers({ now: 1_714_557_600_999 });
  const key = 'a1B2'.repeat(10);
  jest.replaceProperty(buildValues, 'REQUEST_SIGNING_KEY', key);
  // Outer blanks, capitals and an umlaut must all be signed unchanged.
  for (const value of ['abc', ' Änna@Example.com ', '+43 660 123']) {
    expect(generateSignatureHash(value)).toEqual({
      timestamp: 1_714_557_600,
      signature: createHash('sha256').update(`${key}1714557600${value}${key}`).digest('hex'),
    });
  }
  jest.useRealTimers();
});
