// Tests send real HTTP requests to the sandbox, but the simulated platforms lack some of the globals for that, or have
// only simple forms of them. This puts Node's own in their place, which `runInThisContext` can reach.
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
