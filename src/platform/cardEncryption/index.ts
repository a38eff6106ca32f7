import { randomBytes } from '../random';
import { randomHex } from '../random/hex';
import { forge, sjcl } from './libraries';

const VERSION = 'adyenjs_0_1_19';
const KEY_BYTES = 32;
const NONCE_BYTES = 12;
const TAG_BITS = 64;

/**
 * Encrypts a card for its provider: the card with a new AES key, and that key with the provider's RSA key. `publicKey`
 * is the exponent, "|" and the modulus, in hex. Providers refuse a card whose `time` is too old or in the future.
 */
export async function encrypt(cardInfo: object, publicKey: string, time: number): Promise<string> {
  const [, exponent, modulus] = /^([\da-f]+)\|([\da-f]+)$/i.exec(publicKey) ?? [];
  if (!exponent || !modulus) throw new Error('This is no public key');
  // The library finds no safe source of random bytes on phones.
  forge.random.getBytes = (count) => String.fromCharCode(...randomBytes(count));

  const { BigInteger } = forge.jsbn;
  const rsa = forge.pki.setRsaPublicKey(new BigInteger(modulus, 16), new BigInteger(exponent, 16));
  const key = randomHex(KEY_BYTES);
  const sealedKey = rsa.encrypt(forge.util.hexToBytes(key), 'RSAES-PKCS1-V1_5');

  const { hex, utf8String, base64 } = sjcl.codec;
  const nonce = hex.toBits(randomHex(NONCE_BYTES));
  const card = JSON.stringify({ ...cardInfo, generationtime: new Date(time).toISOString() });
  const aes = new sjcl.cipher.aes(hex.toBits(key));
  const sealedCard = sjcl.mode.ccm.encrypt(aes, utf8String.toBits(card), nonce, [], TAG_BITS);

  return [
    VERSION,
    forge.util.encode64(sealedKey),
    base64.fromBits(sjcl.bitArray.concat(nonce, sealedCard)),
  ].join('$');
}
