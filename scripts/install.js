// Runs on whatever Node the machine has. All other scripts run on the one that this installs.
import { execSync } from 'node:child_process';
import { existsSync, readFileSync, rmSync } from 'node:fs';

const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

/** What npm has noted down about its last installation. */
const record = 'node_modules/.package-lock.json';

/** Compares it with what the project asks for. */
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
  // npm writes into the old one, which other checkouts may share.
  rmSync(record, { force: true });
  execSync('npm install --no-save --prefer-offline --loglevel=error', { stdio: 'inherit' });
}

// Packages that were installed before a patch was known get it, too.
await import('./patchKits.js');
