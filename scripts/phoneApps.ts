import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { expo } from './expo.ts';
import { buildOnce } from './webApp.ts';

const folder = '.build/phones';
const platforms = ['android', 'ios'];
/** The most megabytes that Android's bytecode may have. Phones get the app's code as bytecode. */
const LARGEST = 9.5;
const COMPILERS: Partial<Record<NodeJS.Platform, string>> = {
  darwin: 'osx-bin/hermesc',
  linux: 'linux64-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

/** Builds the app for both phones if its sources have changed. The result is JavaScript, which tests can run. */
export const buildPhoneApps = () =>
  buildOnce(folder, (next) =>
    expo(
      'export',
      ...platforms.flatMap((platform) => ['--platform', platform]),
      ...['--no-bytecode', '--no-minify', '--output-dir', next],
    ),
  );

function fileOf(platform: string) {
  const place = join(folder, '_expo/static/js', platform);
  const name = readdirSync(place).find((each) => each.endsWith('.js'));
  return join(place, name ?? '');
}

export const readPhoneApp = (platform: string) => readFileSync(fileOf(platform), 'utf8');

/** Compiles the app for both phones as a release does. Fails when Android's bytecode is too large. */
export async function checkBytecode() {
  await buildPhoneApps();
  const compiler = join('node_modules/hermes-compiler/hermesc', COMPILERS[process.platform] ?? '');
  const [size = 0] = platforms.map((platform) => {
    const result = join(folder, `${platform}.hbc`);
    execFileSync(compiler, [
      // With a source map, the bytecode has no debug information: so it has the size that phones get.
      ...['-emit-binary', '-O', '-output-source-map', '-w', '-out', result, fileOf(platform)],
    ]);
    return statSync(result).size / 1e6;
  });
  const told = `Android's bytecode has ${size.toFixed(2)} MB (at most ${LARGEST})`;
  if (size > LARGEST) throw new Error(`${told}; "expo export --source-maps" shows what is in it`);
  console.log(told);
}
