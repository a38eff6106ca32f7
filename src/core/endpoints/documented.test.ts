import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import * as paths from '../client/paths';
import { settingsDefaults } from '../settings/defaults';
import { settingsKeys } from '../settings/keys';

const source = join(__dirname, '../..');
const page = readFileSync(join(source, '../docs/backend.md'), 'utf8');
const missing = (names: readonly string[]) => names.filter((name) => !page.includes(`\`${name}\``));

const codeIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|fixture|testing/.test(file))
    .map((file) => readFileSync(join(folder, file), 'utf8'))
    .join('\n');

/** The request as "GET /rentals/{rentalId}", however the code writes its address. */
function requestOf([, verb = '', quoted, template, name = '']: RegExpMatchArray): string {
  const address = quoted ?? template ?? Object(paths)[name];
  const place = address
    .replace(/\$\{DOCKING_STATIONS}/, paths.DOCKING_STATIONS)
    .replace(/\$\{(?:\w+\()?(?:\w+\.)?(\w+)\)?}/g, '{$1}')
    .replace(/\/?(?:\?.*)?$/, '');
  return `${verb.toUpperCase()} ${place}`;
}

test('the page for the backend team names every request', () => {
  const code = codeIn(__dirname);
  const call =
    /network\s*\.(get|post|put|patch|delete)(?:<[^(]*>)?\(\s*(?:ofGroup\(|path)?(?:'([^']*)'|`([^`]*)`|(\w+))/g;
  const requests = [...code.matchAll(call)].map(requestOf);
  // The pattern has found every request.
  expect(requests).toHaveLength(code.match(/network\s*\.(?!customRequest)\w+/g)?.length ?? 0);
  expect(missing(requests)).toEqual([]);
});

test('and every value that an address carries', () => {
  const names = [...codeIn(__dirname).matchAll(/[?&]([\w.]+)=/g)].map(([, name]) => name);
  expect(names).toContain('minutes');
  expect(names.filter((name) => !page.includes(`\`${name}`))).toEqual([]);
});

test('and every code of a refusal to which the app reacts', () => {
  const codes = codeIn(source).match(/(?<=')(?:[A-Z]{1,4}\d{3}(?:\.\d+)?|000\d)(?=')/g) ?? [];
  expect(codes).toContain('U106.1');
  expect(missing(codes)).toEqual([]);
});

/** Settings that no code reads need no description. */
test('and every setting that the app reads', () => {
  const code = codeIn(source).replace(/settingsDefaults = [\s\S]*/, '');
  const fieldsOf = (value: unknown): string[] =>
    value && typeof value === 'object' && !Array.isArray(value)
      ? Object.entries(value).flatMap(([name, inner]) => [name, ...fieldsOf(inner)])
      : [];
  const { 'theme.splashScreen': _, areas, stagings, ...read } = settingsDefaults();
  const fields = Object.values(read)
    .flatMap(fieldsOf)
    .map((name) => name.replace('.opacity', ''));
  const isRead = (name: string) => new RegExp(`\\b${name}\\b`).test(code);
  expect(missing(settingsKeys.map((key) => key.replace(/\.dark$/, '')))).toEqual([]);
  expect(missing(fields.filter(isRead))).toEqual([]);
});
