import { execFile } from 'node:child_process';
import { copyFileSync } from 'node:fs';
import { promisify } from 'node:util';
import { signingKey } from './signingKey.ts';

/** Expo's command line without its calls home. */
export const quiet: NodeJS.ProcessEnv = {
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
};

/** Stands in the built code for the address of the sandbox, which only a test knows. */
export const SANDBOX_PLACE = 'http://sandbox.invalid';

/** Builds for the sandbox, whatever `.env` names. */
export const environment: NodeJS.ProcessEnv = {
  ...quiet,
  EXPO_PUBLIC_REQUEST_SIGNING_KEY: signingKey,
  EXPO_PUBLIC_SANDBOX_URL: SANDBOX_PLACE,
};

// The map draws in a worker, which the page loads by its own address.
const mapWorker = 'maplibre-gl-worker.mjs';
copyFileSync(`node_modules/maplibre-gl/dist/${mapWorker}`, `public/${mapWorker}`);
// The reader of QR codes would fetch its heart from a public address.
const codeReader = 'zxing_reader.wasm';
copyFileSync(`node_modules/zxing-wasm/dist/reader/${codeReader}`, `public/${codeReader}`);

/** Shows the output only of a failure. */
export const expo = (...args: string[]) => expoWith({}, ...args);

/** With further values in the environment; gives what it printed. */
export async function expoWith(values: Record<string, string>, ...args: string[]) {
  try {
    const env = { ...environment, CI: '1', ...values };
    return (await promisify(execFile)('expo', args, { env, maxBuffer: 2 ** 26 })).stdout;
  } catch (error) {
    const { stdout = '', stderr = '' } = error as { stdout?: string; stderr?: string };
    throw new Error(`expo ${args.join(' ')} failed\n${stderr || stdout}`);
  }
}
