import { execSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** The browser named by the environment variable CHROMIUM, else one on the PATH. */
export function findBrowser(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const path: string = process.env.PATH ?? '';
  const folders = path.split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}

/** Installs Chromium from the system's packages if there is no browser yet. Only root may. */
export function provideBrowser() {
  if (findBrowser()) return;
  try {
    if (process.getuid?.() !== 0) throw new Error('Only root may install packages');
    console.log('Installing Chromium …');
    execSync('apt-get update && apt-get install --yes --no-install-recommends chromium', {
      stdio: 'pipe',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
    if (!findBrowser()) throw new Error('The package brought no browser');
  } catch {
    throw new Error(
      'The journeys need Chromium: install it (on Debian "apt-get install chromium") or name one in the environment variable CHROMIUM.',
    );
  }
}
