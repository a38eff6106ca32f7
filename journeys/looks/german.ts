import type { Locator, Page } from '@playwright/test';
import { offers } from '../../sandbox/texts/answers/offers.ts';
import { refusals } from '../../sandbox/texts/answers/refusals.ts';
import { german } from '../../sandbox/texts/german/index.ts';
import { englishTranslations } from '../../src/core/texts/english/index.ts';
import type { Texts } from '../../src/core/texts/types.ts';

const germanOf: Record<string, string | undefined> = german;

const pairsIn = (texts: Texts, group = ''): [english: string, german: string][] =>
  Object.entries(texts).flatMap(([name, text]) =>
    typeof text === 'string'
      ? [[text, germanOf[group + name] ?? text]]
      : pairsIn(text, `${group}${name}.`),
  );

const pairs = [...pairsIn(englishTranslations), ...Object.entries({ ...refusals, ...offers })];

// The label of a switch that accepts a document consists of two texts.
for (const [english, text] of pairs.filter(([each]) => /^(Terms|Privacy) /.test(each))) {
  pairs.push([`I accept the ${english}`, `${german['Terms.acceptTerms']}${text}`]);
}

/** The text as a pattern, with placeholders that match anything. */
const patternOf = (text: string) =>
  text
    .trim()
    .split(/{{[^{}]*}}|{}/)
    .map((piece) => piece.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&').replace(/\s+/g, '\\s+'))
    .join('.*');

/** Finds "€12.00" written as "€ 12,00", too. */
const withGermanFigures = (pattern: string) =>
  pattern.replaceAll('€', '€\\s?').replace(/(\d)\\\.(\d)/g, '$1[.,]$2');

/** The German names of a field that includes its value, such as "Country: Austria". The value isn't translated. */
function fieldsLike(words: string | RegExp) {
  const [, name, value] = (typeof words === 'string' && /^([^:]+): (.+)$/.exec(words)) || [];
  return pairs.filter(([english]) => english === name).map(([, text]) => `${text}: ${value}`);
}

/** Matches these English words and their German translations. */
function inBoth(words: string | RegExp, exact = false): RegExp {
  const isMeant = (english: string) => {
    if (typeof words !== 'string') return words.test(english);
    const hasWords = /\p{L}/u.test(patternOf(english).replaceAll('\\s', ''));
    if (hasWords && new RegExp(`^${patternOf(english)}$`).test(words)) return true;
    return !exact && english.toLowerCase().includes(words.toLowerCase());
  };
  const whole = (text: string) => `^\\s*${patternOf(text)}\\s*$`;
  const own = typeof words !== 'string' ? words.source : exact ? whole(words) : patternOf(words);
  const texts = pairs.filter(([english]) => isMeant(english)).map(([, text]) => text);
  const translated = [...texts, ...fieldsLike(words)].map(whole);
  const flags = typeof words === 'string' ? (exact ? '' : 'i') : words.flags;
  return new RegExp(withGermanFigures([own, ...new Set(translated)].join('|')), flags);
}

/** Lets a tour that is written in English find the German texts, too. */
export function findInGerman(within: Page | Locator) {
  const byRole = within.getByRole.bind(within);
  within.getByRole = (role, { name, exact, ...options } = {}) =>
    byRole(role, { ...options, name: name && inBoth(name, exact) });
  for (const way of ['getByText', 'getByLabel', 'getByPlaceholder'] as const) {
    const find = within[way].bind(within);
    within[way] = (words, options) => find(inBoth(words, options?.exact));
  }
}
