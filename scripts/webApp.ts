/*
 * Builds into a folder only when something that affects the result has changed. A hash over the
 * signing key and the sources is compared with the one stored beside the folder after the last
 * build. A new build goes to a temporary folder first, so a failed one leaves the old folder and
 * its stamp as they were.
 */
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
  'operator',
  'package-lock.json',
  'public',
  'scripts/phoneApps.ts',
  'scripts/webApp.ts',
  'src',
];
function filesIn(path: string): string[] {
  if (!statSync(path).isDirectory()) return [path];
  // A fixed order, because the hash depends on the order of the files.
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

/** Runs `build` and moves its result into the folder, unless the sources are unchanged. Returns the folder. */
export async function buildOnce(folder: string, build: (next: string) => Promise<unknown>) {
  const stamp = `${folder}.hash`;
  const hash = hashOfSources();
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === hash) return folder;
  const next = `${folder}-${process.pid}`;
  await build(next);
  // The stamp goes first and is written last, so an interruption in between leads to a new build.
  rmSync(stamp, { force: true });
  rmSync(folder, { recursive: true, force: true });
  renameSync(next, folder);
  writeFileSync(stamp, hash);
  return folder;
}

/** Builds the app for browsers if its sources have changed. Returns its folder. */
export const buildWebApp = () =>
  buildOnce('.build/web', (next) => {
    console.log('Building the app …');
    return expo('export', '--platform', 'web', '--output-dir', next);
  });
