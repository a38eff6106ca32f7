/// <reference path="./forge.d.ts" />
// Only RSA: the library's index would bring TLS, certificates and a dozen ciphers along.
import 'node-forge/lib/rsa';

export { default as forge } from 'node-forge/lib/forge';
export { default as sjcl } from 'sjcl';
