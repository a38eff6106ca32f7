import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { hasText } from '../strings';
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

test('every text that the code names has an English wording', () => {
  const named = sources.flatMap((source) => [...source.matchAll(keys)]).map(([, key = '']) => key);
  expect(named).toContain('Profile.logout');
  expect(named.filter((key) => !hasText(key))).toEqual([]);
});
