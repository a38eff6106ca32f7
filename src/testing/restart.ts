/** For tests as a phone: the next `require` runs the app's code again, as a new launch does. */
export function restartCode() {
  jest.resetModules();
  // Expo replaces some globals by its own, which are empty here. `nodeGlobals` puts Node's back.
  require('expo');
  require('./nodeGlobals');
}
