import { createHash } from 'node:crypto';
import {
  existsSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { expo } from './expo.ts';
import { signingKey } from './signingKey.ts';

const sources = [
  'app.config.ts',
  'assets',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'public',
  'scripts/webApp.ts',
  'src',
];
const folder = '.build/web';
const stamp = '.build/web.hash';

function filesIn(path: string): string[] {
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path)
    .sort()
    .flatMap((name) => filesIn(join(path, name)));
}

function hashOfSources() {
  const hash = createHash('sha256').update(signingKey);
  for (const file of sources.flatMap(filesIn)) {
    if (!file.includes('.test.')) hash.update(file).update(readFileSync(file));
  }
  return hash.digest('hex');
}

/** Builds the browser form of the app if its sources have changed. Answers with its folder. */
export async function buildWebApp(): Promise<string> {
  const hash = hashOfSources();
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === hash) return folder;
  console.log('Building the app …');
  const next = `${folder}-${process.pid}`;
  await expo('export', '--platform', 'web', '--output-dir', next);
  rmSync(stamp, { force: true });
  rmSync(folder, { recursive: true, force: true });
  renameSync(next, folder);
  writeFileSync(stamp, hash);
  return folder;
}
