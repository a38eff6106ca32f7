import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { expo } from './expo.ts';

const folder = '.build/phones';
/** Megabytes as "expo export" counts them, without source maps and before it rounds. */
const LARGEST = 11;

/** Compiles the app for both phones, and fails when Android's has grown too large. */
export async function checkBytecode() {
  await expo('export', '--platform', 'android', '--platform', 'ios', '--output-dir', folder);
  const { fileMetadata } = JSON.parse(readFileSync(join(folder, 'metadata.json'), 'utf8'));
  const size = statSync(join(folder, fileMetadata.android.bundle)).size / 1e6;
  const told = `Android's bytecode has ${size.toFixed(2)} MB (at most ${LARGEST})`;
  if (size > LARGEST) throw new Error(`${told}; "expo export --source-maps" shows what is in it`);
  console.log(told);
}
