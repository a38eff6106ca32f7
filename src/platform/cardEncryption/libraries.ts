/// <reference path="./forge.d.ts" />
// Only RSA, because the library's index would also add TLS, certificates and a dozen ciphers to the app.
import 'node-forge/lib/rsa';

export { default as forge } from 'node-forge/lib/forge';
export { default as sjcl } from 'sjcl';
