import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { hasText } from '../strings';
import { englishTranslations } from '.';

const root = join(__dirname, '../../..');
const domains = Object.keys(englishTranslations).join('|');
/** Any literal in a text key's form, so that keys kept in tables count too. */
const keys = new RegExp(`'((?:${domains})(?:\\.[\\w-]+)+)'`, 'g');

test('every text that the code names has an English wording', () => {
  const files = readdirSync(root, { recursive: true, encoding: 'utf8' });
  const named = files
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|english/.test(file))
    .flatMap((file) => [...readFileSync(join(root, file), 'utf8').matchAll(keys)])
    .map(([, key = '']) => key);
  expect(named).toContain('Profile.logout');
  expect(named.filter((key) => !hasText(key))).toEqual([]);
});
