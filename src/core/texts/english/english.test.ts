import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import operatorTexts from '../../../../operator/texts.json';
import { german } from '../../../../sandbox/texts/german/index.ts';
import { hasText } from '../strings';
import type { Texts } from '../types';
import { englishTranslations } from '.';

const root = join(__dirname, '../../..');
const domains = Object.keys(englishTranslations).join('|');
/** Any literal in a text key's form, so that keys kept in tables count too. */
const keys = new RegExp(`'((?:${domains})(?:\\.[\\w-]+)+)'`, 'g');

const sources = readdirSync(root, { recursive: true, encoding: 'utf8' })
  .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|english/.test(file))
  .map((file) => readFileSync(join(root, file), 'utf8'));

test('no label for screen readers is written into the code', () => {
  const written = /(?:accessibility(?:Label|Hint)|aria-label)=".*"/g;
  expect(sources.flatMap((source) => source.match(written) ?? [])).toEqual([]);
});

const found = (source: string, pattern: RegExp) =>
  [...source.matchAll(pattern)].map(([, key = '']) => key);

/** A file may name its texts through a function of its own that knows their group. */
function shortenedKeys(source: string): string[] {
  const shorthands = /const (\w+) = \(key: string[^)]*\) =>\s*strings\(`([\w.]+)\${key}`/g;
  return [...source.matchAll(shorthands)].flatMap(([, name, group]) =>
    found(source, new RegExp(`\\b${name}\\('([\\w.]+)'`, 'g')).map((key) => `${group}${key}`),
  );
}

const named = sources.flatMap((source) => [
  ...found(source, keys),
  ...found(source, /\bstrings\(\s*'([^']+)'/g),
  ...shortenedKeys(source),
]);

const flat = (texts: Texts, group = ''): [key: string, text: string][] =>
  Object.entries(texts).flatMap(([key, text]) =>
    typeof text === 'string' ? [[`${group}${key}`, text]] : flat(text, `${group}${key}.`),
  );
const english = flat(englishTranslations);

test('every text that the code names has an English wording', () => {
  expect(named).toEqual(expect.arrayContaining(['Profile.logout', 'Referral.inviteCode']));
  expect(named.filter((key) => !hasText(key))).toEqual([]);
});

test('every text of the operator takes the place of a built-in one', () => {
  const known = new Set(english.map(([key]) => key));
  expect(Object.keys(operatorTexts).filter((key) => !known.has(key))).toEqual([]);
});

test('every group from which the code picks a text exists', () => {
  const groups = sources.flatMap((source) => found(source, /\bstrings\(\s*`([\w.]+)\${/g));
  expect(groups).toContain('Days.');
  expect(groups.filter((group) => !english.some(([key]) => key.startsWith(group)))).toEqual([]);
});

describe("the sandbox's German", () => {
  /** Placeholders, addresses, date patterns, brands, and words that are German too. */
  const needsNoGerman =
    /{{.*?}}|https:\S+|\b(?:[DMYHm]+|OK|ID|P|h|km|Debug|Radar|Tavik|iDEAL|Sofort|PayPal|Bancontact|Apaya|Apple Pay|Mastercard|Visa|Amex|Instagram|name@example\.com)\b/g;

  // The whole table, so that keys put together from data count too.
  test('has every text that holds an English word', () => {
    const worded = english.filter(([, text]) => /[a-z]/i.test(text.replace(needsNoGerman, '')));
    expect(worded.filter(([key]) => !(key in german))).toEqual([]);
  });

  test('asks for no value that the English text is not given', () => {
    const placeholders = (text = '') => found(text, /{{-?\s*(\w+)/g);
    const unfilled = english.filter(([key, text]) =>
      placeholders(german[key]).some((name) => !placeholders(text).includes(name)),
    );
    // This one is given the price, too, and the English says it in the line above.
    expect(unfilled.map(([key]) => key)).toEqual(['Balance.buyPackageButtonLabel']);
  });
});
