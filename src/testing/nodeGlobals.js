// Tests speak real HTTP with the sandbox, but the simulated platforms bring no or only toy forms of what that
// needs. These are Node's own, taken from outside the test's sealed-off globals.
const { runInThisContext } = require('node:vm');

for (const name of [
  'AbortController',
  'AbortSignal',
  'ArrayBuffer',
  'Blob',
  'File',
  'FormData',
  'Headers',
  'ReadableStream',
  'Request',
  'Response',
  'TextDecoder',
  'TextEncoder',
  'TransformStream',
  'Uint8Array',
  'WritableStream',
  'clearImmediate',
  'clearInterval',
  'clearTimeout',
  'fetch',
  'setImmediate',
  'setInterval',
  'setTimeout',
  'structuredClone',
]) {
  Object.defineProperty(globalThis, name, {
    value: runInThisContext(name),
    configurable: true,
    writable: true,
  });
}
