import { constants, createDecipheriv, generateKeyPairSync, privateDecrypt } from 'node:crypto';
import { refuse } from '../server/refusal.ts';

const VERSION = 'adyenjs_0_1_19';
const NONCE_BYTES = 12;
const TAG_BYTES = 8;

/** Refuses text that isn't strict base64; Node would skip the wrong parts of it. */
function bytesOf(base64 = '') {
  const bytes = Buffer.from(base64, 'base64');
  if (bytes.toString('base64') !== base64) throw new Error('No base64');
  return bytes;
}

/** The card provider's keys: the app encrypts a card with AES, and the AES key with RSA. */
export function createCardKeys() {
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const { e = '', n = '' } = publicKey.export({ format: 'jwk' });
  const hex = (value: string) => Buffer.from(value, 'base64url').toString('hex');

  return {
    /** Exponent and modulus. */
    publicKey: `${hex(e)}|${hex(n)}`,

    decrypt(token: string): Record<string, unknown> {
      try {
        const [version, sealedKey, sealedCard, ...more] = token.split('$');
        if (version !== VERSION || more.length) throw new Error('Another format');
        const padding = constants.RSA_PKCS1_PADDING;
        const key = privateDecrypt({ key: privateKey, padding }, bytesOf(sealedKey));
        const sealed = bytesOf(sealedCard);
        const cipher = createDecipheriv('aes-256-ccm', key, sealed.subarray(0, NONCE_BYTES), {
          authTagLength: TAG_BYTES,
        });
        cipher.setAuthTag(sealed.subarray(-TAG_BYTES));
        const text = cipher.update(sealed.subarray(NONCE_BYTES, -TAG_BYTES));
        cipher.final();
        return Object(JSON.parse(text.toString('utf8')));
      } catch {
        return refuse(400, 'P103', 'We could not read your card. Please enter it again.');
      }
    },
  };
}
