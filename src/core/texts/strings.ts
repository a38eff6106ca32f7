import { device } from '@/platform/device';
import operatorTexts from '../../../operator/texts.json';
import { deepEqual } from '../utils/values';
import { englishTranslations } from './english';
import type { Texts } from './types';

type TextOptions = Record<string, unknown>;

/** These texts name the operator or promise money, so each operator has its own. */
const ownTexts = new Map(Object.entries(operatorTexts));
/** Texts that the backend serves, by locale code. */
const bundles = new Map<string, Texts>();
/** The results of all lookups so far, also of those that found no text, because screens ask again at each render. */
let remembered = new Map<string, string | undefined>();

/** The device's first locale as language and country ("de-AT"), "en" when it reports none. */
export function getLocaleActiveCode(): string {
  const [locale] = device.locales();
  if (!locale?.languageCode) return 'en';
  return locale.countryCode ? `${locale.languageCode}-${locale.countryCode}` : locale.languageCode;
}

function find(texts: Texts | undefined, key: string): string | undefined {
  let found: string | Texts | undefined = texts;
  for (const step of String(key).split('.')) {
    if (typeof found !== 'object' || !Object.hasOwn(found, step)) return undefined;
    found = found[step];
  }
  return typeof found === 'string' ? found : undefined;
}

/** "{{name}}", blanks and a leading dash allowed inside the braces; without a value it becomes nothing. */
const fill = (text: string, options: TextOptions) =>
  text.replace(/{{([^{}]*)}}/g, (_, braced: string) => {
    const name = braced.trim().replace(/^-\s*/, '');
    return Object.hasOwn(options, name) ? String(options[name] ?? '') : '';
  });

function lookUp(key: string): string | undefined {
  if (!remembered.has(key)) {
    const backendText = find(bundles.get(getLocaleActiveCode()), key);
    remembered.set(key, backendText ?? ownTexts.get(key) ?? find(englishTranslations, key));
  }
  return remembered.get(key);
}

/** The text for a dotted key, its placeholders filled; the key itself when nobody has a text for it. */
export function strings(key: string, options: TextOptions = {}): string {
  const text = lookUp(key);
  return text === undefined ? key : fill(text, options);
}

export const hasText = (key: string) => strings(key) !== key;

function mergeTexts(held: Texts, incoming: Texts): Texts {
  const merged = { ...held };
  for (const [key, value] of Object.entries(incoming)) {
    const current = merged[key];
    merged[key] =
      typeof value === 'object' && typeof current === 'object' ? mergeTexts(current, value) : value;
  }
  return merged;
}

/**
 * Adds backend texts to those of earlier answers, where `strings` looks first. Returns all of them, as the same object
 * if nothing is new.
 */
export function addTexts(code: string, texts: Texts): Texts {
  const held = bundles.get(code);
  const merged = mergeTexts(held ?? {}, texts);
  const bundle = held && deepEqual(held, merged) ? held : merged;
  bundles.set(code, bundle);
  remembered = new Map();
  return bundle;
}
