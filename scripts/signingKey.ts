import { randomInt } from 'node:crypto';
import { existsSync, writeFileSync } from 'node:fs';

const file = '.sandbox.env';
const characters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** The constant that signs requests: made once for each clone, known to the app's build and to the sandbox. */
if (!existsSync(file)) {
  const key = Array.from({ length: 40 }, () => characters[randomInt(characters.length)]).join('');
  writeFileSync(file, `REQUEST_SIGNING_KEY=${key}\n`);
}
process.loadEnvFile(file);

export const signingKey = process.env.REQUEST_SIGNING_KEY as string;
