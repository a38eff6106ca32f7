/** Phones carry them in their one bundle. */
export const loadLibraries = async (): Promise<typeof import('./libraries')> =>
  require('./libraries');
