// Runs on whatever Node the machine has. All other scripts run on the one that this installs.
import { execSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

/** Compares what the project asks for with what npm noted down about its last installation. */
function isInstalled() {
  const record = 'node_modules/.package-lock.json';
  if (!existsSync(record)) return false;
  const installed = packagesIn(record);
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional }]) =>
      path === '' || optional || installed[path]?.version === version,
  );
}

if (!isInstalled()) {
  console.log('Installing packages …');
  execSync('npm install --no-save --prefer-offline --loglevel=error', { stdio: 'inherit' });
}

// Packages that were installed before a patch was known get it, too.
await import('./patchKits.js');
