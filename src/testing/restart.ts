/** On a phone: the app's code starts afresh at the next `require`, as after a restart or with the next launch. */
export function restartCode() {
  jest.resetModules();
  // Expo puts its own, here empty, forms of the globals in place again.
  require('expo');
  require('./nodeGlobals');
}
