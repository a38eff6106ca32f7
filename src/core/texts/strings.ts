import { device } from '../../platform/device';
import { englishTranslations } from './english';
import type { Texts } from './types';

export type TextOptions = Record<string, unknown>;

/** Texts that the backend serves, by locale code. */
const bundles = new Map<string, Texts>();
let remembered = new Map<string, string>();

/** The device's first locale as language and country ("de-AT"), "en" when it reports none. */
export function getLocaleActiveCode(): string {
  const [locale] = device.locales();
  if (!locale?.languageCode) return 'en';
  return locale.countryCode ? `${locale.languageCode}-${locale.countryCode}` : locale.languageCode;
}

function find(texts: Texts | undefined, key: string): string | undefined {
  let found: string | Texts | undefined = texts;
  for (const step of key.split('.')) {
    if (typeof found !== 'object' || !Object.hasOwn(found, step)) return undefined;
    found = found[step];
  }
  return typeof found === 'string' ? found : undefined;
}

/** "{{name}}", blanks and a leading dash allowed inside the braces; without a value it becomes nothing. */
const fill = (text: string, options: TextOptions) =>
  text.replace(/{{\s*-?\s*([^{}]*?)\s*}}/g, (_, name: string) => String(options[name] ?? ''));

function lookUp(key: string, options: TextOptions): string {
  const code = getLocaleActiveCode();
  const text = find(bundles.get(code), key) ?? find(englishTranslations, key);
  return text === undefined ? key : fill(text, options);
}

/** The text for a dotted key, its placeholders filled; the key itself when nobody has a text for it. */
export function strings(key: string, options?: TextOptions): string {
  if (options) return lookUp(key, options);
  let text = remembered.get(key);
  if (text === undefined) {
    text = lookUp(key, {});
    remembered.set(key, text);
  }
  return text;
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

/** Lays backend texts over the English table; texts that an earlier answer gave stay. */
export function addTexts(code: string, texts: Texts): void {
  bundles.set(code, mergeTexts(bundles.get(code) ?? {}, texts));
  remembered = new Map();
}
