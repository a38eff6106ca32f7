// Installs the packages if any is missing or outdated. Runs on the machine's own Node.js, the other scripts on the one
// that this installs.
import { execSync } from 'node:child_process';
import { existsSync, readFileSync, rmSync } from 'node:fs';

const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

/** npm's record of what it has installed. */
const record = 'node_modules/.package-lock.json';

function isInstalled() {
  if (!existsSync(record)) return false;
  const installed = packagesIn(record);
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional }]) =>
      path === '' || optional || installed[path]?.version === version,
  );
}

if (!isInstalled()) {
  console.log('Installing packages …');
  // npm would write into the existing file, which copies of this checkout made with "cp -al" share.
  rmSync(record, { force: true });
  execSync('npm install --no-save --prefer-offline --loglevel=error', { stdio: 'inherit' });
}

// Also patches packages that were installed before a patch was added.
await import('./patchKits.js');
