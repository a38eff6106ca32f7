import { execFile } from 'node:child_process';
import { copyFileSync } from 'node:fs';
import { promisify } from 'node:util';
import { signingKey } from './signingKey.ts';

/** Keeps Expo's command line off the network, and from changing the TypeScript configuration. */
export const quiet: NodeJS.ProcessEnv = {
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
};

/** In a built app this takes the place of the sandbox's address, which each test fills in. */
export const SANDBOX_PLACE = 'http://sandbox.invalid';

/** For a build that uses the sandbox, even if `.env` names another backend. */
export const environment: NodeJS.ProcessEnv = {
  ...quiet,
  EXPO_PUBLIC_REQUEST_SIGNING_KEY: signingKey,
  EXPO_PUBLIC_SANDBOX_URL: SANDBOX_PLACE,
};

// The map's worker is a file of its own, which the page loads by its address.
const mapWorker = 'maplibre-gl-worker.mjs';
copyFileSync(`node_modules/maplibre-gl/dist/${mapWorker}`, `public/${mapWorker}`);
// Without this copy, the reader of QR codes would fetch its WebAssembly from a public address.
const codeReader = 'zxing_reader.wasm';
copyFileSync(`node_modules/zxing-wasm/dist/reader/${codeReader}`, `public/${codeReader}`);

/** Runs Expo's command line. Its output shows only when it fails. */
export const expo = (...args: string[]) => expoWith({}, ...args);

/** Like `expo`, with further values in the environment. Returns the output. */
export async function expoWith(values: Record<string, string>, ...args: string[]) {
  try {
    const env = { ...environment, CI: '1', ...values };
    return (await promisify(execFile)('expo', args, { env, maxBuffer: 2 ** 26 })).stdout;
  } catch (error) {
    const { stdout = '', stderr = '' } = error as { stdout?: string; stderr?: string };
    throw new Error(`expo ${args.join(' ')} failed\n${stderr || stdout}`);
  }
}
