import { randomInt } from 'node:crypto';
import { existsSync, writeFileSync } from 'node:fs';

const file = '.sandbox.env';
const characters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** The key that signs requests, for the app's build and the sandbox. Each clone makes its own once. */
if (!existsSync(file)) {
  const key = Array.from({ length: 40 }, () => characters[randomInt(characters.length)]).join('');
  writeFileSync(file, `REQUEST_SIGNING_KEY=${key}\n`);
}
process.loadEnvFile(file);

export const signingKey = process.env.REQUEST_SIGNING_KEY as string;
