import { spawn } from 'node:child_process';
import { existsSync, globSync, readFileSync } from 'node:fs';
import { networkInterfaces } from 'node:os';
import operator from '../operator/operator.json' with { type: 'json' };
import { environment, quiet } from './expo.ts';

const port = Number(process.env.PORT ?? 8081);
const sandboxPort = port + 1;

/** This machine's address in the local network, for phones. */
const address = Object.values(networkInterfaces())
  .flat()
  .find((each) => each?.family === 'IPv4' && !each.internal)?.address;

const serveApp = (env: NodeJS.ProcessEnv) =>
  spawn('expo', ['start', '--port', String(port)], {
    stdio: 'inherit',
    // Without this, Expo downloads its own debugger.
    env: { ...env, EXPO_UNSTABLE_HEADLESS: '1' },
  });

/** Serves the app with the sandbox, or with the service at SANDBOX_URL in its place (docs/backend.md). */
function serveWithSandbox() {
  console.log(`The app with hot reload: http://localhost:${port}`);
  const { SANDBOX_URL } = process.env;
  const app = serveApp({
    ...environment,
    SANDBOX_URL: SANDBOX_URL ?? `http://localhost:${sandboxPort}`,
    EXPO_PUBLIC_SANDBOX_URL: `http://${address ?? 'localhost'}:${port}`,
    EXPO_PUBLIC_OWN_SERVICE: String(Boolean(SANDBOX_URL)),
  });
  if (SANDBOX_URL) return [app];
  const sandbox = spawn('node', ['--watch', 'sandbox/main.ts'], {
    stdio: 'inherit',
    env: { ...process.env, PORT: String(sandboxPort) },
  });
  return [sandbox, app];
}

function fail(reason: string): never {
  console.error(reason);
  process.exit(1);
}

/** "run:android" and "run:ios" build an existing native project as it is, even if it is another operator's. */
const projects = [
  ['android/app/build.gradle', operator.androidPackage],
  ['ios/*.xcodeproj/project.pbxproj', operator.iosBundleIdentifier],
] as const;
const isOfAnother = ([files, id]: (typeof projects)[number]) =>
  globSync(files).some((file) => !readFileSync(file, 'utf8').includes(id));

/** "--backend": serves the app for the backend that `.env` names, to phones only (app.config.ts). */
function serveWithBackend() {
  if (existsSync('.env')) process.loadEnvFile();
  if (!process.env.EXPO_PUBLIC_TENANT)
    fail('".env" names no backend: set EXPO_PUBLIC_TENANT and what .env.example lists beside it.');
  if (projects.some(isOfAnother))
    fail('The native projects are another operator\'s: run "npx expo prebuild --clean" first.');
  return [serveApp(quiet)];
}

const programs = process.argv.includes('--backend') ? serveWithBackend() : serveWithSandbox();
console.log('On phones: "npx expo run:android" or "npx expo run:ios" in another terminal.');

// When the app or the sandbox ends, so does the other.
for (const program of programs) {
  program.on('exit', () => {
    for (const other of programs) other.kill();
  });
}
