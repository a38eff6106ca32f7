export { default as forge } from 'node-forge';
export { default as sjcl } from 'sjcl';
