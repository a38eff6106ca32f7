import { spawn } from 'node:child_process';
import { networkInterfaces } from 'node:os';
import { environment } from './expo.ts';

const port = Number(process.env.PORT ?? 8081);
const sandboxPort = port + 1;

/** Phones reach this machine by its address in the local network. */
const address = Object.values(networkInterfaces())
  .flat()
  .find((each) => each?.family === 'IPv4' && !each.internal)?.address;

const programs = [
  spawn('node', ['--watch', 'sandbox/main.ts'], {
    stdio: 'inherit',
    env: { ...process.env, PORT: String(sandboxPort) },
  }),
  spawn('expo', ['start', '--port', String(port)], {
    stdio: 'inherit',
    env: {
      ...environment,
      // Else it downloads a debugger of its own.
      EXPO_UNSTABLE_HEADLESS: '1',
      SANDBOX_URL: `http://localhost:${sandboxPort}`,
      EXPO_PUBLIC_SANDBOX_URL: `http://${address ?? 'localhost'}:${port}`,
    },
  }),
];

console.log(`The app with hot reload: http://localhost:${port}`);
console.log('On phones: "npx expo run:android" or "npx expo run:ios" in another terminal.');

// One without the other is of no use.
for (const program of programs) {
  program.on('exit', () => {
    for (const other of programs) other.kill();
  });
}
