/** The library's empty core, to which each of its files adds itself. */
declare module 'node-forge/lib/forge' {
  const forge: Pick<typeof import('node-forge'), 'jsbn' | 'random' | 'util'> & {
    pki: Pick<typeof import('node-forge').pki, 'setRsaPublicKey'>;
  };
  export default forge;
}

declare module 'node-forge/lib/rsa';
